/*
 * Plays the wallet, the workshop window and the level-ups of a game started anew for each test.
 * The tests change the player through DataUser, GameManager or the buttons, then run frames so
 * that the screen can catch up. Several restart the game midway and compare the player's data
 * before and after, to show that nothing is lost or paid twice.
 */
using CorvellGame;
using Quillmere;

namespace Game.Tests.Board;

/// <summary>What the main screen shows while one plays.</summary>
public sealed class EveningTests
{
    private BoardStage _game = null!;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void CoinsAreInTheWalletWhileTheirIconsStillFly()
    {
        DataUserSave user = DataUser.Instance.dataUserSave;
        int before = user.coin;
        GameManager.Instance.PlayCurrencyAnimate(Define.Currency.COIN, 100, Engine.Drawing.Camera.Main.Transform.Position, Define.CurrencyChangeType.PIECE);
        // The coins are booked by the call itself, before the test runs another frame; only the
        // icons and the shown number come later.
        Assert.That(user.coin, Is.EqualTo(before + 100));
        _game.Stage.Run(0.4f);
        _game.Stage.Picture("Hud/flight");
        // Spends while the icons still fly: 100 in and 30 out must leave the shown number at 70
        // more than before.
        DataUser.Instance.UpdateCoin(-30, onlyData: false, Define.CurrencyChangeType.SHOP);
        _game.Stage.Run(4);
        Assert.That(_game.Stage.Text("Coins/Text"), Is.EqualTo($"{before + 70}"));
        _game.Stage.Picture("Hud/frame");
    }

    [Test]
    public void TheWalletIsRightWhereverTheGameIsKilledWhileCoinsFly()
    {
        // The kills come from 0.02 to 1.37 seconds after the start of the flight. Each round
        // begins with the coins the last one left, so the sum is read anew.
        for (int moment = 0; moment < 10; moment++)
        {
            int before = DataUser.Instance.dataUserSave.coin;
            GameManager.Instance.PlayCurrencyAnimate(Define.Currency.COIN, 100, Engine.Drawing.Camera.Main.Transform.Position, Define.CurrencyChangeType.PIECE);
            DataUser.Instance.UpdateCoin(-30, onlyData: false, Define.CurrencyChangeType.SHOP);
            _game.Stage.Run(0.02f + (moment * 0.15f));
            _game.Restart(isKilled: true, andWaits: 0);
            Assert.That(DataUser.Instance.dataUserSave.coin, Is.EqualTo(before + 70), $"moment {moment}");
        }
    }

    [Test]
    public void TheWorkshopMakesPiecesAndMovesTheClockOn()
    {
        long now = Utils.GetTimeStamp();
        _game.Stage.Click("GMBtn");
        _game.Stage.Run(1);
        _game.Stage.Click("pieceInputField");
        _game.Stage.Type("CH2_A");
        _game.Stage.Click("pieceAddBtn");
        _game.Stage.Click("timeBtn");
        _game.Stage.Picture("Hud/workshop");
        _game.Stage.Click("CloseBtn");
        _game.Restart(isKilled: false);
        // Read after the restart, so both the moved clock and the new piece must have outlived it.
        // Time that passes in play may add to the 7200.
        Assert.That(Utils.GetTimeStamp() - now, Is.GreaterThanOrEqualTo(7200));
        Assert.That(BoardStage.Island.Pieces.Select(piece => piece.obid), Has.One.EqualTo("CH2_A"));
    }

    [Test]
    public void TheFirstWorkersLeaveForTheirCounterAtLevelThree()
    {
        BoardStage.LayOut(("Worker1", 25, 9), ("Worker1", 27, 9));
        DataUser.Instance.UpdateExp(BoardStage.ExpOfLevel(2), onlyData: false);
        _game.Stage.Run(1);
        Assert.That(BoardStage.Island.GetAllPiecesByObid("Worker1"), Has.Count.EqualTo(2));
        // Only the difference is added. If the first two rows asked for 10 and 20, ExpOfLevel
        // would give 11 and 31, and this step would add 20.
        DataUser.Instance.UpdateExp(BoardStage.ExpOfLevel(3) - BoardStage.ExpOfLevel(2), onlyData: false);
        _game.Stage.Run(0.6f);
        _game.Stage.Picture("Hud/nibs");
        Assert.That(BoardStage.Island.GetAllPiecesByObid("Worker1"), Is.Empty);
    }

    [Test]
    public void LevelsPayOnceAlsoWhenTheGameIsKilledBeforeTheWindowCloses()
    {
        DataUserSave user = DataUser.Instance.dataUserSave;
        (int coin, int crystal) = (user.coin, user.crystal);
        DataUser.Instance.UpdateExp(BoardStage.ExpOfLevel(4), onlyData: false);
        Assert.That(LevelManager.Instance.currentLevel, Is.EqualTo(4));
        // The gifts are in the wallet as soon as UpdateExp returns, while the window is still to
        // come.
        Assert.That((user.coin, user.crystal), Is.EqualTo((coin + 90, crystal + 6)));
        _game.Stage.Run(2);
        _game.Stage.Picture("Hud/level-up");

        _game.Restart(isKilled: true);
        // Fetched again, so that the check reads the restarted game and not the object held from
        // before.
        user = DataUser.Instance.dataUserSave;
        Assert.That((user.coin, user.crystal, LevelManager.Instance.currentLevel), Is.EqualTo((coin + 90, crystal + 6, 4)));
    }
}
