/*
 * Tests how far the messages of play move curValue in a quest's record, and that a restart leaves
 * it alone. Begin settles a new QuestStage first, so the story's opening quest is running before a
 * test acts. A test then puts its own quests into the catalogue and the records with Add, and
 * triggers progress by sending a message through Do or by real moves on the board. Results are
 * read from the live record and from _story.Windows, which a restart empties.
 */
using CorvellGame;
using Quillmere;
using static CorvellGame.Define;
using static Game.Tests.Board.BoardStage;
using static Game.Tests.Quests.Story.QuestStage;

namespace Game.Tests.Quests.Story;

/// <summary>What the player does counts once, for the quests that were running; loading counts nothing.</summary>
public sealed class QuestCountingTests
{
    /// <summary>
    /// Layouts reach from X - 3 to X + 1 and from Y - 1 to Y, so a new anchor needs usable tiles
    /// over that whole range.
    /// </summary>
    private const int X = 27;
    private const int Y = 11;

    private QuestStage _story = null!;

    [SetUp]
    public void Begin()
    {
        _story = new QuestStage();
        _story.Settle();
    }

    [TearDown]
    public void End() => _story.Dispose();

    /// <summary>
    /// The arguments are the goal, the piece the quest wants, the piece that play reports, and the
    /// expected counter. Null and empty differ by goal: COLLECT_INGREDIENT takes any plant for an
    /// empty text but none for null, while USE_MINE takes any mine for null.
    /// </summary>
    [TestCase(QuestSubType.CREATE_PIECE, "PR_A5", "PR_A5", 1)]
    [TestCase(QuestSubType.CREATE_PIECE, "PR_A5", "PR_A4", 0)]
    [TestCase(QuestSubType.CREATE_PIECE, "", "A5", 1, TestName = "Without a piece, any building of the level in the id counts")]
    [TestCase(QuestSubType.CREATE_PIECE, "", "A4", 0)]
    [TestCase(QuestSubType.CREATE_PIECE, "", "PR_A5", 0)]
    [TestCase(QuestSubType.KILL_TREE, "OB2_A", "OB3_B", 1, TestName = "Every obstacle counts")]
    [TestCase(QuestSubType.COLLECT_INGREDIENT, "", "PR_B5", 1)]
    [TestCase(QuestSubType.COLLECT_INGREDIENT, "PR_A5", "PR_B5", 0)]
    [TestCase(QuestSubType.COLLECT_INGREDIENT, null, "PR_B5", 0)]
    [TestCase(QuestSubType.OPEN_CHEST, "", "CH_Free", 1)]
    [TestCase(QuestSubType.OPEN_CHEST, "CH_Free", "CH2_A", 0)]
    [TestCase(QuestSubType.OPEN_CHEST_TYPE, "", "CH2_A", 1)]
    [TestCase(QuestSubType.OPEN_CHEST_TYPE, "", "CH_Free", 0)]
    [TestCase(QuestSubType.USE_MINE, null, "MN_B", 1)]
    [TestCase(QuestSubType.USE_MINE, "MN_A", "MN_B", 0)]
    [TestCase(QuestSubType.USE_MONUMENT, "AM", "BM", 0)]
    [TestCase(QuestSubType.SUPER_MATCH, "", "", 1, TestName = "A merge of ten adds 1")]
    public void AQuestCountsWhatItAsksFor(QuestSubType goal, string? wanted, string done, int progress)
    {
        // The 5 in the id decides the CREATE_PIECE cases without a piece: "A5" scores, "A4" is of
        // the wrong level, and "PR_A5" scores nothing although it also ends in 5.
        QuestData record = Add("Test_5", goal, wanted);
        Do(goal, done);
        Assert.That(record.curValue, Is.EqualTo(progress));
    }

    [Test]
    public void ACastleCountsWhenItIsBuiltAndNotWhenItsSiteAppears()
    {
        QuestData record = Add("Castle", QuestSubType.CREATE_PIECE, "BM");
        LayOut(("BMFake", X, Y));
        Assert.That(record.curValue, Is.Zero);
        var site = (UICastle)PieceAt(X, Y);
        // The site alone has left the counter at zero; only the step from StartBuilding to
        // BuildingFinished may bring the 1.
        site.StartBuilding();
        site.BuildingFinished();
        Assert.That(record.curValue, Is.EqualTo(1));
    }

    [Test]
    public void ARealMergeFinishesTheFirstQuestAndQueuesOneDialogue()
    {
        (QuestData merges, QuestData large) = (Add("Merges", QuestSubType.MATCH), Add("Large", QuestSubType.SUPER_MATCH));
        // Four pieces lie around the target tile and the fifth is dragged onto it from X - 3. Five
        // PR_C3 become two PR_C4, yet the creating quest, the merge quest and the large-merge
        // quest each end at 1.
        LayOut(("PR_C3", X - 1, Y), ("PR_C3", X, Y), ("PR_C3", X + 1, Y), ("PR_C3", X, Y - 1), ("PR_C3", X - 3, Y));
        _story.Game.Drag(X - 3, Y, X, Y);
        _story.Game.Stage.Run(0.4f);
        // This further request must not queue the dialogue again: Windows holds the introduction
        // from Begin and one joint dialogue for the finished quest and its two followers.
        EventDefine.CHECK_TASK_COMPLETE.Send();
        _story.Settle();

        Assert.That(Island.GetAllPiecesByObid("PR_C4"), Has.Count.EqualTo(2));
        Assert.That((RecordOf("1_CreatePiece_PR_C4").curValue, merges.curValue, large.curValue), Is.EqualTo((1, 1, 1)));
        Assert.That(_story.Windows, Is.EqualTo(new[] { "> 1_CreatePiece_PR_C4", "1_CreatePiece_PR_C4 > 65_CompleteOrder 2_ClearFog" }));
    }

    [Test]
    public void TheFirstFogDoesNotCountForTheQuestThatComesWithIt([Values] bool hidesAWantedBuilding)
    {
        Finish("1_CreatePiece_PR_C4");
        if (hidesAWantedBuilding)
        {
            // The area is saved as cleared when a building in it is found, and the area's own message comes later.
            Add("Found", QuestSubType.CREATE_PIECE, "A2", target: 1);
            DataMap.Instance.ClearArea("Fog 2_1");
            // With a target of 1 this completes "Found" after the area is saved but before its own
            // message, when 6_ClearFog could appear early and count the same fog.
            Do(QuestSubType.CREATE_PIECE, "A2");
        }
        Island.ClearFog("Fog 2_1");
        Assert.That((RecordOf("2_ClearFog").status, RecordOf("6_ClearFog").curValue), Is.EqualTo((QuestStatus.Claimable, 0)));

        EventDefine.FOG_CLEARED.Send("Island1");
        Assert.That(RecordOf("6_ClearFog").curValue, Is.Zero, "an islet is no fog");
    }

    [TestCase(QuestSubType.OPEN_CHEST)]
    [TestCase(QuestSubType.OPEN_CHEST_TYPE)]
    public void AChestDoesNotCountForTheQuestThatItUnlocks(QuestSubType goal)
    {
        // One message both completes "First" and unlocks "Next". Do sends a CH2_A here, which
        // suits both goals, so the zero comes from the order of events and not from a wrong chest.
        // RecordOf would throw if "Next" had not appeared.
        Add("First", QuestSubType.OPEN_CHEST, target: 1);
        QuestManager.Instance.quests["Next"] = new Quest { subType = goal, pieceObid = "", targetValue = 1 };
        QuestManager.Instance.conditions.Add(new("", [(QuestTriggerType.QUEST_COMPLETED, "First")], ["Next"], false));
        Do(QuestSubType.OPEN_CHEST);
        Assert.That(RecordOf("Next").curValue, Is.Zero);
    }

    [Test]
    public void TenRestartsMoveNoCounterAndAHouseOfTheNightCountsOnce()
    {
        LayOut(("PR_C4", X, Y), ("PR_A5", X + 1, Y), ("CH1_A", X - 1, Y), ("NPC_B", X - 2, Y), ("A5", X, Y - 1));
        Island.CreatePieceToMap(PieceFactory.CreateKnown("A4", CreatePieceSource.OpenChest), TileAt(X - 3, Y));
        // Fresh records for the whole story, also for quests not yet due, let any counter that
        // loading moves show up in Moved.
        foreach (string questId in QuestManager.Instance.quests.Keys.Where(questId => QuestOf(questId).questType is QuestType.STORY))
        {
            Records.RemoveQuestByQuestId(questId);
            Records.CreateQuest(questId, 50);
        }
        var house = (Building)PieceAt(X, Y - 1).data;
        (house.startBuildingTime, house.castTime) = (Utils.GetTimeStamp(), 3600);
        // The building times were set directly on the data, so they are saved here for the restart
        // to find them.
        UIMap.Save(PieceAt(X, Y - 1));

        for (int i = 0; i < 10; i++)
            _story.Restart();
        Assert.That(Moved(), Is.Empty);

        // Ten hours outlast the castTime of 3600, so the house is finished on this start. The
        // second restart shows that a finished house is not counted again.
        _story.Restart(() => _story.Game.Stage.Now += TimeSpan.FromHours(10));
        _story.Restart();
        Assert.That(Moved().Where(moved => !moved.Contains("UseWorker", StringComparison.Ordinal)), Is.EqualTo(new[] { "5_CreatePieceA5 1" }));
        Assert.That(RecordOf("16_UseWorker").curValue, Is.EqualTo(1));

        static List<string> Moved() => [.. Records.GetAllQuest().Where(record => record.curValue != 0).Select(record => $"{record.questId} {record.curValue}")];
    }

    [Test]
    public void AQuestThatFinishesWhileTheIslandIsBuiltGetsItsDialogue()
    {
        LayOut(("A5", X, Y));
        StoryManager.Instance.CreateNewQuest("5_CreatePieceA5");
        // The house is due while the game is down, so its quest completes during the next arrival,
        // and the dialogue has to survive until windows are noted again.
        var house = (Building)PieceAt(X, Y).data;
        (house.startBuildingTime, house.castTime) = (Utils.GetTimeStamp(), 3600);
        UIMap.Save(PieceAt(X, Y));
        _story.Restart(() => _story.Game.Stage.Now += TimeSpan.FromHours(10));
        Assert.That(_story.Windows.FirstOrDefault(), Is.EqualTo("5_CreatePieceA5 > 26_SuperMatch 30_CreatePiece_A6"));
    }

    [TestCase("3_KillTree", "3_KillTree >")]
    [TestCase("71_CreatePiece_NPC_B", "NPC_B")]
    public void AHandInThatAKillCutOffIsQueuedAgainOnce(string questId, string window)
    {
        StoryManager.Instance.CreateNewQuest(questId);
        Finish(questId);
        _story.Settle();
        _story.Restart();
        Assert.That(_story.Windows, Is.EqualTo(new[] { window }));

        // After the restart has queued the window once, two requests in a row may add only one
        // more, hence two entries in all.
        EventDefine.CHECK_TASK_COMPLETE.Send();
        EventDefine.CHECK_TASK_COMPLETE.Send();
        _story.Settle();
        Assert.That(_story.Windows, Has.Count.EqualTo(2));

        // The tuple is evaluated from left to right: the first hand-in is accepted, the second
        // refused, and after that a restart has nothing left to queue.
        Assert.That((Records.TryHandIn(questId), Records.TryHandIn(questId)), Is.EqualTo((true, false)));
        _story.Restart();
        Assert.That(_story.Windows, Is.Empty);
    }

    [Test]
    public void AQuestThatIsCompleteAtOnceAnnouncesTheOthersOnce()
    {
        // Two matching pieces already stand on the island, so "Two" is complete as it appears and
        // "Three" starts at 2 of 3. The condition names "Three" twice to prove that it is still
        // announced once.
        LayOut(("NPC_C3", X, Y), ("NPC_C3", X - 2, Y));
        QuestManager.Instance.quests["Two"] = new Quest { subType = QuestSubType.CREATE_PIECE, pieceObid = "NPC_C3", targetValue = 2 };
        QuestManager.Instance.quests["Three"] = QuestOf("Two") with { targetValue = 3 };
        QuestManager.Instance.conditions.Add(new("", [(QuestTriggerType.PLAYER_LEVEL, "1")], ["Two", "Three", "Three"], false));
        _story.Windows.Clear();
        _story.Settle();
        Assert.That(_story.Windows, Is.EqualTo(new[] { "Two >", "> Three" }));
        Assert.That(RecordOf("Three").curValue, Is.EqualTo(2));
    }

    /// <summary>
    /// Writes the catalogue entry before the record is created from it, and returns the live
    /// record, so later progress shows in it. The default target of 9 keeps a quest from completing
    /// on a single message.
    /// </summary>
    private static QuestData Add(string questId, QuestSubType goal, string? obid = "", int target = 9)
    {
        QuestManager.Instance.quests[questId] = new Quest { subType = goal, pieceObid = obid, targetValue = target };
        StoryManager.Instance.CreateNewQuest(questId);
        return RecordOf(questId);
    }
}
