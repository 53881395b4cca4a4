/*
 * Tests when story and recurring quests appear, which dialogues announce them, and how the two
 * recurring slots are filled. Most tests start a QuestStage, bring the player to a state with
 * Reach, Finish or a cleared area, and let Settle run the unlock pass and the window queue. Some
 * call StoryManager.CheckQuest themselves, which returns the quests that the pass unlocks. The
 * tests about kills rely on Restart emptying the noted windows, so that what they compare was
 * opened after the new start.
 */
using CorvellGame;
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using static CorvellGame.Define;
using static Game.Tests.Quests.Story.QuestStage;

namespace Game.Tests.Quests.Story;

/// <summary>Story quests and recurring quests appear when they are due.</summary>
public sealed class QuestUnlockingTests
{
    /// <summary>When the player clears the areas that lie beside the way.</summary>
    public enum Gardens
    {
        Early,
        Late,
        Never,
    }

    /// <summary>
    /// Read anew on each use, because finishing a quest changes what the slots hold; an empty text
    /// is a free slot.
    /// </summary>
    private static string[] Slots => [Records.GetRecurringQuest1(), Records.GetRecurringQuest2()];

    [Test]
    public void TheWholeStoryCanBeFinished([Values] Gardens gardens)
    {
        using var story = new QuestStage();
        string[] all = [.. QuestManager.Instance.quests.Keys.Where(id => QuestOf(id).questType is QuestType.STORY && !id.Contains("_SN_", StringComparison.Ordinal))];
        List<string> handedIn = [];
        Area[] areas = [.. MapManager.Instance.areas.Where(area => area.areaId.StartsWith("Fog", StringComparison.Ordinal) && area.unlockMana > 0).OrderBy(area => area.unlockLevel)];
        // Areas that need a character lie beside the way. The count is asserted so that the three
        // variants really differ.
        Area[] beside = [.. areas.Where(area => area.unlockCharacter != Define.Character.UNKNOW)];
        Assert.That(beside, Has.Length.EqualTo(3));

        // Early clears all areas by level, Late moves the three to the end, and Never leaves them
        // out; the story must be complete in each case.
        foreach (Area area in gardens switch { Gardens.Early => areas, Gardens.Late => [.. areas.Except(beside), .. beside], _ => areas.Except(beside) })
        {
            // Late comes back to areas of a lower unlockLevel, and the maximum keeps the player's
            // level from falling there.
            Reach(Math.Max(area.unlockLevel, LevelManager.Instance.currentLevel));
            DoAllButFog();
            DataMap.Instance.ClearArea(area.areaId);
            EventDefine.FOG_CLEARED.Send(area.areaId);
        }
        // Clearing areas does not meet the conditions that wait for a piece, so each piece they
        // name is entered in the collection before the last round.
        foreach ((_, string obid) in QuestManager.Instance.conditions.SelectMany(row => row.conditions).Where(pair => pair.Trigger is QuestTriggerType.PIECE_UNLOCKED))
            DataCollection.Instance.UpdateCollection(PieceFactory.CreateKnown(obid));
        DoAllButFog();

        Assert.That(handedIn.Where(all.Contains), Is.EquivalentTo(all));
        // "1_CreatePiece_PR_C4 > 65_CompleteOrder 2_ClearFog" gives the finished quest in parts[0]
        // and two announced ones in parts[1]. EquivalentTo also fails on duplicates, which proves
        // the "once".
        string[][] dialogues = [.. story.Windows.Select(window => window.Split('>'))];
        Assert.That(dialogues.Select(parts => parts[0].Trim()).Where(all.Contains), Is.EquivalentTo(all), "each is handed in by one dialogue");
        Assert.That(dialogues.SelectMany(parts => parts[1].Split(' ', StringSplitOptions.RemoveEmptyEntries)), Is.EquivalentTo(all), "each is announced once");

        void DoAllButFog()
        {
            story.Game.Stage.Run(0.6f);
            // The search starts over after each Finish, since that may unlock further quests. Fog
            // quests are left to the outer loop, as Do has no message for them.
            while (Records.GetAllQuest().Find(record => record.status == QuestStatus.Doing && all.Contains(record.questId) && QuestOf(record.questId).subType != QuestSubType.CLEAR_FOG) is { } next)
                Finish(next.questId);
            story.Settle();
            // TryHandIn serves as the filter: it hands the quest in and keeps only ids that were
            // accepted, so none is listed twice.
            handedIn.AddRange(Records.GetAllCompleteQuest().Select(record => record.questId).Where(Records.TryHandIn));
        }
    }

    /// <summary>He comes home only once, and the quests of all later friends wait for his.</summary>
    [Test]
    public void TheFirstFriendsQuestComesBeforeHimAlsoIfTheGrassIsLeftStanding()
    {
        using var story = new QuestStage();
        BoardStage.LayOut(("NPC_B2", 25, 9), ("NPC_B2", 26, 9), ("NPC_B2", 28, 9));
        // The camera is moved over the pieces before the drag. Dropping the piece from 28 onto 26
        // joins it with the two there, and three NPC_B2 become one NPC_B3.
        Camera.Main.Transform.Position = BoardStage.TileAt(26, 9).Transform.Position;
        story.Settle();
        story.Game.Drag(28, 9, 26, 9);
        story.Game.Stage.Run(2);
        Assert.That(BoardStage.Island.GetAllPiecesByObid("NPC_B3"), Has.Count.EqualTo(1));

        Do(QuestSubType.CREATE_PIECE, "NPC_B");

        // The quest for the grass has not appeared, yet the first friend's quest is finished and
        // the next friend's has come.
        Assert.That(Records.QuestIsExist("3_KillTree"), Is.False);
        Assert.That(Records.CheckQuestFinished("71_CreatePiece_NPC_B"));
        Assert.That(Records.QuestIsExist("76_CreatePiece_NPC_C"));
    }

    [Test]
    public void TheQuestForTheMarketsChestComesAtLevelFour()
    {
        using var story = new QuestStage();
        Reach(3);
        Assert.That(StoryManager.Instance.CheckQuest(), Does.Not.Contain("21_OpenChest"));
        Reach(4);
        Assert.That(StoryManager.Instance.CheckQuest(), Does.Contain("21_OpenChest"));
    }

    [Test]
    public void AfterAKillEachDialogueThatWasCutBeginsAnewAndNoOther()
    {
        const string Castle = "60_CreatePiece_BM";
        using var story = new QuestStage();
        foreach (string questId in (string[])[Castle, "8_SuperMatch"])
            StoryManager.Instance.CreateNewQuest(questId);
        Finish("1_CreatePiece_PR_C4");
        // The first dialogue runs here, so its followers are announced already and the restart
        // repeats only "1_CreatePiece_PR_C4 >". The two quests finished afterwards have had no
        // dialogue, so 8_SuperMatch still brings its follower.
        story.Settle();
        Finish("8_SuperMatch");
        Finish(Castle);
        // Nothing but its last lines is left of it.
        Records.TryHandIn(Castle);
        story.Restart();
        Assert.That(story.Windows, Is.EquivalentTo(["1_CreatePiece_PR_C4 >", "8_SuperMatch > 7_CreatePiece_PR_A5", $"{Castle} >"]));
    }

    [Test]
    public void ACardEndsNoLaterDialogue()
    {
        using var story = new QuestStage();
        story.Game.Stage.Run(0.5f);
        // The quest is finished before any window has been noted. The loop stops at the first one,
        // and the kill then cuts off the finishing dialogue, which must come back with both new
        // quests still in it.
        Finish("1_CreatePiece_PR_C4");
        while (story.Windows.Count == 0)
            story.Game.Stage.Frame();
        story.Restart();
        Assert.That(story.Windows, Is.EqualTo(["1_CreatePiece_PR_C4 > 65_CompleteOrder 2_ClearFog"]));
    }

    [Test]
    public void AQuestThatEndsDuringTheStartIsIntroducedBeforeItIsPaid()
    {
        using var story = new QuestStage();
        story.Game.Stage.Run(0.5f);
        Finish("1_CreatePiece_PR_C4");
        while (story.Windows.Count == 0)
            story.Game.Stage.Frame();
        // The listener is added between the kill and the start, so 65_CompleteOrder is finished
        // while the game boots. The dialogue that introduces it must still precede the one that
        // completes it.
        story.Restart(meanwhile: () => EventDefine.GAME_START.Listen(() => Finish("65_CompleteOrder")));
        Assert.That(story.Windows.Take(2), Is.EqualTo(["1_CreatePiece_PR_C4 > 65_CompleteOrder 2_ClearFog", "65_CompleteOrder >"]));
    }

    [TestCase(24, "Main", false)]
    [TestCase(25, "Main", true)]
    [TestCase(0, "Elsewhere", false)]
    public void TheStoryWaitsForTheLessonsAndTheMainIsland(int lesson, string land, bool begins)
    {
        // A plain BoardStage has no story running, so the direct call to CheckQuest is the first
        // pass: the opening quest is due from lesson 25, and only on "Main".
        using var game = new BoardStage();
        Assert.That(Records.GetAllQuest(), Is.Empty, "a test that does not ask for the story has none");
        BoardStage.PretendLesson(lesson);
        GameManager.Instance.currentLandName = land;
        Assert.That(StoryManager.Instance.CheckQuest(), Has.Count.EqualTo(begins ? 1 : 0));
    }

    [Test]
    public void EachSlotTakesThreeEasyQuestsAndThenAHardOne([Values(1, 2)] int seed)
    {
        using var story = new QuestStage(seed);
        Reach(4);
        story.Settle();
        Assert.That(Slots, Is.All.Empty);
        List<string>[] drawn = [[], []];
        // Listening starts before level 8 fills the slots, so the first draws are recorded too.
        // Each message must carry a single quest, and its place in Slots tells which slot drew it.
        EventDefine.UPDATE_TASK.Listen(picks => drawn[Array.IndexOf(Slots, picks.Single())].Add(QuestOf(picks[0]).diffGroup));
        Reach(8);
        story.Settle();

        for (int i = 0; i < 40; i++)
        {
            Finish(Slots[i % 2]);
            // Checked before the hand-in, so a finished quest's goal also counts as taken.
            Assert.That(Records.GetAllQuest().Select(record => QuestOf(record.questId)).Where(quest => quest.questType is QuestType.RECURRING).Select(quest => quest.subType), Is.Unique);
            foreach (QuestData record in Records.GetAllCompleteQuest())
                Records.TryHandIn(record.questId);
            StoryManager.Instance.CheckQuest();
        }
        // Forty turns finish twenty quests per slot, so at least five full rounds of AAAB must
        // show, followed by up to three A of a round still open.
        Assert.That(drawn.Select(groups => string.Concat(groups)), Is.All.Match("^(AAAB){5,}A{0,3}$"));
    }

    [Test]
    public void ANewDayBeginsTheTurnAnew()
    {
        using var story = new QuestStage();
        Reach(8);
        story.Settle();
        // Two easy quests are marked as drawn. Had the new day not reset the index, the next
        // finish would lead to 3 and not to the expected 1.
        Records.SetRecurringQuest1Index(2);
        story.Restart(() => story.Game.Stage.Now += TimeSpan.FromDays(1));
        Finish(Slots[0]);
        Assert.That((Records.GetRecurringQuest1Index(), QuestOf(Slots[0]).diffGroup), Is.EqualTo((1, "A")));
    }

    [Test]
    public void TwoSlotsDoNotDrawTheSameGoalAndOneMayStayEmpty([Values("A", "B")] string pool)
    {
        using var story = new QuestStage();
        foreach (string questId in (string[])["One", "Other"])
            QuestManager.Instance.quests[questId] = new Quest { questType = QuestType.RECURRING, subType = QuestSubType.MATCH, descIcon = "icon_task_merge", diffGroup = pool, targetValue = 5 };
        QuestManager.Instance.conditions.Add(new("", [(QuestTriggerType.PLAYER_LEVEL, "1")], ["One", "Other"], false));
        // Index 0 draws from the easy group A and index 3 from the hard group B. Both quests share
        // the goal MATCH, so once the first slot has one, the second must stay empty.
        Records.SetRecurringQuest1Index(pool == "A" ? 0 : 3);
        Records.SetRecurringQuest2Index(pool == "A" ? 0 : 3);
        story.Settle();
        Assert.That((Slots[0].Length > 0, Slots[1]), Is.EqualTo((true, "")));
    }

    [Test]
    public void APassThatFindsNothingMakesNoGarbage()
    {
        using var story = new QuestStage();
        Reach(8);
        // Level, area and collection give the conditions something to evaluate, and Settle uses up
        // what is due, so the measured pass does its full check, unlocks nothing and must allocate
        // nothing.
        DataMap.Instance.ClearArea("Fog 2_1");
        DataCollection.Instance.UpdateCollection(PieceFactory.CreateKnown("C3"));
        story.Settle();
        Assert.That(Garbage.Of(() => StoryManager.Instance.CheckQuest()), Is.Zero);
    }
}
