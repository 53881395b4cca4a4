/*
 * Plays the early game on a staged board and checks which pieces carry the beginner's arrow, when
 * the camera moves to them, and what one click picks up. A test lays out pieces or clears fog,
 * pretends a lesson step or saves a level, lets time pass, and reads PointedAt. Levels are saved
 * before a restart so that the game starts with them. The hints of the third level come after a
 * spell without play, so the waits are measured against that spell.
 */
using System.Numerics;
using CorvellGame;
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Tutorial;

/// <summary>The arrows that lead a beginner from one thing to the next, and what he picks up with one click.</summary>
public sealed class BeginnerArrowTests
{
    private const int X = 26;
    private const int Y = 10;

    private BoardStage _game = null!;

    private Stage Stage => _game.Stage;

    /// <summary>
    /// A new list at each use, so a check after some action sees the arrows as they are then.
    /// </summary>
    private static List<UIPiece> PointedAt => [.. Island.Pieces.Where(piece => piece.isShowArrow)];

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        // Puts the tile used by the tests in the middle of the view, where pieces land and taps
        // are made.
        Camera.Main.Transform.Position = TileAt(X, Y).Transform.Position;
    }

    [TearDown]
    public void End() => _game.Dispose();

    /// <summary>
    /// The arrow needs the right piece as well as the right time: Mana1 gets none once the hill is
    /// clear or outside the lessons, and Soft2 gets none even at step 14.
    /// </summary>
    [TestCase("Mana1", 14, false, true)]
    [TestCase("Mana1", 24, true, false)]
    [TestCase("Mana1", 0, false, false)]
    [TestCase("Soft2", 14, false, false)]
    public void ManaThatLandsIsShownToABeginner(string obid, int step, bool isHillClear, bool hasArrow)
    {
        PretendLesson(step);
        if (isHillClear)
            DataMap.Instance.ClearArea("Fog 4_1");
        GameManager.Instance.LooksDrop(TileAt(X, Y), new Dictionary<string, int> { [obid] = 1 });
        Stage.Run(10);
        Assert.That(PointedAt.Select(piece => piece.obid), Is.EqualTo(hasArrow ? [obid] : Array.Empty<string>()));
    }

    [Test]
    public void OneArrowLeadsFromTheDishThroughItsMana()
    {
        PretendLesson(13);
        GameManager.Instance.LooksDrop(TileAt(X, Y), new Dictionary<string, int> { ["RC_A"] = 1, ["Mana1"] = 2 });
        Stage.Run(10);
        // Two Mana1 landed but the name appears once, so only one of them is pointed at, beside
        // the dish.
        Assert.That(PointedAt.Select(piece => piece.obid), Is.EquivalentTo(["RC_A", "Mana1"]), "the dish's arrow outlasts a window");

        // Single also proves that one Mana1 has the arrow. Once it is opened, exactly one Mana1
        // must be pointed at again.
        PointedAt.Single(piece => piece.obid == "Mana1").OpenUI();
        Assert.That(PointedAt.Select(piece => piece.obid), Is.EquivalentTo(["RC_A", "Mana1"]));
    }

    [TestCase("Mana1", 14, true)]
    [TestCase("Soft2", 14, true)]
    [TestCase("Soft1", 14, false)]
    [TestCase("Mana1", 0, false)]
    public void ABeginnerPicksUpWithOneClick(string obid, int step, bool isTaken)
    {
        LayOut((obid, X, Y));
        PretendLesson(step);
        DataUserSave user = DataUser.Instance.dataUserSave;
        // Coins and mana are added up so that one check serves both kinds of piece.
        int before = user.coin + user.mana;
        _game.Tap(X, Y);
        Assert.That(user.coin + user.mana > before, Is.EqualTo(isTaken));
        // The piece laid out is the only one on the island, so any piece left means it was not
        // taken.
        Assert.That(Island.Pieces.Any(), Is.EqualTo(!isTaken));
    }

    [Test]
    public void OneArrowLeadsThroughTheFirstCuts()
    {
        PretendLesson(15);
        Clear("Fog 2_1");
        Assert.That(PointedAt, Is.Empty, "the quest's window comes first");
        // Clearing the fog brings no arrow by itself; it waits for the quest's reward.
        EventDefine.QUEST_REWARD.Send("2_ClearFog");
        Assert.That(PointedAt, Is.EqualTo([PieceAt(32, 9)]), "the nearest");

        // The number is taken once, before the first cut, and each round deals with one obstacle.
        for (int left = Island.GetAllObstaclePieces().Count; left > 0; left--)
        {
            // Fails if there is no arrow or more than one, so each round also checks that the
            // arrow moved on from the last.
            var obstacle = (UIObstacle)PointedAt.Single();
            Assert.That(obstacle.IsOfTutorial);
            obstacle.OpenUI();
            Assert.That(PointedAt, Is.Empty);
            obstacle.CloseOperation();
            Assert.That(obstacle.StartCut());
            // Waits out the cut itself and a little more, so that the loot is ready.
            Stage.Run(obstacle.GetCalTimeRemaining() + 2);
            Assert.That(PointedAt, Is.EqualTo([obstacle]), "now at its loot");
            // The second opening, after the cut, takes the loot and sends the arrow to the next
            // obstacle.
            obstacle.OpenUI();
            Stage.Run(2);
        }
        Assert.That(Island.Pieces.OfType<UIObstacle>().Where(obstacle => obstacle.IsOfTutorial), Is.Empty);
    }

    /// <summary>
    /// The obstacle gets its arrow only with both the lesson step and the rewarded house quest;
    /// each of the other cases lacks one of them.
    /// </summary>
    [TestCase(19, true, 1)]
    [TestCase(19, false, 0)]
    [TestCase(0, true, 0)]
    public void TheBeachPointsAtItsChestAndLaterAtAnObstacle(int step, bool hasHouse, int obstacles)
    {
        SaveLevel(2);
        _game.Restart(isKilled: false);
        PretendLesson(step);
        Assert.That(PointedAt, Is.Empty, "nothing in the fog");
        if (hasHouse)
        {
            // Done before the fog lifts, so that the quest already counts when the arrows are
            // chosen.
            StoryManager.Instance.CreateNewQuest("4_CreatePiece_A2");
            DataQuest.Instance.GetByQuestId("4_CreatePiece_A2")!.status = QuestStatus.Rewarded;
        }
        Clear("Fog 3_1");
        EventDefine.QUEST_REWARD.Send("7_ClearFog");
        Assert.That(PointedAt.Select(piece => piece.obid), Is.EqualTo(["CH1_A"]));
        EventDefine.CLICK_LOCK_MAP_ARROW.Send();
        Assert.That(PointedAt.OfType<UIObstacle>().Count(), Is.EqualTo(obstacles));

        _game.Restart(isKilled: true);
        // After the restart the chest alone is pointed at, even in the case where an obstacle had
        // its arrow too.
        Assert.That(PointedAt.Select(piece => piece.obid), Is.EqualTo(["CH1_A"]));
    }

    [Test]
    public void OnlyThePackOfItsAreaAnswers()
    {
        Clear("Fog 2_1", "Fog 5_1");
        // Two packs of the same kind in different places. Only the one at (31, 14) may answer, so
        // the kind alone does not decide.
        LayOut(("SK1_PR", X, Y), ("SK1_PR", 31, 14));
        _game.Restart(isKilled: false);
        EventDefine.SKPACK_SHOW_ARROW.Send();
        Assert.That(PointedAt, Is.EqualTo([PieceAt(31, 14)]));
    }

    [TestCase("clicks")]
    [TestCase("has a window open")]
    [TestCase("is shown a hint")]
    public void TheViewStaysWhileThePlayer(string does)
    {
        LayOut(("OB3_A", X - 2, Y + 1), ("A1", X, Y));
        SaveLevel(3);
        _game.Restart(isKilled: false);
        // The chained assignment also keeps the position in view, for comparison later.
        Vector2 view = Camera.Main.Transform.Position = TileAt(X, Y).Transform.Position;
        if (does == "has a window open")
            Windows.Order().Open();
        if (does == "is shown a hint")
            GuideManager.Instance.ShowTileLightTip([TileAt(X, Y)]);
        // Four rounds of 6 make 24, well over the 11 after which an idle player gets the hint. A
        // tap every 6 starts the wait anew; in the other cases the window or the shown hint must
        // hold it back alone.
        for (int i = 0; i < 4; i++)
        {
            if (does == "clicks")
                _game.Tap(X, Y);
            Stage.Run(6);
        }
        Assert.That(PointedAt, Is.Empty);
        Assert.That(Camera.Main.Transform.Position, Is.EqualTo(view));

        UIManager.Instance.CloseUI(ModuleEnum.UIOrderLogic);
        Stage.Run(1);
        // The last tap starts a new wait, and now nothing holds the hint back.
        _game.Tap(X, Y);
        Stage.Run(11);
        Assert.That(PointedAt.Select(piece => piece.obid), Is.EqualTo(["OB3_A"]));
    }

    [Test]
    public void WhoSeesAnOfferToClearFogIsLeftAlone()
    {
        LayOut(("OB3_A", X - 2, Y + 1), ("A1", X, Y));
        SaveLevel(3);
        _game.Restart(isKilled: false);
        // Gives just the mana that clearing Fog 2_1 costs, which brings up the offer.
        DataUser.Instance.UpdateMana(MapManager.Instance.GetAreaById("Fog 2_1")!.unlockMana, onlyData: false);
        Stage.Run(1);
        // Taken after a moment has passed, so a move of the camera up to then does not count.
        Vector2 view = Camera.Main.Transform.Position;
        Stage.Run(24);
        Assert.That((PointedAt.Count, Camera.Main.Transform.Position), Is.EqualTo((0, view)));

        // With the view turned elsewhere, the same wait brings the hint after all.
        Camera.Main.Transform.Position = TileAt(X, Y).Transform.Position;
        _game.Tap(X, Y);
        Stage.Run(11);
        Assert.That(PointedAt.Select(piece => piece.obid), Is.EqualTo(["OB3_A"]), "he looks elsewhere");
    }

    [Test]
    public void TheHintOfTheThirdLevelRatherTakesAnObstacleInView()
    {
        // One obstacle lies in the middle of the view and five lie farther off. The near one must
        // win, and the camera must not move for it.
        LayOut(("OB3_A", X, Y), ("OB3_A", 25, 20), ("OB3_A", 26, 20), ("OB3_A", 27, 20), ("OB3_A", 28, 20), ("OB3_A", 29, 20));
        SaveLevel(3);
        _game.Restart(isKilled: false);
        Vector2 view = Camera.Main.Transform.Position = TileAt(X, Y).Transform.Position;
        Stage.Run(11);
        Assert.That((PointedAt.Single(), Camera.Main.Transform.Position), Is.EqualTo((PieceAt(X, Y), view)));
    }

    [Test]
    public void TheHintOfTheThirdLevelGoesOnToTheNextObstacleAndEndsWithTheLevel()
    {
        LayOut(("OB1_A", X - 2, Y));
        SaveLevel(3);
        _game.Restart(isKilled: false);
        var first = (UIObstacle)PieceAt(X - 2, Y);
        Assert.That(first.StartCut());
        Stage.Run(first.GetCalTimeRemaining() + 2);
        first.OpenUI();
        Stage.Run(1);
        // The variable still holds its reference, so this is true only through the engine's own ==
        // for removed objects; "is null" would not do.
        Assert.That(first == null);

        LayOut(("OB3_A", X, Y), ("A1", X + 1, Y));
        _game.Tap(X + 1, Y);
        Stage.Run(11);
        // A little experience within the level must leave the hint where it is.
        DataUser.Instance.UpdateExp(1, onlyData: false);
        Stage.Run(1);
        Assert.That(PointedAt.Select(piece => piece.obid), Is.EqualTo(["OB3_A"]));

        // UpdateExp adds to what is there, so only the difference to the fourth level is given.
        DataUser.Instance.UpdateExp(ExpOfLevel(4) - DataUser.Instance.dataUserSave.exp, onlyData: false);
        Stage.Run(4);
        Assert.That(PointedAt, Is.Empty);
    }

    [TestCase(0, false, false, TestName = "The view stays for a dish that lies clear in it")]
    [TestCase(290, false, true, TestName = "The view goes to a dish that lands behind the buttons")]
    [TestCase(290, true, false, TestName = "The view stays under a piece in hand")]
    public void ADishLands(float belowMiddle, bool isHolding, bool goes)
    {
        LayOut();
        List<UIGrass> free = [.. Island.Tiles.Free];
        UIGrass tile = free.MinBy(each => each.Transform.Position.Y)!;
        // With 290 the camera stands that far above the tile, which then lies low in the view,
        // behind the buttons.
        Vector2 view = Camera.Main.Transform.Position = tile.Transform.Position + new Vector2(0, belowMiddle);
        // A different tile near the middle, so that the piece in hand does not take the dish's
        // place.
        UIGrass inMiddle = free.Where(each => each != tile).MinBy(each => Vector2.Distance(each.Transform.Position, view))!;
        // Without the drop the piece stays in hand while the dish lands, and the view must not
        // move under it.
        if (isHolding)
            _game.Drag(PieceManager.Instance.CreatePieceById("A1", inMiddle)!, Island.FindEmptyGrass(inMiddle)!, drop: false);

        PieceManager.Instance.CreatePieceById("RC_A", tile, tile);
        Stage.Run(1.5f);

        // The arrow is due in each case; only the move of the camera differs.
        Assert.That(PointedAt.Select(piece => piece.obid), Is.EqualTo(["RC_A"]));
        Assert.That(Camera.Main.Transform.Position != view, Is.EqualTo(goes));
    }

    /// <summary>Lifts the fog for nothing.</summary>
    private void Clear(params string[] areas)
    {
        foreach (string area in areas)
        {
            Island.ClearFog(area);
            // Lets one area finish clearing before the next is begun or anything is checked.
            Stage.Run(4);
        }
    }
}
