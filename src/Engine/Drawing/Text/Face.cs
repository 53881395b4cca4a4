using Engine.Assets;

namespace Engine.Drawing.Text;

/// <summary>A font file as Fonts.xml names it. It is read when a text first needs it: the Chinese one is large.</summary>
internal sealed class Face(string path, float scale)
{
    private FontFile? _file;

    public FontFile File => _file ??= new FontFile(path);

    /// <summary>How much larger its letters are drawn than the font size says.</summary>
    public float Scale => scale;

    /// <summary>From the baseline to the middle of its capitals, in sizes.</summary>
    public float Middle => File.Middle * scale;
}
