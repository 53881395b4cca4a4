/*
 * Parses the XML of a template and builds a tree of drafts from it, with used templates put in and
 * repeats written out. Read opens a file and hands its root to ReadObject, which makes the draft
 * and lets Change write attributes and content onto it; ReadContent then calls ReadObject again
 * for child objects. A <Use> leads back to Read, so the recursion runs through files as well as
 * elements. Mistakes are added to errors and reading goes on, so one run can report many.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using Engine.Assets;

namespace Engine.UI;

/// <summary>Reads template files into drafts: for the game, which makes objects of them, and for the build, which writes view classes.</summary>
/// <param name="open">The text of a template; null if there is none of this name.</param>
/// <param name="names">All templates.</param>
/// <param name="errors">Gets what is wrong.</param>
internal sealed class DraftReader(Func<string, string?> open, Func<IEnumerable<string>> names, ICollection<TemplateError> errors)
{
    /// <summary>
    /// The templates now open, outermost first. Read adds one before parsing and removes it in a
    /// finally, so it is gone after a failure too, and a template may be used twice side by side
    /// but not inside itself. If A uses B and B uses A, the message ends "A uses B uses A".
    /// </summary>
    private readonly List<string> _beingRead = [];

    /// <summary>Null if the template does not exist.</summary>
    public Draft? Read(string template)
    {
        string? text = open(template);
        if (text is null)
            return null;

        string file = template + ".xml";
        string name = template.Substring(template.LastIndexOf('/') + 1);
        _beingRead.Add(template);
        try
        {
            XElement root = XDocument.Parse(text, LoadOptions.SetLineInfo).Root!;
            Draft draft = ReadObject(root, file, name);
            draft.BeginsFile = true;
            return draft;
        }
        catch (XmlException error)
        {
            errors.Add(new TemplateError(file, error.LineNumber, error.LinePosition, error.Message));
            // Not null, which would mean that there is no such template. Draft.At stops at an
            // unknown draft and returns it, so a <Set> into it causes no second error.
            return new Draft(Written.Element(new XElement("Object"), file), name) { IsUnknown = true };
        }
        finally
        {
            _beingRead.RemoveAt(_beingRead.Count - 1);
        }
    }

    private Draft ReadObject(XElement element, string file, string? name = null)
    {
        Written kind = Written.Element(element, file);
        // The used template is read first, so that Change can write this element's attributes over
        // it. A name attribute here wins, then the name that Read passes for a root, then the one
        // the draft came with.
        Draft draft = kind.Value == "Use" ? ReadUsed(element, kind, file) : new Draft(kind, kind.Value);
        draft.Name = name ?? draft.Name;
        Change(draft, element, file);
        return draft;
    }

    private Draft ReadUsed(XElement element, Written kind, string file)
    {
        var unknown = new Draft(kind, "Use") { IsUnknown = true };
        if (element.Attribute("template") is not { } attribute)
        {
            errors.Add(kind.Error("<Use> says which template it puts in: template=\"Parts/…\""));
            return unknown;
        }
        Written template = Written.Attribute(attribute, file);
        if (_beingRead.Contains(template.Value))
        {
            errors.Add(template.Error($"\"{template.Value}\" would stand inside itself: {string.Join(" uses ", _beingRead)} uses {template.Value}"));
            return unknown;
        }
        // Reads the file anew for each <Use>, so changing one draft leaves the others as they are.
        Draft? used = Read(template.Value);
        if (used is null)
            errors.Add(template.Error($"there is no template \"{template.Value}\"; near it: {NearNames.To(template.Value, names())}"));
        return used ?? unknown;
    }

    /// <summary>Writes the attributes and the content of an element onto an object, over what it has already.</summary>
    private void Change(Draft draft, XElement element, string file)
    {
        string kind = element.Name.LocalName;
        foreach (XAttribute attribute in element.Attributes().Where(attribute => !attribute.IsNamespaceDeclaration && attribute.Name.Namespace == XNamespace.None))
        {
            Written written = Written.Attribute(attribute, file);
            switch (attribute.Name.LocalName)
            {
                case "name":
                    draft.Name = written.Value;
                    break;
                case "view":
                    draft.View = written;
                    break;
                // These steer the reading and are no attributes of the object. Elsewhere the same
                // words are kept as ordinary ones, such as repeat on the root of a file.
                case "template" when kind == "Use":
                case "of" when kind == "Set":
                case "repeat" when kind != "Set" && element.Parent is not null:
                    break;
                default:
                    draft.Attributes[attribute.Name.LocalName] = written;
                    break;
            }
        }
        foreach (XNode node in element.Nodes())
        {
            if (node is XText { Value: var text } && !string.IsNullOrWhiteSpace(text))
                errors.Add(Written.Element(element, file).Error($"\"{text.Trim()}\" stands between the elements; texts are written text=\"…\" or key=\"…\""));
            else if (node is XElement child)
                ReadContent(draft, element, child, file);
        }
    }

    private void ReadContent(Draft draft, XElement element, XElement child, string file)
    {
        // Content is taken in the order of the file, so a <Set> finds objects that were added
        // before it, but not those that follow.
        switch (child.Name.LocalName)
        {
            case "With":
                foreach (XElement component in child.Elements())
                    ReadComponent(draft, component, file);
                break;
            case "Set" when element.Name.LocalName == "Use":
                ReadSet(draft, child, file);
                break;
            case "Set":
                errors.Add(Written.Element(child, file).Error("<Set> changes a part, so it stands directly inside <Use>"));
                break;
            default:
                // Each copy is read from the element again and owns its drafts. With repeat="3",
                // "Item{0}" gives Item1, Item2 and Item3; without repeat it gives Item1, and with
                // "0" nothing is added.
                for (int i = 1, times = Repeats(child, file); i <= times; i++)
                {
                    Draft added = ReadObject(child, file);
                    added.Name = added.Name.Replace("{0}", i.ToString(CultureInfo.InvariantCulture));
                    draft.Add(added);
                }
                break;
        }
    }

    private void ReadSet(Draft used, XElement set, string file)
    {
        if (set.Attribute("of") is not { } attribute)
        {
            errors.Add(Written.Element(set, file).Error("<Set> says what it changes: of=\"…\" with a path inside the part"));
            return;
        }
        Written path = Written.Attribute(attribute, file);
        Draft? target = used.At(path.Value);
        if (target is null)
            errors.Add(path.Error(used.NothingAt(path.Value)));
        else
            Change(target, set, file);
    }

    private void ReadComponent(Draft draft, XElement element, string file)
    {
        Written kind = Written.Element(element, file);
        // A kind that the object has already is changed, not added twice. This is how a <Use> or
        // <Set> alters a component of the used template: attributes named again are replaced, the
        // others stay.
        DraftComponent? component = draft.With.Find(known => known.Kind.Value == kind.Value);
        if (component is null)
        {
            component = new DraftComponent(kind);
            draft.With.Add(component);
        }
        foreach (XAttribute attribute in element.Attributes())
            component.Attributes[attribute.Name.LocalName] = Written.Attribute(attribute, file);
        if (element.HasElements)
            errors.Add(kind.Error($"<{kind.Value}> is a component here and holds nothing; objects stand outside <With>"));
    }

    private int Repeats(XElement element, string file)
    {
        if (element.Attribute("repeat") is not { } repeat)
            return 1;
        // NumberStyles.None takes digits only, so "-1", "2.5", " 3" and numbers too large for an
        // int are reported and count as one copy.
        if (int.TryParse(repeat.Value, NumberStyles.None, CultureInfo.InvariantCulture, out int times))
            return times;
        errors.Add(Written.Attribute(repeat, file).Error($"\"{repeat.Value}\" is no number of copies"));
        return 1;
    }
}
