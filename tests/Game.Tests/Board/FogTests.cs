using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Board;

/// <summary>Clearing fog for mana.</summary>
public sealed class FogTests
{
    private BoardStage _game = null!;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void WithLevelAndManaEveryAreaOpensAfterTheOneBeforeIt()
    {
        _game.BeReadyForAllFog();
        int mana = DataUser.Instance.dataUserSave.mana;
        while (_game.PressOffer() is { } area)
        {
            Assert.That(area.previousFog, Is.Empty.Or.Matches<string>(id => DataMap.Instance.IsClearArea(id!)));
            mana -= area.unlockMana;
            _game.Stage.Release();

            Assert.That(DataMap.Instance.IsClearArea(area.areaId), area.areaId);
            Assert.That(DataUser.Instance.dataUserSave.mana, Is.EqualTo(mana));
            Assert.That(Island.GetAllGrassByAreaId(area.areaId)!.Where(tile => tile.Piece != null && tile.Piece.data.IsAvailable != tile.IsAvailable), Is.Empty);
            _game.Stage.Run(1);
        }
        Assert.That(MapManager.Instance.areas.Where(area => area.currency == Define.Currency.MANA && !DataMap.Instance.IsClearArea(area.areaId)), Is.Empty);
    }

    [Test]
    public void AClickOnLockedFogSaysWhatIsMissing()
    {
        var tips = new List<string>();
        EventDefine.SHOW_TIP.Listen(tips.Add);
        Camera.Main.Transform.Position = TileAt(26, 4).Transform.Position;

        _game.Stage.Press(ScreenPlace(TileAt(26, 4).Transform.Position));
        _game.Stage.Release();

        Assert.That(tips, Is.EqualTo(new[] { Texts.Get("tips.fog.need.level", 2) }));
    }

    [Test]
    public void HedgesCloseOffWhatTheDesignerMeans()
    {
        Dictionary<string, string> closed = ReadClosed();
        foreach (Area area in MapManager.Instance.areas.Where(area => area is { isActivePurpleFog: true, currency: Define.Currency.MANA }))
        {
            Dictionary<GridCell, FakeTile> cells = CellsOf(area);
            var board = new BoardTiles<FakeTile>([.. cells.Values]);
            List<FakeTile> behind = [.. area.grassList.Select(tile => cells[tile.Cell])];
            List<FakeTile> Enclosed() => [.. Reachability.Find(board, behind)];

            Assert.That(Enclosed().Where(tile => tile.Occupant is not Obstacle).Select(tile => BoardGrid.ToDesigner(tile.Cell)).Select(cell => $"{cell.X},{cell.Y}").Order(),
                Is.EqualTo(closed[area.areaId].Split(' ', StringSplitOptions.RemoveEmptyEntries).Order()), area.areaId);
            while (Enclosed() is { Count: > 0 } still)
            {
                FakeTile obstacle = behind.Find(tile => tile.Occupant is Obstacle && !still.Contains(tile))!; // Or nobody gets in.
                obstacle.Occupant = null;
            }
        }
    }

    /// <summary>An island on which only the areas before this one are clear, and empty.</summary>
    private static Dictionary<GridCell, FakeTile> CellsOf(Area area)
    {
        Dictionary<GridCell, FakeTile> cells = MapManager.Instance.Ground.ToDictionary(tile => tile.Cell, tile => new FakeTile(tile.Cell));
        var clear = new HashSet<string>();
        for (Area? before = area; before is not null; before = MapManager.Instance.GetAreaById(before.previousFog))
            clear.Add(before.areaId);
        foreach (MapTile tile in MapManager.Instance.areas.Where(other => !clear.Contains(other.areaId)).SelectMany(other => other.grassList))
            cells[tile.Cell].FogStatus = TileFog.Thick;
        foreach ((string obid, IReadOnlyList<MapTile> places) in area.pieces)
        {
            MergeObject piece = PieceFactory.CreateKnown(obid);
            foreach (GridCell cell in places.SelectMany(place => piece.size > 1 ? BoardGrid.FourCells(place.Cell) : [place.Cell]))
                cells[cell].Occupant = piece;
        }
        return cells;
    }

    /// <summary>From the table that people edit: the cells that a hedge closes off.</summary>
    private static Dictionary<string, string> ReadClosed()
    {
        string checkout = Path.GetDirectoryName(GameFolders.Find("", AppContext.BaseDirectory).Source)!; // Tests run in one.
        string[][] rows = [.. File.ReadLines(Path.Combine(checkout, "tools", "Art", "design", "areas.tsv")).Select(line => line.Split('\t'))];
        int column = Array.IndexOf(rows[0], "closed");
        return rows.ToDictionary(row => row[0], row => row[column]);
    }
}
