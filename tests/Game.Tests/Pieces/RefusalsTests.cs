/*
 * Checks that an action which cannot be done shows exactly one tip and leaves the player's means
 * and the pieces as they were. Refusal prepares the shortage, notes State, taps the piece and,
 * where one is named, a button of the window, then compares. The other test taps a piece behind a
 * hedge, which must give tip 8 and leave the piece in place.
 */
using CorvellGame;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Pieces;

/// <summary>What cannot be done is said, and nothing else happens.</summary>
public sealed class RefusalsTests
{
    private const int X = 27;
    private const int Y = 11;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    /// <summary>
    /// After the piece come energy, free workers, the button to click and the number of the
    /// expected tip. With neither energy nor worker the obstacle gives tip 2, as for lack of
    /// energy, but the withered tree gives tip 1, as for lack of a worker.
    /// </summary>
    [TestCase("OB3_A", 0, 2, "UIRemoveObstacle/ClickBtn", 2, TestName = "an obstacle without energy")]
    [TestCase("OB3_A", 50, 0, "UIRemoveObstacle/ClickBtn", 1, TestName = "an obstacle without a free worker")]
    [TestCase("OB3_A", 0, 0, "UIRemoveObstacle/ClickBtn", 2, TestName = "an obstacle without either")]
    [TestCase("PR_C4", 0, 2, "UIRemoveTips/CleartBtn", 2, TestName = "a withered tree without energy")]
    [TestCase("PR_C4", 0, 0, "UIRemoveTips/CleartBtn", 1, TestName = "a withered tree without either")]
    [TestCase("A4", 50, 0, "UIBuildingTips/BuidlingBtn", 1, TestName = "an unfinished building without a free worker")]
    [TestCase("Soft1", 50, 2, "", 4, TestName = "a single coin")]
    [TestCase("RC_A", 50, 2, "", 7, TestName = "a dish on a full island")]
    public void Refusal(string obid, int energy, int workers, string button, int tip)
    {
        using var game = new BoardStage();
        LayOut((obid, X, Y));
        MergeObject data = PieceAt(X, Y).data;
        if (data is Plant plant)
            (plant.curLimit, plant.loots) = (0, []);
        else if (data is Building house)
            house.isBuildingActive = false;
        if (tip == 7)
            FillUp();
        // Each pass takes one worker by starting a cut, until the wanted number is left.
        while (User.curWorker > workers)
            KeepBusy();
        // This comes after the cuts, so the energy is right whatever they have cost.
        DataUser.Instance.UpdateEnergy(energy - User.curEnergy, onlyData: false, Define.CurrencyChangeType.OBSTACLE, "");
        // While the free pack is held, the shop that a lack of energy opens has a tip of its own.
        DataUser.Instance.UpdateFreebigEnergyPack();
        // Listening starts after the preparation, so tips from it are not counted.
        var tips = new List<string>();
        EventDefine.SHOW_TIP.Listen(tips.Add);
        string before = State();

        game.Tap(X, Y);
        game.Stage.Run(0.6f);
        if (button.Length > 0)
            game.Stage.Click(button);
        game.Stage.Run(0.5f);

        Assert.That(tips, Is.EqualTo(new[] { GameManager.Instance.GetTranslation($"tips.{tip}") }));
        Assert.That(State(), Is.EqualTo(before));
    }

    [Test]
    public void PiecesBehindAHedgeStayShut()
    {
        using var game = new BoardStage();
        LayOut(("RC_A", X, Y));
        TileAt(X, Y).SetPurple(true);
        var tips = new List<string>();
        EventDefine.SHOW_TIP.Listen(tips.Add);
        game.Tap(X, Y);
        game.Stage.Run(1);
        Assert.That(tips, Is.EqualTo(new[] { GameManager.Instance.GetTranslation("tips.8") }));
        Assert.That(PieceAt(X, Y).obid, Is.EqualTo("RC_A"));
    }

    private static void KeepBusy()
    {
        var obstacle = (UIObstacle)PieceManager.Instance.CreatePieceById("OB5_A", Island.FindEmptyGrass(TileAt(X - 3, Y))!)!; // There is room.
        obstacle.Obstacle.cutTimes = 4;
        obstacle.StartCut();
    }

    /// <summary>
    /// Each piece is written as obid and loot count: RC_A with three loots reads RC_A3, so losing
    /// loot alone changes the text.
    /// </summary>
    private static string State() =>
        $"{User.curEnergy} {User.curWorker} {User.coin} {User.mana} {string.Join(' ', Island.Pieces.Select(piece => $"{piece.obid}{piece.data.loots.Count}"))}";
}
