/*
 * Prepares the island for demos of a single mine. PutMine has to run before Mine is read, as
 * Single throws unless exactly one mine is there.
 */
using System.Numerics;
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>A demo around one mine, alone in the middle of the view.</summary>
public abstract class MineDemo : IslandDemo
{
    protected UIMine Mine => Stage.All<UIMine>().Single();

    protected static void PutMine(int level)
    {
        // The list is copied, so that pieces can be removed while the loop runs.
        foreach (UIPiece piece in Island.Pieces.ToList())
            piece.Tile.RemovePiece(destroy: true);
        UIGrass tile = Island.grassList.Single(each => each.Cell == BoardGrid.ToCell(new PositionObject(27, 10)));
        Camera.Main.Transform.Position = tile.Transform.Position + new Vector2(0, 160);
        PieceManager.Instance.FixCreatePieceById("MN_A", tile, level);
    }
}
