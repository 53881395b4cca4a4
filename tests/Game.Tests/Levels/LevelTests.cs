/*
 * Raises the player's experience, ends the game at awkward moments and checks that what a level
 * brings comes neither twice nor not at all. The tests mostly pass UpdateExp the difference to the
 * experience they want, since it adds to what is there. With onlyData the level is left for the
 * next start to find; without it the level is counted in the running game. Restarts through _game
 * bring the game up again, while the one through its Stage leaves the start to the test.
 */
using CorvellGame;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Levels;

/// <summary>Each level is paid once and shown once, whenever the game is killed.</summary>
public sealed class LevelTests
{
    private BoardStage _game = null!;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [TestCase(2, false, TestName = "a level whose experience was still flying")]
    [TestCase(4, false, TestName = "three of them")]
    [TestCase(2, true, TestName = "a level whose window was waiting for another one")]
    [TestCase(4, true, TestName = "three that came one after the other behind a window")]
    public void IsShownOnceAfterAKill(int level, bool isCounted)
    {
        // Worked out before anything changes, for all levels from 1 up to the reached one
        // together. A single window must show this sum after the kill, and the coins must have
        // grown by it just once.
        int gift = LevelManager.Instance.GetRewards(1, level)[Define.Currency.COIN];
        int coins = User.coin + gift;
        // An open window makes that of the level wait, so the kill comes before the player has
        // seen it.
        Windows.Setting().Open();
        // One level at a time: for level 4 there are three calls, each adding only what is missing
        // to the next level.
        for (int next = 2; next <= level; next++)
            DataUser.Instance.UpdateExp(ExpOfLevel(next) - User.exp, onlyData: !isCounted);
        _game.Stage.Run(1);

        _game.Restart(isKilled: true);
        Assert.That((_game.Stage.Text("LevelTxt"), _game.Stage.Text("CoinGo/Amount")), Is.EqualTo(($"{level}", $"{gift}")));
        _game.Stage.Click("ContinueBtn");
        _game.Stage.Run(3);
        Assert.That((UIManager.Instance.WaitOpenUICount(), User.coin), Is.EqualTo((0, coins)));

        // The window has been seen and closed by now, so a further start must neither show nor pay
        // anything.
        _game.Restart(isKilled: true);
        Assert.That((UIManager.Instance.WaitOpenUICount(), User.coin), Is.EqualTo((0, coins)));
    }

    [TestCase(6, TestName = "a beginner's free energy ends")]
    [TestCase(8, TestName = "the Welcome Pack comes")]
    [TestCase(32, TestName = "the player hears that it is the last")]
    public void WhatALevelBringsComesAlsoOverAKill(int level)
    {
        SaveLevel(level - 1);
        _game.Stage.Extras = [OfferManager.Extra];
        _game.Restart(isKilled: false);
        DataUser.Instance.UpdateExp(ExpOfLevel(level) - User.exp, onlyData: true);
        _game.Stage.Frame();
        _game.Stage.Restart(isKilled: true);
        // The next start pays for the level, and is killed before the island stands.
        Init.Start();
        // The level is 0 until the start has set it. Leaving the loop there, and one frame later,
        // puts the kill between the payment and the finished start.
        while (LevelManager.Instance.currentLevel == 0)
            _game.Stage.Frame();
        _game.Stage.Frame();

        _game.Restart(isKilled: true);

        // Level 6 must have switched the free energy off, 8 must have brought the offer, and 32
        // falls to the last arm, where the tip must be there.
        Assert.That(level switch
        {
            6 => !User.freebigEnergyPack,
            8 => DataOffer.Instance.isOfferExist("StarterPack1"),
            _ => UIManager.Instance.IsExistUI(ModuleEnum.UIMaxLevelTipLogic),
        });
    }

    [Test]
    public void ThatItIsTheLastIsToldOnceAlsoAfterAKillBehindItsWindow()
    {
        SaveLevel(31);
        _game.Restart(isKilled: false);
        DataUser.Instance.UpdateExp(ExpOfLevel(32) - User.exp, onlyData: false);
        _game.Stage.Run(2);
        // This closes the window of the level, behind which the tip comes. The kill a frame later
        // must cost the player the tip no more than it may bring the level back.
        _game.Stage.Click("UILevelUp/ContinueBtn");
        _game.Stage.Frame();

        _game.Restart(isKilled: true);
        Assert.That((_game.Stage.All<UIMaxLevelTipLogic>().Count, _game.Stage.All<UILevelUpLogic>().Count), Is.EqualTo((1, 0)));
        _game.Restart(isKilled: true);
        Assert.That(UIManager.Instance.WaitOpenUICount(), Is.Zero);
    }

    [TestCase(4, true, "af_level_4", 1)]
    [TestCase(5, true, "af_level_4", 0)]
    [TestCase(6, true, "af_level_6_first_day", 1)]
    [TestCase(6, false, "af_level_6_first_day", 0)]
    public void AnEarlyLevelIsReportedOnceAlsoIfItIsAnnouncedAgain(int level, bool isFirstDay, string report, int times)
    {
        User.isFirstDay = isFirstDay;
        // Keeps the window of the level waiting, so that the level is announced again after the
        // kill. The report must not be repeated with it.
        Windows.Setting().Open();
        DataUser.Instance.UpdateExp(ExpOfLevel(level) - User.exp, onlyData: false);
        _game.Stage.Run(2);
        _game.Restart(isKilled: true);
        _game.Stage.Run(2);

        // The file holds the lines of both runs, so a second report after the kill would be
        // counted here. A jump straight to level 5 passes 4 without a report, hence the case with
        // 0.
        Assert.That(File.ReadLines(EventFile.Path).Count(line => line.Contains($"\"attribution\":\"{report}\"", StringComparison.Ordinal)), Is.EqualTo(times));
    }

    [TestCase(-1, 1, false)]
    [TestCase(0, 1, true, TestName = "a full bar is not the next level yet")]
    [TestCase(1, 2, false)]
    public void TheLastBitOfALevel(int more, int level, bool isFull)
    {
        // One point below the limit the player stays at level 1. Exactly on it he is still there,
        // but CheckLevelUp already says yes; one point more makes it level 2, with a bar that is
        // no longer full.
        DataUser.Instance.UpdateExp(LevelManager.Instance.levelConfig[0].exp + more - User.exp, onlyData: false);
        Assert.That((LevelManager.Instance.currentLevel, LevelManager.Instance.CheckLevelUp()), Is.EqualTo((level, isFull)));
    }

    [Test]
    public void OnlyTheLevelThatWasNotShownComesAfterTheStart()
    {
        DataUser.Instance.UpdateExp(ExpOfLevel(2), onlyData: false);
        DataUser.Instance.UpdateExp(ExpOfLevel(3) - User.exp, onlyData: false);
        _game.Stage.Run(1);
        Assert.That(_game.Stage.Text("LevelTxt"), Is.EqualTo("2"));

        _game.Restart(isKilled: true);
        // Level 2 was on the screen before the kill and level 3 waited behind it, so only the gift
        // from 2 to 3 may be shown now.
        int gift = LevelManager.Instance.GetRewards(2, 3)[Define.Currency.COIN];
        Assert.That((_game.Stage.Text("LevelTxt"), _game.Stage.Text("CoinGo/Amount")), Is.EqualTo(("3", $"{gift}")));
    }

    [Test]
    public void ItsGiftsAreReported()
    {
        DataUser.Instance.UpdateExp(ExpOfLevel(2), onlyData: false);
        _game.Stage.Run(1.5f);
        // A missing report becomes a text such as "no coin_get", which fails the check and names
        // the kind in the message.
        Assert.That(new[] { "coin_get", "energy_get", "ruby_get" }.Select(kind => Reports.Last(kind) ?? $"no {kind}"), Is.All.Contains("\"change_type\":\"levelup\""));
    }
}
