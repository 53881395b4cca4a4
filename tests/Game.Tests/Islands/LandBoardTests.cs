/*
 * Plays on an event island's board through HolmStage and compares what the moves leave behind on
 * the tiles, in the save and among the shown objects. Begin makes a fresh stage before a test and
 * End disposes of it. The player is then still at home, so a test first calls Stand, or Sail if
 * the arrival itself matters. Rows of signs give a small map, no rows the real one. The land, the
 * save and the manager are shared singletons, so the order of the steps in a test matters.
 */
using System.Numerics;
using CorvellGame;
using Engine.Drawing;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

/// <summary>What is the event island's own in the play on its board. What both boards do alike is in <see cref="GestureTests"/>.</summary>
public sealed class LandBoardTests
{
    private HolmStage _holm = null!;

    private static GameManager Hub => GameManager.Instance;

    [SetUp]
    public void Begin() => _holm = new HolmStage();

    [TearDown]
    public void End() => _holm.Dispose();

    /// <summary>
    /// The pair lies on tiles 0 and 1, and the dragged piece comes from 3 onto 1. A merge leaves
    /// one piece, on 1; without one, the three end on 0, 1 and 2.
    /// </summary>
    [TestCase("E99_B3", "E99_B3", "E99_B4Fake 1", TestName = "later flowers become a sketch")]
    [TestCase("Boost_CR", "E_SP_TA1", "E_SP_TA2 1", TestName = "a whole ball merges at once")]
    [TestCase("E99_B4Fake", "E99_B4Fake", "E99_B4Fake 0, E99_B4Fake 1, E99_B4Fake 2", TestName = "sketches only push each other")]
    [TestCase("E99_B9", "E99_B9", "E99_B9 0, E99_B9 1, E99_B9 2", TestName = "and so does the top of a chain")]
    public void Merging_tells_no_quest(string dragged, string pair, string after)
    {
        _holm.Stand("....");
        int told = 0;
        EventDefine.MERGE.Listen(() => told++);
        Put(pair, 0, 0);
        Put(pair, 1, 0);

        _holm.Drag(Put(dragged, 3, 0), TileAt(1, 0));

        Assert.That((string.Join(", ", OnBoard), told), Is.EqualTo((after, 0)));
        Assert.That((Saved.datasave.pieces.Count, _holm.Stage.All<Piece>().Count), Is.EqualTo((OnBoard.Count, OnBoard.Count)));
        // The first word of the expectation is the obid: "E99_B4Fake 1" gives the sprite
        // "E99_B4_sketch". One name does for the whole board, as the pieces left in a case are
        // alike.
        Assert.That(Island.Pieces.Select(piece => piece.Host.Require<PieceBase>().uiImage.Sprite?.Name), Is.All.EqualTo(after.Split(' ')[0].Replace("Fake", "_sketch")));
    }

    [Test]
    public void A_merge_pays_and_is_discovered_but_passes_no_loot_on()
    {
        _holm.Stand("....");
        Put("E_SP_TA1", 0, 0);
        Put("E_SP_TA1", 1, 0).data.loots["E99_B7"] = 2;
        int exp = DataUser.Instance.dataUserSave.exp;

        _holm.Drag(Put("E_SP_TA1", 3, 0), TileAt(1, 0));

        Assert.That(DataUser.Instance.dataUserSave.exp - exp, Is.Positive.And.EqualTo(PieceManager.Instance.GetCreateReward("E_SP_TA2")?[Define.Currency.EXP]));
        Assert.That(Saved.GetCollectionById("E_SP_TA2"), Is.Not.Null);
        Assert.That(Saved.GetPieceById("E_SP_TA2")?.loots.Keys, Does.Not.Contain("E99_B7"));
    }

    [TestCase(0f)]
    [TestCase(0.3f)]
    public void Loot_falls_in_its_own_order_is_saved_at_once_and_keeps_its_tiles_locked(float delay)
    {
        _holm.Stand("....");
        Piece giver = Put("E99_B5", 1, 0);
        var loots = new OrderedDictionary<string, int> { ["Soft1"] = 2, ["E99_B1"] = 3, ["E99_B2"] = 1 };

        OrderedDictionary<string, int> rest = Hub.LandLooksDrop(giver.Tile, loots, CreatePieceSource.Normal, delay);

        // Nothing has run yet, so even a delayed drop fills the board and the save within the
        // call. The giver on 1 leaves three free tiles: the two Soft1 take 0 and 2, one E99_B1
        // takes 3, and two E99_B1 and one E99_B2 come back as the rest.
        Assert.That(OnBoard, Is.EqualTo(["Soft1 0", "E99_B5 1", "Soft1 2", "E99_B1 3"]));
        Assert.That(rest, Is.EqualTo(new OrderedDictionary<string, int> { ["E99_B1"] = 2, ["E99_B2"] = 1 }));
        // Four saved pieces are the giver and the three that fell. The 3 shows that the caller's
        // dictionary is left as it was.
        Assert.That((Saved.datasave.pieces.Count, loots["E99_B1"]), Is.EqualTo((4, 3)));
        // At 0.8 seconds after the delay the pieces are in place but their tiles are still locked;
        // at 1.0 the locks have gone.
        _holm.Stage.Run(delay + 0.8f);
        Assert.That(Land.Tiles.All.Select(tile => tile.IsLocked), Is.EqualTo([true, false, true, true]));
        Assert.That(Island.Pieces.Select(piece => piece.Transform.Position), Is.EqualTo(Land.Tiles.All.Select(tile => tile.PiecePlace)));
        _holm.Stage.Run(0.2f);
        Assert.That(Land.Tiles.All.Select(tile => tile.IsLocked), Is.All.False);
        Assert.That(Hub.LandLooksDrop(dropPos: null, rest, CreatePieceSource.Normal), Is.EqualTo(rest), "a full island takes nothing");
    }

    [Test]
    public void The_end_of_a_drop_unlocks_no_tile_that_another_piece_is_on_its_way_to()
    {
        _holm.Stand("..");
        TileData giver = Put("E99_B5", 0, 0).Tile;
        // The first drop goes to tile 1 at 0 seconds and would release it by 1.0. The second sets
        // off for the same tile at 0.5 with a delay of 1, so at 1.1 the lock must be the second's,
        // and by 2.6 it has gone too.
        Hub.LandLooksDrop(giver, new OrderedDictionary<string, int> { ["Soft1"] = 1 });
        _holm.Stage.Run(0.5f);
        TileAt(1, 0).RemovePiece();
        Hub.LandLooksDrop(giver, new OrderedDictionary<string, int> { ["E99_B1"] = 1 }, CreatePieceSource.Normal, delay: 1);
        _holm.Stage.Run(0.6f);
        Assert.That(TileAt(1, 0).IsLocked);
        _holm.Stage.Run(1.5f);
        Assert.That(TileAt(1, 0).IsLocked, Is.False);
    }

    [Test]
    public void Loot_for_the_island_stays_with_its_giver_at_home()
    {
        _holm.Stand("....");
        _holm.GoHome();
        var loots = new OrderedDictionary<string, int> { ["E99_B1"] = 1 };

        Assert.That(Hub.LandLooksDrop(dropPos: null, loots, CreatePieceSource.Normal), Is.EqualTo(loots));
        Assert.That(Saved.datasave.pieces, Is.Empty);
    }

    [Test]
    public void Fog_is_shown_as_its_area_is_and_what_stands_under_it_cannot_be_taken()
    {
        _holm.Stand();
        List<TileData> area = Land.GetAllTileDataByAreaId("Fog 2")!;
        bool IsBelowBank(TileData tile) => UIGame.Instance.fogBank.Host.Require<Carpet>().Areas.Any(part => part.Contains(BoardGrid.ToWorld(tile.Cell)));
        Assert.That(area.Select(IsBelowBank), Is.All.True);
        LookAt(area[0]);
        _holm.Stage.Frame();
        _holm.Stage.Press(BoardStage.ScreenPlace(BoardGrid.ToWorld(area[0].Cell)));
        _holm.Stage.Release();
        _holm.Stage.Run(0.1f);
        Assert.That(area.Select(tile => (tile.fog!.Puff.Active, tile.fog.Puff.Sprite?.Name)), Is.All.EqualTo((true, "event_fog_locked")), "a tap makes the whole area swell");

        Land.UnlockArea("Fog 2");
        // Sailing again replaces the board, so the area's tiles have to be fetched anew; the old
        // list belongs to the board that has gone.
        _holm.Stand();
        area = Land.GetAllTileDataByAreaId("Fog 2")!;
        Assert.That(area.Select(tile => (IsBelowBank(tile), tile.fog!.Thin.Active, tile.fog.Thin.Sprite?.Name)), Is.All.EqualTo((false, true, "event_fog_unlocked")));
        Piece flower = area.Select(tile => tile.Piece).OfType<Piece>().First(piece => piece.data is EventBuildingData);
        LookAt(flower.Tile);
        _holm.Stage.Frame();
        _holm.Tap(flower);
        // Under thin fog the tap does not make the flower the last piece, and its picture keeps a
        // Look. Once the fog is cleared, both turn round.
        Assert.That((Island.lastPiece == flower, flower.Host.Require<PieceBase>().uiImage.Look is null), Is.EqualTo((false, false)));

        int fogs = _holm.Stage.All<Fog>().Count;
        Land.ClearFog("Fog 2");
        _holm.Tap(flower);
        Assert.That((Island.lastPiece == flower, flower.Host.Require<PieceBase>().uiImage.Look is null), Is.EqualTo((true, true)));
        _holm.Stage.Run(UIFog.SecondsOfLifting + 0.1f);
        Assert.That(_holm.Stage.All<Fog>(), Has.Count.EqualTo(fogs - area.Count));
    }

    [Test]
    public void Enclosed_tiles_and_bridges_take_no_piece_and_give_none()
    {
        // Columns: 0 and 2 are open ground, 1 a bridge, 3 an enclosed obstacle, 4 an enclosed
        // E99_B2, 5 enclosed empty ground.
        _holm.Stand(".=.Ofx");
        Piece loose = Put("E99_B1", 0, 0);
        List<string> before = OnBoard;
        int Veiled() => _holm.Stage.All<TileView>().Count(view => view.Enclosed.Active);

        // Held without a drop, because IsUnplacable is to be read while the piece is over the
        // bridge.
        _holm.Events.Game.Drag(loose, TileAt(1, 0), drop: false);
        Assert.That(loose.IsUnplacable, "a bridge is refused like the sea");
        _holm.Stage.Release();
        _holm.Stage.Run(0.5f);
        _holm.Drag(loose, TileAt(5, 0));
        _holm.Drag(TileAt(4, 0).Piece!, TileAt(2, 0));
        Assert.That(OnBoard, Is.EqualTo(before));
        Assert.That(Veiled(), Is.EqualTo(2));

        TileAt(3, 0).RemovePiece();
        // With the obstacle gone, the enclosure is worked out again from its tile. This opens 4
        // and 5, so the flower on 4 can now be moved to 5.
        Land.CalObstacleaAvailable(TileAt(3, 0));
        LookAt(TileAt(3, 0));
        _holm.Drag(TileAt(4, 0).Piece!, TileAt(5, 0));
        Assert.That((TileAt(5, 0).Occupant?.obid, Veiled()), Is.EqualTo(("E99_B2", 0)));
    }

    [Test]
    public void The_board_takes_no_touch_during_the_arrival()
    {
        // Sail and not Stand, which would mark the arrival as over before setting off.
        _holm.Sail();
        List<string> before = OnBoard;
        Piece flower = Island.Pieces.First(piece => piece.data is EventBuildingData);
        (Vector2 place, float size) = (Camera.Main.Transform.Position, Camera.Main.Size);

        _holm.Drag(flower, Land.FindEmptyTileData(flower.Tile, 9)[^1]);
        _holm.Stage.Scroll(3, new Vector2(960, 540));
        _holm.Stage.Run(1);

        Assert.That(OnBoard, Is.EqualTo(before));
        Assert.That((Camera.Main.Transform.Position, Camera.Main.Size, DataUser.Instance.GetLandGameCameraPos()), Is.EqualTo((place, size, Vector2.Zero)));
    }

    [Test]
    public void Leaving_in_mid_merge_loses_nothing()
    {
        _holm.Stand("....");
        Put("E99_B1", 0, 0);
        Put("E99_B1", 1, 0);
        // The game's own Drag, because the stage's would run on for a second and let the merge
        // finish.
        _holm.Events.Game.Drag(Put("E99_B1", 3, 0), TileAt(1, 0));

        _holm.GoHome();
        _holm.Stage.Run(1);

        _holm.Stand("....");
        // The pieces come back from the save, the dragged one on 3, where it lay before the drag.
        Assert.That(OnBoard, Is.EqualTo(["E99_B1 0", "E99_B1 1", "E99_B1 3"]));
    }

    [Test]
    public void A_flight_ends_on_its_piece_and_is_saved_in_the_units_of_the_island()
    {
        _holm.Stand();
        Piece piece = Island.Pieces.First();
        Vector2? seen = null;

        Land.CameraMoveToPiece(piece, () => seen = Camera.Main.Transform.Position);
        _holm.Stage.Run(0.5f);

        Assert.That((seen, DataUser.Instance.GetLandGameCameraPos()), Is.EqualTo((piece.Tile.PiecePlace, LandUnits.ToLand(piece.Tile.PiecePlace))));
    }

    [Test]
    public void A_piece_that_is_given_away_leaves_the_save_before_its_picture_arrives()
    {
        _holm.Stand("....");
        Piece given = Put("E99_B1", 0, 0);

        Land.MovePieceToChange(given.Tile, TileAt(3, 0));

        // No frame has run since the call: the piece is out of the save and off its tile while its
        // picture is still jumping.
        Assert.That((Saved.datasave.pieces.Count, OnBoard.Count, given.isJump), Is.EqualTo((0, 0, true)));
        _holm.Stage.Run(1);
        Assert.That(given.IsDestroyed);
    }

    [TestCase(4, true, true)]
    [TestCase(5, true, false)]
    [TestCase(4, false, false)]
    public void Whoever_idles_with_little_energy_is_shown_the_way_home_if_something_waits_there(int energy, bool hasNotice, bool isPointed)
    {
        _holm.Stand("....");
        // UpdateEnergy takes a difference: from 75 to 4 it is -71.
        Saved.UpdateEnergy(energy - Energy, onlyData: true, Define.CurrencyChangeType.UNKNOW);
        if (hasNotice)
            Hub.bubbleTips.Add("dish");
        bool IsPointed() => UIFrameLogic.instance!.m_Travel.Children.Any(child => child.Name.Contains("Arrow", StringComparison.Ordinal) && child.Active);

        _holm.Stage.Run(6);
        _holm.Drag(Put("E99_B1", 0, 0), TileAt(2, 0));
        // The drag itself takes a second, so this is about 9 seconds after it began and 15 after
        // the first wait did. The arrow has to be there at 11 and gone by 16.
        _holm.Stage.Run(8);
        Assert.That(IsPointed(), Is.False, "a drag begins the wait anew");
        _holm.Stage.Run(2);
        Assert.That(IsPointed(), Is.EqualTo(isPointed));
        _holm.Stage.Run(5);
        Assert.That(IsPointed(), Is.False);
    }

    [Test]
    public void The_debug_panel_drops_a_piece_and_begins_the_event_anew()
    {
        // Opens the panel anew, fills in one field, calls the button's handler directly instead of
        // touching it, and lets a second pass.
        void Use(string button, Func<UIGMDebugLogic, Engine.UI.InputField> field, string text)
        {
            UIGMDebugLogic panel = UIGMDebugLogic.Create();
            _holm.Stage.Frame();
            field(panel).Text = text;
            _holm.Stage.Find<Engine.UI.Button>(button).Clicked?.Invoke();
            panel.OnClose();
            _holm.Stage.Run(1);
        }
        _holm.Stand();

        Use("eventPieceAddBtn", panel => panel.m_eventPieceInputField, "E99_B7");
        Use("energyAddBtn", panel => panel.m_energyInputField, "-5");
        Assert.That((Land.GetPieceNumByObid("E99_B7"), Energy), Is.EqualTo((1, 70)));

        Use("copyChangeBtn", panel => panel.m_copyInputField, "2");
        Assert.That((Saved.GetPieceById("E99_B7") is null, Energy, DataRush.Instance.EventSlot.currentRush), Is.EqualTo((true, 75, Name)));
    }
}
