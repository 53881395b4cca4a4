/*
 * Checks the board of an event island: how map data becomes tiles, which tiles are enclosed, where
 * pushed pieces go, and what merging, building and cutting yield. Small maps are written as
 * strings, one string for a row and one character for a cell, and HolmStage turns them into a
 * board. SailToMap takes the player there by a trip, after which enclosure and discovery can be
 * read, and Put adds single pieces by column and row. Results are read from the live tiles and
 * from the save, since the two must agree.
 */
using CorvellGame;
using Quillmere;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

public sealed class LandTileTests
{
    /// <summary>
    /// Counts the live tiles, so that Paths can compare them with the saved list.
    /// </summary>
    private static int Enclosed => Land.tileDataList.Count(tile => tile.IsPurple);

    [Test]
    public void A_map_names_its_cells_by_their_place_in_the_list()
    {
        using var holm = new HolmStage();
        // Cell 1 is empty and gets no tile, yet it still uses up its index, while sortOrder counts
        // only the tiles made. The value 1 gives grass, 256 a bridge and 257 both. After index 5
        // the 80 commas lead to index 85.
        Land.LoadLandData(Name, new LandNewObject { Data = "0,,1,257,256,2" + new string(',', 80) + "1" }, []);
        Assert.That(
            Land.tileDataList.Select(tile => (tile.tileIndex, tile.sortOrder, tile.isGrass, tile.isBrige)),
            Is.EqualTo([(0, 1, false, false), (2, 2, true, false), (3, 3, true, true), (4, 4, false, true), (5, 5, false, false), (85, 6, true, false)]));
        // Rows are 40 cells wide, so 85 is 2 × 40 + 5: column 5 of row 2. GetTileDataByXY takes
        // the row first, and both numbers negated.
        Assert.That((Land.GetTileDataByXY(-2, -5)?.tileIndex, Land.GetTileDataByTileIndex(85)?.Cell), Is.EqualTo((85, new GridCell(5, 2))));
    }

    [TestCase(".xx", 0, TestName = "open ground frees its neighbours")]
    [TestCase(".==xx", 0, TestName = "a bridge carries a path")]
    [TestCase(". xx", 2, TestName = "the sea does not")]
    [TestCase(".fx", 0, TestName = "a piece that can be moved is no wall")]
    [TestCase(".Oxx", 2, TestName = "an obstacle is reached, and shuts in what lies behind it")]
    public void Paths(string map, int enclosed)
    {
        using var holm = new HolmStage();
        holm.SailToMap(map);
        Assert.That((Enclosed, DataEventLandMapFull.Instance.GetTileDataList().Count), Is.EqualTo((enclosed, enclosed)));
        Assert.That(Land.FindAllEmptyTileData(), Has.None.Matches<TileData>(tile => tile is { isBrige: true } or { IsPurple: true }));
    }

    [Test]
    public void A_sketch_that_comes_out_of_fog_onto_an_enclosed_tile_is_not_discovered_yet()
    {
        using var holm = new HolmStage();
        holm.Stand("..");
        Piece rose = Put("E99_B4Fake", 0, 0);
        rose.FogUnLock(actualUnlock: false, isFly: false);
        // The piece no longer carries the Fake ending it was put with, but the collection must not
        // have an entry for it yet.
        Assert.That((rose.obid, Saved.GetCollectionById("E99_B4") is null), Is.EqualTo(("E99_B4", true)));
    }

    [Test]
    public void What_is_enclosed_stays_so_over_a_restart_and_is_discovered_when_its_obstacle_goes()
    {
        using var holm = new HolmStage();
        holm.SailToMap(".Ofx");
        holm.Events.Restart();
        holm.SailToMap(".Ofx");
        Assert.That((Enclosed, Land.GetPieceActiveByObid("E99_B2") == null, Saved.GetCollectionById("E99_B2") is null), Is.EqualTo((2, true, true)));

        // The obstacle has to leave before the paths are worked out again from its tile, because
        // an obstacle shuts in what lies behind it.
        TileAt(1, 0).RemovePiece();
        Land.CalObstacleaAvailable(TileAt(1, 0));
        Assert.That((Enclosed, Land.GetPieceActiveByObid("E99_B2") == null, Saved.GetCollectionById("E99_B2") is null), Is.EqualTo((0, false, false)));
    }

    [Test]
    public void Free_tiles_are_found_by_distance_and_a_piece_that_is_pushed_is_saved_where_it_goes()
    {
        using var holm = new HolmStage();
        holm.Stand("...", "...", "...");
        TileData middle = TileAt(1, 1);
        Piece pushed = Put("E99_B1", 1, 1);
        Piece dragged = Put("E99_B2", 2, 2);
        TileAt(1, 0).IsLocked = true;
        // The neighbours 40, 42 and 81 lie nearest, 1 is locked and therefore left out, and of the
        // equally distant corners the lowest index, 0, comes next.
        Assert.That(Land.FindEmptyTileData(middle, 4).Select(tile => tile.tileIndex), Is.EqualTo([40, 42, 81, 0]));
        // A request for 0 tiles still returns one. The search for a single tile settles the tie
        // differently: it gives 81, where the list starts with 40.
        Assert.That((Land.FindEmptyTileData(middle, 0).Count, Land.GetTileDataWithMinDis(middle)?.tileIndex), Is.EqualTo((1, 81)));

        holm.Drag(dragged, middle);
        Assert.That((pushed.AttachTileData?.tileIndex, Saved.GetPieceById("E99_B1")?.tileIndex, Saved.GetPieceById("E99_B2")?.tileIndex), Is.EqualTo((40, 40, 41)));
        // With the free tiles locked, the pushed piece has nowhere to go and takes the tile the
        // dragged one left. Locked but empty tiles do not make the land full.
        Land.FindAllEmptyTileData().ForEach(tile => tile.IsLocked = true);
        holm.Drag(dragged, TileAt(0, 1));
        Assert.That((dragged.Tile.tileIndex, pushed.Tile.tileIndex, Land.IsLandFull()), Is.EqualTo((40, 41, false)), "without a free tile they change places");
    }

    [TestCase("E99_B1", "E99_B1", 3, "E99_B2", TestName = "the first flowers need no sketch")]
    [TestCase("E99_B3", "E99_B3", 4, "E99_B4Fake E99_B3", TestName = "later ones become one, and the fourth comes back built")]
    [TestCase("E_SP_TA1", "Boost_CR", 5, "E_SP_TA2 E_SP_TA2", TestName = "a whole ball stands in for a creature")]
    [TestCase("E99_CH1_A", "E99_CH1_B", 3, "", TestName = "chests of two chains stay apart")]
    [TestCase("E99_B4Fake", "E99_B4Fake", 3, "", TestName = "sketches do not merge")]
    [TestCase("E99_B9", "E99_B9", 3, "", TestName = "nor does the last flower")]
    [TestCase("IslandEnergy1", "Boost_CR", 3, "", TestName = "nor energy, even with a ball")]
    [TestCase("E99_OB1_A", "Boost_CR", 3, "", TestName = "nor obstacles")]
    public void Merges(string lying, string dropped, int count, string results)
    {
        using var holm = new HolmStage();
        holm.SailToMap("....", "", ".");
        // ToList puts down the whole row before the first piece is taken; a lazy sequence would
        // place only that one. The empty second row of the map keeps the held piece apart from
        // them.
        PieceData model = Enumerable.Range(0, count - 1).Select(x => Put(lying, x, 0)).ToList()[0].data;
        PieceData held = Put(dropped, 0, 2).data;
        // Pieces that are not the same give a group of 0 and so no result. Four E99_B3 give one
        // sketch from three of them, and the fourth comes back as it was; five creatures give two
        // of the next.
        int group = held.IsSame(model) ? MergeRules.FindPiecesForMerge(Land.Tiles, TileAt(0, 0), TileAt(0, 2)).Count : 0;
        Assert.That(string.Join(' ', PieceDataFactory.CreateMergePieces(model, group).Select(piece => piece.obid)), Is.EqualTo(results));
    }

    [Test]
    public void A_sketch_that_is_built_is_saved_paid_and_discovered_under_its_real_name()
    {
        using var holm = new HolmStage();
        holm.SailToMap(".");
        Piece flower = Put("E99_B3Fake", 0, 0);
        int before = DataUser.Instance.dataUserSave.exp;
        ((EventBuildingData)flower.data).SetNotFake();
        Saved.UpdatePieces(flower);
        flower.ActualUnlockPiece();
        Land.UpdateMergeRewards([flower.data, flower.data], TileAt(0, 0));
        Assert.That((Saved.datasave.pieces.Values.Single().obid, Saved.datasave.collections.Single().obid), Is.EqualTo(("E99_B3", "E99_B3")));
        // The flower is passed twice, so its creation reward is due twice.
        Assert.That(DataUser.Instance.dataUserSave.exp - before, Is.EqualTo(2 * PieceManager.Instance.GetCreateReward("E99_B3")?[Define.Currency.EXP]));
    }

    [Test]
    public void An_obstacle_finds_the_rows_of_its_cuts_under_its_family()
    {
        using var holm = new HolmStage();
        holm.SailToMap(".");
        var obstacle = (ObstaclePieceData)Put("E99_OB3_B", 0, 0).data;
        // After one cut the reward comes from row 1 of the family and the price of the next cut
        // from row 2, hence 7 coins and a cost of 11.
        obstacle.cutTimes = 1;
        PieceManager.Instance.GetObstacleConfig("Ev_OBB1")?.stepRewards[Define.Currency.COIN] = 7;
        PieceManager.Instance.GetObstacleConfig("Ev_OBB2")?.cost[Define.Currency.EVENTENERGY] = 11;
        int before = DataUser.Instance.dataUserSave.coin;
        Land.UpdateRemoveObstacleReward(obstacle, default);
        Assert.That((DataUser.Instance.dataUserSave.coin - before, obstacle.GetObstacleEnergyCost()), Is.EqualTo((7, 11)));
    }
}
