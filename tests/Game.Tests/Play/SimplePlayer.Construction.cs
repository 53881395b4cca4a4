using CorvellGame;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Play;

/// <content>Buildings, sites, gates and mines.</content>
internal sealed partial class SimplePlayer
{
    /// <summary>He keeps so much energy for obstacles, which open the way.</summary>
    private const int EnergyToSpare = 30;

    /// <summary>Enough for any dig or gate of the first hours.</summary>
    private const int EnergyOfOneGo = 15;

    /// <summary>He has just come back, or has bought some.</summary>
    private const int PlentyOfEnergy = 70;

    private const int SecondsOfShortJob = 200;
    private const int SecondsWorthATap = 20;
    private const int SecondsOfLongJob = 3600;
    private const int SecondsUntilNextVisit = 4 * 3600;

    /// <summary>Long work on sketches and on thickets takes turns, or one of the two would never be done.</summary>
    private bool _isThicketsTurn;

    private static bool WaitsForWorker(UIPiece piece) => piece is UIConstruction { IsUnderConstruction: false } && piece.data.loots.Count == 0 && piece.data switch
    {
        Sketch sketch => !sketch.isBuildingActive,
        Castle castle => castle.isBase && castle.buildingIndexs.Count >= Castle.BuildingsOfSite,
        Mine mine => mine is { DigsLeft: 0, startUnearthTime: 0 },
        _ => false,
    };

    /// <summary>He is about to close the game, so now the long jobs are started.</summary>
    private bool IsLeaving => _leavesAt - _game.Stage.Now < TimeSpan.FromMinutes(3);

    /// <summary>One worker stays free for what is done soon, as long as there is energy for that: while he plays, and when he comes back.</summary>
    private bool HasWorkerFor(int seconds)
    {
        bool isShort = seconds <= (IsLeaving ? SecondsUntilNextVisit : SecondsOfShortJob) || (!IsLeaving && User.curEnergy < EnergyOfOneGo);
        return User.curWorker > (isShort ? 0 : IsLeaving || seconds <= SecondsOfLongJob ? 1 : User.worker);
    }

    /// <summary>A castle gets the last worker when he leaves, because what is meant for it piles up until it stands.</summary>
    private bool StartBuilding()
    {
        UIPiece? thicket = _isThicketsTurn ? ThicketToCut : null;
        int longest = thicket != null && SecondsOfCut(thicket) > SecondsOfShortJob ? SecondsOfShortJob : int.MaxValue;
        UIConstruction? waiting = User.curWorker == 0 ? null : Usable.Where(WaitsForWorker).OfType<UIConstruction>()
            .Where(site => (IsLeaving && site is UICastle) || (site.GetCastTime() <= longest && HasWorkerFor(site.GetCastTime())))
            .MaxBy(site => IsLeaving ? site.GetCastTime() : -site.GetCastTime());
        return waiting != null && Watch("building", _ => false, () =>
        {
            _isThicketsTurn |= waiting.GetCastTime() > SecondsOfShortJob;
            _hand.Accept<UIBuildingTipsLogic>(waiting, bubble => bubble.m_BuidlingBtn);
        });
    }

    private bool FillSites() => Tap("giving a building to a site", Usable.FirstOrDefault(piece =>
        piece.data is Building building && Usable.OfType<UICastle>().Any(site => site.NeedsBuildings && site.CanTake(building))));

    /// <summary>A built castle takes all of its letter that no quest asks for, and grows by it.</summary>
    private bool FeedCastles()
    {
        foreach (UICastle castle in Usable.OfType<UICastle>().Where(castle => castle.IsIntegratedCastle()))
        {
            UIPiece? building = Usable.FirstOrDefault(piece => piece.data is Building building && castle.CanTake(building) && !IsWanted(building));
            if (building != null)
                return Watch("feeding a castle", gone => gone == building.data, () => _hand.Drag(building, castle.Tile));
        }
        return false;
    }

    /// <summary>It is as much worth to the castle as what it would become. Fives and a full board are merged nevertheless, or he would never be done with feeding.</summary>
    private bool IsForCastle(MergeObject piece) =>
        Room > Crowded && piece is Building building && !IsWanted(building) && Usable.Any(other => other.data is Castle { isBase: false } castle && castle.objType == building.objType);

    /// <summary>A quest asks for it, or for something that it is to become.</summary>
    private static bool IsWanted(Building building) => DataQuest.Instance.GetAllQuest().Exists(open =>
        Asks(open, Define.QuestSubType.CREATE_PIECE) && PieceFactory.Create(QuestManager.Instance.quests[open.questId].pieceObid ?? "") is Building wanted
        && wanted.objType == building.objType && wanted.level >= building.level);

    /// <summary>The globe stands for the third of the best pair that lies side by side.</summary>
    private bool UseGlobe()
    {
        UIPiece? globe = Usable.FirstOrDefault(piece => piece.data is BoostCR ball && ball.IsMaxLevel());
        UIPiece? best = globe == null ? null : Usable
            .Where(piece => piece.data is Building { isBuildingActive: true } or Decoration && piece.data.LargestGroup > 0 && MergeRules.FindPiecesForMerge(Island.Tiles, piece.Tile, globe.Tile).Count == 3)
            .MaxBy(piece => piece.data.level);
        return globe != null && best != null && Watch("using a globe", gone => gone == globe.data || gone.obid == best.obid, () =>
        {
            if (!_hand.Drag(globe, best.Tile))
                return;
            _game.Stage.Run(1);
            _hand.Click("YesBtn");
        });
    }

    /// <summary>A red worker helps where the most is left to do.</summary>
    private bool SendRedWorker()
    {
        UIPiece? red = Usable.FirstOrDefault(piece => piece is UIBoostWR worker && worker.IsUseWorker() && piece.data.level == piece.data.GetMaxLevel());
        UIConstruction? work = red == null ? null : Island.GetAllCanUseRedWorkerPieces().MaxBy(site => site.GetCastTime());
        return red != null && work != null && Watch("sending a red worker", gone => gone == red.data, () =>
        {
            _hand.Drag(red, work.Tile);
            _game.Stage.Run(2);
        });
    }

    /// <summary>Until its worker is free. A castle's site has no such tap.</summary>
    private static int SecondsLeft(UIPiece piece) => piece switch
    {
        UIObstacle cut => cut.GetCalTimeRemaining(),
        UIConstruction { IsUnderConstruction: true } site and not UICastle => site.CalTimeRemainingBuilding(),
        _ => 0,
    };

    /// <summary>No worker is free, but a tap ends the last seconds of a job for nothing.</summary>
    private bool EndAJob()
    {
        const int SecondsOfTap = 3;
        UIPiece? busy = User.curWorker > 0 ? null : Usable.FirstOrDefault(piece => SecondsLeft(piece) is > SecondsOfTap and <= ConstantsManager.FreeSeconds);
        return busy != null && Tap("ending a job", busy);
    }

    /// <summary>No worker is free, and he has gems to spare, so he lets one finish at once.</summary>
    private bool FinishAJob()
    {
        const int GemsToKeep = 60;
        UIPiece? busy = User.curWorker > 0 || User.curEnergy < EnergyToSpare || User.crystal < GemsToKeep ? null : Usable.FirstOrDefault(piece =>
            piece is UIObstacle cut ? cut.GetCalTimeRemaining() > SecondsWorthATap : piece is UIBuilding { IsUnderConstruction: true } or UIMine { IsUnderConstruction: true });
        return busy != null && Watch("paying for a job", _ => false, () =>
        {
            _hand.Tap(busy);
            _game.Stage.Run(0.5f);
            _hand.Click("UICompleteNow/BuyBtn");
        });
    }

    /// <summary>What the task list asks for comes before obstacles, which would take all his energy. For long counts he digs while he has plenty.</summary>
    private bool FollowTheList() =>
        (IsAskedFor(Define.QuestSubType.USE_MINE) && Dig(EnergyOfOneGo)) || (IsAskedFor(Define.QuestSubType.USE_MONUMENT) && OpenGates(EnergyOfOneGo))
        || (!HasEnoughThickets && DataQuest.Instance.GetAllQuest().Exists(open => Asks(open, Define.QuestSubType.USE_MINE)) && Dig(PlentyOfEnergy));

    /// <summary>The newest castle gives what he lacks most.</summary>
    private bool OpenGates(int leastEnergy)
    {
        IEnumerable<UIPiece> open = Usable.Where(piece => piece.data is Castle { isBase: false, loots.Count: 0 } castle && GateRules.SecondsLeft(castle) == 0).OrderByDescending(castle => castle.obid, StringComparer.Ordinal);
        UIPiece? castle = Room < Crowded || User.curEnergy < leastEnergy ? null : AskedForFirst(open, Define.QuestSubType.USE_MONUMENT).FirstOrDefault();
        return castle != null && Watch("opening a gate", _ => false, () =>
        {
            _hand.Tap(castle);
            if (UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UICastleWaitCollectLogic))
                _hand.Click("UICastleWaitCollect/CollectBtn");
            _game.Stage.Run(2);
        });
    }

    private bool Dig(int leastEnergy)
    {
        UIPiece? mine = User.curWorker == 0 || Room < Crowded || User.curEnergy < leastEnergy
            ? null
            : AskedForFirst(Usable.Where(piece => piece.data is Mine { DigsLeft: > 0, startMineBuildingTime: 0, loots.Count: 0 }), Define.QuestSubType.USE_MINE).FirstOrDefault();
        return mine != null && Watch("digging", _ => false, () =>
        {
            _hand.Accept<UIMineUnearthLogic>(mine, bubble => bubble.m_MineBtn);
            _game.Stage.Run(1);
        });
    }
}
