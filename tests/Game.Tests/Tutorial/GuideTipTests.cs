/*
 * Checks the tips that lift one control of the main screen above the windows, and the hint about
 * zooming. A control counts as lifted while its canvas has its own sorting, so Lifted shows both
 * what a tip points at and whether it was put back afterwards. Most tests list quests through the
 * story manager, open a tip with a callback that adds to _calls, and then click, close or hand in
 * a quest. ListQuests and HandIn change the quest data first and then send the event that makes
 * the list follow.
 */
using CorvellGame;
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Demos;

namespace Game.Tests.Tutorial;

/// <summary>The tips that point at one control of the main screen, and the hint about the wheel.</summary>
public sealed class GuideTipTests
{
    /// <summary>
    /// It has to be a constant because it is also used as an argument of TestCase.
    /// </summary>
    private const string Chest = QuestFinder.MarketChest;

    private BoardStage _game = null!;
    /// <summary>
    /// Counts how often a tip has called back. Begin sets it to zero, since NUnit by default uses
    /// one instance of the class for all its tests.
    /// </summary>
    private int _calls;

    private static UIFrameLogic Hud => UIFrameLogic.instance!;

    /// <summary>The controls of the main screen that lie over the windows.</summary>
    private static IEnumerable<string> Lifted => Hud.Host.GetAll<Canvas>(inactive: true).Where(canvas => canvas.OwnSorting).Select(canvas => canvas.Name);

    private Stage Stage => _game.Stage;

    [SetUp]
    public void Begin() => (_game, _calls) = (new BoardStage(), 0);

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void A_new_player_is_led_from_the_new_quest_through_the_list_to_the_shop_and_no_window_comes_between()
    {
        StoryManager.Instance.CreateNewQuest(Chest);
        Windows.TaskNew([Chest]).Open();
        // Push puts the settings window in the queue behind the new quest. It must stay away
        // through the whole chain of tips and may appear only after the shop has been closed, as
        // the last lines check.
        Windows.Setting().Push();
        Stage.Run(1.5f);
        Stage.Click("ContinueBtn");
        Stage.Run(3);
        Assert.That(Lifted, Is.EqualTo([Chest]));
        // The lifted quest can be clicked while the rest of the screen is covered, so a click on
        // another button throws and names what lies in front.
        Assert.That(() => Stage.Click("OrderBtn"), Throws.Exception.Message.Contains("in front of it"));

        Stage.Click(Chest);
        Stage.Run(1);
        Assert.That(Lifted, Is.Empty);
        Stage.Click("FindBtn");
        Stage.Run(1);
        Assert.That(Lifted, Is.EqualTo(["Shop"]));

        Stage.Click("ShopBtn");
        Stage.Run(1);
        Assert.That(Lifted, Is.Empty);
        Assert.That(Stage.All<UISettingLogic>(), Is.Empty);
        Stage.Click("UIShop/CloseBtn");
        Stage.Run(1.5f);
        Assert.That(Stage.All<UIGuideTaskTipLogic>(), Is.Empty);
        Assert.That(Stage.All<UISettingLogic>(), Is.Not.Empty, "the queue goes on");
    }

    [Test]
    public void Until_the_tip_comes_no_other_quest_can_be_opened()
    {
        ListQuests("3_KillTree", Chest);
        Windows.TaskNew([Chest]).Open();
        Stage.Run(1.5f);
        Stage.Click("ContinueBtn");
        // After the click on the new quest's card there is a gap before the tip opens. The list is
        // tried at each tenth of a second for 2.5 seconds, so even a short moment in which another
        // quest could be opened would be caught.
        for (int tenths = 0; tenths < 25; tenths++)
        {
            Stage.Run(0.1f);
            Assert.That(Stage.TryClick("3_KillTree"), Is.False, $"after {tenths} tenths of a second");
        }
        Assert.That(Stage.All<UIGuideTaskTipLogic>(), Is.Not.Empty);
    }

    /// <summary>
    /// Both cases must call back once and leave no window open. Without the call, whoever waits for
    /// the tip would wait for ever.
    /// </summary>
    [TestCase(Chest, TestName = "a tip for a quest that is not in the list ends at once")]
    [TestCase(null, TestName = "a tip for nothing ends at once")]
    public void Without_a_target(string? questId)
    {
        Windows.GuideTaskTip(questId, () => _calls++).Open();
        Stage.Frame();

        Assert.That((_calls, UIManager.Instance.GetUICount()), Is.EqualTo((1, 0)));
    }

    [Test]
    public void The_tip_follows_its_quest_through_the_list_and_ends_when_it_leaves()
    {
        ListQuests("3_KillTree", Chest);
        Windows.GuideTaskTip(Chest, () => _calls++).Open();
        Stage.Run(1);

        // Handing in the other quest changes the list around the target. The tip must keep its
        // hold on the right entry and end just when that entry itself goes.
        HandIn("3_KillTree");
        Assert.That(Lifted, Is.EqualTo([Chest]));
        HandIn(Chest);
        Assert.That(Lifted, Is.Empty);
        Assert.That(_calls, Is.EqualTo(1));
    }

    [Test]
    public void A_quest_far_down_a_long_list_is_brought_into_view()
    {
        ListQuests([Chest, .. QuestManager.Instance.quests.Keys.Where(quest => quest != Chest).Take(20)]);
        Windows.GuideTaskTip(Chest).Open();
        Stage.Run(1);

        // Stage.Click throws if something lies in front of the control, so a click without an
        // exception shows that the quest can really be reached.
        Assert.That(() => Stage.Click(Chest), Throws.Nothing);
        Assert.That(Stage.All<UITaskMainInfoLogic>(), Is.Not.Empty);
    }

    [TestCase(true, TestName = "the click on the travel button ends its tip")]
    [TestCase(false, TestName = "the travel button is put back when its tip is closed otherwise")]
    public void Travel(bool isClicked)
    {
        // The travel button has to be active before the tip opens, or there would be nothing to
        // lift.
        Hud.RevealTravel().Active = true;
        Windows.GuideTaskTip(cb: () => _calls++, step: TaskTipStep.ToTravel).Push();
        Stage.Run(UIArgs.UsualDelay + 1);
        Assert.That(Lifted, Is.EqualTo(["Travel"]));
        Assert.That(WindowCheck.Look(Stage), Is.Empty);

        if (!isClicked)
            UIManager.Instance.CloseUI(ModuleEnum.UIGuideTaskTipLogic);
        // The event is sent in both cases and stands in for the click in the first. In the second
        // the tip has been closed already, and the late event must not call back again: the count
        // stays at one.
        EventDefine.GUIDE_TASK_TIP_STEP.Send(TaskTipStep.TravelOpened);

        Assert.That(Lifted, Is.Empty);
        Assert.That((_calls, UIManager.Instance.GetUICount()), Is.EqualTo((1, 0)));
    }

    [Test]
    public void The_tip_of_a_card_lifts_its_icon_only_while_it_is_open_and_ends_without_one()
    {
        GemCardDemo.ShowOffer();
        Windows.GuideDailyTip(UIPurchaseWelfareEntranceLogic.DiamondCard).Open();
        Stage.Run(1);
        Assert.That(Lifted, Is.EqualTo([UIPurchaseWelfareEntranceLogic.DiamondCard]));
        UIManager.Instance.CloseUI(ModuleEnum.UIGuideDailyTipLogic);
        Assert.That(Lifted, Is.Empty);

        // No icon goes by this name, so the tip must close itself within a frame.
        Windows.GuideDailyTip("another").Open();
        Stage.Frame();
        Assert.That(UIManager.Instance.GetUICount(), Is.Zero);
    }

    /// <summary>
    /// The hint needs three things together: level 4, a quest that has been rewarded, and a player
    /// who has not zoomed yet. Each of the other cases changes one of them.
    /// </summary>
    [TestCase(4, true, false, true, TestName = "the zoom hint follows a finished quest at level 4")]
    [TestCase(5, true, false, false, TestName = "no zoom hint at another level")]
    [TestCase(4, false, false, false, TestName = "no zoom hint before the morning gift")]
    [TestCase(4, true, true, false, TestName = "no zoom hint for who has zoomed")]
    public void Zoom_hint(int level, bool hasGift, bool hasZoomed, bool comes)
    {
        // The level is written to the save first and the game started again, so that it begins at
        // that level. The quest is listed after the restart.
        BoardStage.SaveLevel(level);
        _game.Restart(isKilled: false);
        ListQuests(Chest);
        if (hasGift)
            HandIn(Chest);
        if (hasZoomed)
            DataUser.Instance.SetScaledScene();

        Windows.TaskCompleted(Chest).Open();
        Stage.Run(2.5f);

        Assert.That(Stage.All<UIScaleTipsLogic>(), Has.Count.EqualTo(comes ? 1 : 0));
    }

    [Test]
    public void The_wheel_works_under_the_zoom_hint_and_the_island_draws_back_even_if_the_hint_has_gone()
    {
        Windows.ScaleTips().Open();
        Stage.Run(1);
        float size = Camera.Main.Size;
        Stage.Scroll(-1, Screen.Size / 2);
        Stage.Frame();
        Assert.That(Camera.Main.Size, Is.Not.EqualTo(size));

        UIManager.Instance.CloseUI(ModuleEnum.UIScaleTipsLogic);
        // The hint is closed early, yet after six seconds and a restart as if killed the camera
        // must be at its farthest. Drawing back may therefore not depend on the hint's window
        // still being there.
        Stage.Run(6);
        _game.Restart(isKilled: true);
        Assert.That(Camera.Main.Size, Is.EqualTo(PinchZoom.Farthest));
    }

    /// <summary>
    /// Called without ids it creates nothing and just refreshes the list, which is how HandIn uses
    /// it.
    /// </summary>
    private void ListQuests(params string[] questIds)
    {
        foreach (string questId in questIds)
            StoryManager.Instance.CreateNewQuest(questId);
        EventDefine.UPDATE_TASK.Send([]);
        Stage.Frame();
    }

    private void HandIn(string questId)
    {
        // The quest must have been created before; the lookup would otherwise give null and the
        // test would fail here.
        DataQuest.Instance.GetByQuestId(questId)!.status = QuestStatus.Rewarded;
        ListQuests();
    }
}
