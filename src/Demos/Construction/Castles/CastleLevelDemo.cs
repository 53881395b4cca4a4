/*
 * Clears the island, puts up a single castle of level 2 and reads the fill of its stars, from 0 to
 * 1 each. Castle and Stars use Single, which throws unless there is exactly one.
 */
using System.Numerics;
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>The stars over a built castle, and how a building fills the next one.</summary>
public sealed class CastleLevelDemo : IslandDemo
{
    private UICastle Castle => Stage.All<UICastle>().Single();

    private float[] Stars => [.. Stage.All<UICastleLevelLogic>().Single().m_Stars.Select(star => star.Fill)];

    protected override void Open()
    {
        // Goes through a copy, because removing pieces may change the list that is being read.
        foreach (UIPiece piece in Island.Pieces.ToList())
            piece.Tile.RemovePiece(destroy: true);
        UIGrass tile = Island.grassList.Single(each => each.Cell == BoardGrid.ToCell(new PositionObject(27, 10)));
        Camera.Main.Transform.Position = tile.Transform.Position + new Vector2(0, 220);
        PieceManager.Instance.FixCreatePieceById("AM", tile, level: 2);
    }

    protected override void Steps()
    {
        Step("has two stars", () => Assert.That(Stars, Is.EqualTo([1f, 1f, 0f, 0f, 0f])));
        Step("begins the third", () =>
        {
            Castle.UpdateCastleLevel("A4");
            Assert.That(Stars[2], Is.GreaterThan(0).And.LessThan(1));
        });
    }
}
