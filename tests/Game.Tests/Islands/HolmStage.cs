using Engine;
using Engine.Testing;
using Game.Tests.Events;
using Quillmere;

namespace Game.Tests.Islands;

/// <summary>The real game, in which an event island has just begun. The player is still at home.</summary>
internal sealed partial class HolmStage : IDisposable
{
    public const string Name = DataRush.TutorialIsland;

    /// <summary>From the click until the loading window has gone.</summary>
    public const float SecondsOfTrip = 4;

    public HolmStage(params string[] extras)
        : this(seed: 1, extras)
    {
    }

    public HolmStage(int seed, params string[] extras)
    {
        Events = new EventStage(EventStage.Monday, extras: [EventCalendar.RushExtra, .. extras], seed: seed);
        // Without the hosts' call, whose dialogue would cover the board.
        DataRush.Instance.EventSlot.isOpenActivityUI = true;
        DataRush.Instance.CreateNewActivityTest(Name);
    }

    public static LandManager Land => LandManager.Instance;

    public static DataEventLand Saved => DataEventLand.Instance;

    public static int Energy => Saved.datasave.curEnergy;

    /// <summary>Each piece on the board with its tile, in the order of the tiles.</summary>
    public static List<string> OnBoard => [.. Land.tileDataList.Where(tile => tile.Occupant is not null).Select(tile => $"{tile.Occupant?.obid} {tile.tileIndex}")];

    public EventStage Events { get; }

    public Stage Stage => Events.Stage;

    /// <summary>By column and row.</summary>
    public static TileData TileAt(int x, int y) => Land.Tiles.At(new GridCell(x, y)) ?? throw new ArgumentException($"There is no ground at {x},{y}.");

    public static Piece Put(string obid, int x, int y)
    {
        Piece? piece = Land.CreatePieceById(obid, TileAt(x, y), null, CreatePieceSource.Normal);
        return piece != null ? piece : throw new ArgumentException($"\"{obid}\" cannot be made.");
    }

    /// <summary>Ends with the frame in which the island stands.</summary>
    public void Sail() => WaitForLand(Land.CreateEventLand(Name));

    /// <summary>Sails on to an island that has the map of the one that is shown, and a row like the holm's.</summary>
    public void SailOn(string name)
    {
        GameManager.Instance.Islands[name] = GameManager.Instance.GetActivityModel(Name) with { Name = name };
        WaitForLand(Land.CreateEventLand(name, Land.landObj, Land.areaList));
        Stage.Run(0.5f);
    }

    /// <summary>Sails to a small map that is all one open area, without the flight of the first arrival.</summary>
    /// <param name="rows">'.' ground, '=' bridge, ' ' sea, 'x' enclosed ground, 'O' an enclosed obstacle, 'o' an open one, 'f' an enclosed flower.</param>
    public void SailToMap(params string[] rows)
    {
        PositionObject[] Cells(string signs) =>
            [.. rows.SelectMany((row, y) => row.Index().Where(cell => signs.Contains(cell.Item)).Select(cell => LandUnits.ToFile(new GridCell(cell.Index, y))))];
        var map = new LandNewObject
        {
            Data = string.Join(',', rows.SelectMany(row => row.PadRight(BoardGrid.Columns)).Select(sign => sign switch { ' ' => 0, '=' => 256, _ => 1 })),
            StartPurpleFog = Cells("xOf"),
        };
        var area = new AreaObject { Uid = "Fog 1", Positions = Cells(".xOof"), Pieces = { ["E99_OB1_A"] = Cells("Oo"), ["E99_B2"] = Cells("f") } };
        DataRush.Instance.SetOpenAnimationEnd(true);
        WaitForLand(Land.CreateEventLand(Name, map, [area]));
    }

    /// <summary>The whole trip, as a player makes it. The arrival of a first visit is sat through.</summary>
    public void Visit()
    {
        Assert.That(Land.SailTo(Name));
        Stage.Run(SecondsOfTrip);
        for (int seconds = 0; Land.IsArriving || UIManager.Instance.WaitOpenUICount() > 0; seconds++)
        {
            Assert.That(seconds, Is.LessThan(30), "The arrival never ends.");
            Events.CloseWindows();
            Stage.Run(1);
        }
    }

    public void SailHome()
    {
        Assert.That(Land.SailHome());
        Stage.Run(SecondsOfTrip);
    }

    public void GoHome()
    {
        MapManager.Instance.CreateMainLand();
        RunUntil(() => UIMap.Current != null);
    }

    public void Dispose() => Events.Dispose();

    private void WaitForLand(bool hasSetOff)
    {
        Assert.That(hasSetOff);
        GameBoard? left = GameBoard.Shown;
        RunUntil(() => left == null && GameBoard.Shown is LandBase);
    }

    private void RunUntil(Func<bool> isThere)
    {
        for (int frames = 0; !isThere(); frames++)
        {
            Assert.That(frames, Is.LessThan(100), $"The trip never ends; the scene is \"{Scenes.Active}\".");
            Stage.Frame();
        }
    }
}
