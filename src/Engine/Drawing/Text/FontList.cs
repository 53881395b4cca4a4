/*
 * Turns the entries of Fonts.xml into faces and fonts and finds fonts by name. The first use of
 * All or Find runs Read, one pass from top to bottom, so a Face must stand above the fonts that
 * use it, and a Font above those that are like it. Helpers report a bad value as a
 * FormatException, which ForEach turns into a ContentException that points to the attribute.
 * FindForTag relies on its call of Find to have filled the names in _around.
 */
using System.Globalization;
using System.Text;
using System.Xml.Linq;
using Engine.Assets;

namespace Engine.Drawing.Text;

/// <summary>The fonts of Fonts.xml, read when the first one is asked for.</summary>
internal sealed class FontList
{
    public const string File = "Fonts.xml";

    /// <summary>The font of labels that name none.</summary>
    private const string Usual = "body";

    /// <summary>
    /// Filled while reading, for FaceOf. A second face of the same name replaces the first for the
    /// fonts below it; fonts above keep the one they got.
    /// </summary>
    private readonly Dictionary<string, Face> _faces = [];
    /// <summary>
    /// Names that a tag may use though no font has them: the letters in it keep the font they had.
    /// </summary>
    private readonly HashSet<string> _around = [];
    private readonly HashSet<int> _lacking = [];
    /// <summary>
    /// Null until a reading has succeeded. If Read throws, it stays null and the next lookup reads
    /// the file again.
    /// </summary>
    private Dictionary<string, Font>? _fonts;

    public IEnumerable<Font> All => (_fonts ??= Read()).Values;

    /// <summary>An error names the nearest names.</summary>
    public Font Get(string name) =>
        Find(name) ?? throw new FormatException($"there is no font \"{name}\"; near it: {NearNames.To(name, All.Select(font => font.Name))}");

    /// <summary>
    /// An empty name means the usual font. The result is null if the file has no such font.
    /// </summary>
    public Font? Find(string name) => (_fonts ??= Read()).GetValueOrDefault(name.Length == 0 ? Usual : name);

    /// <summary>The font that a tag wants for the letters in it; null if nobody knows the name.</summary>
    /// <param name="name">In the tag.</param>
    /// <param name="around">The font of the letters before it.</param>
    public Font? FindForTag(string name, Font around) => Find(name) ?? (_around.Contains(name) ? around : null);

    /// <summary>Tells once that no face of a font has a letter.</summary>
    public void Lacks(int letter)
    {
        // Add returns false for a letter that is already in the set, so a text drawn in many
        // frames warns once. Letter 65 would be written as U+0041.
        if (_lacking.Add(letter))
            Log.Warn($"No font has the letter \"{new Rune(letter)}\" (U+{letter:X4}).");
    }

    private Dictionary<string, Font> Read()
    {
        var fonts = new Dictionary<string, Font>();
        foreach (XElement element in ContentFiles.ReadXml(File).Elements())
        {
            // Checked before the kind of the element, so an unknown element without a name is told
            // about the name first.
            string name = element.Attribute("name")?.Value ?? throw new ContentException(File, element, $"A {element.Name} needs a name.");
            if (element.Name == "Face")
                _faces[name] = ReadFace(element);
            else if (element.Name == "Font")
                fonts[name] = ReadFont(element, name, fonts);
            else if (element.Name == "Around")
                _around.Add(name);
            else
                throw new ContentException(File, element, $"\"{element.Name}\" is unknown here; write Face, Font or Around.");
        }
        return fonts;
    }

    private static Face ReadFace(XElement element)
    {
        string? path = null;
        float scale = 1;
        ForEach(element, attribute =>
        {
            switch (attribute.Name.LocalName)
            {
                case "file":
                    // Looked for now, because Face does not open its file until a letter is
                    // needed, and by then the place in the XML would be lost.
                    path = ContentFiles.Has(attribute.Value) ? attribute.Value : throw new FormatException($"There is no file \"{attribute.Value}\".");
                    break;
                case "scale":
                    scale = Number(attribute.Value);
                    break;
                default:
                    throw new FormatException($"A face has no \"{attribute.Name}\"; it has name, file, scale.");
            }
        });
        return new Face(path ?? throw new ContentException(File, element, "A face needs a file."), scale);
    }

    private Font ReadFont(XElement element, string name, Dictionary<string, Font> earlier)
    {
        // The copy is made before the attributes are read, so they override it wherever "like"
        // stands among them. Early does not pass on: a font like one with size 30 and early 60
        // that sets size 40 has the same faces, size 40 and early 0.
        Font font = element.Attribute("like") is not { } like
            ? new Font(name)
            : earlier.TryGetValue(like.Value, out Font? found)
                ? found with { Name = name, Early = 0 }
                : throw new ContentException(File, like, $"There is no earlier font \"{like.Value}\"; near it: {NearNames.To(like.Value, earlier.Keys)}.");
        // The record is replaced by a changed copy for each attribute. An outline must split into
        // exactly two pieces, so two spaces between colour and width end in the error below. Early
        // is cut to a whole number: 12.7 gives 12.
        ForEach(element, attribute => font = attribute.Name.LocalName switch
        {
            "like" => font,
            "faces" => font with { Faces = [.. attribute.Value.Split(' ').Select(FaceOf)] },
            "size" => font with { Size = Number(attribute.Value) },
            "color" => font with { Color = Color.Parse(attribute.Value) },
            "outline" when attribute.Value.Split(' ') is [string color, string width] =>
                font with { OutlineColor = Color.Parse(color), OutlineWidth = Number(width) },
            "outline" => throw new FormatException("An outline is a colour and a width, such as \"#24701f 3\"."),
            "drop" => font with { Drop = Number(attribute.Value) },
            "line" => font with { LineHeight = Number(attribute.Value) },
            "early" => font with { Early = (int)Number(attribute.Value) },
            _ => throw new FormatException($"A font has no \"{attribute.Name}\"; it has name, like, faces, size, color, outline, drop, line, early."),
        });
        // Checked last, since faces and size may come from the earlier font as well as from
        // attributes.
        return font.Faces.Count > 0 && font.Size > 0
            ? font
            : throw new ContentException(File, element, "A font needs faces and a size.");
    }

    /// <summary>
    /// The order of names is kept in Faces, where FaceFor takes the first match. Two spaces in a
    /// row make an empty name, which is looked up like the others.
    /// </summary>
    private Face FaceOf(string name) => _faces.TryGetValue(name, out Face? face)
        ? face
        : throw new FormatException($"There is no face \"{name}\"; near it: {NearNames.To(name, _faces.Keys)}.");

    private static void ForEach(XElement element, Action<XAttribute> read)
    {
        foreach (XAttribute attribute in element.Attributes())
        {
            try
            {
                // Read has already taken the name, and the switches of the callers would refuse it
                // as unknown.
                if (attribute.Name != "name")
                    read(attribute);
            }
            catch (FormatException error)
            {
                throw new ContentException(File, attribute, error.Message);
            }
        }
    }

    /// <summary>
    /// Reads the same under each system language: "1.5" is a number, "1,5" is not. "NaN" and
    /// "Infinity" can be parsed, but the test for finite numbers refuses them.
    /// </summary>
    private static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number
            : throw new FormatException($"\"{text}\" is no number.");
}
