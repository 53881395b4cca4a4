/*
 * Runs the whole game without a person, letting a SimplePlayer act on a BoardStage while the
 * game's own clock is moved on. Two of the tests begin with a new player and share PlayAnHour,
 * which plays sixty single minutes and logs each one; the third prepares a later island by hand
 * and calls the player directly. The game's state is read through its global Instance objects, so
 * a stage has to exist before anything is asked of them. What the player did, his errors and his
 * waits are gathered in the SimplePlayer and judged afterwards.
 */
using System.Text.Json;
using CorvellGame;
using CorvellSDK;
using Engine;
using Game.Tests.Board;
using Pelmor;
using Quillmere;

namespace Game.Tests.Play;

/// <summary>The game as a whole, from an empty folder on.</summary>
public sealed class PlayedTests
{
    /// <summary>
    /// An average over all the hours played, so a single hour may exceed it: 20, 10, 10, 10 and 10
    /// idle minutes still pass.
    /// </summary>
    private const int MinutesWithoutMove = 12;
    /// <summary>
    /// Unlike the idle time, this holds for each hour by itself: no wait may last beyond 300
    /// seconds.
    /// </summary>
    private const int MinutesOfLongestWait = 5;

    private static int QuestsPaid => DataQuest.Instance.GetAllCompleteQuestAndRewarded().Count;

    /// <summary>Asks for no pace, so that it holds whatever things cost.</summary>
    [Test]
    public void AnHourIsPlayedWithoutAnError()
    {
        // Stands before the game, so that what the start itself sends is counted too. It is also
        // disposed after the game.
        using var network = new NetworkWatch();
        using var game = BoardStage.NewPlayer();
        SimplePlayer player = PlayAnHour(game, seed: 1);

        Assert.That(player.Errors, Is.Empty);
        Assert.That(GuideManager.Instance.IsGuideFinished());
        Assert.That(LevelManager.Instance.currentLevel, Is.AtLeast(2));
        Assert.That(DataMap.Instance.GetClearedAreaCount(), Is.AtLeast(1));
        Assert.That(QuestsPaid, Is.AtLeast(2));
        Assert.That(DataQuestDaily.Instance.GetAllCompleteAndRewardedQuest(), Is.Not.Empty);
        Assert.That(DataQuest.Instance.CheckQuestRewarded(QuestFinder.MarketChest), "He has fetched and opened the morning gift.");
        // The words must match the keys of Done exactly. Other deeds may be there as well.
        Assert.That(player.Done.Keys, Is.SupersetOf(["scratching a ticket", "buying a big pack"]));
        // Leaving and coming back happen before the count of network uses, so that whatever they
        // set off is included.
        game.Stage.Minimise();
        game.Stage.Restore();
        Assert.That(network.Uses, Is.Empty, "As shipped, nothing leaves the computer.");
        Assert.That(game.Stage.All<Component>().Select(made => made.GetType()).Where(type => type.Namespace == nameof(CorvellSDK) || type == typeof(AssetUpdate)), Is.EqualTo([typeof(AdSdk)]), "The advert library sleeps, and nobody asks for newer tables.");
        // An empty log would satisfy All, hence Not.Empty. A line that is not JSON throws and
        // fails the test as well.
        Assert.That(File.ReadLines(EventFile.Path).Select(line => JsonElement.Parse(line).TryGetProperty("at", out _)), Is.Not.Empty.And.All.True);

        game.Restart(isKilled: true);
        Assert.That(GameSaveData.Instance.Damaged, Is.Empty, "Nothing that play saves may count as damage.");
    }

    /// <summary>
    /// Checks only that each of the three deeds happens at least once and that the site is a site
    /// no longer, not how long it takes.
    /// </summary>
    [Test]
    public void HeFillsASiteOpensAGateAndWorksAMine()
    {
        using var game = new BoardStage();
        BoardStage.SaveLevel(20);
        foreach (Area area in MapManager.Instance.areas.Take(8))
            DataMap.Instance.ClearArea(area.areaId);
        game.Restart(isKilled: false);
        BoardStage.LayOut([.. Enumerable.Range(0, Castle.BuildingsOfSite).Select(i => (BoardStage.FinestOf(Define.BuildingType.A), 24 + i, 12))]);
        foreach (UIPiece villa in BoardStage.Island.Pieces)
            villa.FogUnLock(actualUnlock: true, isFly: false);
        MergeObject[] big = [new Castle(Define.BuildingType.A, isBase: true), new Castle(Define.BuildingType.B, isBase: false), new Mine(Define.BuildingType.B, level: 0)];
        // The search runs anew for each piece, after the earlier ones have been created. First
        // throws if no tile has its four free.
        foreach (MergeObject piece in big)
            BoardStage.Island.CreatePieceToMap(piece, BoardStage.Island.Tiles.Free.First(tile => BoardStage.Island.Tiles.FourFrom(tile).Count(BoardTiles<UIGrass>.IsFree) == 4));
        game.Stage.FramesPerSecond = 15;
        var player = new SimplePlayer(game);

        player.Play(TimeSpan.FromMinutes(1));
        game.Stage.Sleep(TimeSpan.FromDays(2));
        game.Stage.Frame();
        player.Play(TimeSpan.FromMinutes(2));

        Assert.That(player.Errors, Is.Empty);
        // The same object that was put on the board is looked at again. The property is found by
        // name, because the array knows only MergeObject.
        Assert.That(big[0], Has.Property(nameof(Castle.isBase)).False);
        Assert.That(player.Done.Keys, Is.SupersetOf(["giving a building to a site", "opening a gate", "digging"]));
    }

    /// <summary>Judges the balance of the tables: it fails when prices make the first hour too slow. Luck makes one hour quieter than another, so five of them count together.</summary>
    [Test]
    [Category("Long")]
    public void AnHourIsNeverLostOrBoring()
    {
        const int Hours = 5;
        // In seconds, summed over the hours: at most 5 * 12 * 60 = 3600 may come together.
        float idle = 0;
        for (int seed = 1; seed <= Hours; seed++)
        {
            using var game = BoardStage.NewPlayer(seed);
            SimplePlayer player = PlayAnHour(game, seed);

            Assert.That(player.Errors, Is.Empty);
            Assert.That(LevelManager.Instance.currentLevel, Is.AtLeast(6));
            Assert.That(DataMap.Instance.GetClearedAreaCount(), Is.AtLeast(6));
            Assert.That(DataCollection.Instance.GetCharacterById("NPC_B"), Is.Not.Null, "the second friend is home");
            Assert.That(QuestsPaid, Is.AtLeast(20));
            Assert.That(player.LongestWait / 60, Is.AtMost(MinutesOfLongestWait));
            idle += player.Idle;
        }
        Assert.That(idle / Hours / 60, Is.AtMost(MinutesWithoutMove));
    }

    /// <summary>
    /// The seed only names the pictures here; chance is set when the stage is made.
    /// </summary>
    private static SimplePlayer PlayAnHour(BoardStage game, int seed)
    {
        game.Stage.FramesPerSecond = 15;
        var player = new SimplePlayer(game);
        // Fixed once, so that each of the sixty calls is given the end of the whole hour and not
        // of its own minute.
        DateTime end = game.Stage.Now.AddHours(1);
        try
        {
            for (int minute = 1; minute <= 60; minute++)
            {
                player.Play(TimeSpan.FromMinutes(1), leavesAt: end);
                DataUserSave user = DataUser.Instance.dataUserSave;
                TestContext.Out.WriteLine($"{minute}: level {LevelManager.Instance.currentLevel}, {user.exp} points, {user.curEnergy} energy, {user.mana} mana, {DataMap.Instance.GetClearedAreaCount()} areas, {BoardStage.Island.GetEmptyGrassCount()} free, {player.Idle} s idle, {QuestsPaid} quests paid, open: {string.Join(' ', DataQuest.Instance.GetAllQuest().Select(quest => quest.questId))}");
                if (minute % 10 == 0)
                    game.Stage.Picture($"Play/{seed}-minute-{minute}");
            }
        }
        finally
        {
            // Written even if a minute throws, so that the log shows what he had done until then.
            TestContext.Out.WriteLine(string.Join(", ", player.Done.Select(done => $"{done.Key} {done.Value}")) + $"; the longest wait {player.LongestWait} s");
        }
        return player;
    }
}
