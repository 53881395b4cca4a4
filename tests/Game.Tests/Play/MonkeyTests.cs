using CorvellGame;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Tables;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Play;

/// <summary>Nothing that a player might do by accident breaks the game.</summary>
public sealed class MonkeyTests
{
    private static readonly DateTime FirstDay = new(2027, 1, 11, 9, 0, 0);

    [TestCase(1, false, TestName = "in the first lessons")]
    [TestCase(12, false, TestName = "on a grown island")]
    [TestCase(32, true, TestName = "on the holm")]
    public void AMinuteOfNonsense(int level, bool sails) => Play(level, seed: level, stretches: 3, sails);

    [Test]
    [Category("Long")]
    public void AnHourOfNonsense([Values(1, 3, 7, 12, 20, 32)] int level, [Range(1, 4)] int seed) => Play(level, seed, stretches: 30, sails: seed == 4);

    private static void Play(int level, int seed, int stretches, bool sails)
    {
        using BoardStage game = level == 1 ? NewPlayer(seed) : Grown(level, seed);
        game.Stage.FramesPerSecond = 15;
        var monkey = new Monkey(game, seed);
        monkey.Kill();
        for (int i = 0; i < stretches; i++)
        {
            if (sails && GuideManager.Instance.IsGuideFinished())
                monkey.Sail();
            monkey.Play(deeds: 40);
            // A lesson lets the player touch only what it shows.
            if (GuideManager.Instance.IsGuideFinished())
            {
                monkey.CloseWindows();
                monkey.TouchIsland();
            }
            monkey.Play(deeds: 10);
            monkey.Kill();
        }
    }

    /// <summary>An island of this level with all that may happen on a day of the year, two thirds of its ground taken.</summary>
    private static BoardStage Grown(int level, int seed)
    {
        var game = new BoardStage(seed);
        var chance = new Random(seed);
        SaveLevel(level);
        DataUser.Instance.UpdateCoin(1000 * level, onlyData: true, Define.CurrencyChangeType.PIECE);
        DataUser.Instance.UpdateMana(100 * level, onlyData: true);
        foreach (Area area in MapManager.Instance.areas.Where(area => area.unlockLevel <= level && area.unlockMana > 0))
            DataMap.Instance.ClearArea(area.areaId);
        game.Restart(isKilled: false);
        // Names with an E belong to the islands of events.
        string[] kinds = [.. GameTables.Pieces.Rows().Select(row => row.Uid).Where(obid => obid[0] != 'E' && PieceFactory.Create(obid) is not (null or Character or Castle or Mine))];
        foreach (UIGrass tile in Island.grassList.Where(BoardTiles<UIGrass>.IsFree).ToList())
        {
            if (chance.Next(3) > 0)
                PieceManager.Instance.CreatePieceById(kinds[chance.Next(kinds.Length)], tile);
        }
        // Otherwise the next start sends the first workers to their counter and turns plants that have retired into coins, and the monkey takes them for lost.
        Island.WorkerAnimate();
        EventDefine.PLANT_RECOVER.Send();
        game.Stage.Frame();
        game.Stage.Extras = null;
        game.Stage.Now = FirstDay.AddDays(chance.Next(365));
        return game;
    }
}
