using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>The moving figure that a character has in place of a piece's plain picture.</summary>
public sealed class CharacterFigure : Component
{
    public required Image Picture { get; init; }
}
