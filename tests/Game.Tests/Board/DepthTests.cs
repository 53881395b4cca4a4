/*
 * Checks who is drawn over whom by sorting the children of the pieces' parent by Order, so that a
 * higher index means drawn later and on top. Boards are filled with pieces first, so that
 * neighbours exist to compare. Next finds the neighbours on one side of a tile, and
 * AssertDepthOfFog runs the same check on the island and the holm.
 */
using Engine;
using Game.Tests.Islands;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Board;

/// <summary>What stands in front is drawn over what stands behind it.</summary>
public sealed class DepthTests
{
    /// <summary>
    /// Added to the x, the y or both of a cell, this leads towards the viewer: from (3, 3) to (4,
    /// 3), (3, 4) and (4, 4).
    /// </summary>
    private const int Front = 1;
    private const int Back = -1;

    [Test]
    public void A_castle_covers_only_what_stands_behind_it()
    {
        using var game = new BoardStage();
        LayOut(("AM", 26, 10));
        game.Drag(26, 10, 29, 9);
        game.Stage.Run(1);
        FillUp();

        List<Transform> drawn = Drawn();
        UIPiece castle = PieceAt(29, 9);
        // Looks from each of the castle's four tiles; Next drops the castle itself, which those
        // tiles also hold.
        List<int> Beside(int side) => [.. Island.Tiles.FourFrom(castle.Tile).SelectMany(tile => Next(Island.Tiles, tile, side)).Select(piece => drawn.IndexOf(piece.Transform))];
        Assert.That(Beside(Front), Is.Not.Empty.And.All.GreaterThan(drawn.IndexOf(castle.Transform)));
        Assert.That(Beside(Back), Is.Not.Empty.And.All.LessThan(drawn.IndexOf(castle.Transform)));
    }

    [Test]
    public void Thin_fog_lies_over_what_stands_in_it_and_behind_what_stands_in_front()
    {
        using var game = new BoardStage();
        Island.ClearFog("Fog 2_1");
        Island.ClearFog("Fog 3_1");
        Island.UnlockArea("Fog 4_1");
        FillUp();
        // Without a big piece in thin fog the check below would miss that case.
        Assert.That(Island.Pieces.Any(piece => piece.IsBigSize() && piece.Tile.FogStatus == TileFog.Thin));
        AssertDepthOfFog(Island.Tiles);

        // Each piece jumps onto its own tile, so the board stays the same and only the drawing
        // order is put to the test again.
        foreach (UIPiece piece in Island.Pieces.Where(piece => piece.IsInReach).ToList())
            Island.PieceJumpToGrass(piece, piece.Tile, piece.Tile);
        game.Stage.Run(2);
        AssertDepthOfFog(Island.Tiles);
    }

    [Test]
    public void So_it_does_on_the_holm()
    {
        using var holm = new HolmStage();
        holm.Stand();
        HolmStage.Land.UnlockArea("Fog 2");
        foreach (TileData tile in HolmStage.Land.Tiles.Free.ToList())
            HolmStage.Put("E99_B1", tile.x, tile.y);
        AssertDepthOfFog(HolmStage.Land.Tiles);
    }

    private static void AssertDepthOfFog<T>(BoardTiles<T> tiles)
        where T : class, IPieceTile
    {
        List<Transform> drawn = Drawn();
        // If a tile's fog is not found, its index is -1 and every piece counts as over it, so the
        // tile's own piece is then reported.
        List<(PieceView Piece, bool IsInFront, bool IsOver)> seen =
        [
            .. from tile in tiles.All
               where tile.FogStatus == TileFog.Thin
               let fog = drawn.FindIndex(each => each.Host.Get<UIFog>() != null && each.Position == BoardGrid.ToWorld(tile.Cell))
               from piece in Next(tiles, tile, Front).Append(tile.Piece).OfType<PieceView>()
               select (piece, piece != tile.Piece, drawn.IndexOf(piece.Transform) > fog),
        ];
        // Both kinds must occur, or the next line could pass with one side untested.
        Assert.That(seen.Select(each => each.IsInFront), Does.Contain(true).And.Contain(false));
        Assert.That(from each in seen where each.IsOver != each.IsInFront select $"{each.Piece.obid} at {each.Piece.Tile.Cell}", Is.Empty);
    }

    private static List<Transform> Drawn() => [.. UIGame.Instance.uiPiecesParent.Children.OrderBy(child => child.Order)];

    /// <summary>The other pieces on the three tiles in front of this one, or behind it.</summary>
    private static IEnumerable<PieceView> Next<T>(BoardTiles<T> tiles, T tile, int side)
        where T : class, IPieceTile =>
        new[] { tile.Cell.Step(side, 0), tile.Cell.Step(0, side), tile.Cell.Step(side, side) }.Select(cell => tiles.At(cell)?.Piece).OfType<PieceView>().Where(piece => piece != tile.Piece);
}
