/*
 * Compares the signs shown on a plant with those expected in each state of its life, from ready
 * through regrowing and withered to cleared. The tests lay a tree and change its state through the
 * piece's own methods; Expect then lets the game run, takes a picture and reads the signs. Begin
 * builds a new BoardStage before each test, and the helpers rely on it through _game.
 */
using CorvellGame;
using Engine.Drawing;
using Engine.Motion;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Pieces;

/// <summary>How a plant tells what can be done with it.</summary>
public sealed class PlantLooksTests
{
    private const int X = 27;
    private const int Y = 11;
    private const string Glitter = "effects_harvesttips01";
    private const string Rain = "effects_glowthtips01";
    private const string Star = "effects_building_star";
    private const string TipBar = "UIPlantTipBar";
    private const string Bubble = "bubble";

    private BoardStage _game = null!;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void TreeShowsEachStateOfItsLifeAndLeavesNothingBehind()
    {
        LayOut(("PR_C4", X, Y));
        // The amount is added to the energy there is. The limit of 2 set below allows two
        // harvests: the first leads to regrowing, the second to withered.
        DataUser.Instance.UpdateEnergy(100, onlyData: false, Define.CurrencyChangeType.OBSTACLE, "");
        ((Plant)PieceAt(X, Y).data).curLimit = 2;
        Expect("ready", Glitter, Bubble);
        Harvest();
        Expect("regrowing", Rain);
        Wait();
        Expect("ready again", Glitter, Bubble);
        Harvest();
        Expect("withered", TipBar);
        PieceAt(X, Y).OpenUI();
        Expect("offering");
        PieceAt(X, Y).CloseOperation();
        Expect("offer closed", TipBar);
        PieceAt(X, Y).BeginDrag();
        Expect("dragged");
        PieceAt(X, Y).EndDrag();
        Expect("dropped", TipBar);
        ((UIPlant)PieceAt(X, Y)).StartClearing();
        Expect("clearing");
        PieceAt(X, Y).StopWork();
        Expect("stopped", TipBar);
        ((UIPlant)PieceAt(X, Y)).StartClearing();
        Wait();
        Expect("cleared", Glitter, TipBar, Bubble);

        // The next plant gets the same object from the pool.
        LayOut(("PR_C2", X, Y));
        // No names means no signs, so the glitter, tip bar and bubble of the cleared tree must be
        // gone when its object is used again.
        Expect("seedling");

        void Harvest()
        {
            PieceAt(X, Y).OpenUI();
            _game.Stage.Run(1);
            // ToList copies the matches first, because removing fruit changes the pieces being
            // read.
            Island.Pieces.Where(piece => piece.obid == "PR_C5").ToList().ForEach(fruit => fruit.Tile.RemovePiece(destroy: true));
        }

        void Wait()
        {
            _game.Stage.Sleep(TimeSpan.FromHours(1));
            _game.Stage.Run(1.5f);
        }
    }

    [Test]
    public void TreeWithoutFruitAndRegrowthBearsAtTheNextStart()
    {
        LayOut(("PR_C4", X, Y));
        var tree = (Plant)PieceAt(X, Y).data;
        (tree.loots, tree.curLimit) = ([], 3);
        UIMap.Save(PieceAt(X, Y));
        _game.Restart(isKilled: false);
        // The tree was saved with empty loots and a limit of 3. It comes back with a harvest and
        // the limit is still 3, so this refill uses up nothing.
        Expect("ready", Glitter, Bubble);
        Assert.That(((Plant)PieceAt(X, Y).data).curLimit, Is.EqualTo(3));
    }

    [Test]
    public void EnclosedTreeKeepsItsHarvestUntilAPathLeadsToIt()
    {
        LayOut(("PR_C4", X, Y));
        UIPiece tree = PieceAt(X, Y);
        tree.SetPurple(true);
        Expect("enclosed");
        // The same call is made before and after the path opens; only SetPurple lies between, so
        // it decides whether PR_C5 drops.
        tree.CheckLoot();
        Assert.That(Island.GetAllPiecesByObid("PR_C5"), Is.Empty);

        tree.SetPurple(false);
        Expect("reached", Glitter, Bubble);
        tree.CheckLoot();
        Assert.That(Island.GetAllPiecesByObid("PR_C5"), Is.Not.Empty);
    }

    [TestCase(3, true)]
    [TestCase(4, false)]
    public void FruitHopsAndShinesAndBeginnersGetAnArrow(int level, bool hasArrow)
    {
        SaveLevel(level);
        _game.Restart(isKilled: false);
        LayOut(("PR_C4", X, Y));
        PieceAt(X, Y).OpenUI();
        _game.Stage.Run(2);
        _game.Stage.Picture($"Pieces/fruit-at-level-{level}");

        List<UIPiece> fruit = Island.GetAllPiecesByObid("PR_C5");
        Assert.That(fruit, Has.Count.GreaterThan(1));
        Assert.That(fruit.Count(piece => piece.isShowArrow), Is.EqualTo(hasArrow ? 1 : 0));
        Assert.That(fruit.Select(piece => piece.Host.Require<Animator>().State), Is.All.EqualTo("effects_building_harvesttips1"));
        Assert.That(fruit.Select(Signs), Is.All.EqualTo(new[] { Star }));
    }

    /// <summary>
    /// A child counts only if it exists and is active, so a sign that is merely switched off is not
    /// reported.
    /// </summary>
    private static string[] Signs(UIPiece piece) =>
        [.. new[] { Glitter, Rain, Star, TipBar }.Where(name => piece.Transform.Child(name) is { Host.Active: true })];

    private void Expect(string state, params string[] signs)
    {
        Camera.Main.Transform.Position = PieceAt(X, Y).FootPlace;
        _game.Stage.Run(0.8f);
        _game.Stage.Picture($"Pieces/plant-{state.Replace(' ', '-')}");
        // The bubble is not looked for among the plant's children: each UILootTips on the stage
        // adds one name. EquivalentTo ignores order but counts duplicates, so two bubbles fail
        // where one is expected.
        Assert.That(Signs(PieceAt(X, Y)).Concat(_game.Stage.All<UILootTips>().Select(_ => Bubble)), Is.EquivalentTo(signs), state);
        UIPieceBase parts = PieceAt(X, Y).Host.Require<UIPieceBase>();
        Assert.That(parts.uiHighlight.Sprite, Is.EqualTo(parts.uiImage.Sprite), state);
    }
}
