/*
 * Tests how areas of fog are offered, bought, locked and opened, and what their hedges close off.
 * Most tests play a freshly started island: they set level, mana or pieces, let frames run, and
 * read the offers, badges, tips and events that follow. PressOffer leaves the mouse button held,
 * so its caller has to release it. The hedge test plays nothing: CellsOf builds a bare model of
 * the ground from the map's data, and Reachability is asked which tiles stay closed.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Board;

/// <summary>Clearing fog for mana.</summary>
public sealed class FogTests
{
    /// <summary>The cells that the hedge of an area closes off.</summary>
    private static readonly Dictionary<string, string> Closed = new()
    {
        ["Fog 4_1"] = "",
        ["Fog 5_1"] = "29,16 30,15 31,14",
        ["Fog 6_1"] = "15,7 16,7 18,8 17,6",
        ["Fog 7_1"] = "36,14 35,11 38,14",
        ["Fog 8_1"] = "30,21 31,19 31,18",
        ["Fog 9_1"] = "24,21 24,20 25,20",
        ["Fog 10_1"] = "",
        ["Fog 11_1"] = "28,26 30,28 33,27",
        ["Fog 12_1"] = "26,24 26,22 27,23 27,22 27,21",
        ["Fog 13_1"] = "18,18 19,19",
        ["Fog 14_1"] = "16,13 16,12 16,11 17,12 16,10 17,11 18,12",
        ["Fog 15_1"] = "11,13 12,13 11,11",
        ["Fog 16_1"] = "12,18 13,17 14,18",
        ["Fog 17_1"] = "14,23 15,23 16,23",
        ["Fog 18_1"] = "18,25 19,26 19,25",
        ["Fog 19_1"] = "23,29 25,27 25,25 26,26",
        ["Fog 20_1"] = "26,31 28,31 29,32",
        ["Fog 21_1"] = "19,37 19,35 20,36",
        ["Fog 22_1"] = "16,32 15,30 16,30 16,29",
        ["Fog 23_1"] = "13,30 14,30 14,29",
        ["Fog 24_1"] = "10,27 9,25 10,23 11,23 12,22",
        ["Fog 25_1"] = "6,21 6,20 7,20",
        ["Fog 26_1"] = "6,16 7,15 8,15",
        ["Fog 27_1"] = "2,28 3,26 4,27",
        ["Fog 28_1"] = "6,30 7,31 7,30",
        ["Fog 29_1"] = "5,35 5,34 6,35 6,34 8,34 9,33 10,32",
        ["Fog 30_1"] = "13,36 13,34 14,34",
        ["Fog 31_1"] = "15,38 15,37 16,38 16,37 17,38 16,36 16,35",
        ["Fog 32_1"] = "",
    };

    private BoardStage _game = null!;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void WithLevelAndManaEveryAreaOpensAfterTheOneBeforeIt()
    {
        _game.BeReadyForAllFog();
        // Read after the restart, as the start of a running count from which each area's price is
        // taken.
        int mana = DataUser.Instance.dataUserSave.mana;
        while (_game.PressOffer() is { } area)
        {
            // An area may be offered only if it has no predecessor or its predecessor is already
            // clear.
            Assert.That(area.previousFog, Is.Empty.Or.Matches<string>(id => DataMap.Instance.IsClearArea(id!)));
            mana -= area.unlockMana;
            // PressOffer holds the button down; letting go completes the purchase.
            _game.Stage.Release();

            Assert.That(DataMap.Instance.IsClearArea(area.areaId), area.areaId);
            Assert.That(DataUser.Instance.dataUserSave.mana, Is.EqualTo(mana));
            // Lists the pieces that disagree with their tile on whether they can be used; after a
            // clearing there must be none.
            Assert.That(Island.GetAllGrassByAreaId(area.areaId)!.Where(tile => tile.Piece != null && tile.Piece.data.IsAvailable != tile.IsAvailable), Is.Empty);
            _game.Stage.Run(1);
        }
        // The loop also ends when offers stop too early, so this makes sure that no area sold for
        // mana was left over.
        Assert.That(MapManager.Instance.areas.Where(area => area.currency == Define.Currency.MANA && !DataMap.Instance.IsClearArea(area.areaId)), Is.Empty);
    }

    [Test]
    public void AnOfferGoesWithTheManaForIt()
    {
        Area first = MapManager.Instance.areas.First(area => area.unlockMana > 0);
        DataUser.Instance.UpdateMana(first.unlockMana, onlyData: false);
        _game.Stage.Run(1);
        Assert.That(_game.Stage.All<UIClearFogLogic>(), Has.One.Items);
        // One mana below the price is enough to take the offer away again.
        DataUser.Instance.UpdateMana(-1, onlyData: false);
        _game.Stage.Run(1);
        Assert.That(_game.Stage.All<UIClearFogLogic>(), Is.Empty);
    }

    [Test]
    public void AnAreaWaitsForItsFriendAndSaysSo()
    {
        Area area = MapManager.Instance.areas.First(area => area.unlockCharacter != Define.Character.UNKNOW);
        // The level is met, so only the friend is missing. SaveLevel works from the next start on,
        // hence the restart.
        SaveLevel(area.unlockLevel);
        _game.Restart(isKilled: false);
        UIFogUnlock badge = Island.Badges.Single(badge => badge.areaId == area.areaId);
        Assert.That((badge.uiLock.Active, badge.uiLevelLock.uiLock.Active, badge.uiCharacterLock.uiLock.Active), Is.EqualTo((true, false, true)));

        var tips = new List<string>();
        // Listens only from here, so tips from the start of the game are not counted.
        EventDefine.SHOW_TIP.Listen(tips.Add);
        string friend = Character.GetObid(area.unlockCharacter);
        UIGrass fog = Island.GetAllGrassByAreaId(area.areaId)![0];
        // Brings the fog onto the screen, where the mouse can reach it.
        Camera.Main.Transform.Position = fog.Transform.Position;
        _game.Stage.Press(ScreenPlace(fog.Transform.Position));
        _game.Stage.Release();
        Assert.That(tips, Is.EqualTo(new[] { Texts.Get("tips.fog.need.character", $"<sprite name={friend}>") }));

        // The friend's arrival on the board must open the lock without another click or restart.
        LayOut((friend, 25, 9));
        Assert.That(badge.uiLock.Active, Is.False);
    }

    [Test]
    public void PiecesThatCanBeReachedAfterAClearingAreReportedOnceAndUsable()
    {
        Island.UnlockArea("Fog 4_1");
        var reported = new List<(UIPiece Piece, bool IsUsable)>();
        // Whether the piece is usable is noted at the moment of the event; a piece made usable
        // only afterwards would be recorded as false.
        EventDefine.MAP_RESOURCE_DATA_EXCHANGE_02.Listen(piece => reported.Add((piece, piece.data.IsAvailable)));
        foreach (string before in new[] { "Fog 2_1", "Fog 3_1", "Fog 4_1" })
            Island.ClearFog(before);

        List<UIPiece> reached = [.. Island.Pieces.Where(piece => piece.Tile is { IsAvailable: true, data.areaId: "Fog 4_1" })];
        Assert.That(reached, Is.Not.Empty);
        // The order does not matter but the number does: a piece reported twice would fail here.
        Assert.That(reported, Is.EquivalentTo(reached.Select(piece => (piece, true))));
    }

    [Test]
    public void NoCastleWillStandInFrontOfAnotherOneOrOfAMine()
    {
        // A castle at (0, 0) hides a big piece at (100, 300), but not one at (200, 300), which is
        // too far aside, nor one at (100, 390), which is too high.
        const float HalfWidth = 165;
        const float Height = 390;
        foreach (Area area in MapManager.Instance.areas.Where(area => area.unlockMana > 0))
            Island.UnlockArea(area.areaId);
        List<UIPiece> big = [.. Island.Pieces.Where(piece => piece.IsBigSize())];
        // Only castles are tested as what hides, but every big piece as what is hidden.
        Assert.That(
            from castle in big.OfType<UICastle>()
            from other in big
            let way = other.Transform.Position - castle.Transform.Position
            where other != castle && way.Y is >= 0 and < Height && Math.Abs(way.X) < HalfWidth
            select $"{castle.obid} hides {other.obid}",
            Is.Empty);
    }

    [Test]
    public void TheHandOfAnOfferIsAwayWhileAnArrowPointsAtAPiece()
    {
        _game.BeReadyForAllFog();
        UIPiece friend = Island.GetAllPiecesByObid("NPC_C")[0];
        Assert.That(HasHand());

        friend.ForceShowArrowDelay(-1);
        _game.Stage.Run(0.5f);
        Assert.That(HasHand(), Is.False);

        friend.HideArrowDelay();
        _game.Stage.Run(0.5f);
        Assert.That(HasHand());

        // Looks up the last offer at each call, the same one that PressOffer takes; without any
        // offer it throws.
        bool HasHand() => _game.Stage.All<UIClearFogLogic>()[^1].m_Arrow.Enabled;
    }

    [Test]
    public void TheArrowOfABadgeShrinksAwayAndComesBackWhole()
    {
        // The name alone could belong to other pictures, so only an image below a LessonArrow
        // counts. The search runs anew at each call.
        List<Image> Arrows() => [.. _game.Stage.All<Image>().Where(image => image.Name == "Arrow" && image.Host.GetInParents<LessonArrow>() != null)];
        LayOut();
        EventDefine.CLICK_LOCK_MAP_ARROW.Send();
        Image arrow = Arrows().Single();

        EventDefine.CLICK_LOCK_MAP.Send();
        // After 0.15 seconds the arrow must still be there but visibly smaller; 0.2 seconds later
        // it must be gone.
        _game.Stage.Run(0.15f);
        Assert.That(Arrows(), Has.One.Items);
        Assert.That(arrow.Transform.LocalScale.X, Is.LessThan(0.9f));
        _game.Stage.Run(0.2f);
        Assert.That(Arrows(), Is.Empty);

        EventDefine.CLICK_LOCK_MAP_ARROW.Send();
        _game.Stage.Run(0.1f);
        // The shrinking must not leave its small scale behind for the next showing.
        Assert.That(Arrows().Single().Transform.LocalScale.X, Is.EqualTo(1).Within(0.01f));
        // The badge ends with its island while the arrow is shown.
        MapManager.Instance.CreateMainLand();
        // The island was built anew under a shown arrow; these seconds give leftovers of the old
        // badge time to show up.
        _game.Stage.Run(3);
        Assert.That(Arrows(), Is.Empty);
    }

    /// <summary>
    /// Both cases get the same tip; only the number of ORDER_REDPOINT events tells them apart.
    /// </summary>
    [TestCase(true, 1, TestName = "an order that can be cooked lights its mark")]
    [TestCase(false, 0, TestName = "one that lacks something does not")]
    public void WhoeverLacksManaIsLedToAnOrder(bool canBeCooked, int marks)
    {
        LayOut(("NPC_A", 25, 9));
        DataGameOrder.Instance.InsertNewOrder("NPC_A", "RC_A");
        // Gives just the amount the dish takes, read from the table, so the test holds when the
        // recipe changes.
        if (canBeCooked)
            DataUser.Instance.UpdateOrderPrices("PR_C5", Needed("RC_A", "PR_C5"));
        var tips = new List<string>();
        int sent = 0;
        EventDefine.SHOW_TIP.Listen(tips.Add);
        EventDefine.ORDER_REDPOINT.Listen(() => sent++);

        Island.GoToMana();

        Assert.That(tips, Is.EqualTo(new[] { Texts.Get("tips.fog.start.new.order") }));
        Assert.That(sent, Is.EqualTo(marks));
    }

    /// <summary>
    /// A quick tap and a press held for a second must both give the tip, and just once.
    /// </summary>
    [TestCase(0)]
    [TestCase(1)]
    public void AClickOnLockedFogSaysWhatIsMissing(float secondsHeld)
    {
        var tips = new List<string>();
        EventDefine.SHOW_TIP.Listen(tips.Add);
        Camera.Main.Transform.Position = TileAt(26, 4).Transform.Position;

        _game.Stage.Press(ScreenPlace(TileAt(26, 4).Transform.Position));
        _game.Stage.Run(secondsHeld);
        _game.Stage.Release();

        Assert.That(tips, Is.EqualTo(new[] { Texts.Get("tips.fog.need.level", 2) }));
    }

    [Test]
    public void HedgesCloseOffWhatTheDesignerMeans()
    {
        // Only areas sold for mana with isActivePurpleFog set are checked; each needs an entry in
        // Closed, or the lookup throws.
        foreach (Area area in MapManager.Instance.areas.Where(area => area is { isActivePurpleFog: true, currency: Define.Currency.MANA }))
        {
            Dictionary<GridCell, FakeTile> cells = CellsOf(area);
            var board = new BoardTiles<FakeTile>([.. cells.Values]);
            // These are the same objects as on the board, so an obstacle taken away here is gone
            // there too.
            List<FakeTile> behind = [.. area.grassList.Select(tile => cells[tile.Cell])];
            // Worked out anew at each call, because the loop below changes the board.
            List<FakeTile> Enclosed() => [.. Reachability.Find(board, behind, Reachability.MainGate)];

            // The obstacles themselves are left out. Both lists are sorted as text, so the order
            // in which Closed names its cells does not matter.
            Assert.That(Enclosed().Where(tile => tile.Occupant is not Obstacle).Select(tile => BoardGrid.ToDesigner(tile.Cell)).Select(cell => $"{cell.X},{cell.Y}").Order(),
                Is.EqualTo(Closed[area.areaId].Split(' ', StringSplitOptions.RemoveEmptyEntries).Order()), area.areaId);
            // Takes away one obstacle per round that can be reached from outside, until nothing is
            // closed off. If tiles stay closed and no such obstacle is left, the search gives null
            // and the test breaks off.
            while (Enclosed() is { Count: > 0 } still)
            {
                FakeTile obstacle = behind.Find(tile => tile.Occupant is Obstacle && !still.Contains(tile))!; // Or nobody gets in.
                obstacle.Occupant = null;
            }
        }
    }

    /// <summary>An island on which only the areas before this one are clear, and empty.</summary>
    private static Dictionary<GridCell, FakeTile> CellsOf(Area area)
    {
        Dictionary<GridCell, FakeTile> cells = MapManager.Instance.Ground.ToDictionary(tile => tile.Cell, tile => new FakeTile(tile.Cell));
        var clear = new HashSet<string>();
        // Walks back by previousFog until no area is found. The area itself is in the set too, so
        // its own tiles carry no thick fog.
        for (Area? before = area; before is not null; before = MapManager.Instance.GetAreaById(before.previousFog))
            clear.Add(before.areaId);
        foreach (MapTile tile in MapManager.Instance.areas.Where(other => !clear.Contains(other.areaId)).SelectMany(other => other.grassList))
            cells[tile.Cell].FogStatus = TileFog.Thick;
        foreach ((string obid, IReadOnlyList<MapTile> places) in area.pieces)
        {
            // Made only to learn its size and kind; it is never put on the real island.
            MergeObject piece = PieceFactory.CreateKnown(obid);
            // A piece larger than 1 fills the four cells that begin at its place, and all four
            // hold the same object.
            foreach (GridCell cell in places.SelectMany(place => piece.size > 1 ? BoardGrid.FourCells(place.Cell) : [place.Cell]))
                cells[cell].Occupant = piece;
        }
        return cells;
    }
}
