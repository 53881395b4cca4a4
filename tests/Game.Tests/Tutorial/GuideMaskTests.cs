/*
 * Checks which presses the guide mask lets through to the board and which it takes, and where the
 * arrow and the hand stand. Begin builds a fresh BoardStage and then sets up the mask, which is
 * found through the static UIControl.Shown and so needs the stage first; End disposes of the
 * stage. The tests switch the mask to a step by its id, let the stage run for some seconds, and
 * then read the enabled cut-outs or call ReachesBoard. That helper makes a real press at a tile
 * and reports whether it began over the interface.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Tables;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Tutorial;

/// <summary>The mask, its holes and the hand, on an island where no lesson runs.</summary>
public sealed class GuideMaskTests
{
    private BoardStage _game = null!;

    private static GuideMaskControl Mask => UIControl.Shown.guideMaskControl;

    private Stage Stage => _game.Stage;

    /// <summary>
    /// Gives one "x,y" text for each cut-out whose soft mask is enabled. Two cut-outs on the same
    /// tile give the same text twice, and the tests rely on that.
    /// </summary>
    private IEnumerable<string> Pools => Stage.All<GuideCutOut>().Where(cutOut => cutOut.SoftMask.Enabled).Select(cutOut => $"{cutOut.Tile.X},{cutOut.Tile.Y}");

    private bool HasArrow => Mask.ArrowPlace.Children.Count > 0;

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        Mask.InitGuide();
    }

    [TearDown]
    public void End() => _game.Dispose();

    /// <summary>The holes stand in a template, and must go along when the table of steps is changed.</summary>
    [TestCase(1440, 1080, 312)]
    [TestCase(2520, 1080, 600)]
    public void Each_tile_of_a_step_can_be_touched_after_a_restart_and_the_rest_cannot(int width, int height, float zoom)
    {
        foreach (GuideStepObject step in GameTables.GuideStep.Rows().Where(step => step.MaskTile.Count > 0))
        {
            // The mask is set up again for each step, so no holes of the step before can help this
            // one to pass. The window and the zoom are set after the mask has been switched, so
            // holes that kept the place they had under an earlier size would fail here.
            Mask.InitGuide();
            Mask.SwtichMask(step.Id);
            Stage.Frame();
            Stage.Backend.Window = (width, height);
            Camera.Main.Size = zoom;
            foreach (Vector2 tile in step.MaskTile.Concat(step.TileLight))
                Assert.That(ReachesBoard((int)tile.X, (int)tile.Y), $"step {step.Id}, tile {tile}");
            // Tile 31,6 is the counter-check. Without it a mask that let each press through would
            // pass the loop above.
            Assert.That(ReachesBoard(31, 6), Is.False, $"step {step.Id}");
        }
    }

    [Test]
    public void The_sheet_lies_in_the_held_steps_and_under_the_cards()
    {
        // The steps are walked in order on one mask without a new InitGuide, as in a running game,
        // so what one step leaves behind can show up in a later one. The list collects the ids at
        // which the sheet was shown: 1 to 11, 23, 24, 27 and 28.
        var covered = new List<int>();
        for (int step = 1; step <= 29; step++)
        {
            Mask.SwtichMask(step);
            if (UIControl.Shown.IsGuideMaskShown)
                covered.Add(step);
            if (step == 23)
                Assert.That(Pools, Is.EqualTo(["29,8"]), "the holes of the held steps are gone");
        }

        Assert.That(covered, Is.EqualTo([.. Enumerable.Range(1, 11), 23, 24, 27, 28]));
        Assert.That(UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIMagicBallPopUpLogic));
    }

    /// <summary>
    /// Both cases expect three enabled cut-outs. With the piece gone, the one for 20,11 lies on
    /// 22,10 instead, which is why that tile is listed twice. EquivalentTo ignores the order but
    /// does count such doubles.
    /// </summary>
    [TestCase(true, new[] { "20,11", "22,10", "22,11" })]
    [TestCase(false, new[] { "22,10", "22,10", "22,11" })]
    public void The_tile_of_the_magic_ball_is_lit_only_while_something_stands_there(bool isThere, string[] pools)
    {
        if (!isThere)
            TileAt(20, 11).RemovePiece(destroy: true);

        Mask.SwtichMask(27);
        Mask.SwtichMask(28);

        Assert.That(Pools, Is.EquivalentTo(pools));
    }

    /// <summary>
    /// The arrow is due between 0.4 and 0.8 seconds after the switch to step 3. Going on to step 4
    /// at 0.4 seconds must cancel it, not merely hide it later.
    /// </summary>
    [TestCase(true, false, true, TestName = "the arrow comes over the first character")]
    [TestCase(true, true, false, TestName = "the arrow never comes if the card is clicked away at once")]
    [TestCase(false, false, false, TestName = "without a character there is no arrow")]
    public void Arrow(bool hasCharacter, bool goesOn, bool comes)
    {
        if (hasCharacter)
            _game.Drag(25, 11, 27, 11);
        Stage.Run(1);

        Mask.SwtichMask(3);
        Stage.Run(0.4f);
        Assert.That(HasArrow, Is.False);
        if (goesOn)
            Mask.SwtichMask(4);
        Stage.Run(0.4f);

        Assert.That(HasArrow, Is.EqualTo(comes));
        UIControl.Shown.DestoryGuideMask();
        // The search covers the whole stage, not just ArrowPlace, so an arrow that outlived its
        // mask would be found.
        Assert.That(Stage.All<Image>().Select(image => image.Sprite?.Name), Has.None.EqualTo("img_arrow_yellow"));
    }

    [Test]
    public void The_sheet_takes_the_wheel_over_a_hole_too()
    {
        Mask.SwtichMask(28);
        Assert.That(ReachesBoard(20, 11));
        float size = Camera.Main.Size;

        Stage.Scroll(-2, Screen.Size / 2);
        Stage.Frame();
        Assert.That(Camera.Main.Size, Is.EqualTo(size));

        // The same scroll is made again without the sheet. That it now changes the size shows that
        // the first scroll was held back and not simply without effect.
        UIControl.Shown.DestoryGuideMask();
        Stage.Scroll(-2, Screen.Size / 2);
        Stage.Frame();
        Assert.That(Camera.Main.Size, Is.Not.EqualTo(size));
    }

    [Test]
    public void A_picture_can_stand_in_the_only_light()
    {
        // ReachesBoard centres the camera on its tile, so a light at offset zero lies over the
        // tile, and one moved 500 to the side no longer does.
        Mask.creGameMask(Sprites.Get("img_coin"), Vector2.Zero);
        Assert.That(ReachesBoard(31, 6), "the tile lies in the middle of the screen, as the light does");
        Mask.creGameMask(Sprites.Get("img_diamond"), new Vector2(500, 0));
        Assert.That(ReachesBoard(31, 6), Is.False);
        Assert.That(Stage.Find<Image>("HoleImage").Sprite?.Name, Is.EqualTo("img_diamond"));

        Mask.closeGameMask();
        Assert.That(ReachesBoard(31, 6));
        Mask.ShowTravelGuide();
        Mask.SwtichMask(2);
        Assert.That(ReachesBoard(31, 6), Is.False);
        Mask.CloseGuideMask();
        Assert.That(ReachesBoard(31, 6));
    }

    /// <summary>
    /// One round takes 1 + 1.7 + 1.6 = 4.3 seconds. The second round is checked at 5.3 and 7
    /// seconds, so a drift in the length of the rounds would show.
    /// </summary>
    [Test]
    public void The_hand_carries_a_copy_to_the_target_in_each_round_and_begins_anew_after_a_drag()
    {
        (UIGrass start, UIGrass target) = (TileAt(25, 11), TileAt(27, 11));
        var hand = UIHand.Create(start, target);
        hand.PlayAnimate();
        UIGuidePiece copy = Stage.All<UIGuidePiece>().Single();
        Assert.That(copy.Picture.Sprite?.Name, Is.EqualTo("NPC_A1"));

        for (int round = 0; round < 2; round++)
        {
            Stage.Run(1);
            AssertAt(start, copyAlpha: 0);
            Stage.Run(1.7f);
            // Calling Show on a hand that is already shown must not restart the round; the checks
            // of the second round would otherwise come at the wrong moments.
            hand.Show();
            AssertAt(target, copyAlpha: 1);
            Stage.Run(1.6f);
        }

        // The hand is hidden 1.8 seconds into the third round. After Show it stands at the start
        // again, and one second later the copy is already visible, whereas it was not one second
        // after PlayAnimate.
        Stage.Run(1.8f);
        hand.Hide();
        Stage.Run(5);
        Assert.That((hand.Active, copy.canvasGroup.Alpha), Is.EqualTo((false, 0)));
        hand.Show();
        Stage.Run(1);
        AssertAt(start, copyAlpha: 1);

        hand.Destory();
        Assert.That(copy.IsDestroyed);

        void AssertAt(UIGrass tile, float copyAlpha)
        {
            Assert.That(Vector2.Distance(hand.Transform.Position, tile.Transform.Position), Is.LessThan(1));
            Assert.That(Vector2.Distance(copy.Transform.Position, tile.PiecePlace), Is.LessThan(1));
            Assert.That((hand.uiHandPress.Active, copy.canvasGroup.Alpha), Is.EqualTo((true, copyAlpha)));
        }
    }

    /// <summary>Looks at a tile and presses on it.</summary>
    private bool ReachesBoard(int x, int y)
    {
        Vector2 place = BoardGrid.ToWorld(BoardGrid.ToCell(new PositionObject(x, y)));
        Camera.Main.Transform.Position = place;
        Stage.Frame();
        Stage.Press(ScreenPlace(place));
        // The answer is taken while the finger is still down. The pieces and the camera are put
        // back before the release, so the next call starts from the same view.
        bool reaches = !Fingers.All[0].StartedOverUI;
        Island.ResetPieceAndCamera();
        Stage.Release();
        return reaches;
    }
}
