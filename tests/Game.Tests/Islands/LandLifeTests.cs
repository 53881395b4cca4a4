/*
 * Follows an island from the first visit through clearing its areas to the end of its event,
 * mostly by comparing the board with what comes back from the save. Each test owns its HolmStage
 * through a using declaration, so nothing needs a set-up or tear-down method. The usual path is to
 * sail, change something, restart, sail again and look at the board, the save and the camera. A
 * restart leads home, so the island has to be sailed to again before its board can be read.
 */
using System.Numerics;
using CorvellGame;
using Engine.Drawing;
using Quillmere;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

public sealed class LandLifeTests
{
    [Test]
    public void A_first_visit_lays_the_open_area_out_once_whenever_the_game_is_killed()
    {
        using var holm = new HolmStage();
        holm.Sail();
        List<string> first = OnBoard;
        AreaObject pier = Land.areaList[0];
        Assert.That(first, Has.Count.EqualTo(pier.Pieces.Values.Sum(cells => cells.Count)));
        // Open tiles match the first area's positions exactly, so no other area is open on
        // arrival.
        Assert.That(Land.Tiles.All.Count(tile => tile.IsOpen), Is.EqualTo(pier.Positions.Count));
        Assert.That(Land.BadgedAreas, Is.EqualTo(["Fog 2", "Fog 3", "Fog 4"]));
        Assert.That((Energy, Land.IsArriving), Is.EqualTo((75, true)));

        holm.Stage.Restart(isKilled: true);
        holm.Events.Game.Arrive();
        holm.Sail();
        Assert.That(OnBoard, Is.EqualTo(first));
        // The saved count equals the first layout, so the second visit read the pieces back and
        // did not add a second set. The arrival was cut short and is therefore still pending.
        Assert.That((Saved.datasave.pieces.Count, Land.IsArriving), Is.EqualTo((first.Count, true)));
    }

    [Test]
    public void An_area_thins_then_clears_and_pays_once()
    {
        using var holm = new HolmStage();
        holm.Sail();
        // A function and not a variable, because the tiles must be fetched again after each
        // restart.
        List<TileData> Area() => Land.GetAllTileDataByAreaId("Fog 4") ?? [];
        Assert.That(Land.ClearFogForReward("Fog 4"), Is.Null, "It is still locked.");

        Land.UnlockArea("Fog 4");
        List<string> laidOut = OnBoard;
        holm.Events.Restart();
        holm.Sail();
        Assert.That(OnBoard, Is.EqualTo(laidOut));
        // Unlocking only thins the fog: the pieces are already laid out and saved, but not yet
        // available.
        Assert.That(Area().Select(tile => (tile.FogStatus, tile.Occupant?.IsAvailable ?? false)), Is.All.EqualTo((TileFog.Thin, false)));
        // What lies under thin fog counts neither as collected nor as owned; the same piece gives
        // 2 once the fog is cleared.
        Assert.That((Saved.GetCollectionById("E_SP_TA2"), Land.GetPieceNumByObid("E_SP_TA2")), Is.EqualTo(((Collection?)null, 0)));
        Assert.That(Land.BadgedAreas, Is.EqualTo(["Fog 2", "Fog 3", "Fog 4", "Fog 5"]));

        // Array elements are evaluated in order: the first call clears the area and returns 10,
        // the second finds it cleared and returns null. The energy of 85 checked below is the
        // initial 75 plus this single 10.
        Assert.That(new[] { Land.ClearFogForReward("Fog 4"), Land.ClearFogForReward("Fog 4") }, Is.EqualTo(new int?[] { 10, null }));
        Assert.That(Land.GetPieceListByObid("E_SP_TA2", 1).Single().Occupant, Has.Property(nameof(EventSpecialData.IsCreatePieceSpawn)).False);
        holm.Events.Restart();
        holm.Sail();
        Assert.That((Energy, Land.GetPieceNumByObid("E_SP_TA2"), Saved.GetCollectionById("E_SP_TA2")?.obid), Is.EqualTo((85, 2, "E_SP_TA2")));

        // Empties the area first, so that any piece found after the second unlock could only come
        // from a new layout.
        Area().ForEach(tile => tile.RemovePiece());
        Land.UnlockArea("Fog 4");
        Assert.That(Area(), Is.All.Matches<TileData>(tile => tile is { IsOpen: true, Occupant: null }), "A cleared area is never laid out again.");
        Land.ClearFog("Fog 2");
        Assert.That(Land.BadgedAreas, Is.EqualTo(["Fog 3", "Fog 5", "Fog 6"]));

        Land.UnlockArea("Fog 3");
        Land.ClearFogForReward("Fog 3");
        holm.Stage.Run(1.5f);
        Assert.That(Reports.Last("eventenergy_get"), Does.Contain("\"island\""));
    }

    [Test]
    public void The_arrival_shows_the_goal_and_comes_back_after_its_scene([Values] bool isKilled)
    {
        using var holm = new HolmStage(StoryManager.Extra);
        float From(Vector2 place) => Vector2.Distance(Camera.Main.Transform.Position, place);
        FlyToGoal();
        // Restarts while the scene is still open. The arrival is not finished until the scene is
        // closed, so the whole flight has to play again.
        if (isKilled)
        {
            holm.Events.Restart();
            FlyToGoal();
        }

        holm.Stage.All<UIStoryLogic>().Single().OnClose();
        holm.Stage.Run(4);
        // The camera looks at a point off the tile itself, so the foot offset is added before the
        // tile is looked up.
        TileData? seen = Land.GetTileDataByWorldPos(Camera.Main.Transform.Position + new Vector2(0, BoardGrid.Foot));
        Assert.That((seen?.Occupant is ObstaclePieceData, seen?.IsOpen, Land.IsArriving), Is.EqualTo((true, true, false)));
        Assert.That(Island.Pieces.Where(piece => piece.isShowArrow).Select(piece => piece.Tile), Is.EqualTo([seen]));
        Assert.That(UIManager.Instance.IsExistUIWith(ModuleEnum.UIStoryLogic, "event_holm_crown"), Is.False);

        holm.Stage.Run(2);
        Vector2 view = Camera.Main.Transform.Position;
        holm.Events.Restart();
        holm.Sail();
        // The view the player left is restored to within one unit, instead of the flight starting
        // over.
        Assert.That((From(view) < 1, Camera.Main.Size), Is.EqualTo((true, 312f)));

        void FlyToGoal()
        {
            holm.Stage.Run(2);
            holm.Stage.All<UIStoryLogic>().Single().OnClose(); // The first quests at home.
            holm.Sail();
            ActivityModel row = Land.Island;
            Assert.That(Camera.Main.Size, Is.EqualTo(row.CameraStartSize * 100));

            // Sets off the flight, which runs in two legs: within 5.5 seconds the camera is at
            // CameraPos and the token window is open; once that is closed, 5 more seconds bring it
            // to TargetPos, where the scene opens.
            EventDefine.REMOVE_LOADING_PAGE.Send();
            holm.Stage.Run(5.5f);
            Assert.That(From(LandUnits.ToBoard(row.CameraPos)), Is.LessThan(1));
            holm.Stage.Find<UIActivityTokenInfoLogic>("UIActivityTokenInfo").OnClose();
            holm.Stage.Run(5);
            Assert.That(From(LandUnits.ToBoard(row.TargetPos)), Is.LessThan(1));
            Assert.That(UIManager.Instance.IsExistUIWith(ModuleEnum.UIStoryLogic, "event_holm_crown"));
        }
    }

    /// <summary>
    /// Leaves once almost at once and once after two seconds. Either way the view at home must stay
    /// exactly as it was and the token window must not turn up late.
    /// </summary>
    [Test]
    public void No_flight_follows_the_player_home([Values(0.2f, 2f)] float secondsThere)
    {
        using var holm = new HolmStage();
        holm.Sail();
        EventDefine.REMOVE_LOADING_PAGE.Send();
        holm.Stage.Run(secondsThere);
        holm.GoHome();
        (Vector2, float) view = (Camera.Main.Transform.Position, Camera.Main.Size);
        holm.Stage.Run(4);
        Assert.That((Camera.Main.Transform.Position, Camera.Main.Size), Is.EqualTo(view));
        Assert.That((holm.Stage.All<UIActivityTokenInfoLogic>().Count, Land.IsArriving), Is.EqualTo((0, false)));
    }

    [Test]
    public void The_next_event_begins_clean_and_keeps_only_the_ships()
    {
        using var holm = new HolmStage();
        holm.SailToMap("..oxx");
        Put("E99_B5", 0, 0).ActualUnlockPiece();
        // Moves the energy off its starting value, so that the 75 found in the next event cannot
        // be a leftover.
        Saved.UpdateEnergy(-70, onlyData: false, Define.CurrencyChangeType.BUILDING);
        int ship = Saved.UpdateShip(new Dictionary<string, int> { ["E99_B1"] = 3 });
        Saved.UpdateShipPosition(ship, new Vector2(90, -151.7f));
        holm.GoHome();

        RushManager.Instance.ActivityClose(DataRush.Instance.EventSlot);
        holm.Events.Restart();
        Assert.That((Saved.datasave.pieces.Count, Saved.GetClearedAreaCount(), Energy, DataEventLandMapFull.Instance.GetTileDataList().Count), Is.EqualTo((0, 0, 0, 0)));
        Assert.That(NotificationManager.Instance.GetFullEventEnergyDelay(), Is.Zero);
        DataRush.Instance.CreateNewActivityTest(Name);
        // The new event starts with an empty collection of its own, while the general collection
        // still knows the piece.
        Assert.That((Energy, Saved.GetCollectionById("E99_B5"), DataCollection.Instance.GetCollectionById("E99_B5")?.obid), Is.EqualTo((75, (Collection?)null, "E99_B5")));
        ShipData kept = Saved.GetShipList().Single();
        // Board x is stored as a hundredth, 90 as 0.9. Y is stored differently, -151.7 as -22.3,
        // and PlaceOf must turn it back.
        Assert.That(new[] { kept.x, kept.y, Saved.PlaceOf(kept)?.Y }, Is.EqualTo(new[] { 0.9f, -22.3f, -151.7f }).Within(0.01f));
        Assert.That(DataShip.Instance.GetShipList(), Is.Empty);
    }

    [Test]
    public void Bad_input_costs_a_line_each_and_no_piece()
    {
        using var holm = new HolmStage();
        holm.SailToMap("....", "....");
        // Returns the record held in the save itself, so the changes below go straight into what
        // the restart reads.
        DataPiece Record(string obid, int x) => Saved.datasave.pieces[Put(obid, x, 0).data.objectIndex];
        Record("E99_B1", 0).obid = "Nonsense";
        Record("E99_B2", 1);
        Record("E99_B3", 2).tileIndex = 1;
        DataPiece sketch = Record("E99_B4Fake", 3);
        (sketch.startTime, sketch.castTime) = (Utils.GetTimeStamp() + 86_400, 5);
        // A row is 40 indices long, so 45 is column 5 of the second row, outside this map of four
        // columns.
        Saved.datasave.pieces[Put("E99_B5", 3, 1).data.objectIndex].tileIndex = 45;
        Saved.ClearArea("Fog 77");

        holm.Events.Restart();
        holm.SailToMap("....", "....");
        // The unknown piece is left out, which frees tile 0. E99_B3 claims tile 1, already held by
        // E99_B2, and moves to 0; E99_B5 is brought back from 45 to 43.
        Assert.That(OnBoard, Is.EqualTo(["E99_B3 0", "E99_B2 1", "E99_B4Fake 3", "E99_B5 43"]));
        Assert.That(new[] { "\"Nonsense\"", "\"E99_B3\"", "\"E99_B4Fake\"", "\"E99_B5\"", "\"Fog 77\"", "\"E99_B2\"" }.Select(holm.Events.Logged), Is.EqualTo([1, 1, 1, 1, 1, 0]));
        // The start time was set a day ahead and has to come back no later than now.
        Assert.That(TileAt(3, 0).Occupant?.startTime, Is.InRange(1, Utils.GetTimeStamp()));
        // The unknown piece is missing from the board only; its record stays in the save.
        Assert.That((Saved.GetPieceById("Nonsense") is not null, Saved.GetPieceById("E99_B5")?.tileIndex, Saved.GetClearedAreaCount()), Is.EqualTo((true, 43, 1)));
    }

    [Test]
    public void An_island_without_a_map_leaves_the_player_at_home_and_a_trip_begins_only_once()
    {
        using var holm = new HolmStage();
        List<string> tips = [];
        EventDefine.SHOW_TIP.Listen(tips.Add);
        Assert.That(Land.CreateEventLand("Nowhere"), Is.False);
        holm.Stage.Run(0.5f);
        Assert.That((UIMap.Current != null, tips.Count), Is.EqualTo((true, 1)));
        // The second call comes while the first trip is still under way and is refused.
        Assert.That((Land.CreateEventLand(Name), Land.CreateEventLand(Name)), Is.EqualTo((true, false)));
    }
}
