using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>The parts of the bubble that shows what a piece holds.</summary>
public sealed class UILootTipsBase : Component
{
    public Image? uiIcon { get; set; }

    public Image? uiRedIcon { get; set; }

    /// <summary>The bubble while the board is full.</summary>
    public SceneObject? uiRed { get; set; }

    public SceneObject? uiNormal { get; set; }

    /// <summary>A friend's dish is still being cooked.</summary>
    public SceneObject? uiWait { get; set; }

    public SceneObject? uiRedPoint { get; set; }

    public SceneObject? uiGreenPoint { get; set; }
}
