/*
 * Sends merge events, lets the stage run and watches the toasts and the light on the daily button.
 * Start reaches the level of the weekly tasks, restarts and only then replaces both lists, with
 * the daily merging task cut down to a target of 1. One EventDefine.MERGE therefore finishes a
 * task and asks for a toast, which may have to wait while another window is open. Tests about the
 * light use Finish instead, which raises the counter without a toast.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Quillmere;
using static Game.Tests.Board.BoardStage;
using static Game.Tests.Quests.Daily.TaskStage;

namespace Game.Tests.Quests.Daily;

/// <summary>A finished task toasts once and lights the button, and the game goes on meanwhile.</summary>
public sealed class TaskToastTests
{
    private const string Merging = "Daily_1";
    private const string MergingAllWeek = "Weekly_Quest_3";

    private TaskStage _tasks = null!;

    private Stage Stage => _tasks.Game.Stage;

    private IReadOnlyList<UITaskCompleteTipsLogic> Toasts => Stage.All<UITaskCompleteTipsLogic>();

    /// <summary>
    /// Both the point and the glow must be on; without a frame instance the pattern fails and the
    /// answer is false.
    /// </summary>
    private static bool IsLit => UIFrameLogic.instance is { m_DailyGreenPoint.Active: true, m_DailyGlow.Active: true };

    [SetUp]
    public void Start()
    {
        _tasks = new TaskStage(DataQuestWeekly.FirstLevel);
        _tasks.Restart();
        Give(Merging, "Daily_2", MergingAllWeek, WholeList);
        RecordOf(Merging).targetValue = 1;
    }

    [TearDown]
    public void End() => _tasks.Dispose();

    [Test]
    public void TwoComeOneAfterTheOtherWithTheGoalsOfTheirRecords()
    {
        // The first merge finishes the daily task and the second the weekly one. The third and
        // fourth go beyond both targets and must neither toast again nor raise the counter.
        RecordOf(MergingAllWeek).targetValue = 2;
        for (int i = 0; i < 4; i++)
            EventDefine.MERGE.Send();

        List<string> seen = [];
        for (int frame = 0; frame < 12 * Stage.FramesPerSecond; frame++)
        {
            Stage.Frame();
            // Two toasts at the same time would give one text joined by "and", which is not in the
            // expected list, so this also proves that they take turns.
            string shown = string.Join(" and ", Toasts.Select(toast => toast.m_TaskText.Text));
            if (shown != "" && shown != seen.LastOrDefault())
                seen.Add(shown);
        }

        Assert.That(seen, Is.EqualTo([Texts.Get($"quest.{Merging}.text", 1), Texts.Get($"quest.{MergingAllWeek}.text", 2)]));
        // The loop above skips a text equal to the last one seen, so the same toast shown twice in
        // a row would slip through there. Counting the sounds catches it.
        Assert.That(Stage.Backend.Sounds.Count(sound => Path.GetFileName(sound.File) == "notice.ogg"), Is.EqualTo(2));
        Assert.That((UIManager.Instance.WaitOpenUICount(), RecordOf(Merging).curValue), Is.EqualTo((0, 1)));
    }

    [Test]
    public void APieceBelowItCanBeDraggedAndTheWheelZooms()
    {
        LayOut(("Soft2", 25, 9));
        UIPiece piece = PieceAt(25, 9);
        EventDefine.MERGE.Send();
        Stage.Run(1.6f);
        Vector2 middle = ScreenPlace(UIControl.UiToGamePosition(Toasts.Single().m_TaskText.Transform.Position));
        Assert.That(middle.X, Is.InRange(860, 1060));
        // Moves the camera by the distance between the piece and the world point under the toast,
        // which brings the piece below the toast. If the piece is at x 10 and that point at x 7,
        // the camera goes 3 to the right and the point becomes 10.
        Camera.Main.Transform.Position += piece.Figure!.Value.Center - Camera.Main.ToWorld(middle);
        Stage.Frame();
        Assert.That(Vector2.Distance(ScreenPlace(piece.Figure!.Value.Center), middle), Is.LessThan(20));

        _tasks.Game.Drag(25, 9, 26, 9);
        Stage.Run(0.3f);
        float size = Camera.Main.Size;
        Stage.Scroll(-1, middle);
        Stage.Run(0.3f);

        // The toast must still be there, otherwise the drag would prove nothing about reaching
        // through it.
        Assert.That((piece.AttachGrass, Toasts.Count), Is.EqualTo((TileAt(26, 9), 1)));
        Assert.That(Camera.Main.Size, Is.Not.EqualTo(size));
    }

    [Test]
    public void ItWaitsForADialogue()
    {
        StoryManager.Instance.CreateNewQuest("2_ClearFog");
        Windows.Story(["2_ClearFog"]).Open();
        EventDefine.MERGE.Send();

        Stage.Run(2);
        Assert.That(Toasts, Is.Empty);
        UIManager.Instance.CloseUI(ModuleEnum.UIStoryLogic);
        Stage.Run(1);
        Assert.That(Toasts, Has.Count.EqualTo(1));
    }

    [Test]
    public void ItDoesNotTellOfATaskThatMidnightHasTakenAway()
    {
        // The open orders window holds the toast back past midnight, so its task has left the list
        // before its turn comes.
        Windows.Order().Open();
        EventDefine.MERGE.Send();
        _tasks.NextDay();

        UIManager.Instance.CloseUI(ModuleEnum.UIOrderLogic);
        Stage.Run(1);

        Assert.That((UIManager.Instance.WaitOpenUICount(), IsLit), Is.EqualTo((0, false)));
    }

    [Test]
    public void ItsTrailEndsOnTheButton()
    {
        EventDefine.MERGE.Send();
        Stage.Run(4.2f);

        Vector2 landing = Stage.Find<Transform>("effects_UItaskcompleteTips_fankui").Position;
        RectTransform button = Stage.Find<RectTransform>("DailyBtn");
        // The tolerance is 20 units in the button's own space, turned into a world distance, so it
        // follows the scale of the interface.
        Assert.That(Vector2.Distance(landing, button.Position), Is.LessThan(Vector2.Distance(button.ToWorld(new Vector2(20, 0)), button.Position)));
    }

    [Test]
    public void TheButtonIsLitWhileATaskCanBeClaimed([Values(Merging, MergingAllWeek)] string questId)
    {
        // Enough tokens for a gift lie ready from the start, so the checks for an unlit button
        // also show that a waiting gift does not count.
        Week.SetWeeklyToken(QuestWeeklyManager.TokensPerGift);
        Assert.That(IsLit, Is.False);
        Finish(questId);
        Assert.That(IsLit);
        // After a restart the light has to come from the saved record, as no toast has been shown
        // for it.
        _tasks.Restart();
        Assert.That(IsLit);
        Claim(questId);
        Assert.That(IsLit, Is.False, "A gift of the week does not light it.");
    }

    [Test]
    public void TheArrowToTheShopNeedsItsButton()
    {
        UIFrameLogic frame = Stage.All<UIFrameLogic>().Single();
        int arrows = 0;
        UIManager.Instance.ArrowShown.Listen(() => arrows++);
        // With its button hidden the arrow has nothing to point at, so the call must pass without
        // raising ArrowShown.
        frame.m_Shop.Active = false;
        frame.MarketShowArrow(isShowMask: false);
        Assert.That(arrows, Is.Zero);

        frame.m_Shop.Active = true;
        Stage.Frame();
        frame.MarketShowArrow(isShowMask: false);

        Vector2 place = Stage.Find<Transform>("effects_UI_Arrowtip").Position;
        Assert.That(Vector2.Distance(place, frame.m_Shop.Position), Is.LessThan(Vector2.Distance(frame.m_Shop.ToWorld(new Vector2(40, 0)), frame.m_Shop.Position)));
    }
}
