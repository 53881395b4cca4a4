/*
 * Merges three keepsakes into a friend and follows what comes of it: the lines, the cards of the
 * new quest, his own window and the pay. Begin prepares the board and clears away what the level
 * brings, leaving the last drag to BringHome, which also works out the wallet that is due. The
 * tests let the shared StoryReader click on, some stopping it to kill or restart the game, and
 * compare the windows seen and the wallet. BringHome must run before the pay, because it adds the
 * reward to the wallet of that moment.
 */
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Quests;

/// <summary>Three keepsakes make a friend. He speaks, and then his own window pays his quest.</summary>
public sealed class HomecomingTests
{
    private const string Bodo = "NPC_B";
    private const string BodosQuest = "71_CreatePiece_NPC_B";
    private const int Level = 4;

    private BoardStage _game = null!;
    private StoryReader _reader = null!;

    /// <summary>
    /// The stops are in the order in which the player meets them. JustPaid has no arm of its own
    /// where the test waits for the moment; the last arm serves it.
    /// </summary>
    public enum Moment
    {
        Queued,
        InTheLines,
        AtTheNewQuests,
        AtHisWindow,
        JustPaid,
    }

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    private static (int Coins, int Gems, int Exp) Wallet => (User.coin, User.crystal, User.exp);

    private Stage Stage => _game.Stage;

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        _reader = new StoryReader(Stage);
        // Two keepsakes lie side by side at 25 and 26, and the third waits at 28 behind a gap, so
        // nothing is complete until BringHome drags it over.
        LayOut(("NPC_B3", 25, 9), ("NPC_B3", 26, 9), ("NPC_B3", 28, 9));
        SaveLevel(Level);
        // The quests of this level have appeared long ago.
        StoryManager.Instance.CreateNewQuest(BodosQuest);
        StoryManager.Instance.CreateNewQuest(QuestFinder.MarketChest);
        StoryManager.Instance.CheckQuest();
        Stage.Extras = [StoryManager.Extra];
        _game.Restart(isKilled: false);
        // Clicks away whatever the quests and the restart bring, and then forgets it, so that Seen
        // holds nothing but the homecoming.
        _reader.ToTheEnd();
        _reader.Seen.Clear();
        Camera.Main.Transform.Position = TileAt(26, 9).Transform.Position;
        Stage.Frame();
    }

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void HeSpeaksFirstAndHisWindowPays()
    {
        var paid = BringHome();
        List<string> heard = [];
        EventDefine.STORY_FINISHED.Listen(group => heard.Add($"{group}"));
        EventDefine.UPDATE_TASK.Listen(quests => heard.Add($"{quests.Count} new"));
        EventDefine.QUEST_REWARD.Listen(heard.Add);

        _reader.ToTheEnd();

        Assert.That(_reader.Seen, Is.EqualTo(["1021", "1021", "1021", "1030", "1030", "new", "home"]));
        // The list is updated twice: with one new quest after the lines, and with none just before
        // the reward is announced.
        Assert.That(heard, Is.EqualTo(["Story_1030", "1 new", "0 new", BodosQuest]));
        Assert.That(Wallet, Is.EqualTo(paid));
        Assert.That(Reports.Last("quest"), Does.Contain(BodosQuest).And.Contain("main"));
        Assert.That(Reports.Last("af_character_2"), Is.Not.Null);
    }

    [Test]
    public void KilledOnTheWayHeIsPaidOnce([Values] Moment moment)
    {
        var paid = BringHome();
        // For Queued the condition holds from the start, so the game is killed before a line is
        // read.
        _reader.Until(() => moment switch
        {
            Moment.Queued => true,
            Moment.InTheLines => _reader.Seen.Count == 1,
            Moment.AtTheNewQuests => Stage.All<UITaskNewLogic>().Any(),
            Moment.AtHisWindow => Stage.All<UICharacterUnlockedLogic>().Any(),
            _ => DataQuest.Instance.CheckQuestRewarded(BodosQuest),
        });
        _reader.Seen.Clear();

        _game.Restart(isKilled: true);
        _reader.ToTheEnd();
        // The second kill shows that a chain played to its end neither comes back nor pays again.
        _game.Restart(isKilled: true);
        _reader.ToTheEnd();

        // Killed in the lines, he tells everything again from the first one. Once the cards are
        // open, the lines and cards are done with and just his window returns; after the pay
        // nothing does.
        Assert.That(string.Join(' ', _reader.Seen), Is.EqualTo(moment switch
        {
            Moment.Queued or Moment.InTheLines => "1021 1021 1021 1030 1030 new home",
            Moment.JustPaid => "",
            _ => "home",
        }));
        Assert.That(Wallet, Is.EqualTo(paid));
        Assert.That(DataQuest.Instance.GetAllQuest().Select(quest => quest.questId), Does.Contain("76_CreatePiece_NPC_C").And.Not.Contain(BodosQuest));
    }

    [Test]
    public void OnlyItsButtonEndsHisWindowAndNotBeforeASecond()
    {
        var paid = BringHome();
        var before = Wallet;
        _reader.Until(() => Stage.All<UICharacterUnlockedLogic>().Any());
        // After 0.7 seconds the button must not work yet. The next click and both presses of
        // Escape come later, so they must fail for another reason: they are not the button.
        Stage.Run(0.7f);
        Stage.Click("ContinueBtn");
        Stage.Run(1);
        Stage.Click("UICharacterUnlocked/Mask");
        Stage.Press(Key.Escape);
        Stage.Run(1);
        Stage.Press(Key.Escape);
        Stage.Run(1);
        // The wallet is unchanged and the window still there, so none of the tries has paid or
        // closed anything.
        Assert.That((Wallet, Stage.All<UICharacterUnlockedLogic>().Count), Is.EqualTo((before, 1)));
        _reader.Seen.Clear();

        _reader.ToTheEnd();

        Assert.That(_reader.Seen, Is.EqualTo(["home"]));
        Assert.That(Wallet, Is.EqualTo(paid));
    }

    [Test]
    public void HeComesHomeOnlyOnce()
    {
        var paid = BringHome();
        _reader.ToTheEnd();
        _reader.Seen.Clear();

        UIPiece bodo = Island.Pieces.Single(piece => piece.obid == Bodo);
        // Reaching him again after the pay must start no second homecoming.
        bodo.SetPurple(false);
        _reader.ToTheEnd();
        bodo.Tile.RemovePiece(destroy: true);
        _game.Restart(isKilled: false);
        _reader.ToTheEnd();
        Assert.That(Island.Pieces.Count(piece => piece.obid == Bodo), Is.EqualTo(1), "A lost friend is put back.");
        Assert.That(_reader.Seen, Is.Empty);

        // Opened by hand for a quest already paid, his window must not pay it a second time.
        Windows.CharacterUnlocked(Bodo).Open();
        _reader.ToTheEnd();
        Assert.That(Wallet, Is.EqualTo(paid));
    }

    [Test]
    public void AFriendWhoIsReachedAgainHandsInTheQuestThatWasLeft()
    {
        var paid = BringHome();
        _game.Restart(isKilled: true);
        _reader.Until(() => Stage.All<UICharacterUnlockedLogic>().Any());
        _reader.Seen.Clear();
        // Closes the window without its button, which leaves the quest finished but unpaid.
        UIManager.Instance.CloseUI(ModuleEnum.UICharacterUnlockedLogic);
        Stage.Run(1);

        Island.Pieces.Single(piece => piece.obid == Bodo).SetPurple(false);
        _reader.ToTheEnd();

        // What was left is paid through the ordinary hand-in, so "done" is seen here and not
        // "home".
        Assert.That(_reader.Seen, Is.EqualTo(["done"]));
        Assert.That(Wallet, Is.EqualTo(paid));
    }

    /// <returns>What the wallet holds once the quest is paid.</returns>
    private (int Coins, int Gems, int Exp) BringHome()
    {
        _game.Drag(28, 9, 26, 9);
        // Waits until the quest is finished, which comes before its pay; the reward is then added
        // by hand to get the sum that is due.
        _reader.Until(() => DataQuest.Instance.CheckQuestFinished(BodosQuest));
        Stage.Frame();
        OrderedDictionary<Define.Currency, int> reward = QuestManager.Instance.quests[BodosQuest].reward;
        return (User.coin + reward[Define.Currency.COIN], User.crystal + reward[Define.Currency.CRYSTAL], User.exp + reward[Define.Currency.EXP]);
    }
}
