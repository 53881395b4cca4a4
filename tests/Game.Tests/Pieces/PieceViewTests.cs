/*
 * Looks at what a piece displays without being asked: its idle clip, its glow, the plate or fence
 * around it, the arrow over it and the way it flies in or fades out. The tests lay a piece out or
 * drop it as loot, run the clock for a fraction of a second and compare animator, transparency,
 * position and tile lock. Scene objects are pooled, so some tests keep a reference to the object
 * after its piece has gone, to see that it comes back without traces of its earlier use.
 */
using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Pieces;

/// <summary>What a piece shows by itself: clips, lights, plates, arrows and flights.</summary>
public sealed class PieceViewTests
{
    private const int X = 27;
    private const int Y = 11;
    private const string Hop = "effects_building_harvesttips1";
    private const string Breath = "effects_building_state1";

    private BoardStage _game = null!;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [TestCase("PR_C5", Hop)]
    [TestCase("RC_A", Hop)]
    [TestCase("Soft8", Breath)]
    [TestCase("Mana6", Breath)]
    public void WhatCanBeFetchedKeepsMoving(string obid, string clip)
    {
        UIPiece piece = Drop(obid);
        Animator animator = piece.Host.Require<Animator>();
        _game.Stage.Run(1.5f);
        // The idle clip has to be back after each interruption: the fall, a tap and a merge that
        // was called off.
        Assert.That(animator.State, Is.EqualTo(clip), "after its fall");

        piece.ClickAnimate();
        _game.Stage.Run(1);
        Assert.That(animator.State, Is.EqualTo(clip), "after a tap");

        piece.ReadyForMerge(piece.Transform.Position + new Vector2(100, 0));
        _game.Stage.Run(0.25f);
        // The target lies 100 to the right, so a positive shift of more than 10 shows the picture
        // leaning towards it.
        Assert.That(Parts(piece).uiImageParent.LocalPosition.X, Is.GreaterThan(10), "it leans");
        piece.StopMergeEffect();
        // Checked without running time: the clip must be set again by the call itself.
        Assert.That(animator.State, Is.EqualTo(clip), "after a merge that did not happen");

        piece.Tile.SetPurple(true);
        Assert.That(animator.State, Is.Not.EqualTo(clip), "enclosed");
    }

    /// <summary>
    /// These cases mark where the glow begins: Soft5 has none and Soft6 has it, Mana4 has none and
    /// Mana5 has it.
    /// </summary>
    [TestCase("Soft5", false)]
    [TestCase("Soft6", true)]
    [TestCase("Mana4", false)]
    [TestCase("Mana5", true)]
    [TestCase("Hard5", true)]
    public void RichCurrencyGlowsWhileItIsWithinReach(string obid, bool glows)
    {
        LayOut((obid, X, Y));
        // Held beyond the life of the piece, because the last check looks at the same object after
        // the island has been emptied.
        Transform picture = Parts(PieceAt(X, Y)).uiImage.Transform;
        bool Glows() => picture.Child($"eff_{obid}_light") != null;

        Assert.That(Glows(), Is.EqualTo(glows));
        TileAt(X, Y).SetPurple(true);
        Assert.That(Glows(), Is.False);
        TileAt(X, Y).SetPurple(false);
        Assert.That(Glows(), Is.EqualTo(glows));
        LayOut();
        Assert.That(Glows(), Is.False, "the pooled object is clean");
    }

    [Test]
    public void ArrowOverADishThatLandsGoesWithItAndEnds()
    {
        UIPiece dish = Drop("RC_A");
        _game.Stage.Run(2);
        Transform arrow = UIControl.Shown.uiGameCanvas.Host.GetAll<PieceFollower>().Single().Transform;
        // The distance is measured at rest, and the arrow has to keep it to within 1 while the
        // dish is on its way to the other tile.
        Vector2 offset = arrow.Position - dish.Transform.Position;
        Vector2 before = dish.Transform.Position;

        _game.Drag(X, Y, X + 2, Y);
        _game.Stage.Run(0.5f);

        Assert.That(dish.Transform.Position, Is.Not.EqualTo(before));
        Assert.That(Vector2.Distance(arrow.Position, dish.Transform.Position + offset), Is.LessThan(1));
        _game.Stage.Run(3);
        Assert.That(dish.isShowArrow, Is.False);
    }

    [TestCase(true)]
    [TestCase(false)]
    public void RemovedPieceIsGoneAtOnceAndItsPictureLater(bool isFast)
    {
        LayOut(("Soft2", X, Y));
        UIPiece piece = PieceAt(X, Y);
        // The object, its parts and the rest position are taken now, since the piece is no longer
        // on the island afterwards.
        SceneObject picture = piece.Host;
        UIPieceBase parts = Parts(piece);
        Vector2 rest = parts.uiImageParent.LocalPosition;

        if (isFast)
            piece.FastRemoveClickAnimate();
        else
            piece.RemoveClickAnimate();
        // The fast way is looked at after 0.05 s, the other after 0.3 s. In both the data is
        // already gone while the picture is still visible and holds its tile locked; 0.2 s later
        // both are released.
        _game.Stage.Run(isFast ? 0.05f : 0.3f);
        Assert.That(DataMap.Instance.GetPieceById("Soft2"), Is.Null);
        Assert.That((picture.Active, TileAt(X, Y).Locked), Is.EqualTo((true, true)));

        _game.Stage.Run(0.2f);
        Assert.That((picture.Active, TileAt(X, Y).Locked), Is.EqualTo((false, false)));

        // Drops go on until the pool hands out the very same object, which shows by its being
        // active again. Only then do the checks for position and transparency say anything about
        // reuse.
        while (!picture.Active)
            GameManager.Instance.LooksDrop(TileAt(X, Y), Loot("Soft2"));
        _game.Stage.Run(1);
        Assert.That(parts.uiImageParent.LocalPosition, Is.EqualTo(rest), "its object is used again");
        Assert.That(parts.uiImageParent.Host.Require<CanvasGroup>().Alpha, Is.EqualTo(1));
    }

    [Test]
    public void LootOfAShipFadesInAndFliesInAnArc()
    {
        LayOut();
        Vector2 ship = TileAt(X, Y).PiecePlace;
        // Dropped from a point and not from a tile, with the ship as source, which is what gives
        // the fade and the arc.
        GameManager.Instance.LooksDrop(ship, Loot("Soft2"), CreatePieceSource.OpenShip);
        UIPiece piece = Island.Pieces.Single();
        Assert.That(piece.Host.Require<CanvasGroup>().Alpha, Is.Zero);

        _game.Stage.Run(0.35f);
        // More than 40 above the higher of the two ends, so a straight flight between them would
        // fail.
        Assert.That(piece.Transform.Position.Y, Is.GreaterThan(Math.Max(ship.Y, piece.Tile.PiecePlace.Y) + 40));
        Assert.That(piece.Host.Require<CanvasGroup>().Alpha, Is.EqualTo(1));

        _game.Stage.Run(1);
        Assert.That(piece.Transform.Position, Is.EqualTo(piece.Tile.PiecePlace));
    }

    [Test]
    public void DelayedLootIsSavedAtOnceAndShownLater()
    {
        UIPiece piece = Drop("Soft2", delay: 0.3f);
        _game.Stage.Run(0.2f);
        Assert.That(DataMap.Instance.GetPieceById("Soft2"), Is.Not.Null);
        // At 0.2 s of the 0.3 s delay the loot is stored but invisible, and its tile is locked
        // against other use. At 0.4 s it is visible and jumping, and the tile is free of the lock.
        Assert.That((piece.Host.Require<CanvasGroup>().Alpha, piece.Tile.Locked), Is.EqualTo((0f, true)));

        _game.Stage.Run(0.2f);
        Assert.That((piece.Host.Require<CanvasGroup>().Alpha, piece.Tile.Locked, piece.isJump), Is.EqualTo((1f, false, true)));
    }

    [TestCase("N3")]
    [TestCase("A20")]
    public void LootWithAnUnknownNameBecomesNoOtherPiece(string obid)
    {
        LayOut();

        OrderedDictionary<string, int> left = GameManager.Instance.LooksDrop(TileAt(X, Y), new OrderedDictionary<string, int> { [obid] = 1, ["Soft2"] = 1 });

        Assert.That(Island.Pieces.Select(piece => piece.obid), Is.EqualTo(["Soft2"]));
        // The unknown name is dropped silently: it is not returned as loot that found no room, and
        // the Soft2 after it still falls.
        Assert.That(left, Is.Empty);
    }

    [Test]
    public void PlatesAndFencesTellWhatAPieceIs()
    {
        LayOut(
            ("OB3_A", X, Y), ("HL2_A", X + 1, Y), ("HL1_A", X + 2, Y), ("PR_C4", X, Y - 2), ("PR_C4", X + 1, Y - 2), ("PR_C3", X + 2, Y - 2));
        // Only the second of the two trees withers, so that both kinds of fence stand side by
        // side.
        var withered = (UIPlant)PieceAt(X + 1, Y - 2);
        (withered.Plant.curLimit, withered.data.loots) = (0, []);
        withered.UpdateView();
        withered.CloseLootsTips();
        Island.CameraMoveToPiece(withered);
        _game.Stage.Run(2);
        _game.Stage.Picture("Pieces/plates-and-fences");

        // From left to right: OB3_A cannot be moved, HL2_A can, and HL1_A has no plate. Below them
        // are a living tree, a withered one and a PR_C3 without a fence.
        Assert.That(Enumerable.Range(X, 3).Select(x => Around(PieceAt(x, Y))), Is.EqualTo(["plate_fixed", "plate_moveable", ""]));
        Assert.That(Enumerable.Range(X, 3).Select(x => Around(PieceAt(x, Y - 2))), Is.EqualTo(["fence_bed", "fence_bed_ruined", ""]));
    }

    /// <summary>
    /// Skips the first picture of the piece and joins the sprite names of the other active ones; an
    /// empty text means that nothing surrounds it.
    /// </summary>
    private static string Around(UIPiece piece) =>
        string.Join(' ', Parts(piece).Pictures.Skip(1).Where(picture => picture.Active).Select(picture => picture.Sprite?.Name));

    private static UIPieceBase Parts(UIPiece piece) => piece.Host.Require<UIPieceBase>();

    private static OrderedDictionary<string, int> Loot(string obid) => new() { [obid] = 1 };

    /// <summary>
    /// Empties the island first, so Single also proves that the drop brought one piece and nothing
    /// else. The piece is returned before any time has run, still at the start of its fall.
    /// </summary>
    private static UIPiece Drop(string obid, float delay = 0)
    {
        LayOut();
        GameManager.Instance.LooksDrop(TileAt(X, Y), Loot(obid), delay: delay);
        return Island.Pieces.Single();
    }
}
