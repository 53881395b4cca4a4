/*
 * Tests how QuestManager turns table rows into quests, conditions and event scenes, and what it
 * does with rows it can't read. A BoardStage is started for each test, and the tests then feed
 * rows to the shared catalogue or change its state and look at what comes out.
 */
using CorvellGame;
using Game.Tests.Board;
using Quillmere;
using static CorvellGame.Define;

namespace Game.Tests.Quests.Story;

/// <summary>The tables of quests and lines are read as they are meant, also where a row is wrong.</summary>
public sealed class QuestManagerTests
{
    private BoardStage _game = null!;

    private static QuestManager Catalogue => QuestManager.Instance;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void WhatIsNotUnderstoodIsLeftOut()
    {
        CurrencyObject[] gifts = [new() { Currency = "Shells", Amount = 1 }, new() { Currency = "Coins", Amount = 5 }];
        // "match" in lower case is no known goal and gives UNKNOW, while the unknown type and
        // group fall back to STORY and MAIN. The row without a goal is dropped. Of the gifts only
        // the 5 coins reach a quest's reward, but dailyClearRewards keeps both as they were read.
        Catalogue.ReadQuests(new()
        {
            ["odd"] = new() { SubType = "match", Type = "daily", Group = "easy", Reward = gifts },
            ["without a goal"] = new(),
            [QuestManager.DailyClearAll] = new() { SubType = "Match", Reward = gifts },
        });

        Assert.That(Catalogue.quests.Keys, Is.EqualTo(new[] { "odd", QuestManager.DailyClearAll }));
        Quest odd = Catalogue.quests["odd"];
        Assert.That((odd.subType, odd.questType, odd.group), Is.EqualTo((QuestSubType.UNKNOW, QuestType.STORY, QuestGroup.MAIN)));
        Assert.That(odd.reward, Is.EqualTo(new[] { KeyValuePair.Create(Define.Currency.COIN, 5) }));
        Assert.That(Catalogue.dailyClearRewards, Is.EqualTo(gifts));
    }

    [Test]
    public void AConditionThatIsNotUnderstoodUnlocksNothing()
    {
        Catalogue.conditions.Clear();
        Catalogue.conditions.Add(QuestManager.ToCondition(new() { Conditions = [new() { ["Type"] = "FullMoon", ["Value"] = "" }], QuestUnlock = ["3_KillTree"] }));
        Assert.That(StoryManager.Instance.CheckQuest(), Is.Empty);
    }

    [Test]
    public void OnlyAFinishedQuestHasFollowers()
    {
        Assert.That(Catalogue.GetUnlockQuestListByQuestId("2_ClearFog"), Is.EqualTo(new[] { "3_KillTree" }));
        // A name that is no finished quest's gives null and not an empty list, so callers must
        // tell the two apart.
        Assert.That(Catalogue.GetUnlockQuestListByQuestId("Fog 2_1"), Is.Null);
    }

    [Test]
    public void OnlyARunningEventIslandHasScenes()
    {
        QuesStoryObject island = Quillmere.Tables.GameTables.EventStoryCondition.Rows()[0];
        DataRush.Instance.EventSlot.currentRush = island.Id;
        Catalogue.ClearStoryEventConditions();
        // Null means that the scenes of the current event island are not loaded yet; for "Main"
        // clearing leaves an object with an empty list instead.
        Assert.That(Catalogue.EventStoryConditions, Is.Null);

        Catalogue.LoadEventStoryConditionData();
        Assert.That(Catalogue.EventStoryConditions?.eventConditions.Select(scene => scene.id), Is.EqualTo(island.EventConditions.Select(scene => scene.Id)));

        DataRush.Instance.EventSlot.currentRush = "Main";
        Catalogue.ClearStoryEventConditions();
        Assert.That(Catalogue.EventStoryConditions?.eventConditions, Is.Empty);
    }
}
