/*
 * Reads the styles once, in the constructor, and lets Planner merge them into the attributes of
 * objects through Complete. Add resolves "like" at once, from top to bottom, so a stored style
 * already holds all it inherits and no chain is followed later. Mistakes are gathered in Errors,
 * and the remaining styles stay usable.
 */
using System.Xml;
using System.Xml.Linq;
using Engine.Assets;

namespace Engine.UI;

/// <summary>The named sets of attributes in Styles.xml.</summary>
internal sealed class StyleSheet
{
    public const string File = "Styles.xml";

    private readonly Dictionary<string, Dictionary<string, Written>> _styles = [];

    /// <param name="text">The file; null if there is none.</param>
    public StyleSheet(string? text)
    {
        // No file means no styles, which is no error in itself.
        if (text is null)
            return;
        try
        {
            // The whole text is parsed before the first Add, so broken XML leaves no styles at
            // all. The line info gives the errors their places.
            foreach (XElement style in XDocument.Parse(text, LoadOptions.SetLineInfo).Root!.Elements("Style"))
                Add(style);
        }
        catch (XmlException error)
        {
            Errors.Add(new TemplateError(File, error.LineNumber, error.LinePosition, error.Message));
        }
    }

    /// <summary>What is wrong in the file itself.</summary>
    public List<TemplateError> Errors { get; } = [];

    public IEnumerable<string> Names => _styles.Keys;

    /// <summary>All attributes of a style, those of the styles that it is like included.</summary>
    public IReadOnlyDictionary<string, Written> this[string name] => _styles[name];

    /// <summary>Adds the attributes of an object's style to its own; its own win.</summary>
    public Dictionary<string, Written> Complete(Dictionary<string, Written> own, ICollection<TemplateError> errors)
    {
        // Hands back the caller's own dictionary, not a copy; only the merged result is new.
        if (!own.TryGetValue("style", out Written? style))
            return own;
        if (!_styles.TryGetValue(style.Value, out Dictionary<string, Written>? all))
        {
            errors.Add(style.Error($"there is no style \"{style.Value}\"; near it: {NearNames.To(style.Value, Names)}"));
            return own;
        }
        // The copy keeps one object's attributes out of the shared style. If the style has order 2
        // and turn 5 and the object turn 0, the result has order 2 and turn 0.
        all = new Dictionary<string, Written>(all);
        foreach ((string name, Written value) in own)
            all[name] = value;
        return all;
    }

    /// <summary>
    /// A style can only be like one above it, so circles cannot arise; being like itself is
    /// reported too.
    /// </summary>
    private void Add(XElement style)
    {
        var attributes = new Dictionary<string, Written>();
        if (style.Attribute("like") is { } attribute)
        {
            Written like = Written.Attribute(attribute, File);
            if (_styles.TryGetValue(like.Value, out Dictionary<string, Written>? known))
                attributes = new Dictionary<string, Written>(known);
            else
                Errors.Add(like.Error($"there is no style \"{like.Value}\" above this one; near it: {NearNames.To(like.Value, Names)}"));
        }
        // Runs after the inherited attributes are in, so that the style's own replace them.
        foreach (XAttribute own in style.Attributes().Where(own => own.Name != "name" && own.Name != "like"))
            attributes[own.Name.LocalName] = Written.Attribute(own, File);

        string? name = style.Attribute("name")?.Value;
        // A style without a name is dropped, and of two with the same name the first stays.
        if (name is null)
            Errors.Add(Written.Element(style, File).Error("a style needs a name"));
        else if (!_styles.TryAdd(name, attributes))
            Errors.Add(Written.Element(style, File).Error($"there are two styles \"{name}\""));
    }
}
