using System.Numerics;

namespace Quillmere;

/// <content>The game shows the player something on the event island. While none is shown, nothing happens.</content>
public sealed partial class LandManager
{
    private const float SecondsOfSourceArrow = 5;

    /// <summary>Flies to a piece from which the wanted one can be had, and points at it. False if the island has none.</summary>
    public bool ShowSourceOf(string obid)
    {
        Piece? source = EventChangeManager.Instance.FindObstacle(obid);
        if (source == null)
            return false;
        CameraMoveToPiece(source);
        source.ShowArrowDelay(SecondsOfSourceArrow);
        return true;
    }

    /// <param name="piece">What to show.</param>
    /// <param name="callback">Runs at the arrival, unless another flight has taken over.</param>
    public void CameraMoveToPiece(Piece piece, Action? callback = null) => CameraMoveToPos(piece.CameraPlace, callback);

    public void CameraMoveToGrass(TileData tile) => CameraMoveToPos(tile.PiecePlace);

    /// <inheritdoc cref="GameBoard.CameraMoveToPos"/>
    public void CameraMoveToPos(Vector2 pos, Action? arrived = null)
    {
        if (currentLand != null)
            currentLand.CameraMoveToPos(pos, arrived);
    }
}
