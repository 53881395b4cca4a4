/*
 * Opens a quest from the list, clicks its FindBtn and checks which piece or badge the camera and
 * the arrow lead to. The pieces are laid out first and get some seconds to settle; then Open
 * creates the quest and clicks its entry, and Find goes on to the button. The arrow is read from
 * isShowArrow of the pieces, and the camera from View. The remaining tests look at the window
 * itself: its chain of links, its rewards and its way out.
 */
using System.Numerics;
using CorvellGame;
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;

namespace Game.Tests.Quests;

/// <summary>A quest's window, opened from the list, and its button that leads to the goal.</summary>
public sealed class ShowMeTests
{
    private BoardStage _game = null!;

    private Stage Stage => _game.Stage;

    /// <summary>
    /// Compared before and after a click to tell whether the camera moved.
    /// </summary>
    private static Vector2 View => Camera.Main.Transform.Position;

    /// <summary>A quest, the pieces that it leads to (none: it has no rule), and one that it must pass by.</summary>
    private static IEnumerable<TestCaseData> Goals =>
        from goal in new (string Quest, string[] Things, string Other)[]
        {
            ("1_CreatePiece_PR_C4", ["PR_C3"], "PR_A3"),
            ("427_CreatePiece_A3", ["A1"], "B1"),
            ("71_CreatePiece_NPC_B", ["NPC_B1"], "NPC_C1"),
            ("49_CreatePiece_AM", ["AM"], "B1"),
            ("3_KillTree", ["OB1_TT"], "A1"),
            ("9_HitTree", ["OB2_A"], "A1"),
            ("16_UseWorker", ["OB3_B"], "A1"),
            ("13_CollectIngredient", ["PR_C4"], "PR_C3"),
            ("24_CollectIngredient", ["PR_B4"], "PR_A5"),
            ("Recurring_9", ["PR_A2"], "PR_B5"),
            ("10_OpenChest", ["CH1_A"], "A1"),
            ("33_OpenChestType", ["OB2_A"], "A1"),
            ("19_UseMine", ["MN_A"], "A1"),
            ("28_UseMine", ["MN_C"], "A1"),
            ("50_UseMonument", ["AM"], "A1"),
            ("8_SuperMatch", ["A1", "A1", "A1"], "B1"),
            ("Recurring_4", ["A1", "A1", "A1"], "B1"),
            ("22_MergeMana", ["Mana2"], "Coin1"),
            ("Recurring_12", ["Mana2"], "Coin1"),
            ("Recurring_14", [], "A1"),
        }
        from isThere in new[] { true, false }
        where !isThere || goal.Things.Length > 0
        select new TestCaseData(goal.Quest, isThere ? goal.Things : [], goal.Other).SetName($"Show me: {goal.Quest} {(isThere ? "with" : "without")} its thing");

    [SetUp]
    public void Start() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    /// <summary>
    /// Quests with pieces to find run twice, with and without them. Without them nothing may get an
    /// arrow, not even the other piece.
    /// </summary>
    [TestCaseSource(nameof(Goals))]
    public void Show_me(string questId, string[] things, string other)
    {
        BoardStage.LayOut((other, 25, 9));
        // Fits asks for a free block of three by three tiles, nine in all, around the tile when
        // the piece takes four; for others a free tile will do.
        foreach (string obid in things)
            PieceManager.Instance.CreatePieceById(obid, BoardStage.Island.grassList.Where(BoardTiles<UIGrass>.IsFree).First(tile => Fits(obid, tile)));
        Stage.Run(7);
        Vector2 before = Find(questId);

        // A piece counts only if it has the arrow and also stands within one unit of the middle of
        // the view.
        UIPiece[] shown = [.. BoardStage.Island.Pieces.Where(piece => Vector2.Distance(piece.CameraPlace, View) < 1 && piece.isShowArrow)];
        // Of several equal pieces the first gets the arrow: three A1 give one "A1", and no things
        // give an empty list.
        Assert.That(shown.Select(piece => piece.obid), Is.EqualTo(things.Take(1)));
        Assert.That(View, things.Length > 0 ? Is.Not.EqualTo(before) : Is.EqualTo(before));
        Assert.That(Stage.All<UITaskMainInfoLogic>(), Is.Empty);
    }

    /// <summary>
    /// In the first case OB2_A, the quest's own obstacle, wins over the OB3_B laid out before it.
    /// In the second it is missing, and OB3_B has to do.
    /// </summary>
    [TestCase("OB2_A", "OB2_A")]
    [TestCase("A1", "OB3_B")]
    public void A_quest_for_cuts_leads_to_its_own_obstacle_or_else_to_any(string second, string shown)
    {
        BoardStage.LayOut(("OB3_B", 25, 9), (second, 27, 9));
        Stage.Run(7);
        Find("9_HitTree");
        Assert.That(BoardStage.Island.Pieces.Where(piece => piece.isShowArrow).Select(piece => piece.obid), Is.EqualTo([shown]));
    }

    /// <summary>
    /// The first piece is the better match but cannot be used at the moment, the second is ready.
    /// The last value is what gets the arrow once the ready piece is gone: usually the waiting one
    /// after all, but nothing for ink behind a hedge.
    /// </summary>
    [TestCase("28_UseMine", "MN_B", "MN_A", "MN_B", TestName = "Show me passes by a newer mine while it is being built")]
    [TestCase("9_HitTree", "OB2_A", "OB3_B", "OB2_A", TestName = "Show me passes by an obstacle while it is being cut")]
    [TestCase("24_CollectIngredient", "PR_B4", "PR_B3", "PR_B4", TestName = "Show me passes by a withered plant")]
    [TestCase("71_CreatePiece_NPC_B", "NPC_B2", "NPC_B1", "NPC_B2", TestName = "Show me passes by a better keepsake behind a hedge")]
    [TestCase("22_MergeMana", "Mana2", "Mana1", "", TestName = "Show me passes by better ink behind a hedge")]
    public void What_can_be_used_now_goes_first(string questId, string waiting, string ready, string shownAlone)
    {
        BoardStage.LayOut((waiting, 25, 9), (ready, 28, 9));
        if (BoardStage.PieceAt(28, 9).data is Mine mine)
            mine.level = 1;
        Stage.Run(7);
        // Makes the waiting piece unusable in the way of its kind: a mine is being built, an
        // obstacle is being cut, a plant has no harvest left, and anything else is shut in behind
        // a hedge on its tile.
        switch (BoardStage.PieceAt(25, 9))
        {
            case UIMine built:
                built.StartBuidling();
                break;
            case UIObstacle cut:
                // Asserted, because a cut that did not start would leave the obstacle ready and
                // the test without its point.
                Assert.That(cut.StartCut());
                break;
            case { data: Plant withered }:
                withered.curLimit = 0;
                break;
            default:
                BoardStage.TileAt(25, 9).SetPurple(true);
                break;
        }
        Find(questId);
        Assert.That(Shown(), Is.EqualTo(ready));

        // The first arrow disappears together with its piece, so the second answer is not mixed
        // with it.
        BoardStage.TileAt(28, 9).RemovePiece(destroy: true);
        Find(questId);
        Assert.That(Shown(), Is.EqualTo(shownAlone));

        static string Shown() => string.Join(' ', BoardStage.Island.Pieces.Where(piece => piece.isShowArrow).Select(piece => piece.obid));
    }

    [TestCase("16_UseWorker")]
    [TestCase("10_OpenChest")]
    public void The_way_passes_by_pigment_to_merge_and_chests_in_the_fog(string questId)
    {
        BoardStage.LayOut(("HL1_A", 25, 9), ("CH1_A", 26, 9), ("OB3_B", 27, 9));
        // Leaves the obstacle as the one target within reach, since the chest is in the fog and
        // the pigment is there to be merged.
        BoardStage.TileAt(26, 9).SetFog(TileFog.Thin);
        Stage.Run(7);
        Find(questId);
        Assert.That(BoardStage.Island.Pieces.Where(piece => piece.isShowArrow).Select(piece => piece.obid), Is.EqualTo(["OB3_B"]));
    }

    [Test]
    public void Asked_again_the_arrow_stays_as_long_as_at_first()
    {
        BoardStage.LayOut(("OB3_B", 27, 9));
        Stage.Run(7);
        Find("16_UseWorker");
        Stage.Run(2);
        Find("16_UseWorker");
        // The second click comes about 4.3 seconds after the first, so by now some 7.3 seconds
        // have passed since the first and 3 since the second. An arrow timed from the first click
        // would be gone. Three seconds later it is 6 since the second, and it must have ended.
        Stage.Run(2);
        Assert.That(BoardStage.PieceAt(27, 9).isShowArrow);
        Stage.Run(3);
        Assert.That(BoardStage.PieceAt(27, 9).isShowArrow, Is.False);
    }

    [Test]
    public void A_quest_for_merges_passes_by_equal_pieces_in_the_fog()
    {
        BoardStage.LayOut();
        UIGrass inFog = BoardStage.Island.grassList[0];
        inFog.SetFog(TileFog.Thin);
        UIGrass[] free = [.. BoardStage.Island.grassList.Where(BoardTiles<UIGrass>.IsFree).Take(3)];
        // The piece in the fog is created first, so a search that ignored the fog would come upon
        // it before the others.
        foreach (UIGrass tile in free.Prepend(inFog))
            PieceManager.Instance.CreatePieceById("A1", tile);
        Stage.Run(7);
        Find("8_SuperMatch");
        Assert.That(BoardStage.Island.Pieces.Where(piece => piece.isShowArrow).Select(piece => piece.Tile), Is.EqualTo([free[0]]));
    }

    [TestCase(0)]
    [TestCase(1)]
    [TestCase(2)]
    public void A_fog_quest_points_at_the_lowest_badge_for_five_seconds(int badges)
    {
        // One badge for each level, lowest first, so kept[0] is the expected goal. The others are
        // destroyed below.
        UIFogUnlock[] kept = [.. BoardStage.Island.Badges.DistinctBy(badge => badge.GetLevel()).OrderBy(badge => badge.GetLevel()).Take(badges)];
        // Guards the setup: with too few levels on the island the case would test less than its
        // number says.
        Assert.That(kept, Has.Length.EqualTo(badges));
        foreach (UIFogUnlock badge in BoardStage.Island.Badges.Except(kept))
            badge.Host.Destroy();
        EventDefine.CLICK_LOCK_MAP.Send();
        Vector2 before = Find("2_ClearFog");

        // Without badges the camera has to stay where it was.
        Vector2 expected = badges > 0 ? kept[0].Transform.Position : before;
        Assert.That(Vector2.Distance(View, expected), Is.LessThan(1));
        Assert.That(HasArrow(), Is.EqualTo(badges > 0));
        // Find has already run for one second, so this makes six in all, past the five of the
        // arrow.
        Stage.Run(5);
        Assert.That(HasArrow(), Is.False);

        // The arrow hangs in the canvas and not on a piece, so it is recognised by its name and by
        // standing exactly at the expected place.
        bool HasArrow() => UIControl.Shown.uiGameCanvas.Children.Any(child => child.Name.Contains("Arrowtip", StringComparison.Ordinal) && child.Position == expected);
    }

    [TestCase(true)]
    [TestCase(false)]
    public void An_order_quest_opens_the_orders_or_without_their_button_shows_the_fruit_tree(bool hasButton)
    {
        // NPC_A has to be there, because without her the way to an order leads to her decorations
        // instead.
        BoardStage.LayOut(("PR_C3", 25, 9), ("NPC_A", 26, 9));
        Stage.Run(3);
        Stage.All<UIFrameLogic>()[0].m_Order.Active = hasButton;
        Find("65_CompleteOrder");
        Stage.Run(1);

        Assert.That(Stage.All<UIOrderLogic>(), Has.Count.EqualTo(hasButton ? 1 : 0));
        Assert.That(BoardStage.PieceAt(25, 9).isShowArrow, Is.EqualTo(!hasButton));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void Before_the_first_character_is_there_the_ways_to_an_order_and_to_mana_lead_to_her_decorations(bool isByQuest)
    {
        // Both ways must end at the same place: the button of an order quest and the direct call
        // for mana.
        if (isByQuest)
            Find("65_CompleteOrder");
        else
            BoardStage.Island.GoToMana();
        Stage.Run(1);

        Assert.That(Stage.All<UIOrderLogic>(), Is.Empty);
        Assert.That(BoardStage.Island.Pieces.Where(piece => piece.isShowArrow).Select(piece => piece.obid), Has.One.StartsWith("NPC_A"));
    }

    [Test]
    public void The_market_chest_leaves_no_way_but_its_button()
    {
        List<int> steps = [];
        // Listened to before the window opens, so that no step sent during the opening is missed.
        EventDefine.GUIDE_TASK_TIP_STEP.Listen(steps.Add);
        UITaskMainInfoLogic window = Open(QuestFinder.MarketChest);
        Assert.That(window.m_Mask.Interactable || window.m_CloseBtn.Interactable, Is.False);

        Stage.Click("FindBtn");
        Assert.That(steps, Is.EqualTo([1, 2]));
        Assert.That(window.UIIsClose());
    }

    [Test]
    public void A_long_chain_opens_at_its_goal_and_marks_what_was_never_seen()
    {
        BoardStage.LayOut(("M1", 25, 9));
        Stage.Run(3);
        UITaskMainInfoLogic window = Open("541_CreatePiece_M12");

        // Only M1 has been on the board, so the first link is known and the next two are marked as
        // unknown.
        Assert.That(window.m_Links.Select(link => link.m_Unknown.Active).Take(3), Is.EqualTo([false, true, true]));
        // Measured from the middle of the background, so the goal at the far end of the chain must
        // have been scrolled into its right half.
        Assert.That(window.m_Links.Single(link => link.m_Goal.Active).RectTransform.BoundsIn(window.m_Bg.Transform).Center.X,
            Is.InRange(0, window.m_Bg.RectTransform.Size.X / 2));
        Assert.That(window.m_TaskMessage.Active, Is.False);
    }

    [Test]
    public void Every_quest_of_the_list_has_its_pictures_and_shows_all_that_it_pays()
    {
        foreach ((string questId, Quest quest) in QuestManager.Instance.quests.Where(row => row.Value.questType is Define.QuestType.STORY or Define.QuestType.RECURRING))
        {
            // Built directly, without the list, so that all quests can go through one stage. Each
            // window is destroyed at the end of its round to make room for the next.
            var window = UITaskMainInfoLogic.Create(new QuestData { questId = questId, targetValue = quest.DrawTarget() });
            Stage.Frame();
            // The season quest has an icon of its own. It is also left out of the count of reward
            // cards below.
            Assert.That(window.m_Links.Select(link => link.m_Icon.Sprite).Append((questId == SeasonQuest.Id ? window.m_SeasonTaskIcon : window.m_TaskIcon).Sprite), Has.None.Null, questId);
            if (questId != SeasonQuest.Id)
                Assert.That(window.m_Box.Transform.Children.Count(card => card.Host.Active), Is.EqualTo(quest.reward.Count), questId);
            window.Host.Destroy();
        }
    }

    /// <summary>Mines and castles take four tiles.</summary>
    private static bool Fits(string obid, UIGrass tile) => PieceFactory.Create(obid) is { size: not 4 }
        || BoardStage.Island.grassList.Count(near => Math.Abs(near.Cell.x - tile.Cell.x) <= 1 && Math.Abs(near.Cell.y - tile.Cell.y) <= 1 && BoardTiles<UIGrass>.IsFree(near)) == 9;

    private UITaskMainInfoLogic Open(string questId)
    {
        // The list learns of the new quest through UPDATE_TASK and needs a moment to show its
        // entry, which is clicked by the quest id. No other window of this kind may be open, as
        // Single would throw.
        DataQuest.Instance.CreateQuest(questId, targetValue: 3);
        EventDefine.UPDATE_TASK.Send([]);
        Stage.Run(0.3f);
        Stage.Click(questId);
        Stage.Run(1);
        return Stage.All<UITaskMainInfoLogic>().Single();
    }

    /// <returns>Where the view was before.</returns>
    private Vector2 Find(string questId)
    {
        Open(questId);
        // Read after the window has opened, so a later difference comes from the button and not
        // from the opening.
        Vector2 before = View;
        Stage.Click("FindBtn");
        Stage.Run(1);
        return before;
    }
}
