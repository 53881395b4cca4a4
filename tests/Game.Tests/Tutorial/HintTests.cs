/*
 * Checks which pieces are highlighted or greyed while the player rests, carries a magic ball or
 * holds the shovel. Begin turns the hints on as an extra of the stage, lays out a group of three
 * and a group of five in view of the camera, and clicks on an empty tile so that the idle time
 * starts from there. The tests then let seconds pass or do something, and compare Lit and Grey,
 * which read the state of the island's pieces anew each time.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Tutorial;

/// <summary>The lights for a player who rests, carries a magic ball or holds the shovel.</summary>
public sealed class HintTests
{
    private static readonly (string, int, int)[] Three = [("PR_C1", 24, 9), ("PR_C1", 25, 9), ("PR_C1", 26, 9)];
    private static readonly (string, int, int)[] Five = [("A1", 24, 11), ("A1", 25, 11), ("A1", 26, 11), ("A1", 27, 11), ("A1", 27, 10)];

    private BoardStage _game = null!;

    private Stage Stage => _game.Stage;

    /// <summary>
    /// The same obid appears once for each lit piece, so the length tells how many pieces are lit.
    /// </summary>
    private static string[] Lit => [.. Island.Pieces.Where(piece => piece.Host.Require<UIPieceBase>().uiHighlight.Active).Select(piece => piece.obid)];

    /// <summary>
    /// Pieces under fog are left out, since they may be unavailable for another reason than the
    /// shovel.
    /// </summary>
    private static string[] Grey => [.. Island.Pieces.Where(piece => piece.Tile.FogStatus == TileFog.None && !piece.data.IsAvailable).Select(piece => piece.obid)];

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        Stage.Extras = [GuideManager.HintsExtra];
        Stage.FramesPerSecond = 20;
        Camera.Main.Size = 500;
        Camera.Main.Transform.Position = TileAt(26, 9).Transform.Position;
        LayOut([.. Three, .. Five]);
        ClickNothing();
    }

    [TearDown]
    public void End() => _game.Dispose();

    /// <summary>
    /// The numbers are the sizes of the groups, and the expected values are indexes, with -1 for no
    /// group. With sizes 4, 11 and 9 the group of 11 is the one to merge and the group of 9 the one
    /// to complete.
    /// </summary>
    [TestCase(new[] { 3, 5, 5 }, 1, -1)]
    [TestCase(new[] { 11, 3, 2 }, 1, 2)]
    [TestCase(new[] { 4, 11, 9 }, 1, 2)]
    [TestCase(new[] { 2, 4, 4 }, 1, 1)]
    [TestCase(new[] { 10, 5, 12 }, 0, -1)]
    [TestCase(new[] { 1, 2, 0 }, -1, 1)]
    public void WhichGroupIsShown(int[] sizes, int toMerge, int toComplete)
    {
        List<List<int>> groups = [.. sizes.Select(size => Enumerable.Range(0, size).ToList())];
        // Lists are compared by reference here, so two groups of the same size stay distinct: for
        // 3, 5, 5 the first five must be chosen.
        Assert.That(groups.FindIndex(group => group == HintRules.ToMerge(groups)), Is.EqualTo(toMerge));
        Assert.That(groups.FindIndex(group => group == HintRules.ToComplete(groups)), Is.EqualTo(toComplete));
    }

    [TestCase(0, 20, 5, TestName = "after the lessons five are lit after twenty seconds")]
    [TestCase(25, 20, 5, TestName = "so they are once the lessons have told of fives")]
    [TestCase(24, 20, 3, TestName = "before that only three of them")]
    [TestCase(20, 8, 3, TestName = "a beginner waits eight seconds")]
    [TestCase(13, 8, 0, TestName = "the first steps have no hint")]
    public void TheIdleHintComesAndGoes(int step, float wait, int lit)
    {
        // The step is set before the click, so that the wait is counted from zero under that step.
        PretendLesson(step);
        ClickNothing();
        for (int round = 0; round < 2; round++)
        {
            // With a wait of 20 the lights are off at 19 seconds and on at 21. The second round
            // begins at 25 and looks again at 44 and 46, so the hint must have gone out and
            // returned by itself.
            Stage.Run(wait - 1);
            Assert.That(Lit, Is.Empty);
            Stage.Run(2);
            Assert.That(Lit, Is.EqualTo(Enumerable.Repeat("A1", lit)));
            Stage.Run(4);
        }
    }

    /// <summary>
    /// The deed comes at 10 seconds and the look at 21, just past the usual wait of 20. A mere move
    /// of the pointer does not hold the hint back; the other deeds do.
    /// </summary>
    [TestCase("move", 5)]
    [TestCase("press", 0)]
    [TestCase("wheel", 0)]
    [TestCase("window", 0)]
    [TestCase("arrow", 0)]
    public void WhatHoldsTheIdleHintBack(string what, int lit)
    {
        Stage.Run(10);
        Action deed = what switch
        {
            "move" => () => Stage.MoveTo(new Vector2(900, 500)),
            "press" => ClickNothing,
            "wheel" => () => Stage.Scroll(-0.2f, new Vector2(900, 500)),
            "window" => () => Windows.Order().Open(),
            _ => () => PieceAt(24, 9).ShowBaseDelay(12),
        };
        deed();
        Stage.Run(11);
        Assert.That(Lit, Has.Length.EqualTo(lit));

        UIManager.Instance.CloseUI(ModuleEnum.UIOrderLogic);
        // After a press or the wheel the count starts anew, so 11 + 10 = 21 seconds are enough.
        // The window and the arrow hold the hint back for longer and get 20 more seconds, and a
        // hint that has already shown needs its next round.
        Stage.Run(lit > 0 ? 25 : what is "press" or "wheel" ? 10 : 20);
        Assert.That(Lit, Has.Length.EqualTo(5), "it comes later");
    }

    [TestCase("A3")]
    [TestCase("SN_C3")]
    [TestCase("CH_Free")]
    public void WhatCannotMergeIsNotLit(string obid)
    {
        LayOut((obid, 24, 9), (obid, 25, 9), (obid, 26, 9));
        if (PieceAt(24, 9).data is Sketch sketch)
            sketch.isBuildingActive = true;
        Stage.Run(21);
        Assert.That(Lit, Is.Empty);
    }

    [Test]
    public void TheMagicBallLightsAPairAlsoDuringAnIdleHint()
    {
        LayOut([.. Three, ("A1", 24, 11), ("A1", 25, 11), ("Boost_CR", 27, 9)]);
        Stage.Run(21);
        Assert.That(Lit, Is.EqualTo(Enumerable.Repeat("PR_C1", 3)));

        // The ball stays in the hand until Release. While it is carried, the pair of A1 must
        // replace the idle lights on the three PR_C1, and after the drop nothing may stay lit.
        _game.Drag(27, 9, 27, 10, drop: false);
        Stage.Run(6);
        Assert.That(Lit, Is.EqualTo(["A1", "A1"]));
        Stage.Release();
        Stage.Run(1);
        Assert.That(Lit, Is.Empty);
    }

    [Test]
    public void TheShovelLightsWhatItTakesAndLeavesAllAsItWas()
    {
        string[] diggable = ["A2", "PR_C4", "HL1_A"];
        string[] kept = ["NPC_A", "PR_C5", "HL2_A", "OB2_A", "CH1_A", "Mana5", "RC_A", "Boost_WR", "Boost_WR1", "A3"];
        // A4 belongs to neither list: the shovel must neither light nor grey it.
        string[] all = [.. diggable, .. kept, "A4"];
        // Fourteen pieces are laid four to a row from column 24. The first eight fill rows 10 and
        // 11, the rest rows 8 and 7, so row 9 stays free for the group of three. Index 12, for
        // example, lands on 24,7.
        LayOut([.. Three, .. all.Select((obid, i) => (obid, 24 + (i % 4), i < 8 ? 10 + (i / 4) : 9 - (i / 4) + 1))]);
        ((Building)Island.GetAllPiecesByObid("A3").Single().data).isBuildingActive = true;
        DataGameOrder.Instance.InsertNewOrder("NPC_A", "RC_A");
        EventDefine.ORDER_REDPOINT.Send();
        Stage.Run(6);
        // Arrows are hidden before the pictures are recorded, because one that came or went later
        // would make the comparison at the end fail.
        foreach (UIPiece piece in Island.Pieces)
            piece.HideArrowDelay();
        string[] before = Shown();
        Stage.Run(15);
        Assert.That(Lit, Has.Length.EqualTo(3), "the idle hint");

        Stage.Press(Stage.Where("RemoveBtn"));
        Stage.MoveTo(new Vector2(1000, 300));
        // Thirty seconds is longer than the idle wait, so the idle hint gets its chance to disturb
        // the shovel's lights and must not take it.
        Stage.Run(30);
        Assert.That(Lit, Is.EquivalentTo([.. diggable, "PR_C1", "PR_C1", "PR_C1"]));
        Assert.That(Grey, Is.EquivalentTo(kept));
        Assert.That(Island.Pieces.Single(piece => piece.obid == "Boost_WR1").Host.GetAll<Particles>(), Is.Empty, "the red light of a grey drop");

        Stage.MoveTo(ScreenPlace(TileAt(10, 30).Transform.Position));
        Stage.Release();
        Stage.Run(3);
        Assert.That(Shown(), Is.EquivalentTo(before));
        Assert.That(Grey, Is.Empty);
    }

    [Test]
    public void TheShovelAlsoGreysWhoStandsBelowTheScreenAndReachesIntoIt()
    {
        LayOut(("A1", 24, 11), ("NPC_A", 26, 9));
        // The camera stands its size plus 20 above the piece, which puts the piece's own place
        // just below the lower edge while its picture still reaches into view.
        Camera.Main.Transform.Position = PieceAt(26, 9).Transform.Position + new Vector2(0, Camera.Main.Size + 20);
        Stage.Press(Stage.Where("RemoveBtn"));
        Stage.MoveTo(new Vector2(1000, 300));
        Stage.Run(1);
        Assert.That(Grey, Is.EqualTo(["NPC_A"]));
    }

    [TestCase(0, TestName = "an empty site is pale already")]
    [TestCase(2, "AM", TestName = "buildings on a site are greyed")]
    public void TheShovelOnASite(int buildings, params string[] grey)
    {
        LayOut(("A1", 24, 11), ("AMFake", 26, 9));
        // The piece is looked up again on each pass. It is laid as AMFake but is expected as AM
        // after two buildings.
        for (int i = 0; i < buildings; i++)
            ((UICastle)PieceAt(26, 9)).EatBuilding();
        Stage.Press(Stage.Where("RemoveBtn"));
        Stage.MoveTo(new Vector2(1000, 300));
        Stage.Run(1);
        Assert.That(Grey, Is.EqualTo(grey));
    }

    /// <summary>Every picture of the pieces and of what floats over them, with its look.</summary>
    private static string[] Shown() =>
        [.. Island.Pieces.Select(piece => piece.Transform).Append(UIControl.Shown.uiGameCanvas).SelectMany(Pictures)];

    /// <summary>
    /// An inactive object is skipped together with all that lies under it. Name and look are
    /// joined, so a changed look counts as a difference as much as a missing picture.
    /// </summary>
    private static IEnumerable<string> Pictures(Transform place) => !place.Host.Active ? [] :
        place.Children.SelectMany(Pictures).Concat(place.Host.Get<Image>() is { } image ? [$"{image.Name} {image.Look}"] : []);

    private void ClickNothing()
    {
        // The layouts in these tests end at column 27, so tile 28,7 holds none of their pieces.
        // The click restarts the idle time without touching a group.
        Stage.Press(ScreenPlace(TileAt(28, 7).Transform.Position));
        Stage.Release();
    }
}
