using Engine.Drawing;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Rewards;

public sealed class ChestWindowTests
{
    private BoardStage _game = null!;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void AChestIsLookedIntoBeforeItIsOpened()
    {
        LayOut(("CH2_B", 27, 11));
        int inside = PieceAt(27, 11).data.loots.Values.Sum();
        _game.Tap(27, 11);
        _game.Stage.Run(1);
        _game.Stage.Picture("Chest/window");
        Assert.That(_game.Stage.All<Image>().Count(image => image.Name == "Icon" && image.Sprite is null), Is.Zero);
        _game.Stage.Click("UIChests/CloseBtn");
        _game.Stage.Run(1.5f);
        Assert.That(Island.Pieces.Count(), Is.EqualTo(1), "it stays shut");

        _game.Tap(27, 11);
        _game.Stage.Run(1);
        _game.Stage.Click("UIChests/OpenBtn");
        _game.Stage.Run(1.5f);
        Assert.That(Island.Pieces.Count(), Is.EqualTo(inside));
    }

    /// <summary>What falls out stood in the window before.</summary>
    [TestCase("CH3_B")]
    [TestCase("CH2_GN")]
    [TestCase("CH1_TR")]
    [TestCase("CH_NPC")]
    [TestCase("SK2_PR")]
    public void TheWindowNamesEverythingThatIsRolled(string obid)
    {
        MergeObject chest = PieceFactory.Create(obid)!;
        IReadOnlyList<string> possible = ChestContents.Possible(chest);
        Assert.That(possible, Is.Unique);
        Assert.That(Enumerable.Range(0, 200).SelectMany(_ => Pieces.ChestContentsTests.Roll(chest).Keys).Distinct(), Is.SubsetOf(possible));
    }
}
