/*
 * Follows quests from their records to the cards on the main screen: order, titles, scrolling,
 * progress, flying pictures and guide arrows. Give creates the records, sends UPDATE_TASK and lets
 * the list settle; Fly sends the event that starts a picture towards its card. Seen and Item then
 * read the cards back, with the newest quest on top. The landings announced by
 * QUEST_NEW_ANIMATE_FINISHED gather in _landed, in the order in which they come.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;

namespace Game.Tests.Hud;

/// <summary>The list of quests on the main screen.</summary>
public sealed class TaskListTests
{
    /// <summary>
    /// Tests take the first few of these, so the count decides whether the list scrolls. Given in
    /// this order, the first id ends up at the bottom.
    /// </summary>
    private static readonly string[] Eight =
        ["2_ClearFog", "4_CreatePiece_A2", "8_SuperMatch", "9_HitTree", "10_OpenChest", "13_CollectIngredient", "16_UseWorker", "28_UseMine"];

    private readonly List<string> _landed = [];
    private BoardStage _game = null!;

    private UIFrameLogic Frame => Stage.All<UIFrameLogic>().Single();

    private Stage Stage => _game.Stage;

    /// <summary>
    /// Sorted by place among the siblings, which is the order on screen from top to bottom. Cards
    /// that are inactive or still waiting for their picture are left out.
    /// </summary>
    private IEnumerable<string> Seen => Stage.All<TaskItem>().Where(item => item.Active && item.IsSeen).OrderBy(item => item.Transform.Index).Select(item => item.Name);

    private bool HasArrowAtCodex => HasArrow(Frame.m_Collection);

    [SetUp]
    public void Start()
    {
        _game = new BoardStage();
        // NUnit by default uses one instance for all tests of a class, so landings of an earlier
        // test would still be in the list.
        _landed.Clear();
        EventDefine.QUEST_NEW_ANIMATE_FINISHED.Listen(_landed.Add);
    }

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void The_list_follows_from_the_records_at_a_start()
    {
        Give("3_KillTree", "2_ClearFog", "8_SuperMatch");
        DataQuest.Instance.SetQuestState("2_ClearFog", QuestStatus.Rewarded);
        _game.Restart(isKilled: false);

        // Of the three, the rewarded quest drops out, and the other two stand with the later one
        // first.
        Assert.That(Seen, Is.EqualTo(["8_SuperMatch", "3_KillTree"]));
        Assert.That(Frame.m_TaskBox.Alpha, Is.EqualTo(1));
        Assert.That(Frame.isRemoveWorkers);
    }

    [Test]
    public void Quests_that_come_again_can_be_told_apart()
    {
        // Quests of this type can stand in the list side by side, so no two of them may share a
        // title in any language.
        string[] again = [.. QuestManager.Instance.quests.Where(quest => quest.Value.questType is Define.QuestType.RECURRING).Select(quest => quest.Key)];
        Give(again);
        Assert.That(WindowCheck.Look(Stage), Is.Empty);
        foreach (string language in Texts.Languages)
        {
            Texts.Language = language;
            Stage.Frame();
            Assert.That(again.Select(questId => Stage.Text($"{questId}/Text")), Is.Unique, language);
        }
    }

    [Test]
    public void The_titles_follow_the_language()
    {
        Give("2_ClearFog");
        string before = Stage.Text("2_ClearFog/Text");
        Texts.Language = "German";
        Stage.Frame();
        Assert.That(Stage.Text("2_ClearFog/Text"), Is.EqualTo(Texts.Get("quest.2_ClearFog.title")).And.Not.EqualTo(before));
    }

    /// <summary>
    /// Six cards fit and stay where they are; eight move by wheel and by drag alike.
    /// </summary>
    [TestCase(6, true, false)]
    [TestCase(8, true, true)]
    [TestCase(8, false, true)]
    public void More_than_six_scroll(int count, bool byWheel, bool scrolls)
    {
        Give(Eight[..count]);
        Vector2 before = Item(Eight[0]).Transform.Position;
        Vector2 island = Camera.Main.Transform.Position;
        if (byWheel)
            Stage.Scroll(-5, Eight[3]);
        else
            Stage.Drag(Eight[3], Stage.Where(Eight[7]));
        Stage.Run(2);

        Assert.That(Item(Eight[0]).Transform.Position.Y, scrolls ? Is.GreaterThan(before.Y) : Is.EqualTo(before.Y));
        // The gesture belongs to the list here, so the island's camera must not move along with
        // it.
        if (scrolls)
            Assert.That(Camera.Main.Transform.Position, Is.EqualTo(island));
        // A click must still reach the card after the scrolling and open the text of that quest.
        Stage.Click(Eight[0]);
        Stage.Run(1);
        Assert.That(Stage.Text("TaskDesc"), Is.EqualTo(Texts.Get($"quest.{Eight[0]}.title")));
    }

    [Test]
    public void The_last_card_is_faint_only_while_the_list_goes_on()
    {
        Give(Eight[..7]);
        Assert.That(Clearness(), Is.All.EqualTo(1));
        Give(Eight[7]);
        // Places 6 and 7 hold the two oldest quests, at the lower end of the list. Seven cards
        // alone are all fully clear; the eighth makes these two faint until the list is scrolled
        // down.
        Assert.That(Clearness()[6..], Has.All.LessThan(1));
        Stage.Scroll(-5, Eight[3]);
        Stage.Run(2);
        Assert.That(Clearness()[^1], Is.EqualTo(1));

        // Rounding to two digits lets a fade that has all but ended, such as 0.996, count as 1.
        float[] Clearness() => [.. Seen.Select(questId => MathF.Round(Item(questId).Host.Require<CanvasGroup>().Alpha, 2))];
    }

    [TestCase(1.08f, TestName = "the island takes a drag between two items")]
    [TestCase(3f, TestName = "the island takes a drag below the items")]
    public void Beside_the_items(float itemsDown)
    {
        Give(Eight[..2]);
        BoardStage.LayOut();
        RectTransform first = Item(Eight[1]).RectTransform;
        // itemsDown counts card heights from the upper edge of the top card. 1.08 gives 0.5 - 1.08
        // = -0.58 heights from its centre, just under its lower edge and in the gap before the
        // next card; 3 lies below both cards.
        Vector2 place = Camera.Window.ToScreen(first.ToWorld(first.Area.Center + new Vector2(0, first.Size.Y * (0.5f - itemsDown))));
        Vector2 before = Camera.Main.Transform.Position;

        Stage.Press(place);
        Stage.MoveTo(place + new Vector2(200, 0));
        Stage.Release();

        // Dragging the island to the right moves the camera to the left.
        Assert.That(Camera.Main.Transform.Position.X, Is.LessThan(before.X));
    }

    [Test]
    public void Only_items_whose_pictures_fly_wait_unseen_also_through_a_rebuild()
    {
        Give(Eight[..3]);
        Fly(Eight[0]);
        Fly(Eight[1]);
        Assert.That(Seen, Is.EqualTo([Eight[2]]));

        Stage.Run(0.8f);
        // The list is rebuilt while the centre is switched off and two pictures are in the air.
        // Their cards must stay unseen afterwards, whereas the quest whose flight was asked for in
        // the meantime is seen at once.
        Frame.HideOrShowCeneter(false);
        Give("Recurring_4");
        Fly("Recurring_4");
        Frame.HideOrShowCeneter(true);
        Assert.That(Seen, Is.EqualTo(["Recurring_4", Eight[2]]));
        Stage.Run(0.45f);
        // By now 0.8 + 0.3 + 0.45 = 1.55 seconds have passed, 0.3 of them in Give. One picture is
        // almost at the card of the first quest, as the rebuilt list has it, but no landing has
        // been announced.
        Assert.That(Stage.All<TaskFlight>().Min(flight => Vector2.Distance(flight.Transform.Position, Item(Eight[0]).Picture.Position)), Is.LessThan(1));
        Assert.That(_landed, Is.Empty);

        Stage.Run(2);
        Assert.That(Seen, Is.EqualTo(["Recurring_4", Eight[2], Eight[1], Eight[0]]));
        // The quest that was seen at once is announced too, after the two that were on their way
        // before it.
        Assert.That(_landed, Is.EqualTo([Eight[0], Eight[1], "Recurring_4"]));
        Assert.That(Frame.isNewTaskAnimate, Is.False);
    }

    [TestCase(false, TestName = "a flight without an item ends at once")]
    [TestCase(true, TestName = "a flight ends when its item goes")]
    public void Without_an_item(bool hadOne)
    {
        Give(hadOne ? [Eight[0]] : []);
        Fly(Eight[0]);
        if (hadOne)
        {
            Stage.Run(0.8f);
            DataQuest.Instance.RemoveQuestByQuestId(Eight[0]);
            // Without ids this creates nothing and just has the list rebuilt, now without the
            // removed quest.
            Give();
        }
        Assert.That(_landed, Is.EqualTo([Eight[0]]));

        // Waiting longer than a flight lasts shows that the landing is not announced a second
        // time.
        Stage.Run(2);
        Assert.That(_landed, Has.Count.EqualTo(1));
        Assert.That(Stage.All<TaskFlight>(), Is.Empty);
        Assert.That(Frame.m_TaskBox.Alpha, Is.Zero);
    }

    [Test]
    public void A_list_that_is_filled_while_switched_off_is_seen_afterwards()
    {
        Frame.HideOrShowCeneter(false);
        Give(Eight[0]);
        Frame.HideOrShowCeneter(true);
        Stage.Run(0.3f);

        Assert.That(Frame.m_TaskBox.Alpha, Is.EqualTo(1));
    }

    [Test]
    public void Each_step_flashes_for_two_seconds_and_the_last_gets_a_tick()
    {
        Give("9_HitTree");
        TaskItem item = Item("9_HitTree");
        DataQuest.Instance.SetQuestCurTargetValue("9_HitTree", 1);
        Stage.Run(1.5f);
        DataQuest.Instance.SetQuestCurTargetValue("9_HitTree", 2);
        // Three seconds after the first step its two seconds are over, but the second step at 1.5
        // has started them anew. The bar is therefore still there, filled to 2 / 4 = 0.5, and gone
        // one second later.
        Stage.Run(1.5f);
        Assert.That((item.m_Progress.Active, item.m_Tick.Active, item.m_Fill.Fill), Is.EqualTo((true, false, 0.5f)));
        Stage.Run(1);
        Assert.That(item.m_Progress.Active, Is.False);

        // Give sets the target to 4, so this step completes the quest: the tick replaces the bar.
        DataQuest.Instance.SetQuestCurTargetValue("9_HitTree", 4);
        Assert.That((item.m_Progress.Active, item.m_Tick.Active), Is.EqualTo((false, true)));
    }

    [Test]
    public void The_first_quests_call_the_workers_and_show_the_fruit_tree()
    {
        BoardStage.LayOut((PieceGrammar.PATTERN_WORKER_1, 25, 9), ("PR_C4", 27, 9));
        EventDefine.QUEST_NEW.Send("3_KillTree");
        EventDefine.QUEST_NEW.Send("65_CompleteOrder");
        Stage.Run(1);

        // After both events the worker piece has left the board, and the camera stands at the
        // remaining PR_C4.
        Assert.That(BoardStage.Island.Pieces.Select(piece => piece.obid), Is.EqualTo(["PR_C4"]));
        Assert.That(Vector2.Distance(Camera.Main.Transform.Position, BoardStage.PieceAt(27, 9).CameraPlace), Is.LessThan(1));
    }

    [Test]
    public void The_arrow_at_the_codex_outlasts_the_window_that_hides_it()
    {
        Windows.Setting().Push(isHideUI: true);
        Stage.Run(2);
        DataUser.Instance.dataUserSave.curEnergy = 5;
        EventDefine.QUEST_REWARD.Send("427_CreatePiece_A3");
        // The arrow's time must not run out under the window. After 20 seconds there it is still
        // shown three seconds after the closing, and gone three seconds later.
        Stage.Run(20);
        Stage.Click("CloseBtn");
        Stage.Run(3);
        Assert.That(HasArrowAtCodex && Frame.m_Collection.Active);
        Stage.Run(3);
        Assert.That(HasArrowAtCodex, Is.False);
        Assert.That(Reports.Last("collection_first_start"), Does.Contain("\"user_energy\":5,"));
    }

    [Test]
    public void The_end_of_an_arrow_takes_no_newer_one_away()
    {
        EventDefine.QUEST_REWARD.Send("427_CreatePiece_A3");
        Frame.ShowTravelArrow(seconds: 4);
        Stage.Run(2);
        // Both arrows are newer than the two above. Five seconds later the four seconds of the
        // first travel arrow are long over, and its end must have removed neither the new one on
        // the same button nor the one at the orders.
        Frame.ShowGuideArrow(Vector2.Zero, Frame.m_Order, 0);
        Frame.ShowTravelArrow();
        Stage.Run(5);
        Assert.That((HasArrow(Frame.m_Order), HasArrow(Frame.m_Travel)), Is.EqualTo((true, true)));
    }

    [Test]
    public void The_order_button_is_reported()
    {
        Stage.Click("OrderBtn");
        Stage.Run(2);

        // Exactly one of the order_process lines may carry an icon.
        Assert.That(File.ReadLines(EventFile.Path).Where(line => line.Contains("order_process", StringComparison.Ordinal)), Has.One.Contains("\"icon\""));
    }

    /// <summary>
    /// An arrow hangs as a child on the button it points to and is recognised by a part of its
    /// name.
    /// </summary>
    private static bool HasArrow(Transform button) => button.Children.Any(child => child.Name.Contains("Arrowtip", StringComparison.Ordinal));

    private static void Fly(string questId) => EventDefine.NEW_TASK_ANIMATE.Send(questId, Vector2.Zero);

    private TaskItem Item(string questId) => Stage.Find<TaskItem>(questId);

    /// <summary>
    /// Adds to the quests already there, so repeated calls let the list grow. The event goes out
    /// once, after all records exist, and 0.3 seconds let the cards settle; tests with exact times
    /// must count them.
    /// </summary>
    private void Give(params string[] questIds)
    {
        foreach (string questId in questIds)
            DataQuest.Instance.CreateQuest(questId, targetValue: 4);
        EventDefine.UPDATE_TASK.Send([.. questIds]);
        Stage.Run(0.3f);
    }
}
