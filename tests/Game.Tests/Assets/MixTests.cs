/*
 * Plays busy moments of the game on a board and checks the sum of their sounds for loudness and
 * clipping. Each test triggers its moment through drags, taps or clicks and lets the stage run on
 * so that late sounds are included. The recording has meanwhile noted the frame in which each
 * sound began, and mixes the real files at those distances. Counts are checked before the mix,
 * because a moment that stayed silent would pass as clean.
 */
using CorvellGame;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Assets;

/// <summary>Moments in which much is heard at once, with the real files and at their true distances.</summary>
public sealed class MixTests
{
    private const int X = 27;
    private const int Y = 11;
    private const string Sapling = "PR_C3";

    private BoardStage _game = null!;
    private Recording _recording = null!;

    private Stage Stage => _game.Stage;

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        // Made after the board, so that sounds from building it are not part of the mix.
        _recording = new Recording(Stage);
    }

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void AMergeIsLouderThanAllItsStars()
    {
        Merge();
        Stage.Run(2);
        Assert.That(_recording.Count("get_xp"), Is.GreaterThanOrEqualTo(6));
        // Compares mean power, not peaks: the merge needs more than one and a half times that of
        // the stars, each at its loudest 0.4 s.
        Assert.That(Recording.Loudest(_recording.Mix("merge_")), Is.GreaterThan(1.5f * Recording.Loudest(_recording.Mix("get_xp"))));
    }

    [Test]
    public void TheFirstMergeWaitsForNoFile()
    {
        Merge();
        Stage.Run(2);
        // A file that is played without having been prepared would have to be loaded at that
        // moment. The check for emptiness matters, as an empty set is a subset of anything.
        Assert.That(_recording.Files, Is.Not.Empty.And.SubsetOf(Stage.Backend.PreparedSounds));
    }

    [Test]
    public void TwentyQuickMergesDoNotClip()
    {
        for (int i = 0; i < 20; i++)
            Merge();
        Stage.Run(2);
        Assert.That(_recording.Count("merge_4"), Is.EqualTo(20));
        AssertClean();
    }

    [TestCase(20)]
    [TestCase(60)]
    public void AHarvestDoesNotClip(int fruits)
    {
        LayOut(("PR_C5", X, Y));
        // The list is completed first, because creating pieces changes which tiles are free. With
        // the piece laid out above, the total is the number of fruits.
        foreach (UIGrass tile in Island.grassList.Where(BoardTiles<UIGrass>.IsFree).Take(fruits - 1).ToList())
            PieceManager.Instance.CreatePieceById("PR_C5", tile);
        DataSetting.Instance.SetAutoCollect(true);
        Stage.Run(1);
        _game.Tap(X, Y);
        // Allows a tenth of a second for each fruit and two more for the last sounds: 4 s for 20,
        // 8 s for 60.
        Stage.Run((fruits * 0.1f) + 2);
        Assert.That((_recording.Count("harvest"), _recording.Count("FoodFly")), Is.EqualTo((fruits, fruits)));
        AssertClean();
    }

    [Test]
    public void AQuestsPayDoesNotClip()
    {
        const string Quest = "10_OpenChest";
        DataQuest.Instance.CreateQuest(Quest, 1);
        DataQuest.Instance.SetQuestCurTargetValue(Quest, 1);
        Windows.TaskCompleted(Quest).Open();
        Stage.Run(1);
        Stage.Click("ContinueBtn");
        Stage.Run(2);
        Assert.That((_recording.Count("quest_done"), _recording.Count("CoinFly"), _recording.Count("get_xp")), Is.EqualTo((1, 7, 7)));
        AssertClean();
    }

    /// <summary>Here click, dish and window begin in one frame.</summary>
    [Test]
    public void ADishDoesNotClip()
    {
        const string Pie = "RC_A";
        LayOut(("NPC_A", X, Y));
        DataGameOrder.Instance.InsertNewOrder("NPC_A", Pie);
        // Begun 60 ago with a cast time of 30, so the dish is ready when its window is created.
        DataGameOrder.Instance.MakeOrder(Pie, castTime: 30, Utils.GetTimeStamp() - 60);
        UIOrderLogic.Create();
        Stage.Run(1);
        Stage.Click("UIOrder/BtnReward");
        Stage.Run(2);
        Assert.That((_recording.Count("button_click"), _recording.Count("pop")), Is.EqualTo((1, 1)));
        AssertClean();
    }

    private void Merge()
    {
        // A new level would open its window.
        DataUser.Instance.dataUserSave.exp = 0;
        // Two saplings touch at X; the third starts two tiles away and completes the group of
        // three when dragged there.
        LayOut((Sapling, X - 2, Y), (Sapling, X, Y), (Sapling, X, Y + 1));
        _game.Drag(X - 2, Y, X, Y);
        // Ends as soon as the saplings have merged, which packs repeated merges closely. After 60
        // frames it gives up, and the counts in the tests show the failure.
        for (int i = 0; i < 60 && Island.Pieces.Any(static piece => piece.obid == Sapling); i++)
            Stage.Frame();
    }

    /// <summary>Not even where the music is loudest.</summary>
    private void AssertClean()
    {
        string music = Stage.Backend.Sounds.Select(static sound => sound.File).First(static file => file.EndsWith("quillmere.ogg", StringComparison.Ordinal));
        // Adding the two peaks gives a bound for whatever point of the music the sounds fall on:
        // 0.6 and 0.3 can never exceed 0.9 together.
        Assert.That(Recording.Peak(_recording.Mix()) + Recording.Peak(Recording.Samples(music)), Is.LessThan(1));
    }
}
