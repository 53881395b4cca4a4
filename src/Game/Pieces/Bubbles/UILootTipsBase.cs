using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>The parts of the bubble that shows what a piece holds.</summary>
public sealed class UILootTipsBase : Component
{
    public required Image uiIcon { get; init; }

    public required Image uiRedIcon { get; init; }

    /// <summary>The bubble while the board is full.</summary>
    public required SceneObject uiRed { get; init; }

    public required SceneObject uiNormal { get; init; }

    /// <summary>A character's dish is still being cooked.</summary>
    public required SceneObject uiWait { get; init; }

    public required SceneObject uiRedPoint { get; init; }

    public required SceneObject uiGreenPoint { get; init; }
}
