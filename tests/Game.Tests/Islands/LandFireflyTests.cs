/*
 * Flies an island's fireflies on a simulated stage: waves that come by themselves, catches that
 * leave a piece, and dragging. Begin makes a fresh HolmStage for each test and End disposes of it.
 * A test lays a row of tiles with Stand, waits for fireflies or creates them, and then reads the
 * outcome from Flying, the tiles and the save.
 */
using System.Numerics;
using CorvellGame;
using Engine.Drawing;
using Engine.Testing;
using Quillmere;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

public sealed class LandFireflyTests
{
    private HolmStage _holm = null!;

    private Stage Stage => _holm.Stage;

    /// <summary>
    /// Queried anew at each use, so after a catch Flying[0] is another firefly than before.
    /// </summary>
    private List<UILandFireflySprite> Flying => [.. Stage.All<UILandFireflySprite>().Where(sprite => sprite.IsFlying)];

    [SetUp]
    public void Begin()
    {
        _holm = new HolmStage(FireflyManager.Extra);
        _holm.Events.CloseWindows();
    }

    [TearDown]
    public void End() => _holm.Dispose();

    [Test]
    public void A_wave_comes_at_every_entry_crosses_the_view_and_is_followed_by_the_next()
    {
        for (int entry = 0; entry < 2; entry++)
        {
            _holm.GoHome();
            _holm.Stand("...");
            // Brackets the wait: two seconds before the delay nothing flies, one second after it
            // the wave is there.
            Stage.Run(FireflyManager.delay - 2);
            Assert.That(Flying, Is.Empty);
            Stage.Run(3);
            Assert.That(Flying.Select(sprite => sprite.obid), Is.Not.Empty.And.All.EqualTo(Land.Island.MagicSpiritDropDefault));
        }

        float nearest = float.MaxValue;
        // Ends by itself only when nothing flies any more; the limit of 220 keeps an endless
        // flight from hanging the test.
        for (int seconds = 0; Flying is [var first, ..]; seconds++)
        {
            Assert.That(seconds, Is.LessThan(220), "The flight never ends.");
            nearest = Math.Min(nearest, Vector2.Distance(first.Transform.Position, Camera.Main.Transform.Position));
            Stage.Run(1);
        }
        Assert.That(nearest, Is.LessThan(30));
        Stage.Run((FireflyManager.Instance.GetFireflyObject(FireflyManager.IslandKind)?.TapDelay ?? 0) + 2);
        Assert.That(Flying, Is.Not.Empty);
    }

    [Test]
    public void A_catch_is_saved_at_once_and_on_a_full_island_the_firefly_flies_on()
    {
        _holm.Stand("...");
        Put("E99_B2", 0, 0).ActualUnlockPiece();
        FireflyManager.Instance.CreatetEventFirefly(0);
        // One that had set out would reach its goal with the first frame over the board.
        Flying.ForEach(firefly => firefly.delaySpawn = 60);
        int count = Flying.Count;

        Click(Flying[0], over: 2);
        // Read before the stage runs on, so the catch must be in the save by the time the click
        // returns.
        Assert.That(Saved.datasave.pieces.Values.Select(piece => (piece.obid, piece.tileIndex)), Does.Contain(("E99_B2", TileAt(2, 0).tileIndex)));
        Stage.Run(1);
        Assert.That((Flying.Count, TileAt(2, 0).IsLocked), Is.EqualTo((count - 1, false)));

        int tips = 0;
        EventDefine.SHOW_TIP.Listen(_ => tips++);
        // As under a chest that is just vanishing.
        TileAt(1, 0).IsLocked = true;
        // Tiles 0 and 2 hold pieces and tile 1 is locked, so the catch finds no room: the firefly
        // stays and a tip is sent.
        Click(Flying[0], over: 1);
        Assert.That((Flying.Count, tips), Is.EqualTo((count - 1, 1)));
        Put("E99_B6", 1, 0);
        Click(Flying[0], over: 1);
        Assert.That((Flying.Count, tips), Is.EqualTo((count - 1, 2)));
    }

    [Test]
    public void A_firefly_that_has_flown_at_home_can_be_dragged_on_the_island()
    {
        FireflyManager.Instance.CreatetFirefly(0);
        List<UIFireflySprite> atHome = [.. Stage.All<UIFireflySprite>()];
        atHome.ForEach(sprite => sprite.Leave());
        Stage.Run(1);
        _holm.Stand("...");
        FireflyManager.Instance.CreatetEventFirefly(0);
        Assert.That(atHome, Is.Not.Empty);

        UILandFireflySprite firefly = Flying[0];
        Vector2 to = TileAt(2, 0).PiecePlace;
        firefly.Transform.Position = TileAt(0, 0).PiecePlace;
        Stage.Press(Camera.Main.ToScreen(firefly.Transform.Position));
        Stage.MoveTo(Camera.Main.ToScreen(to));
        Stage.Release();
        Assert.That(Vector2.Distance(firefly.Transform.Position, to), Is.LessThan(50));
    }

    private void Click(UILandFireflySprite firefly, int over)
    {
        // The assignment moves the firefly onto the tile and yields the same point for the press.
        // Nothing moves before the release, so this is a click and not a drag.
        Vector2 place = Camera.Main.ToScreen(firefly.Transform.Position = TileAt(over, 0).PiecePlace);
        Stage.Press(place);
        Stage.Release();
    }
}
