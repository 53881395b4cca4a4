using Engine;

namespace Quillmere;

/// <summary>The layers of the main island's scene, from the ground up.</summary>
public sealed class UIGame : Component
{
    /// <summary>That of the scene that is shown.</summary>
    public static UIGame Instance
    {
        get
        {
            UIGame? shown = Shown.Instance.Game;
            return shown == null ? throw new InvalidOperationException("The main island is not shown.") : shown;
        }
    }

    /// <summary>Tiles: the ground below the mist, and the haze of enclosed ones.</summary>
    public Transform mapParent { get; set; } = null!; // The scene sets all of them.

    /// <summary>Pieces, and the thick mist between them.</summary>
    public Transform uiPiecesParent { get; set; } = null!;

    /// <summary>Thin mist.</summary>
    public Transform uiFogParent { get; set; } = null!;

    public Transform uiFogUnlockParent { get; set; } = null!;

    /// <summary>Pieces on their way.</summary>
    public Transform uiHandParent { get; set; } = null!;

    protected override void OnAdded() => Shown.Instance.Game = this;

    private sealed class Shown : Singleton<Shown>
    {
        public UIGame? Game { get; set; }
    }
}
