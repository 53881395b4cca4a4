using CorvellGame;
using Game.Tests.Board;
using Game.Tests.Islands;
using Game.Tests.SaveData;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Play;

/// <summary>
/// Somebody of ordinary skill who plays with the mouse: merges what merges, in fives when there is room to wait for them, taps
/// what offers something, cooks what friends ask for, and sends the workers to work. Fails when a piece goes without a reason.
/// </summary>
internal sealed partial class SimplePlayer
{
    /// <summary>With fewer free tiles three are enough for a merge, and chests stay shut.</summary>
    private const int Crowded = 12;

    private const float SecondsToThink = 0.6f;
    private const string Waiting = "waiting";

    private readonly BoardStage _game;
    private readonly PlayersHand _hand;
    private readonly HolmPlayer _holm;
    private readonly Func<bool>[] _moves;
    private readonly Dictionary<string, (int Times, DateTime Again)> _inVain = [];
    private DateTime _leavesAt = DateTime.MaxValue;
    private int _missedMerges;
    private int _windowsAwaited;
    private float _wait;
    private IReadOnlyList<UIPiece>? _usable;

    /// <summary>What he wants to dig up. A window may come over the question, and then he says yes only later.</summary>
    private MergeObject? _dugUp;

    public SimplePlayer(BoardStage game)
    {
        (_game, _hand, _holm) = (game, new PlayersHand(game.Stage), new HolmPlayer(game.Stage, group: 5));
        _moves =
        [
            FollowLesson, CloseWindows, WaitWhileHeld, LeadAway,
            PickUpTokens, ClaimTasks, UnloadShips, FetchFreeChest, ClearFog, ClearSeasonCell, TalkToFriends, TakeWhatWaits, GatherFruit, () => Merge(5), () => Room < Crowded && MakeRoom(), FillSites, EndAJob, StartBuilding, OpenChests, UseGlobe, SendRedWorker,
            FollowTheList, ClearWithered, Cut, () => Merge(3), PickUp, () => OpenGates(EnergyToSpare), () => !HasEnoughThickets && Dig(EnergyToSpare), ClaimPrizes, CatchFirefly, TakeGifts, FetchEnergy, ChangeGems, GoRoundTheMarket, FeedCastles, SailToTheHolm, FinishAJob,
        ];
    }

    /// <summary>What was done, and how often.</summary>
    public SortedDictionary<string, int> Done { get; } = [];

    /// <summary>Those that came off, where <see cref="Done"/> also counts the others.</summary>
    public int Merges { get; private set; }

    /// <summary>What he did last, or is doing.</summary>
    public string LastMove { get; private set; } = "";

    /// <summary>Seconds in which nothing could be done.</summary>
    public float Idle { get; private set; }

    /// <summary>The longest time without a move, in seconds.</summary>
    public float LongestWait { get; private set; }

    /// <summary>He cuts nothing, whatever he is told.</summary>
    public bool LeavesObstacles { get; set; }

    public IReadOnlyList<string> Errors => _game.Errors;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    /// <summary>Whatever a move may change.</summary>
    private static int State
    {
        get
        {
            var all = new HashCode();
            foreach (UIPiece piece in Island.Pieces)
                all.Add((piece.data, piece.Tile, piece.data.loots.Count));
            all.Add((GuideManager.Instance.curStep, User.exp, User.curEnergy, User.curWorker, User.coin, User.mana, User.crystal));
            all.Add((UIManager.Instance.WaitOpenUICount(), FrontWindow, DataRush.Instance.MainSlot.token, DataSeason.Instance.GetSeasonData().token));
            foreach (GameOrderData order in DataGameOrder.Instance.GetOrderList())
                all.Add(order.startTime);
            return all.ToHashCode();
        }
    }

    private static int Room => Island.GetEmptyGrassCount();

    /// <summary>Looked up once for each move.</summary>
    private IReadOnlyList<UIPiece> Usable => _usable ??=
        [.. Island.Pieces.Where(piece => (_shown is null || _shown == ChainOf(piece)) && piece.data.IsAvailable && piece.AttachGrass is { FogStatus: TileFog.None, Locked: false })];

    /// <param name="time">How long.</param>
    /// <param name="leavesAt">When he will close the game, if not at the end of that time.</param>
    public void Play(TimeSpan time, DateTime? leavesAt = null)
    {
        DateTime end = _game.Stage.Now + time;
        _leavesAt = leavesAt ?? end;
        while (_game.Stage.Now < end)
            Move();
        Assert.That(UnsavedRecords.LookAtPieces().Concat(UnsavedRecords.Look()), Is.Empty, $"Unsaved after {LastMove}.");
    }

    /// <summary>Makes the best move that there is, or waits a moment.</summary>
    public void Move()
    {
        _usable = null;
        if (_moves.Any(move => move()))
        {
            _wait = 0;
            return;
        }
        const int SecondsToWait = 2;
        Watch(Waiting, _ => false, () => _game.Stage.Run(SecondsToWait));
        string lack = User.curWorker == 0 ? "a worker" : User.curEnergy < EnergyToSpare ? "energy" : "something to do";
        Done[$"waiting for {lack}"] = Done.GetValueOrDefault($"waiting for {lack}") + 1;
        _wait += SecondsToWait + SecondsToThink;
        Idle += SecondsToWait + SecondsToThink;
        LongestWait = Math.Max(LongestWait, _wait);
    }

    /// <summary>A quest in the task list asks for this, so he does it even where he would otherwise save up. Long counts he leaves to time.</summary>
    private static bool IsAskedFor(Define.QuestSubType goal)
    {
        const int LongCount = 20;
        return DataQuest.Instance.GetAllQuest().Exists(open => open.targetValue <= LongCount && Asks(open, goal));
    }

    /// <summary>Of these he takes first what a quest names.</summary>
    private static IEnumerable<UIPiece> AskedForFirst(IEnumerable<UIPiece> pieces, Define.QuestSubType goal)
    {
        HashSet<string?> named = [.. DataQuest.Instance.GetAllQuest().Where(open => Asks(open, goal)).Select(open => QuestManager.Instance.quests[open.questId].pieceObid)];
        return pieces.OrderByDescending(piece => named.Contains(piece.obid));
    }

    private static bool Asks(QuestData open, Define.QuestSubType goal) => open.status == QuestStatus.Doing && QuestManager.Instance.quests[open.questId].subType == goal;

    /// <summary>Makes a move, and checks that no piece has vanished but those that may.</summary>
    /// <returns>False: it was in vain just now, so he does something else.</returns>
    private bool Watch(string move, Func<MergeObject, bool> mayGo, Action act)
    {
        if (_inVain.TryGetValue(move, out var tried) && _game.Stage.Now < tried.Again)
            return false;
        List<MergeObject> before = [.. Island.Pieces.Select(piece => piece.data)];
        int state = State;
        LastMove = move;
        act();
        _game.Stage.Run(SecondsToThink);
        _usable = null;
        Done[move] = Done.GetValueOrDefault(move) + 1;
        IEnumerable<string> gone = before.Except(Island.Pieces.Select(piece => piece.data)).Where(piece => !mayGo(piece) && piece != _dugUp && !LeavesByItself(piece)).Select(piece => piece.obid);
        Assert.That(gone, Is.Empty, $"gone without a reason: {move}");
        NoteSuccess(move, isSuccess: State != state || move == Waiting);
        return true;
    }

    /// <summary>Something may hide for a moment what he wants to touch. What is in vain for minutes is an error of the game.</summary>
    private void NoteSuccess(string move, bool isSuccess)
    {
        const int SecondsUntilNextTry = 10;
        const int MostTries = 15;
        if (isSuccess)
        {
            _inVain.Remove(move);
            return;
        }
        int times = _inVain.GetValueOrDefault(move).Times + 1;
        _inVain[move] = (times, _game.Stage.Now.AddSeconds(times < 3 ? 0 : SecondsUntilNextTry));
        if (times < MostTries)
            return;
        _game.Stage.Picture("Play/in-vain");
        Assert.Fail($"{move} changes nothing, however often he tries");
    }

    /// <summary>Keepsakes of friends who are home and plants that have retired become coins, the first workers fly to their counter, and any stray tap gathers a fruit or empties a thicket that was cut.</summary>
    private static bool LeavesByItself(MergeObject piece) => piece switch
    {
        Plant plant => plant.level == Plant.Ripe || PiecesReproductionManager.Instance.GetOrderPriceRecover().Contains(Plant.GetObid(plant.objType, Plant.Ripe)),
        Obstacle thicket => thicket.loots.Count > 0,
        Decoration keepsake => DataCollection.Instance.GetCharacterById(Character.GetObid(keepsake.objType)) is not null,
        Character { objType: Define.Character.WORKER_1 } => LevelManager.Instance.currentLevel >= 3 || DataQuest.Instance.QuestIsExist("3_KillTree"),
        _ => false,
    };

    private bool Tap(string move, UIPiece? piece) => piece != null && Watch(move, gone => gone == piece.data, () => _hand.Tap(piece));

    /// <summary>Clicks what a bubble over a piece offers, unless a window comes between.</summary>
    private void Accept(string offer)
    {
        if (!PlayersHand.HasWindow)
            _hand.Click(offer);
    }

    private static UIBase? FrontWindow => Enum.GetValues<ModuleEnum>()
        .Where(module => module != ModuleEnum.UIFrameLogic && UIManager.Instance.IsExistAndOpenedUI(module))
        .OrderBy(UIManager.Instance.GetUIIndex).Select(UIManager.Instance.GetOpenedUI).LastOrDefault();

    private bool CloseWindows()
    {
        const int MostWaits = 40;
        if (!PlayersHand.HasWindow)
        {
            _windowsAwaited = 0;
            return false;
        }
        _game.Stage.Run(1.5f); // It comes flying.
        UIBase? window = FrontWindow;
        bool isToWait = window == null || window.UIIsClose() || window is UITaskCompleteTipsLogic or UIScaleTipsLogic or UIGuide4Logic;
        _windowsAwaited = isToWait ? _windowsAwaited + 1 : 0;
        Assert.That(_windowsAwaited, Is.LessThan(MostWaits), "A window neither comes nor goes.");
        if (window is UIStoryLogic dialogue)
            return Watch("reading", _ => false, () => Read(dialogue));
        if (window is UIGuideTaskTipLogic tip)
            return Watch("following the tip", _ => false, () => Follow(tip));
        return window == null || isToWait || Watch($"closing {window.Name}", _ => false, () => _hand.Close(window));
    }

    /// <summary>Clicks the one bright control, and "Show me" if that was a quest.</summary>
    private void Follow(UIGuideTaskTipLogic tip)
    {
        Engine.RectTransform? control = tip.Host.GetAll<Spotlight>()[0].Control;
        if (control == null)
            return;
        _hand.Click(control.Host.GetAll<Engine.UI.Button>()[0].Name);
        _game.Stage.Run(1);
        if (FrontWindow is UITaskMainInfoLogic)
            _hand.Click("FindBtn");
    }

    private void Read(UIStoryLogic dialogue)
    {
        const int MostLines = 40;
        for (int i = 0; i < MostLines && FrontWindow == dialogue && !dialogue.UIIsClose(); i++)
        {
            _game.Stage.Run(SecondsToThink);
            if (dialogue.isCanClick)
                _hand.Click("MaskBtn");
        }
    }

    private bool ClearFog()
    {
        UIFogUnlock? badge = Island.Badges.FirstOrDefault(badge => badge.IsOffering);
        if (badge == null)
            return false;
        _hand.LookAt(badge.Transform.Position);
        return Watch("clearing fog", _ => false, () => Accept("UIClearFog/ClearFogBtn"));
    }

    /// <summary>The sign of a castle or the wish of a friend may hang in front of a piece, and take the tap. Then he puts the piece elsewhere.</summary>
    private bool LeadAway()
    {
        const int TilesAround = 20;
        UIPiece? hidden = Usable.FirstOrDefault(piece => piece == _hand.Missed && piece.IsPlaceable());
        UIGrass? place = hidden == null ? null : Island.Tiles.FreeFrom(hidden.Tile.Cell).Take(TilesAround).LastOrDefault();
        return hidden != null && place != null && Watch("leading a piece away", _ => false, () => _hand.Drag(hidden, place));
    }

    private bool TalkToFriends()
    {
        foreach (UIPiece friend in Island.GetAllCharacter().Intersect(Usable))
        {
            if (DataGameOrder.Instance.GetOrderByCharacterId(friend.obid) is not { } order)
                continue;
            if (order.IsReady && Room > 0)
                return Tap("fetching a dish", friend);
            if (!order.IsStarted && GameOrderManager.Instance.IsCanMakeOrder(order.uid))
            {
                return Watch("cooking", _ => false, () =>
                {
                    _hand.Tap(friend);
                    _game.Stage.Run(1);
                    if (_hand.Click("UIOrder/BtnMake/Click"))
                        _hand.Click("UIOrder/CloseBtn");
                });
            }
        }
        return false;
    }

    private bool TakeWhatWaits() => Room > 0 && Tap(
        "taking what waits",
        Usable.FirstOrDefault(piece => piece.data.loots.Count > 0 && piece.data is Obstacle or Plant or Food or Castle or Mine { startUnearthTime: 0 }));

    private bool GatherFruit()
    {
        UIPiece? fruit = Usable.FirstOrDefault(IsFruit);
        return fruit != null && Watch("gathering fruit", gone => gone is Plant { level: 5 }, () => _hand.Tap(fruit));

        static bool IsFruit(UIPiece piece) => piece.data is Plant { level: 5 };
    }

    private bool OpenChests()
    {
        UIPiece? chest = Room < Crowded ? null : Usable.FirstOrDefault(piece => piece.data is Chest or SKPack);
        return chest != null && Watch("opening a chest", gone => gone == chest.data, () =>
        {
            // Otherwise it may be the window of another chest.
            if (_hand.Tap(chest) && (UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIChestsLogic) || UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UISKPacksLogic)))
                _hand.Click("OpenBtn");
            _game.Stage.Run(1);
        });
    }

    private bool Cut()
    {
        UIPiece? thicket = User.curWorker == 0 ? null : ThicketToCut;
        return thicket != null && Watch("cutting", _ => false, () =>
        {
            _isThicketsTurn &= SecondsOfCut(thicket) <= SecondsOfShortJob;
            _hand.Tap(thicket);
            // An arrow may have led the camera away meanwhile.
            _hand.LookAt(thicket.Transform.Position + new System.Numerics.Vector2(0, 100));
            Accept("UIRemoveObstacle/ClickBtn");
        });
    }

    /// <summary>The one that is nearest to its last cut.</summary>
    private UIPiece? ThicketToCut => LeavesObstacles || Room == 0 ? null : Usable
        .Where(piece => piece.data is Obstacle { lastActiveTime: 0 } thicket && thicket.cutTimes < thicket.level && thicket.GetObstacleEnergyCost() <= User.curEnergy
            && !thicket.IsMergeableLevel(thicket.level) && HasWorkerFor(SecondsOfCut(piece)))
        .MaxBy(piece => ((Obstacle)piece.data).cutTimes);

    /// <summary>All but the last cut are done at once.</summary>
    private static int SecondsOfCut(UIPiece piece) =>
        piece.data is Obstacle thicket && thicket.cutTimes == thicket.level - 1 ? thicket.GetObstacleConfig(thicket.cutTimes)?.delay ?? 0 : 0;

    /// <summary>More of them would only fill the board.</summary>
    private bool HasEnoughThickets => Usable.Count(piece => piece.data is Obstacle { lastActiveTime: 0 } && !piece.data.IsMergeableLevel(piece.data.level)) > Math.Max(Crowded, Room / 4);

    private bool ClearWithered()
    {
        UIPiece? plant = LeavesObstacles || User.curWorker == 0 ? null : Usable.FirstOrDefault(piece => piece.data is Plant { level: 4, curLimit: <= 0, lastActiveTime: 0 });
        return plant != null && User.curEnergy > 20 && Watch("clearing a withered plant", _ => false, () =>
        {
            _hand.Tap(plant);
            Accept("UIRemoveTips/CleartBtn");
        });
    }

    /// <summary>Picks up mana unless he is to merge it, coins and crystals when they are worth a tap.</summary>
    private bool PickUp()
    {
        const int PlentyOfMana = 1000;
        bool keepsDrops = IsAskedFor(Define.QuestSubType.MERGE_MANA) || (User.mana > PlentyOfMana && DataQuest.Instance.GetAllQuest().Exists(open => Asks(open, Define.QuestSubType.MERGE_MANA)));
        UIPiece? money = Usable.FirstOrDefault(piece => piece.data is Currency { level: > 1 } || (piece.data is Currency { objType: Define.Currency.MANA } && !keepsDrops));
        return money != null && Watch("picking up", gone => gone == money.data, () =>
        {
            _hand.Tap(money);
            // During the lessons the tap alone picks it up.
            if (money != null)
                Accept("UICollectPopup/CollectBtn");
        });
    }

    private bool TakeGifts() => MainScreen.m_CollectionRedPoint.Host.IsActiveInScene && Watch("taking gifts", _ => false, _hand.TakeGiftsOfOnePage);

    private bool MakeRoom() => Merge(3) || FeedCastles() || PickUp() || DigUp();

    /// <summary>On a full board he takes the shovel to the least thing that there is.</summary>
    private bool DigUp()
    {
        const int Full = 3;
        UIPiece? least = Room > Full ? null : Usable.Where(piece => UIMap.CanBeDugUp(PieceGrammar.GetPieceInfo(piece.obid))).MinBy(piece => piece.data.level);
        return least != null && Watch("digging up", _ => false, () =>
        {
            _dugUp = least.data;
            if (_hand.DragOut("RemoveBtn", least))
                _hand.Click("Yes");
            _game.Stage.Run(2);
        });
    }

    private bool Merge(int least)
    {
        if (least > 3 && Room < Crowded / 2)
            return false;
        return Usable
            .Where(piece => !piece.IsBigSize() && piece.data.isDragable && piece.data.IsMergeableLevel(piece.data.level))
            .GroupBy(piece => piece.obid)
            .Select(kind => kind.Where(piece => piece.data.IsSame(piece.data)).ToList())
            .Where(kind => kind.Count >= least && (least > 3 || !(IsWorthWaiting(kind[0].data) || IsForCastle(kind[0].data))))
            .Any(kind => Merge(kind, least));
    }

    /// <summary>There will soon be five of what is common, and there is room until then.</summary>
    private static bool IsWorthWaiting(MergeObject piece) =>
        LevelManager.Instance.currentLevel > 5 && Room > 3 * Crowded && piece is Building { level: <= 4 } or Decoration { level: <= 3 } or Currency or Res;

    /// <summary>Whatever has merged in the end, all that it makes is there.</summary>
    private static void CheckResults(string what, List<MergeObject> before, List<MergeObject> after, MergeObject dragged)
    {
        int merged = before.Except(after).Count(piece => piece.obid == dragged.obid);
        (int better, int back) = dragged.level == dragged.GetMaxLevel() ? (1, 0) : MergeRules.Count(merged);
        if (merged >= Define.MIN_MERGE_NUM)
            Assert.That(after.Except(before).Count(), Is.AtLeast(better + back), $"{what} has merged {merged}, and something is missing");
    }

    /// <summary>Drops one on the others, or brings them together first.</summary>
    private bool Merge(List<UIPiece> kind, int least)
    {
        string obid = kind[0].obid;
        List<UIGrass> heap = kind.Select(piece => Island.GetSameNeibourhood(piece.Tile, isMerge: false)).MaxBy(heap => heap.Count) ?? [];
        UIPiece? outsider = kind.Find(piece => !heap.Contains(piece.Tile));
        List<UIPiece> inHeap = kind.FindAll(piece => heap.Contains(piece.Tile));
        (UIPiece from, UIPiece to, int count) = (
            from one in outsider != null ? [outsider] : inHeap
            from other in outsider != null ? inHeap.Take(1) : inHeap
            where one != other
            select (one, other, MergeRules.FindPiecesForMerge(Island.Tiles, other.Tile, one.Tile).Count)).MaxBy(drop => drop.Count);
        if (count >= least)
        {
            return Watch("merging", gone => gone.obid == obid, () =>
            {
                MergeObject dragged = from.data;
                string what = $"{obid} from {BoardGrid.ToDesigner(from.Tile.Cell)} to {BoardGrid.ToDesigner(to.Tile.Cell)}";
                List<MergeObject> before = [.. Island.Pieces.Select(piece => piece.data)];
                bool isTaken = _hand.Drag(from, to.Tile);
                CheckResults(what, before, [.. Island.Pieces.Select(piece => piece.data)], dragged);
                bool isMerged = Island.Pieces.All(piece => piece.data != dragged);
                Merges += isMerged ? 1 : 0;
                bool isMissed = isTaken && !PlayersHand.HasWindow && !isMerged;
                // Something that opens or moves the view may take the piece out of his hand.
                _missedMerges = isMissed ? _missedMerges + 1 : 0;
                Assert.That(_missedMerges, Is.LessThan(3), $"{what} would make a group of {count}");
            });
        }
        // The largest heap grows.
        List<UIGrass> around = [.. heap.SelectMany(Island.Tiles.Around).Except(heap).Where(tile => tile is { FogStatus: TileFog.None, IsAvailable: true, Locked: false })];
        UIGrass? beside = around.Find(BoardTiles<UIGrass>.IsFree);
        // Else it pushes a neighbour aside, but none that he is gathering too, or the two kinds would take turns for ever.
        if (beside == null)
            beside = around.Find(tile => tile.Piece != null && tile.Piece.IsPlaceable() && Usable.Count(piece => piece.obid == tile.Piece.obid) < 3);
        return outsider != null && beside != null && Watch("bringing together", _ => false, () => _hand.Drag(outsider, beside));
    }
}
