/*
 * Turns a text with tags into a flat list of signs, in one pass from left to right. The style in
 * force is copied into each sign as it is added, so nothing later has to know the tags. Opening
 * tags save the old value and change the style, closing tags bring it back. A tag that is refused
 * loses nothing: its opening bracket becomes a letter and the pass goes on right behind it.
 */
using System.Globalization;
using System.Text;
using Engine.Assets;

namespace Engine.Drawing.Text;

/// <summary>Reads the tags of a text. What is no tag that we know stays as it is, so one sees it.</summary>
internal sealed class Markup
{
    /// <summary>The one colour that texts know by its name: too little, not enough.</summary>
    private static readonly Color Red = Color.Parse("#e8355c");

    private readonly List<Sign> _signs;
    /// <summary>
    /// One stack for each kind, so tags may cross: after color, size, /color the size still holds.
    /// A saved null colour is a value too, which is why closing asks TryPop and not the colour.
    /// </summary>
    private readonly Stack<Color?> _colors = new();
    private readonly Stack<float> _sizes = new();
    private readonly Stack<Font> _fonts = new();
    private SignStyle _style;

    private Markup(SignStyle style, int length)
    {
        _style = style;
        // Each step uses up at least one char and adds at most one sign, so the list never
        // outgrows this.
        _signs = new List<Sign>(length);
    }

    /// <param name="text">With tags.</param>
    /// <param name="style">Of what stands outside of all tags.</param>
    /// <param name="hasTags">False: all of it is letters.</param>
    public static List<Sign> Read(string text, SignStyle style, bool hasTags = true)
    {
        var markup = new Markup(style, text.Length);
        int at = 0;
        while (at < text.Length)
        {
            // In "1 < 2" followed by a br tag, the first bracket reaches to the end of that tag
            // and is refused; the br is then found on its own.
            int end = hasTags && text[at] == '<' ? text.IndexOf('>', at) : -1;
            if (end > 0 && markup.TakesTag(text.AsSpan(at + 1, end - at - 1)))
            {
                at = end + 1;
                continue;
            }
            // A surrogate pair becomes one sign and moves on by 2; a lone half gives the
            // replacement character and moves on by 1, so the loop always ends.
            Rune.DecodeFromUtf16(text.AsSpan(at), out Rune letter, out int length);
            markup.Add(letter.Value);
            at += length;
        }
        return markup._signs;
    }

    private void Add(int letter, Sprite? picture = null) => _signs.Add(new Sign(letter, picture, _style));

    private bool TakesTag(ReadOnlySpan<char> tag)
    {
        // The name ends at the first space or equals sign: "color=red" gives "color" and "red".
        // Names must match in case.
        int nameEnd = tag.IndexOfAny(' ', '=');
        ReadOnlySpan<char> value = nameEnd < 0 ? default : tag[(nameEnd + 1)..];
        switch (nameEnd < 0 ? tag : tag[..nameEnd])
        {
            case "br":
                Add('\n');
                return true;
            case "color" when ColorOf(value) is { } color:
                _colors.Push(_style.Color);
                _style = _style with { Color = color };
                return true;
            case "/color":
                // With nothing to close the style stays, yet the tag is still swallowed.
                _style = _style with { Color = _colors.TryPop(out Color? before) ? before : _style.Color };
                return true;
            // A decimal point is read alike in all system languages; zero, negative or unreadable
            // sizes leave the tag visible.
            case "size" when float.TryParse(value, CultureInfo.InvariantCulture, out float size) && size > 0:
                _sizes.Push(_style.Size);
                _style = _style with { Size = size };
                return true;
            case "/size":
                _style = _style with { Size = _sizes.TryPop(out float sizeBefore) ? sizeBefore : _style.Size };
                return true;
            case "font" when FontOf(value, _style.Font) is { } font:
                _fonts.Push(_style.Font);
                _style = _style with { Font = font };
                return true;
            case "/font":
                _style = _style with { Font = _fonts.TryPop(out Font? fontBefore) ? fontBefore : _style.Font };
                return true;
            case "sprite" when Sprites.Find(Named(value, "name=")) is { } sprite:
                // Code 0 is neither space nor line break, so a picture is measured and wrapped as
                // something solid.
                Add(0, sprite);
                return true;
            default:
                return false;
        }
    }

    private static Color? ColorOf(ReadOnlySpan<char> value)
    {
        string color = Unquoted(value).ToString();
        try
        {
            return color == "red" ? Red : Color.Parse(color);
        }
        catch (FormatException)
        {
            // Null fails the guard of the case, so a tag with an unreadable colour is shown as
            // text.
            return null;
        }
    }

    /// <summary>Of a face and a material the material counts: it names the same letters with their outline.</summary>
    private static Font? FontOf(ReadOnlySpan<char> value, Font around)
    {
        const string Material = "material=";
        int at = value.IndexOf(Material);
        string name = at < 0 ? Unquoted(value).ToString() : Named(value[at..], Material);
        return World.Current.Service<FontList>().FindForTag(name, around);
    }

    /// <summary>The value of the attribute that the text begins with.</summary>
    private static string Named(ReadOnlySpan<char> text, string attribute) =>
        text.StartsWith(attribute) ? Unquoted(text[attribute.Length..]).ToString() : "";

    /// <summary>
    /// Spaces go before quotes, so those inside the quotes stay part of the name.
    /// </summary>
    private static ReadOnlySpan<char> Unquoted(ReadOnlySpan<char> value) => value.Trim(' ').Trim('"');
}
