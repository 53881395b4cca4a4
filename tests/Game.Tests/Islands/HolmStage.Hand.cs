using Engine.Drawing;
using Quillmere;

namespace Game.Tests.Islands;

/// <content>Play on the island's board.</content>
internal sealed partial class HolmStage
{
    public static LandBase Island => Land.currentLand != null ? Land.currentLand : throw new InvalidOperationException("No event island is shown.");

    /// <summary>Stands on the island with the arrival behind it, so that the board takes touches.</summary>
    /// <param name="rows">As for <see cref="SailToMap"/>; none: the real map.</param>
    public void Stand(params string[] rows)
    {
        DataRush.Instance.SetOpenAnimationEnd(true);
        if (rows.Length == 0)
        {
            Sail();
        }
        else
        {
            SailToMap(rows);
            LookAt(Land.Tiles.All[Land.Tiles.All.Count / 2]);
        }
        Stage.Frame();
    }

    public static void LookAt(IPieceTile tile) => Camera.Main.Transform.Position = tile.PiecePlace;

    /// <summary>Takes away all pieces that are not under fog.</summary>
    public static void Sweep() => Land.Tiles.All.Where(tile => tile.IsOpen).ToList().ForEach(tile => tile.RemovePiece());

    /// <summary>Drags with the mouse, and waits until everything has come to rest.</summary>
    public void Drag(Piece piece, TileData to)
    {
        Events.Game.Drag(piece, to);
        Stage.Run(1);
    }

    public void Tap(Piece piece) => Events.Game.Tap(piece);
}
