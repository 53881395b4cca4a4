using System.Numerics;
using CorvellGame;
using Engine.Drawing;
using Engine.Testing;
using Quillmere;
using Quillmere.Demos;

namespace Game.Tests.Board;

/// <summary>The real game, from its start on, played by tests.</summary>
internal sealed class BoardStage : IDisposable
{
    private readonly List<string> _errors = [];

    /// <param name="seed">All chance of the game comes from it.</param>
    /// <param name="story">Quests appear and their windows come, as for a player.</param>
    /// <param name="tasks">Days and weeks bring their tasks, as for a player.</param>
    public BoardStage(int seed = 1, bool story = false, bool tasks = false)
    {
        Stage = new Stage(seed: seed) { Extras = IslandDemo.ExtrasOf(story, tasks) };
        Arrive();
    }

    private BoardStage(Stage stage)
    {
        Stage = stage;
        Arrive();
    }

    public Stage Stage { get; }

    /// <summary>What was logged as an error, from the first start on.</summary>
    public IReadOnlyList<string> Errors => _errors;

    public static UIMap Island => UIMap.Current != null ? UIMap.Current : throw new InvalidOperationException("No board is shown.");

    /// <summary>A new player in his first lesson, with story, tasks, hints, recipes and greetings. All others begin with the lessons over and their pieces laid out.</summary>
    public static BoardStage NewPlayer(int seed = 1, int width = 1920, int height = 1080) =>
        new(new Stage(width, height, seed: seed)
        {
            Extras = [GuideManager.Extra, GuideManager.HintsExtra, StoryManager.Extra, QuestDailyManager.Extra, UINewRecipeUnlockedLogic.Extra, GreetingManager.Extra],
        });

    /// <summary>The game as it is for somebody who starts it for the first time, with everything that speaks up by itself.</summary>
    /// <param name="seed">All chance of the game comes from it.</param>
    /// <param name="now">His time.</param>
    public static BoardStage Whole(int seed, DateTime now) => new(new Stage(seed: seed) { Extras = null, Now = now, FramesPerSecond = 4 });

    /// <summary>Answers all questions about the lessons as this step would, without showing anything of it; 0: the lessons are over.</summary>
    public static void PretendLesson(int step)
    {
        DataGuide.Instance.GetDataGuide().isFinished = step == 0;
        GuideManager.Instance.curStep = step;
        GuideManager.Instance.curStepObject = step == 0 ? null : new GuideStepObject { Id = step };
    }

    public static UIPiece PieceAt(int x, int y) => TileAt(x, y).RequirePiece();

    public static UIGrass TileAt(int x, int y) => Island.Tiles.At(BoardGrid.ToCell(new PositionObject(x, y)))!;

    public void Dispose() => Stage.Dispose();

    /// <summary>Plays from the icon to the island.</summary>
    public void Arrive(float andWaits = 3)
    {
        // Each start has a log of its own.
        Engine.Log.Written.Listen(line =>
        {
            if (line.Severity == "Error")
                _errors.Add(line.Text);
        });
        Init.Start();
        for (int i = 0; i < 600 && !GameManager.Instance.enterGame; i++)
            Stage.Frame();
        Stage.Run(andWaits);
    }

    /// <inheritdoc cref="Stage.Restart"/>
    public void Restart(bool isKilled, float andWaits = 3)
    {
        Stage.Restart(isKilled);
        Arrive(andWaits);
    }

    /// <summary>Drags a piece with the mouse, by the designer's places.</summary>
    public void Drag(int fromX, int fromY, int toX, int toY, bool drop = true) => Drag(PieceAt(fromX, fromY), TileAt(toX, toY), drop);

    /// <summary>Drags a piece with the mouse, on whichever board.</summary>
    public void Drag(PieceView piece, IPieceTile to, bool drop = true)
    {
        Vector2 middle = piece.Figure!.Value.Center;
        // The piece hangs on the mouse where it was taken.
        Vector2 target = BoardGrid.ToWorld(to.Cell) + middle - piece.FootPlace;
        Stage.Press(ScreenPlace(middle));
        Stage.MoveTo(ScreenPlace(target));
        // Near the edge of the screen the island has moved along.
        Stage.MoveTo(ScreenPlace(target), seconds: 0);
        if (drop)
            Stage.Release();
    }

    /// <summary>The same, and waits until everything has come to rest.</summary>
    public void Drag(Vector2 from, Vector2 to)
    {
        Drag((int)from.X, (int)from.Y, (int)to.X, (int)to.Y);
        Stage.Run(1);
    }

    public void Tap(int x, int y) => Tap(PieceAt(x, y));

    public void Tap(PieceView piece)
    {
        Stage.Press(ScreenPlace(piece.Figure!.Value.Center));
        Stage.Release();
    }

    /// <summary>Gives the player enough level and mana for every area, so that only their order matters.</summary>
    public void BeReadyForAllFog()
    {
        LayOut(("NPC_C", 25, 9), ("NPC_D", 26, 9), ("NPC_E", 27, 9));
        SaveLevel(32);
        DataUser.Instance.UpdateMana(MapManager.Instance.areas.Sum(area => area.unlockMana), onlyData: true);
        Restart(isKilled: false);
    }

    /// <summary>From the next start on the player has this level, without its gifts and its window.</summary>
    public static void SaveLevel(int level)
    {
        DataUser.Instance.UpdateExp(ExpOfLevel(level), onlyData: true);
        DataUser.Instance.SetRewardedLevel(level);
    }

    /// <summary>The experience with which a player has just reached a level.</summary>
    public static int ExpOfLevel(int level) => LevelManager.Instance.levelConfig.Take(level - 1).Sum(row => row.exp) + 1;

    /// <summary>How many of an ingredient a dish takes, so that no test holds a number of the table.</summary>
    public static int Needed(string dish, string ingredient) =>
        GameOrderManager.Instance.GetGameOrder(dish)?.prices[ingredient] ?? throw new ArgumentException($"There is no dish \"{dish}\".", nameof(dish));

    /// <summary>Looks at an area whose fog can be cleared and holds the button.</summary>
    /// <returns>The area; null: there is none.</returns>
    public Area? PressOffer()
    {
        if (Stage.All<UIClearFogLogic>() is not [.., UIClearFogLogic offer])
            return null;
        Camera.Main.Transform.Position = offer.Transform.Position;
        Stage.Frame();
        Stage.Press(ScreenPlace(offer.m_ClearFogBtn.Transform.Position));
        UIFogUnlock badge = Island.Badges.Single(badge => badge.IsOffering && Vector2.Distance(badge.Transform.Position, offer.Transform.Position) < 11);
        return MapManager.Instance.GetAreaById(badge.areaId);
    }

    /// <summary>The last building of a chain, which its castle's site takes.</summary>
    public static string FinestOf(Define.BuildingType letter) => Building.GetObid(letter, ChainTops.OfBuilding(letter));

    public static Vector2 ScreenPlace(Vector2 world) => Camera.Main.ToScreen(world);

    /// <summary>Puts something onto every free tile.</summary>
    public static void FillUp()
    {
        string[] kinds = ["NPC_B1", "Mana2", "SK1_PR"];
        foreach (UIGrass tile in Island.grassList.Where(BoardTiles<UIGrass>.IsFree).ToList())
            PieceManager.Instance.CreatePieceById(kinds[(tile.Cell.x + tile.Cell.y) % kinds.Length], tile);
    }

    /// <summary>Puts pieces onto free ground and forgets all others.</summary>
    public static void LayOut(params (string Obid, int X, int Y)[] pieces)
    {
        foreach (UIPiece piece in Island.Pieces.ToList())
            piece.Tile.RemovePiece(destroy: true);
        foreach ((string obid, int x, int y) in pieces)
            PieceManager.Instance.CreatePieceById(obid, TileAt(x, y));
    }
}
