using CorvellGame;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Pieces;

/// <summary>The program is killed while a piece gives something or is paid for: afterwards all of it has happened, or nothing.</summary>
public sealed class LeavingTests
{
    private const int X = 27;
    private const int Y = 11;
    private const int Moments = 20;
    private const float SecondsBetween = 0.05f;

    private static readonly string[] Loot = ["CH1_A", "RC_A", "PR_C4", "OB3_A"];

    [TestCase("CH1_A", "UIChests/OpenBtn", TestName = "opening a chest")]
    [TestCase("RC_A", "", TestName = "eating a dish")]
    [TestCase("PR_C4", "", TestName = "shaking a tree")]
    [TestCase("PR_C5", "", TestName = "gathering an apple")]
    [TestCase("OB3_A", "", TestName = "taking what a cut gave")]
    [TestCase("OB2_A", "UIRemoveObstacle/ClickBtn", TestName = "paying for a cut")]
    [TestCase("Soft3", "UICollectPopup/CollectBtn", TestName = "picking up coins")]
    [TestCase("Mana1", "UICollectPopup/CollectBtn", TestName = "picking up mana")]
    public void Leaving(string obid, string button)
    {
        using var game = new BoardStage();
        game.Stage.FramesPerSecond = 20;
        // So many that none comes back by itself.
        DataUser.Instance.UpdateEnergy(500, onlyData: false, Define.CurrencyChangeType.OBSTACLE, "");
        // Far from the next level, which would bring more.
        SaveLevel(2);
        game.Restart(isKilled: false);
        (string nothing, string all) = ("", "");
        var seen = new HashSet<string>();
        for (int moment = Moments; moment >= 0; moment--)
        {
            LayOut((obid, X, Y));
            // With enough mana the game would offer to clear fog.
            DataUser.Instance.UpdateMana(-DataUser.Instance.dataUserSave.mana, onlyData: false);
            MergeObject data = PieceAt(X, Y).data;
            if (data is Obstacle obstacle)
                obstacle.cutTimes = 1;
            if (Loot.Contains(obid))
                data.loots = new OrderedDictionary<string, int> { ["F1"] = 2, ["B1"] = 1 };
            UIMap.Save(PieceAt(X, Y));
            game.Stage.Run(1.1f);
            int[] wallet = Wallet();
            nothing = Outcome(wallet);
            game.Tap(X, Y);
            if (button.Length > 0)
            {
                game.Stage.Run(0.7f);
                game.Stage.Click(button);
            }
            game.Stage.Run(moment == Moments ? 1.5f : moment * SecondsBetween);
            // A cut that was paid for ends meanwhile, however long the start takes.
            game.Restart(isKilled: true, andWaits: data is Obstacle ? 6 : 2.1f);
            string outcome = Outcome(wallet);
            if (moment == Moments)
                all = outcome;
            Assert.That(outcome, Is.EqualTo(all).Or.EqualTo(nothing), $"after {moment * SecondsBetween} s");
            seen.Add(outcome);
        }
        Assert.That(seen, Does.Contain(all));
        Assert.That(all, Is.Not.EqualTo(nothing));
    }

    private static int[] Wallet()
    {
        DataUserSave user = DataUser.Instance.dataUserSave;
        return [user.curEnergy, user.coin, user.mana, user.crystal, user.exp, DataUser.Instance.GetOrderPricesCount("PR_C5")];
    }

    /// <summary>What has changed since, and what stands on the island.</summary>
    private static string Outcome(int[] before) =>
        string.Join(' ', Wallet().Zip(before, (now, then) => now - then))
        + " | " + string.Join(' ', Island.Pieces.Select(piece => $"{piece.obid}:{piece.data.loots.Values.Sum()}").Order());
}
