/*
 * Builds the schema from the component classes and content names known at the moment, so editors
 * can complete and check templates. Write puts named word lists first, then the group of what may
 * stand inside an object, then the elements, which refer to that group and so nest to any depth.
 * The small methods at the end each build one kind of schema node. Who owns an attribute is
 * decided as in Planner: the component, then the object, then the picture; a change there has to
 * be made here as well.
 */
using System.Xml.Linq;
using Engine.Assets;
using Engine.Drawing;

namespace Engine.UI;

/// <summary>
/// Writes an XML schema of all that a template may hold: every class of components with its attributes, and every name of
/// the content where one is wanted.
/// </summary>
internal static class TemplateSchema
{
    private const string Text = "xs:string";
    /// <summary>
    /// The name under which Inside defines the group and Contains refers to it.
    /// </summary>
    private const string Content = "Content";

    private static readonly XNamespace Xs = "http://www.w3.org/2001/XMLSchema";

    /// <summary>Types of the attributes that every object has; the others are plain text.</summary>
    private static readonly Dictionary<string, string> ObjectTypes = new()
    {
        ["active"] = "Switch",
        ["anchor"] = "Anchor",
        ["turn"] = "xs:decimal",
        ["order"] = "xs:integer",
        ["fit"] = "Fit",
        ["style"] = "Style",
        ["repeat"] = "xs:positiveInteger",
    };

    public static XDocument Write(IEnumerable<string> styles)
    {
        ComponentKinds all = ComponentKinds.Current;
        // A name that several classes share is refused in templates too.
        ComponentKind[] kinds = [.. all.Names.Order(StringComparer.Ordinal).Select(all.Find).Where(types => types.Count == 1).Select(types => all.Of(types[0]))];
        // The prefix xs is declared by hand because type names such as "xs:string" are plain text
        // in attribute values, which the XML library does not adjust. Nested sequences are
        // flattened into children, and Distinct keeps an enumeration used by several members from
        // being defined twice.
        var schema = new XElement(
            Xs + "schema",
            new XAttribute(XNamespace.Xmlns + "xs", Xs.NamespaceName),
            Words("Switch", ["true", "false"]),
            Words("Style", styles.Order(StringComparer.Ordinal)),
            Words("AnchorWord", ["left", "center", "right", "wide", "top", "middle", "bottom", "high", "fill"]),
            ListOf("Anchor", "AnchorWord"),
            Words("FitWord", ["width", "height"]),
            ListOf("Fit", "FitWord"),
            Enum.GetValues<ContentKind>().SelectMany(Names),
            kinds.SelectMany(kind => kind.Members.Values).Select(member => member.ValueType).Where(type => type.IsEnum).Distinct()
                .Select(type => Words(NameOf(type), Values.Words(type))),
            Inside(kinds),
            Element("Object", Contains(Content), ObjectAttributes()),
            kinds.Select(kind => Element(kind.Type.Name, Contains(Content), AllAttributes(kind, all.Of(typeof(Image))))),
            Used());
        return new XDocument(schema);
    }

    /// <summary>What stands inside an object: others, and more components for itself.</summary>
    private static XElement Inside(ComponentKind[] kinds) => new(
        Xs + "group",
        new XAttribute("name", Content),
        new XElement(
            Xs + "choice",
            Refer("element", "Object"),
            Refer("element", "Use"),
            kinds.Select(kind => Refer("element", kind.Type.Name)),
            Element("With", Many(kinds.Select(kind => Element(kind.Type.Name, null, kind.Members.Select(Attribute)))), [])));

    /// <summary>A part has the attributes of whatever it begins with, so all are let through.</summary>
    private static XElement Used()
    {
        // Lax checks an attribute only if a declaration for it is found; none stands at the top
        // level here, so any name passes. The attributes listed beside it are still checked by
        // their types.
        var anything = new XElement(Xs + "anyAttribute", new XAttribute("processContents", "lax"));
        // Set is declared inside Use and so is not offered elsewhere. The wildcard comes last, as
        // a schema demands it after the attributes.
        XElement set = Element("Set", Contains(Content), [Attribute("of", Text, isNeeded: true), Attribute("style", "Style"), anything]);
        XElement content = Many([Refer("group", Content), set]);
        // The same wildcard node can be used twice, since the XML library copies a node that
        // already has a parent.
        return Element("Use", content, [Attribute("template", nameof(ContentKind.Template), isNeeded: true), .. ObjectAttributes(), anything]);
    }

    private static IEnumerable<XElement> AllAttributes(ComponentKind kind, ComponentKind image)
    {
        // A copy, because the picture's attributes are added to it and the kind's members are
        // shared.
        var own = new Dictionary<string, ComponentMember>(kind.Members);
        // A widget that is no picture itself takes the attributes of one.
        if (!kind.Type.IsSubclassOf(typeof(Graphic)))
        {
            // Names such as "size" go to the object before the picture, so the picture's are left
            // out; TryAdd lets the component's own member win.
            foreach ((string name, ComponentMember member) in image.Members.Where(member => !Planner.ObjectAttributes.Contains(member.Key)))
                own.TryAdd(name, member);
        }
        // The object's attributes skip names already in the list, since an element may not declare
        // one twice.
        return [.. own.Select(Attribute), .. ObjectAttributes(own)];
    }

    /// <summary>
    /// "view" is added here because Planner gets it apart from the other attributes, as the draft's
    /// View. A name without an entry in ObjectTypes is plain text.
    /// </summary>
    private static IEnumerable<XElement> ObjectAttributes(Dictionary<string, ComponentMember>? taken = null) =>
        Planner.ObjectAttributes.Append("view").Where(name => taken?.ContainsKey(name) != true).Select(name => Attribute(name, ObjectTypes.GetValueOrDefault(name, Text)));

    private static XElement Attribute(KeyValuePair<string, ComponentMember> member) => Attribute(member.Key, TypeOf(member.Value));

    /// <summary>
    /// A named kind of content goes before the type of the value: one sprite gives "Sprite", a list
    /// of them "SpriteList", while an int? gives "xs:integer".
    /// </summary>
    private static string TypeOf(ComponentMember member)
    {
        Type type = Nullable.GetUnderlyingType(member.ValueType) ?? member.ValueType;
        ContentKind? named = member.Content ?? (type == typeof(Sprite) ? ContentKind.Sprite : type == typeof(Look) ? ContentKind.Look : null);
        if (named is not null)
            return member.ItemType is null ? $"{named}" : named + "List";
        // Lists of anything else are not checked, since no list type is written for them.
        if (member.ItemType is not null)
            return Text;
        return type == typeof(bool) ? "Switch"
            : type == typeof(int) ? "xs:integer"
            : type == typeof(float) || type == typeof(double) ? "xs:decimal"
            : type.IsEnum ? NameOf(type)
            : Text;
    }

    /// <summary>
    /// Named types share one space in a schema; the prefix keeps an enumeration called Anchor apart
    /// from the type "Anchor" above.
    /// </summary>
    private static string NameOf(Type enumeration) => "Enum" + enumeration.Name;

    /// <summary>
    /// Two types for each kind of content, the single name and the list; TypeOf counts on the
    /// ending "List".
    /// </summary>
    private static XElement[] Names(ContentKind kind)
    {
        string name = kind.ToString();
        return [Words(name, ContentNames.All(kind).Order(StringComparer.Ordinal)), ListOf(name + "List", name)];
    }

    /// <summary>
    /// With no words at all the restriction has no limits, so any text is accepted: without styles,
    /// no style name is marked wrong.
    /// </summary>
    private static XElement Words(string type, IEnumerable<string> words) => new(
        Xs + "simpleType",
        new XAttribute("name", type),
        new XElement(Xs + "restriction", new XAttribute("base", Text), words.Select(word => new XElement(Xs + "enumeration", new XAttribute("value", word)))));

    /// <summary>
    /// Items are parted by white space, so "left top" is checked word by word.
    /// </summary>
    private static XElement ListOf(string type, string item) =>
        new(Xs + "simpleType", new XAttribute("name", type), new XElement(Xs + "list", new XAttribute("itemType", item)));

    /// <summary>
    /// The content has to stand before the attributes in a complex type. Null adds nothing, which
    /// leaves an element that may only have attributes.
    /// </summary>
    private static XElement Element(string name, XElement? content, IEnumerable<XElement> attributes) =>
        new(Xs + "element", new XAttribute("name", name), new XElement(Xs + "complexType", content, attributes));

    /// <summary>
    /// If it is not needed, the null is skipped and the attribute stays optional, the default in a
    /// schema.
    /// </summary>
    private static XElement Attribute(string name, string type, bool isNeeded = false) => new(
        Xs + "attribute",
        new XAttribute("name", name),
        new XAttribute("type", type),
        isNeeded ? new XAttribute("use", "required") : null);

    private static XElement Contains(string group) => Many([Refer("group", group)]);

    /// <summary>
    /// Zero to unbounded choices let the children come in any order and number, or not at all.
    /// </summary>
    private static XElement Many(IEnumerable<XElement> content) =>
        new(Xs + "choice", new XAttribute("minOccurs", 0), new XAttribute("maxOccurs", "unbounded"), content);

    /// <summary>
    /// Refers to something declared at the top level under this name; what is the kind of node,
    /// "element" or "group".
    /// </summary>
    private static XElement Refer(string what, string name) => new(Xs + what, new XAttribute("ref", name));
}
