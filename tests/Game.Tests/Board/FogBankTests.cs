/*
 * Compares the rectangles of the thick fog with the tiles they should hide, mostly by sampling
 * points and asking what covers them. The first test needs no game: it gives random cells to
 * FogAreas.Find. The others start the island, clear or unlock areas, and look at the bank together
 * with the edges that the single tiles draw around it. Fading takes UIFog.SecondsOfLifting, so
 * they run a little longer than that before they judge the final state.
 */
using System.Numerics;
using Engine;
using Engine.Drawing;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Board;

/// <summary>Thick fog lies over its tiles as one bank.</summary>
public sealed class FogBankTests
{
    /// <summary>
    /// Asked anew at each use, so it follows the bank when areas open.
    /// </summary>
    private static IEnumerable<Rect> Bank => UIGame.Instance.fogBank.Host.Require<Carpet>().Areas;

    [Test]
    public void The_bank_hides_its_tiles_up_to_the_edge_and_never_lies_twice_or_on_open_land([Range(1, 8)] int seed)
    {
        var random = new Random(seed);
        // The seed is also the density on these 144 cells: 1 takes about 14 of them, 8 about 115.
        HashSet<GridCell> tiles = [.. from x in Enumerable.Range(-4, 12) from y in Enumerable.Range(3, 12) where random.Next(10) < seed select new GridCell(x, y)];
        List<Rect> areas = FogAreas.Find(tiles);

        for (int i = 0; i < 20000; i++)
        {
            var place = new Vector2(random.NextSingle() * 14 - 5, random.NextSingle() * 14 + 2);
            Vector2 world = BoardGrid.Between(place.X - place.Y, place.X + place.Y);
            int lying = areas.Count(area => area.Contains(world));
            // A quarter of a tile from the next border there is no gap.
            bool isInside = new[] { (0.26f, 0f), (-0.26f, 0f), (0f, 0.26f), (0f, -0.26f) }.All(step => IsThick(place + new Vector2(step.Item1, step.Item2)));
            // Well inside, exactly one rectangle must lie here; near a border of thick fog, one or
            // none; on open land, none. The steps to both sides span 0.52 of a tile, so a place
            // that is inside is itself thick and the range never turns around.
            Assert.That(lying, Is.InRange(isInside ? 1 : 0, IsThick(place) ? 1 : 0), $"{place}");
        }

        bool IsThick(Vector2 place) => tiles.Contains(new GridCell((int)MathF.Round(place.X), (int)MathF.Round(place.Y)));
    }

    [TestCase(1)]
    [TestCase(8)]
    [TestCase(24)]
    public void The_edge_hides_where_the_bank_ends_and_hardly_any_of_the_ink_behind_it(int cleared)
    {
        using var game = new BoardStage();
        for (int area = 2; area <= cleared; area++)
            Island.ClearFog($"Fog {area}_1");
        game.Stage.Run(UIFog.SecondsOfLifting + 0.1f);
        // Clears away every piece, so that only the drops laid below are measured.
        LayOut();
        List<UIFog> edges = [.. Island.grassList.Select(tile => tile.fog).OfType<UIFog>().Where(fog => fog.Edge.Active)];

        List<Rect> bank = [.. Bank];
        // Points just outside one rectangle may lie in its neighbour, under an edge or off the
        // island; what remains is a visible bare end of the bank.
        IEnumerable<Vector2> bare = bank.SelectMany(JustOutside).Where(place =>
            Island.GetGrassByPoint(place) != null && !bank.Exists(part => part.Contains(place)) && !edges.Exists(fog => fog.Edge.Covers(place)));
        Assert.That(bare.Count(), Is.LessThan(10), "units of the bank's end");

        foreach (UIGrass tile in Island.Tiles.Free.ToList())
        {
            PieceManager.Instance.CreatePieceById("Mana1", tile);
            UIPiece ink = tile.RequirePiece();
            Image picture = ink.Host.Require<UIPieceBase>().uiImage;
            List<Vector2> drop = [.. PointsIn(picture.FigureInWorld).Where(picture.Covers)];
            // Only an edge with a higher order is drawn over the ink, so the others cannot hide
            // it.
            List<UIFog> inFront = edges.FindAll(fog => fog.Transform.Order > ink.Transform.Order);
            // Of 50 points at most 7 may be hidden. A drop without points fails too, as 0 is not
            // less than 0.
            Assert.That(drop.Count(place => inFront.Exists(fog => fog.Edge.Covers(place))), Is.LessThan(0.15f * drop.Count), $"of {drop.Count} points of the drop at {tile.Cell}");
            tile.RemovePiece(destroy: true);
        }

        // One point per unit along each side and none at the corners: a part of 10 by 4 gives 28.
        static IEnumerable<Vector2> JustOutside(Rect part) =>
        [
            .. Enumerable.Range(0, (int)part.Width).SelectMany(x => new[] { new Vector2(part.X + x, part.Y - 1), new Vector2(part.X + x, part.Top + 1) }),
            .. Enumerable.Range(0, (int)part.Height).SelectMany(y => new[] { new Vector2(part.X - 1, part.Y + y), new Vector2(part.Right + 1, part.Y + y) }),
        ];

        // A grid of ten by ten that includes the borders: point 37 lies at 7/9 of the width and
        // 3/9 of the height.
        static IEnumerable<Vector2> PointsIn(Rect figure) =>
            Enumerable.Range(0, 100).Select(i => new Vector2(figure.X + (figure.Width * (i % 10) / 9), figure.Y + (figure.Height * (i / 10) / 9)));
    }

    [Test]
    public void Where_an_area_is_unlocked_the_bank_ends_at_once_and_its_old_part_fades()
    {
        using var game = new BoardStage();
        IReadOnlyList<UIGrass> area = Island.GetAllGrassByAreaId("Fog 4_1")!;
        // A neighbour in thick fog that has no edge yet; it must get one when the bank draws back
        // to it.
        UIGrass beside = Island.grassList.First(tile => tile.FogStatus == TileFog.Thick && tile.data.areaId != "Fog 4_1" && !tile.fog!.Edge.Active && Island.Tiles.Around(tile).Any(area.Contains));
        Assert.That(area.Select(IsBelowBank), Is.All.True);

        Island.UnlockArea("Fog 4_1");
        game.Stage.Frame();
        Assert.That(area.Select(IsBelowBank), Is.All.False);
        Assert.That(beside.fog!.Edge.Active);
        // One carpet is the bank that remains, the other the old part, which is gone after the
        // fading.
        Assert.That(game.Stage.All<Carpet>(), Has.Count.EqualTo(2));
        Assert.That(Seen(), Is.All.LessThan(0.1f), "no piece stands in front of the old part");

        game.Stage.Run(UIFog.SecondsOfLifting + 0.1f);
        Assert.That(game.Stage.All<Carpet>(), Has.Count.EqualTo(1));
        Assert.That(area.Select(tile => tile.fog!.Edge.Active), Is.All.False);
        Assert.That(Seen(), Is.Not.Empty.And.All.EqualTo(1));

        // A big piece stands on several tiles, so it is counted once.
        IEnumerable<float> Seen() => area.Select(tile => tile.Piece).OfType<UIPiece>().Distinct().Select(piece => piece.Host.Require<CanvasGroup>().Alpha);

        static bool IsBelowBank(UIGrass tile) => Bank.Any(part => part.Contains(BoardGrid.ToWorld(tile.Cell)));
    }
}
