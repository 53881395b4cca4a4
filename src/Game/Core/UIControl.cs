using Engine;

namespace Quillmere;

/// <summary>The anchor of a scene: leads to its board, and from places on the board to places in windows.</summary>
public sealed partial class UIControl : Component
{
    /// <summary>The anchor of the scene that is shown; null before the first one.</summary>
    public static UIControl? instance => Current.Instance.Anchor;

    /// <summary>Null until the board of the scene is there.</summary>
    public IBoard? Board { get; set; }

    protected override void OnAdded() => Current.Instance.Anchor = this;

    private sealed class Current : Singleton<Current>
    {
        public UIControl? Anchor { get; set; }
    }
}
