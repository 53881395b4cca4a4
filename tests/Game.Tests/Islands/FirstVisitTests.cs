/*
 * Plays visits to the event island from the first arrival on: flight, windows, first merges, and
 * the clearing of fogged areas. The tests advance by merging pieces or by Find, which puts a
 * needed piece down directly, and then read the saved areas, the locked badges and the energy.
 * Kill restarts the game and sails back, so a test takes its snapshot of pieces and energy before
 * calling it. Each test builds its own stage, as the extras differ, and End disposes it.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Quillmere;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

public sealed class FirstVisitTests
{
    private HolmStage _holm = null!;

    private Stage Stage => _holm.Stage;

    /// <summary>
    /// Asked from the game, so that the expected energy follows the data.
    /// </summary>
    private static int Reward => EventChangeManager.Instance.GetEventFogClearReward("Fog 2");

    /// <summary>The pictures on the badges that are still locked.</summary>
    private List<string?> Wanted => [.. Stage.All<UILandFogUnlockLogic>().Where(badge => badge.m_PieceLock.Active).Select(badge => badge.m_Piece.Sprite?.Name)];

    [TearDown]
    public void End() => _holm.Dispose();

    [Test]
    public void A_first_visit_leads_from_the_clouds_to_the_first_cleared_area()
    {
        _holm = new HolmStage(StoryManager.Extra);
        Stage.Run(2);
        Stage.All<UIStoryLogic>().Single().OnClose(); // The first quests at home.
        _holm.Events.CloseWindows();
        Land.SailTo(Name);
        Stage.Run(SecondsOfTrip);
        // Queued during the arrival, this window must wait until the flight is over and the token
        // window has been closed.
        Windows.MaxLevelCompleted("E_SP_TA8").Push(delay: 0);
        WaitFor<UIActivityTokenInfoLogic>();
        Assert.That(Stage.All<UIMaxLevelCompletedLogic>(), Is.Empty, "Nothing covers the flight.");
        Stage.Click("UIActivityTokenInfo/CloseBtn");
        WaitFor<UIMaxLevelCompletedLogic>();
        Stage.Click("ContinueBtn");
        UIStoryLogic scene = WaitFor<UIStoryLogic>();
        // The scene plays while the view rests on the goal, and the goal is gone once the scene
        // has ended.
        Assert.That(Stage.All<LandGoal>().Single().Transform.Position, Is.EqualTo(Camera.Main.Transform.Position));
        scene.OnClose();
        Stage.Run(4);
        Assert.That(Stage.All<LandGoal>(), Is.Empty);
        Assert.That(Wanted, Is.EqualTo(["E99_B3", "E99_B4", "E99_B5"]));

        // The first merge yields E99_B2, for which no area waits. The second yields E99_B3, which
        // unlocks "Fog 2" and takes its picture off the badges.
        Merge("E99_B1");
        Assert.That(Saved.IsExistArea("Fog 2"), Is.False);
        Merge("E99_B2");
        Assert.That(Saved.IsUnlockArea("Fog 2"));
        Assert.That(Wanted, Is.EqualTo(["E99_B4", "E99_B5"]));
        // Worked out before the click, since the reward is booked at once and not when the window
        // closes.
        int energy = Energy + Reward;
        Stage.Run(1);
        Stage.Click("ClearFogBtn");
        Assert.That((Saved.IsClearArea("Fog 2"), Energy), Is.EqualTo((true, energy)));
        WaitFor<UIFogClearedLogic>();
        Stage.Click("ContinueBtn");
        Stage.Run(4);
        Assert.That((Stage.Text("EventEnergy/Text"), Stage.All<UILandClearFogLogic>().Count), Is.EqualTo(($"{energy}/75", 0)));
        // The cleared area brings a further badge into view, the one that waits for E_SP_TA4.
        Assert.That(Wanted, Is.EqualTo(["E99_B4", "E99_B5", "E_SP_TA4"]));

        (List<string> pieces, Vector2 view) = (OnBoard, Camera.Main.Transform.Position);
        Kill();
        Assert.That(OnBoard, Is.EqualTo(pieces));
        Assert.That(Vector2.Distance(Camera.Main.Transform.Position, view), Is.LessThan(1));
        // After a finished first visit a restart must neither repeat the arrival, nor queue
        // windows, nor pay the reward again.
        Assert.That((Land.IsArriving, UIManager.Instance.WaitOpenUICount(), Energy), Is.EqualTo((false, 0, energy)));
    }

    [Test]
    public void Nothing_points_at_the_exchange_until_the_view_has_come_back()
    {
        _holm = new HolmStage(StoryManager.Extra, UIChangePanelLogic.Extra);
        Stage.Run(2);
        Stage.All<UIStoryLogic>().Single().OnClose(); // The first quests at home.
        _holm.Events.CloseWindows();
        Land.SailTo(Name);
        Stage.Run(SecondsOfTrip);
        Assert.That((Land.IsArriving, IsPointedAtExchange()), Is.EqualTo((true, false)));
        // Closes one window after another until the exchange panel appears, for 30 seconds at
        // most. In each round an arrow at the exchange is allowed only once the arrival is over.
        for (int seconds = 0; Stage.All<UIChangePanelLogic>().Count == 0; seconds++)
        {
            Assert.That((seconds < 30, Land.IsArriving && IsPointedAtExchange()), Is.EqualTo((true, false)));
            // Stops at the exchange panel, which would otherwise be closed before the loop could
            // see it.
            _holm.Events.CloseWindows(until: () => Stage.All<UIChangePanelLogic>().Count > 0);
            Stage.Run(1);
        }
        _holm.Events.CloseWindows();
        Stage.Run(1);
        Assert.That(IsPointedAtExchange());

        // Arrows of this name can point elsewhere too, so the parent decides.
        bool IsPointedAtExchange() => Stage.All<Transform>().Any(arrow => arrow.Name == "effects_UI_Arrowtip" && arrow.Parent is { Name: "EventExchange" });
    }

    /// <summary>
    /// Cuts the game off during the arrival, while an area waits under thin fog to be cleared, or
    /// right after the click that clears it.
    /// </summary>
    [Test]
    public void A_kill_neither_doubles_pieces_nor_energy([Values("flight", "thin fog", "click")] string moment)
    {
        _holm = new HolmStage();
        _holm.Events.CloseWindows();
        if (moment == "flight")
        {
            Land.SailTo(Name);
            Stage.Run(SecondsOfTrip + 1);
            Assert.That(Land.IsArriving);
        }
        else
        {
            _holm.Stand();
            Find("E99_B3");
        }
        // For the click the reward is already included, so the restart may neither lose it nor add
        // it twice.
        int energy = Energy + (moment == "click" ? Reward : 0);
        if (moment == "click")
            Stage.Click("ClearFogBtn");
        List<string> pieces = OnBoard;

        Kill();

        Assert.That(OnBoard, Is.EqualTo(pieces));
        // The number of saved pieces is compared as well, because a doubled entry need not show on
        // the board.
        Assert.That((Saved.datasave.pieces.Count, Energy, Land.IsArriving), Is.EqualTo((pieces.Count, energy, moment == "flight")), "An arrival that was cut off begins anew.");
        // The offer to clear comes back only if it had not been taken yet.
        Assert.That(Stage.All<UILandClearFogLogic>(), Has.Count.EqualTo(moment == "thin fog" ? 1 : 0));
    }

    [Test]
    public void A_later_area_opens_first_and_once_and_its_flowers_open_the_next_only_when_it_is_clear()
    {
        _holm = new HolmStage();
        _holm.Events.CloseWindows();
        _holm.Stand();
        Find("E99_B5");
        UILandClearFogLogic offer = Stage.All<UILandClearFogLogic>().Single();
        Assert.That(Vector2.Distance(Camera.Main.Transform.Position, offer.Transform.Position), Is.LessThan(20));

        // Moves the view away from the offer. If the next find opened a second offer or turned the
        // view again, the comparison below would show it.
        Camera.Main.Transform.Position += new Vector2(100, 0);
        Vector2 view = Camera.Main.Transform.Position;
        Find("E99_B9");
        Assert.That((Stage.All<UILandClearFogLogic>().Count, Camera.Main.Transform.Position), Is.EqualTo((1, view)));

        // "Fog 5" waits for this creature, and holds the flower that "Fog 2" waits for.
        Stage.Click("ClearFogBtn");
        _holm.Events.CloseWindows();
        Find("E_SP_TA4");
        // The creature unlocks "Fog 5", but the flower inside it does not count for "Fog 2" until
        // "Fog 5" has been cleared.
        Assert.That((Saved.IsClearArea("Fog 4"), Saved.IsUnlockArea("Fog 5"), Saved.IsExistArea("Fog 2")), Is.EqualTo((true, true, false)));
        Stage.Click("ClearFogBtn");
        Assert.That(Saved.IsUnlockArea("Fog 2"));
    }

    private T WaitFor<T>()
        where T : UIBase
    {
        // Gives up after 30 tries of 0.3 seconds, that is 9 seconds.
        for (int tries = 0; Stage.All<T>().Count == 0; tries++)
        {
            Assert.That(tries, Is.LessThan(30), $"{typeof(T).Name} never opens.");
            Stage.Run(0.3f);
        }
        // Lets the window finish opening, so that its buttons can be clicked.
        Stage.Run(1.5f);
        return Stage.All<T>().Single();
    }

    /// <summary>Drops one of these pieces onto another that has a third beside it.</summary>
    private void Merge(string obid)
    {
        List<TileData> tiles = [.. Land.Tiles.All.Where(tile => tile.IsOpen && tile.Occupant?.obid == obid)];
        TileData target = tiles[0];
        // Prefers an empty neighbour, then one whose piece can be moved, and an immovable one only
        // as a last resort.
        TileData beside = Land.Tiles.All.Where(tile => tile.IsOpen && BoardTiles<TileData>.Distance(tile.Cell, target.Cell) == 1).MinBy(tile => tile.Occupant is null ? 0 : tile.Occupant.isDragable ? 1 : 2)!;
        _holm.Drag(tiles[1].Piece!, beside);
        // If a third piece already lay next to the others, the first drag has merged them and the
        // target holds something else; then nothing is left to do. Otherwise this drop completes
        // the three, so at least three must be on open tiles.
        if (target.Occupant?.obid == obid)
            _holm.Drag(tiles[2].Piece!, target);
    }

    private void Find(string obid)
    {
        // Throws if no open tile is free.
        TileData free = Land.Tiles.All.First(tile => tile is { IsOpen: true, Occupant: null });
        // Putting a piece down is not enough: the unlock call reports it as found, and the areas
        // react to that.
        Put(obid, free.x, free.y).ActualUnlockPiece();
        Stage.Run(1.5f);
    }

    private void Kill()
    {
        // The way to the market waits for certain clicks.
        DataQuest.Instance.EndDialogue([QuestFinder.MarketChest]);
        // One frame lets the ended dialogue take effect before the state is flushed; the restart
        // then reads it.
        Stage.Frame();
        Preferences.Flush();
        _holm.Events.Restart();
        _holm.Events.CloseWindows();
        Land.SailTo(Name);
        // One second past the trip is early enough to catch an arrival that has begun anew.
        Stage.Run(SecondsOfTrip + 1);
    }
}
