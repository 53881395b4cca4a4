/*
 * Turns the Look elements of Styles.xml into Look values and hands them out by name. The first use
 * of Get or Names sends them all through Read into one dictionary, which later calls share. One
 * faulty element therefore makes requests for the other looks fail too.
 */
using System.Globalization;
using System.Xml.Linq;
using Engine.Assets;

namespace Engine.Drawing;

/// <summary>The looks of Styles.xml, read when the first one is asked for.</summary>
internal sealed class NamedLooks
{
    private const string File = "Styles.xml";

    /// <summary>
    /// Stays null when reading throws, so the next request reads the file again.
    /// </summary>
    private Dictionary<string, Look>? _looks;

    public IEnumerable<string> Names => All.Keys;

    /// <summary>
    /// Names differ by case, and a name used twice makes ToDictionary throw an ArgumentException.
    /// </summary>
    private Dictionary<string, Look> All => _looks ??= ContentFiles.ReadXml(File).Elements("Look").Select(Read).ToDictionary();

    public Look Get(string name) => All.TryGetValue(name, out Look look)
        ? look
        : throw new ArgumentException($"{File} has no look \"{name}\"; near it: {NearNames.To(name, Names)}.", nameof(name));

    private static KeyValuePair<string, Look> Read(XElement element)
    {
        string? name = null;
        // Attributes left out keep these values, which leave a picture's colours as they are.
        var look = new Look(0, Color.White, Color.Clear);
        foreach (XAttribute attribute in element.Attributes())
        {
            try
            {
                switch (attribute.Name.LocalName)
                {
                    case "name":
                        name = attribute.Value;
                        break;
                    case "grey":
                        // Invariant, so "0.5" reads alike under every system language. The range
                        // is not checked here: 1.5 is stored, and Look.Packed clamps it to 1.
                        look = look with { Grey = float.Parse(attribute.Value, CultureInfo.InvariantCulture) };
                        break;
                    case "hue":
                        look = look with { Hue = float.Parse(attribute.Value, CultureInfo.InvariantCulture) };
                        break;
                    case "tint":
                        look = look with { Tint = Color.Parse(attribute.Value) };
                        break;
                    case "light":
                        look = look with { Light = Color.Parse(attribute.Value) };
                        break;
                    default:
                        throw new ContentException(File, attribute, $"A look has no \"{attribute.Name}\"; it has name, hue, grey, tint and light.");
                }
            }
            catch (FormatException error)
            {
                // Float and colour parsing know only the text, so the attribute is added here to
                // show where it stands.
                throw new ContentException(File, attribute, error.Message);
            }
        }
        return name is null
            ? throw new ContentException(File, element, "A look needs a name.")
            : KeyValuePair.Create(name, look);
    }
}
