using Engine.Assets;

namespace Engine.Drawing.Text;

/// <summary>One letter or picture of a text, as its tags want it.</summary>
/// <param name="Letter">Its code; a line break is one too.</param>
/// <param name="Picture">Null for a letter.</param>
/// <param name="Style">How it looks.</param>
internal readonly record struct Sign(int Letter, Sprite? Picture, SignStyle Style)
{
    public bool IsBreak => Letter == '\n';

    /// <summary>Never seen, and not counted where a line ends.</summary>
    public bool IsSpace => Letter == ' ';
}

/// <param name="Font">Face and outline.</param>
/// <param name="Size">In units.</param>
/// <param name="Color">Null: that of the label or the font.</param>
internal readonly record struct SignStyle(Font Font, float Size, Color? Color);
