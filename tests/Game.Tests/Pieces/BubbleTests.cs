/*
 * Checks that bubbles over pieces stay whole, uncovered and out of the way, and that the collect
 * button shows and sounds like what it pays. Most tests lay one piece at X, Y, move the camera so
 * that the piece stands at a chosen place on the screen, open its bubble and let the stage run
 * until it rests. WindowCheck.Look then reports what is cut, and Stage.InFront tells what a press
 * at a point would meet. The last test covers pieces that change while they are carried.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Pieces;

/// <summary>Where the bubbles over pieces stand, and what they say.</summary>
public sealed class BubbleTests
{
    private const int X = 27;
    private const int Y = 11;

    private BoardStage _game = null!;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [TestCase("Soft3", "")]
    [TestCase("Boost_CR", "")]
    [TestCase("OB3_A", "")]
    [TestCase("A4", "")]
    [TestCase("PR_C4", "regrowing")]
    [TestCase("PR_C4", "withered")]
    public void BubbleThatWasAskedForIsSeenWholeAtEveryEdge(string obid, string state)
    {
        // The piece is laid out anew for every edge, so no round starts with what the last one did
        // to it.
        foreach (Vector2 edge in new Vector2[] { new(0.02f, 0.5f), new(0.98f, 0.5f), new(0.5f, 0.02f), new(0.5f, 0.9f) })
        {
            LayOut((obid, X, Y));
            UIPiece piece = PieceAt(X, Y);
            if (piece.data is Plant plant)
                (plant.loots, plant.curLimit, plant.startCollectTime, plant.castTime) = ([], state == "withered" ? 0 : 2, Utils.GetTimeStamp(), 600);
            // Shifts the camera by the distance from the world point now seen at the edge to the
            // foot of the piece. If the edge shows 40 and the foot is at 100, the camera moves by
            // 60, and the edge then shows 100.
            Camera.Main.Transform.Position += piece.FootPlace - Camera.Main.ToWorld(edge * Screen.Size);
            piece.OpenUI();
            _game.Stage.Run(0.4f);

            Assert.That(_game.Stage.All<Bubble>().Count(bubble => bubble.KeepsInView), Is.EqualTo(1));
            Assert.That(WindowCheck.Look(_game.Stage), Is.Empty, $"at {edge}");
            piece.CloseOperation();
            // The bubble needs time to go away, or it could still be counted beside the one of the
            // next round.
            _game.Stage.Run(1.5f);
        }
    }

    [Test]
    public void BubbleComesToRestBesideTheColumnsOfButtons([Values(0.02f, 0.98f)] float side, [Values(0, 1, 9)] int offers)
    {
        foreach (OfferObject offer in OfferManager.Instance.offerObjects.Where(offer => offer is { Duration: > 0, Field: OfferObject.MainField }).Take(offers))
            OfferDemo.Begin(offer.Uid);
        foreach (string questId in (string[])["16_UseWorker", "8_SuperMatch", "3_KillTree", "2_ClearFog"])
            StoryManager.Instance.CreateNewQuest(questId);
        EventDefine.UPDATE_TASK.Send([]);
        _game.Stage.Run(1);
        // Take gives fewer offers without complaint when the table runs short. This makes sure the
        // columns are as full as the case says before anything is measured.
        Assert.That((_game.Stage.All<OfferButton>().Count, _game.Stage.All<TaskItem>().Count), Is.EqualTo((offers, 4)));
        LayOut(("OB3_A", X, Y));
        Camera.Main.Size = PinchZoom.Farthest;
        Camera.Main.Transform.Position += PieceAt(X, Y).FootPlace - Camera.Main.ToWorld(new Vector2(side, 0.5f) * Screen.Size);
        PieceAt(X, Y).OpenUI();
        _game.Stage.Run(1);

        Bubble bubble = _game.Stage.All<Bubble>().Single(bubble => bubble.KeepsInView);
        // Probes 5 inside each end: a width of 200 gives -95 and 95. If a button of a column
        // covered an end, InFront would return that button and not a part of the bubble.
        float halfWidth = (bubble.RectTransform.Size.X / 2) - 5;
        foreach (float end in (float[])[-halfWidth, halfWidth])
        {
            SceneObject? front = Stage.InFront(ScreenPlace(bubble.Transform.Position + new Vector2(end, 0)));
            // With nothing in front the value is null, which fails as a plain mismatch instead of
            // throwing.
            Assert.That(front == null ? null : front.GetInParents<Bubble>(), Is.SameAs(bubble));
        }
    }

    [Test]
    public void CheckOfWindowsFindsACutBubbleUnlessNobodyAskedForIt()
    {
        LayOut(("OB3_A", X, Y));
        PieceAt(X, Y).OpenUI();
        _game.Stage.Run(1);
        Bubble bubble = _game.Stage.All<Bubble>().Single(bubble => bubble.KeepsInView);
        // No frame runs between this move and the check, so the bubble, already at rest, can't
        // slide back into view first.
        Camera.Main.Transform.Position += bubble.Transform.Position - Camera.Main.ToWorld(new Vector2(0.98f, 0.5f) * Screen.Size);

        Assert.That(WindowCheck.Look(_game.Stage), Has.One.Contains("is cut by the edge of the screen"));
        // The bubble is still cut in the same place; only the flag that says somebody asked for it
        // has changed.
        bubble.KeepsInView = false;
        Assert.That(WindowCheck.Look(_game.Stage), Is.Empty);
    }

    [Test]
    public void ManaAroundACharacterIsNotUnderHisBubbleAndCanBeTaken()
    {
        LayOut(("NPC_A", X, Y));
        UIPiece character = PieceAt(X, Y);
        // Enough stock for RC_A lets CreateOrder give him an order, and with it the bubble that
        // could get in the way.
        DataUser.Instance.UpdateOrderPrices("PR_C5", Needed("RC_A", "PR_C5"));
        GameOrderManager.Instance.CreateOrder();
        Camera.Main.Transform.Position = character.FootPlace + new Vector2(0, 220);
        // Picks the tiles above his foot where the bubble could cover a piece: less than 220 up
        // and less than 100 to either side. The list is complete before any mana is placed, as a
        // tile is no longer free afterwards.
        List<UIGrass> behind = [.. Island.grassList.Where(tile => BoardTiles<UIGrass>.IsFree(tile)
            && tile.Transform.Position - character.FootPlace is { Y: > 1 and < 220, X: > -100 and < 100 })];
        // With too few tiles the loop below would pass while testing next to nothing.
        Assert.That(behind, Has.Count.GreaterThanOrEqualTo(4));
        behind.ForEach(tile => PieceManager.Instance.CreatePieceById("Mana1", tile));
        _game.Stage.Run(1);
        _game.Stage.Picture("Pieces/mana-behind-character");
        UICharacterLootTips bubble = _game.Stage.All<UICharacterLootTips>().Single();

        foreach (UIGrass tile in behind)
        {
            Rect figure = tile.RequirePiece().Figure ?? throw new InvalidOperationException("The mana has no picture.");
            // The character's own head may stand before the lower half.
            Vector2 upperHalf = ScreenPlace(figure.Center + new Vector2(0, figure.Height / 4));
            // Asked before the press, so that a covered piece is told apart from mana that was
            // reached but not collected.
            Assert.That(Stage.InFront(upperHalf), Is.Not.SameAs(bubble.Host), $"over {tile.Cell}");
            _game.Stage.Press(upperHalf);
            _game.Stage.Release();
            _game.Stage.Run(0.6f);
            _game.Stage.Click("UICollectPopup/CollectBtn");
            _game.Stage.Run(1.2f);
            Assert.That(tile.Piece, Is.Null, $"on {tile.Cell}");
        }
    }

    [TestCase("Soft3", "img_coin")]
    [TestCase("Hard2", "img_diamond")]
    [TestCase("Mana4", "img_potion")]
    public void CollectButtonShowsWhatItPays(string obid, string picture)
    {
        LayOut((obid, X, Y));
        _game.Tap(X, Y);
        _game.Stage.Run(0.6f);
        _game.Stage.Picture($"Pieces/collect-{obid}");

        int? amount = PieceManager.Instance.GetPieceById(obid)?.spawnResources?.Values.Last();
        // The amount is read from the piece's own table, so a new payout needs no change here. The
        // space before it keeps an expected 5 from being met by 15.
        Assert.That(_game.Stage.Text("UICollectPopup/CollectBtn/Text"), Does.Contain(picture).And.EndWith($" {amount}"));
    }

    [TestCase("Soft3", "CoinClick")]
    [TestCase("Hard2", "DiamondClick")]
    public void CollectButtonSoundsLikeWhatItPays(string obid, string sound)
    {
        LayOut((obid, X, Y));
        _game.Tap(X, Y);
        _game.Stage.Run(0.6f);
        // The list of sounds keeps growing, so the count taken here cuts off whatever the tap that
        // opened the popup has played.
        int before = _game.Stage.Backend.Sounds.Count;
        _game.Stage.Click("UICollectPopup/CollectBtn");

        Assert.That(_game.Stage.Backend.Sounds.Skip(before).Select(heard => Path.GetFileNameWithoutExtension(heard.File)),
            Has.Some.EqualTo(sound).And.None.EqualTo("button_click"));
    }

    /// <summary>
    /// Each piece is picked up and carried two tiles without being let go, and its state changes in
    /// the hand, through time or the event. No bubble may show until the release puts the piece
    /// down on the new tile.
    /// </summary>
    [TestCase("PR_C4", TestName = "A tree that bears in the hand opens its bubble on its tile")]
    [TestCase("HL2_A", TestName = "A resource that is cut in the hand opens its bubble on its tile")]
    [TestCase("NPC_A", TestName = "A character whose order changes in the hand opens his bubble on his tile")]
    public void WhatIsCarried(string obid)
    {
        LayOut((obid, X, Y));
        UIPiece piece = PieceAt(X, Y);
        DataUser.Instance.UpdateOrderPrices("PR_C5", Needed("RC_A", "PR_C5"));
        GameOrderManager.Instance.CreateOrder();
        if (piece is UIPlant plant)
        {
            (piece.data.loots, plant.Plant.curLimit) = ([], 3);
            plant.StartNextCollect();
            // Shortened only after the growth has begun, and to less than the run of 3 below, so
            // that the tree bears while it is still in the hand.
            plant.Plant.castTime = 2;
        }
        else if (piece is UIObstacle resource)
        {
            resource.StartCut();
        }
        _game.Drag(X, Y, X - 2, Y, drop: false);
        _game.Stage.Run(3);
        EventDefine.ORDER_REDPOINT.Send();
        _game.Stage.Frame();
        Assert.That(_game.Stage.All<UILootTips>(), Is.Empty);

        _game.Stage.Release();
        _game.Stage.Run(1);
        // Compared as a pair, so a failure tells a missing bubble from a piece that landed on the
        // wrong tile.
        Assert.That((piece.ShowsLoot, piece.Tile == TileAt(X - 2, Y)), Is.EqualTo((true, true)));
    }
}
