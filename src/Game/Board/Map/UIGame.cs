using System.Numerics;
using Engine;

namespace Quillmere;

/// <summary>The layers of a scene with a board, from the ground up.</summary>
public sealed class UIGame : Component
{
    /// <summary>That of the scene that is shown.</summary>
    public static UIGame Instance
    {
        get
        {
            UIGame? shown = Shown.Instance.Game;
            return shown == null ? throw new InvalidOperationException("No scene with a board is shown.") : shown;
        }
    }

    /// <summary>Tiles: the haze of enclosed ones.</summary>
    public required Transform mapParent { get; init; }

    /// <summary>Thick fog, but for its edge.</summary>
    public required FogBank fogBank { get; init; }

    /// <summary>Pieces, and the edge of thick fog between them.</summary>
    public required Transform uiPiecesParent { get; init; }

    /// <summary>Thin fog, which lies among the pieces.</summary>
    public required Transform uiFogParent { get; init; }

    public required Transform uiFogUnlockParent { get; init; }

    /// <summary>Pieces on their way.</summary>
    public required Transform uiHandParent { get; init; }

    /// <summary>Where a piece stands whose tile lies here.</summary>
    public static Vector2 FixGrassPosForPiece(Vector2 grassPos) => grassPos - new Vector2(0, BoardGrid.Foot);

    protected override void OnAdded() => Shown.Instance.Game = this;

    private sealed class Shown : Singleton<Shown>
    {
        public UIGame? Game { get; set; }
    }
}
