/*
 * Plays quest chains with the mouse and records them in _seen: windows opened, lines read and
 * messages sent. Watch hooks up the messages, PlayOn runs the frames and clicks on like a patient
 * player, and the tests compare _seen, the wallet and the task list with what is due. MergeTree
 * supplies a quick merge that finishes a quest, and WalletWith works out the pay beforehand. After
 * a restart Watch has to be called again before PlayOn, or no messages are recorded.
 */
using System.Numerics;
using CorvellGame;
using Engine.Testing;
using Engine.UI;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Tables;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Quests.Story;

/// <summary>From the move that finishes a quest to the next ones in the list, played with the mouse from the first start on.</summary>
public sealed class QuestChainTests
{
    private const string Tree = "1_CreatePiece_PR_C4";
    private const string Pie = "65_CompleteOrder";
    private const string Fog = "2_ClearFog";
    private const string Five = "8_SuperMatch";
    private const string Sheaves = "7_CreatePiece_PR_A5";

    /// <summary>The windows that opened, the lines that were read and the messages that were sent, in their order.</summary>
    private readonly List<string> _seen = [];
    /// <summary>
    /// Add is true just the first time, so a window that stays open for many frames is noted once.
    /// </summary>
    private readonly HashSet<UIBase> _opened = [];
    private BoardStage _game = null!;

    /// <summary>
    /// The order counts: the tests compare moments with &lt; to tell whether the pay or the cards
    /// had come before the kill.
    /// </summary>
    public enum Moment
    {
        Queued,
        HandInOpen,
        JustPaid,
        InTheLines,
        CardsOpen,
        InTheFlight,
    }

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    private static (int Coins, int Exp) Wallet => (User.coin, User.exp);

    private static UIFrameLogic Hud => UIFrameLogic.instance!;

    private Stage Stage => _game.Stage;

    /// <summary>What the player sees in the task list.</summary>
    private IEnumerable<string> Listed => Stage.All<TaskItem>().Where(item => item.IsSeen).Select(item => item.Name);

    /// <summary>The window that the player has before him.</summary>
    private UIBase? Front => Stage.All<UIBase>().LastOrDefault(window => window is UIStoryLogic or UITaskCompletedLogic or UITaskNewLogic or UILevelUpLogic && !window.UIIsClose());

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage(story: true);
        Watch();
        // Plays the opening through to the first quest. The record is then cleared but the
        // listeners stay, so a test sees what follows from its own moves.
        PlayOn();
        Assert.That(Listed, Is.EqualTo([Tree]));
        _seen.Clear();
    }

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void TheFirstQuestIsPaidTalkedOverAndFollowedByTwo()
    {
        // Repeats the drags that the guide asks for in its steps up to 11; steps without a start
        // position have no drag. The wallet due is worked out after them, so what the moves
        // themselves earn is included.
        foreach (GuideStepObject step in GameTables.GuideStep.Rows().Where(step => step.Id <= 11 && step.HandStartPos != Vector2.Zero))
            _game.Drag(step.HandStartPos, step.HandEndPos);
        (int Coins, int Exp) due = WalletWith(Tree);
        PlayOn();

        // The first "list" has no ids, because the hand-in updates the list without new quests;
        // the second names both followers. Each card flies and is announced before the next one
        // starts, and the landings come after that.
        Assert.That(_seen, Is.EqualTo(
        [
            $"complete {Tree}", "UIStory", "UITaskCompleted", "list", $"reward {Tree}", .. Enumerable.Repeat("line", 3 + 1 + 3), "finished Story_1004",
            "UITaskNew", $"list {Pie} {Fog}", $"flies {Pie}", $"new {Pie}", $"flies {Fog}", $"new {Fog}", $"landed {Pie}", $"landed {Fog}",
        ]));
        Assert.That(Wallet, Is.EqualTo(due));
        Assert.That(Reports.Last("quest"), Does.Contain($"\"quest_id\":\"{Tree}\",\"quest_type\":\"main\",\"quest_status\":1,\"change_num\":1"));
        Assert.That(Listed, Is.EquivalentTo([Pie, Fog]));
        AssertNothingIsHidden();

        // Grants just the mana that the area costs, so that it can be offered and bought.
        DataUser.Instance.UpdateMana(MapManager.Instance.GetAreaById("Fog 2_1")!.unlockMana, onlyData: false);
        Stage.Run(2);
        Assert.That(_game.PressOffer(), Is.Not.Null);
        Stage.Release();
        Stage.Run(5);
        PlayOn();
        Assert.That(DataQuest.Instance.CheckQuestRewarded(Fog));
        // The clearing that finished 2_ClearFog must not count for the next fog quest, which
        // starts at zero.
        Assert.That(DataQuest.Instance.GetByQuestId("6_ClearFog"), Is.Not.Null.And.Property("curValue").Zero);
    }

    [Test]
    public void KilledInTheChainItPaysOnceAndIsToldToItsEnd([Values] Moment moment)
    {
        MergeTree(saplings: 3);
        (int Coins, int Exp) before = Wallet;
        (int Coins, int Exp) due = WalletWith(Tree);
        // For Queued the condition is true at once, so PlayOn runs no frame and the kill comes
        // right after the merge.
        PlayOn(until: () => moment switch
        {
            Moment.Queued => true,
            Moment.HandInOpen => _seen.Contains("UITaskCompleted"),
            Moment.JustPaid => _seen.Contains($"reward {Tree}"),
            Moment.InTheLines => _seen.Contains("line"),
            Moment.CardsOpen => _seen.Contains("UITaskNew"),
            _ => _seen.Contains($"flies {Fog}"),
        });
        // Queued and JustPaid are killed in that very frame, to catch a state that is not yet
        // saved. The others get 0.7 seconds, so that the kill falls into the middle of a window or
        // a flight.
        Stage.Run(moment is Moment.Queued or Moment.JustPaid ? 0 : 0.7f);
        Assert.That(Wallet, Is.EqualTo(moment < Moment.JustPaid ? before : due));

        _game.Restart(isKilled: true, andWaits: 0);
        Watch();
        PlayOn();
        Assert.That(Wallet, Is.EqualTo(due));
        // Killed with the hand-in open, the player sees that window once more; killed after the
        // pay, he does not.
        Assert.That(_seen.Count(each => each == "UITaskCompleted"), Is.EqualTo(moment < Moment.JustPaid ? 1 : 0));
        // A kill among the lines brings back all 3 + 1 + 3 of them and the cards. From the open
        // cards on, nothing is told again.
        Assert.That(_seen.Where(each => each is "line" or "UITaskNew"), Is.EqualTo(moment < Moment.CardsOpen ? [.. Enumerable.Repeat("line", 3 + 1 + 3), "UITaskNew"] : Array.Empty<string>()));
        Assert.That(DataQuest.Instance.CheckQuestRewarded(Tree));
        Assert.That(Listed, Is.EquivalentTo([Pie, Fog]));
        AssertNothingIsHidden();
    }

    [Test]
    public void OneMoveFinishesTwoQuestsAndBringsALevel()
    {
        const string Third = "9_HitTree";
        // Changes the list of followers in place, so the first quest now brings three quests
        // instead of two.
        QuestManager.Instance.GetUnlockQuestListByQuestId(Tree)!.Add(Third);
        StoryManager.Instance.CreateNewQuest(Five);
        MergeTree(saplings: 5);
        // Set after the merge and one point short of level 2, so that the merge does not bring the
        // level but the pay does.
        DataUser.Instance.UpdateExp(ExpOfLevel(2) - 1 - User.exp, onlyData: true);
        (int coins, int exp) = WalletWith(Tree, Five);
        PlayOn();

        // The chains of the two quests do not mix: the first one ends with its cards, then comes
        // the level, and then the second begins.
        Assert.That(_seen.Where(each => each.StartsWith("UI", StringComparison.Ordinal)), Is.EqualTo(
            ["UIStory", "UITaskCompleted", "UITaskNew", "UILevelUp", "UIStory", "UITaskCompleted", "UITaskNew"]));
        Assert.That(_seen[_seen.IndexOf("UILevelUp") - 1], Does.StartWith("landed"), "the level waits for the flight");
        // Besides the pay for both quests, the coins include the reward for going from level 1 to
        // 2.
        Assert.That(Wallet, Is.EqualTo((coins + LevelManager.Instance.GetRewards(1, 2)[Define.Currency.COIN], exp)));
        // The third follower is missing here although the list below holds it: it joins without an
        // announcement of its own.
        Assert.That(_seen.Where(each => each.StartsWith("new", StringComparison.Ordinal)), Is.EquivalentTo([$"new {Pie}", $"new {Fog}", $"new {Sheaves}"]));
        Assert.That(Listed, Is.EquivalentTo([Pie, Fog, Third, Sheaves]));
        AssertNothingIsHidden();
    }

    [TestCase("UITaskCompleted", "reward " + Tree)]
    [TestCase("UITaskNew", "new " + Pie)]
    public void OnlyContinueGoesOnAndOnlyOnceAndNotAtOnce(string window, string result)
    {
        MergeTree(saplings: 3);
        PlayOn(until: () => _seen.Contains(window));
        Stage.Run(0.6f);
        Vector2 button = Stage.Where($"{window}/ContinueBtn");
        // This click comes after 0.6 seconds and 20 pixels off the spot that Where gives. The next
        // one hits another place. Neither may do anything, so the window must still be the last
        // entry.
        ClickAt(button + new Vector2(0, -20));
        Stage.Run(1);
        ClickAt(new Vector2(300, 500));
        Stage.Run(1);
        Assert.That(_seen[^1], Is.EqualTo(window));
        Assert.That(Front, Has.Property("Name").EqualTo(window));

        ClickAt(button);
        // The second click follows at once, before the window has gone, and must neither pay nor
        // announce a second time.
        ClickAt(button);
        PlayOn();
        Assert.That(_seen, Has.One.EqualTo(result));
    }

    [Test]
    public void ARecurringQuestKeepsItsRecordUntilContinue()
    {
        const string Chore = "Recurring_4";
        StoryManager.Instance.CreateNewQuest(Chore);
        int target = DataQuest.Instance.GetByQuestId(Chore)!.targetValue;
        // One short of the goal, so that a single merge finishes the quest.
        DataQuest.Instance.SetQuestCurTargetValue(Chore, target - 1);
        MergeTree(saplings: 5, "PR_C1");
        PlayOn(until: () => _seen.Contains("UITaskCompleted"));
        Stage.Run(1);
        // Killed while the hand-in is open. The quest can be paid afterwards only if its record
        // was kept until then; after Continue the record has to be gone.
        _game.Restart(isKilled: true, andWaits: 0);
        int exp = WalletWith(Chore).Exp;
        Watch();
        PlayOn();

        Assert.That((User.exp, DataQuest.Instance.QuestIsExist(Chore)), Is.EqualTo((exp, false)));
        Assert.That(Reports.Last("quest"), Does.Contain($"\"quest_type\":\"repeat\",\"quest_status\":1,\"change_num\":{target}"));
    }

    /// <summary>
    /// In all three cases there is nothing to hand in, so no window may stay in front. The callback
    /// must still come exactly once, or the opener would wait for ever.
    /// </summary>
    [TestCase(Tree, QuestStatus.Doing, TestName = "a quest that still runs")]
    [TestCase(Tree, QuestStatus.Rewarded, TestName = "a quest that is paid already")]
    [TestCase("No_Such_Quest", QuestStatus.None, TestName = "a quest that does not exist")]
    public void PaysNothingAndLetsItsOpenerGoOn(string questId, int status)
    {
        DataQuest.Instance.SetQuestState(questId, status);
        (int Coins, int Exp) before = Wallet;
        int calls = 0;
        Windows.TaskCompleted(questId, () => calls++).Open();
        Stage.Run(0.1f);

        Assert.That((calls, Front, Wallet, DataQuest.Instance.CheckQuestState(questId)), Is.EqualTo((1, (UIBase?)null, before, status)));
    }

    private static (int Coins, int Exp) WalletWith(params string[] questIds)
    {
        // Starts from the wallet as it is now, so it must be called after other earnings and
        // before the pay. A currency that a reward lacks counts as 0.
        return (User.coin + Sum(Define.Currency.COIN), User.exp + Sum(Define.Currency.EXP));

        int Sum(Define.Currency currency) => questIds.Sum(questId => QuestManager.Instance.quests[questId].reward.GetValueOrDefault(currency));
    }

    /// <summary>Ends in the frame in which the merge is done.</summary>
    private void MergeTree(int saplings, string obid = "PR_C3")
    {
        (int X, int Y)[] places = [(25, 11), (27, 11), (27, 12), (28, 11), (28, 12)];
        // The first place is the one dragged away, and its target is the second. With three
        // saplings these are 25, 27 and the one below or above the target at (27, 12).
        LayOut([.. places.Take(saplings).Select(place => (obid, place.X, place.Y))]);
        _game.Drag(25, 11, 27, 11);
        // Gives up after 60 frames without failing; a merge that did not happen shows in the later
        // checks.
        for (int i = 0; i < 60 && Island.Pieces.Any(piece => piece.obid == obid); i++)
            Stage.Frame();
    }

    private void Watch()
    {
        _seen.Clear();
        EventDefine.QUEST_COMPLETE.Listen(questId => _seen.Add($"complete {questId}"));
        EventDefine.QUEST_REWARD.Listen(questId => _seen.Add($"reward {questId}"));
        EventDefine.STORY_FINISHED.Listen(group => _seen.Add($"finished {group}"));
        EventDefine.UPDATE_TASK.Listen(questIds => _seen.Add(string.Join(' ', ["list", .. questIds])));
        EventDefine.NEW_TASK_ANIMATE.Listen((questId, _) => _seen.Add($"flies {questId}"));
        EventDefine.QUEST_NEW.Listen(questId => _seen.Add($"new {questId}"));
        EventDefine.QUEST_NEW_ANIMATE_FINISHED.Listen(questId => _seen.Add($"landed {questId}"));
    }

    /// <summary>Reads and clicks on, until no window has been there for longer than any hand-in takes to come again.</summary>
    private void PlayOn(Func<bool>? until = null)
    {
        // Leaves 80 frames between a new window or click and the next click, so that no click
        // comes too early to count.
        const int FramesToRead = 80;
        (int quiet, int read) = (0, 0);
        // Ends after 240 frames in a row without a window open or waiting, or as soon as the
        // wanted moment comes. 7200 frames without either fail the test.
        for (int frame = 0; quiet < 4 * 60 && until?.Invoke() != true; frame++, read++)
        {
            Assert.That(frame, Is.LessThan(120 * 60), "The chain does not end.");
            Stage.Frame();
            quiet = UIManager.Instance.WaitOpenUICount() > 0 ? 0 : quiet + 1;
            // A story window is noted even when another one stands before it; others are noted
            // when they come to the front.
            foreach (UIBase window in Stage.All<UIBase>().Where(window => window is UIStoryLogic || window == Front).Where(_opened.Add))
            {
                _seen.Add(window.Name);
                read = 0;
            }
            UIBase? front = Front;
            if (read < FramesToRead || front == null)
                continue;
            read = 0;
            // The line is recorded as it is clicked away, so a test that waits for "line" stops
            // after the first one has been read.
            if (front is UIStoryLogic)
                _seen.Add("line");
            Stage.Click(front is UIStoryLogic ? "MaskBtn" : $"{front.Name}/ContinueBtn");
        }
        // Without a condition the result is null, which passes. With one, it fails when the chain
        // ran quiet before the moment was reached.
        Assert.That(until?.Invoke(), Is.Not.False, "The moment never came.");
    }

    private void ClickAt(Vector2 pixel)
    {
        Stage.Press(pixel);
        Stage.Release();
    }

    private static void AssertNothingIsHidden()
    {
        // A chain cut short could leave the bottom row or the task box hidden, or clicks and drags
        // switched off, so both are checked once it is over.
        Assert.That((Hud.m_Bottom.Active, Hud.m_TaskBox.Host.IsActiveInScene, Hud.m_TaskBox.Alpha), Is.EqualTo((true, true, 1)));
        Assert.That((PointerEvents.Enabled, Fingers.Enabled), Is.EqualTo((true, true)));
    }
}
