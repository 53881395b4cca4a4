using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>
/// An obstacle of an event island. It is cut for event energy and without a worker, once for each of its levels. Only the last cut
/// takes time. Every step is saved in the frame in which it happens.
/// </summary>
public sealed class ObstaclePiece : Piece
{
    private const float SecondsOfMining = 6;
    private const float SecondsOfVanishing = 0.4f;

    /// <summary>These have a looping effect, if the game has one of their name.</summary>
    private static readonly string[] effList = ["H4_OB3_B", "H4_OB4_B", "H4_OB5_B", "H4_OB9_B", "H4_OB10_B"];

    private readonly CutsLeft _bar = new(LandGreenMiniBar.Create);
    private UILandRemoveObstacleTimeLogic? _timeBubble;
    private SceneObject? _eff;

    public ObstaclePieceData Obstacle => (ObstaclePieceData)data;

    /// <summary>A cut is under way.</summary>
    public bool isWorking => data.startTime > 0;

    protected override JobTime Timing => new(data.startTime, IsLastCut ? Obstacle.GetObstacleConfig(Obstacle.cutTimes)?.delay ?? 0 : 0);

    private bool IsLastCut => Obstacle.cutTimes >= data.pieceType.level;

    public override void Init()
    {
        base.Init();
        ShowGreenMiniBar();
        ProcessObstacleTime();
        ShowDecoration();
    }

    public override void UpdateView()
    {
        base.UpdateView();
        CheckAndShowBase();
    }

    /// <summary>An island may name a plate for its obstacles to stand on.</summary>
    public override void CheckAndShowBase()
    {
        string name = LandManager.Instance.Island.NotDragableImg;
        Sprite? plate = string.IsNullOrWhiteSpace(name) ? null : SpritesManager.Instance.GetLandSpriteById(name);
        if (Parts.uiDragableBase != null)
            Parts.uiDragableBase.Require<Image>().Sprite = plate;
        Parts.ShowPlates(isFixed: plate is not null, isMoveable: false);
    }

    /// <summary>No codex hears of an obstacle.</summary>
    public override void ActualUnlockPiece() => ShowDecoration();

    public override void OpenUI()
    {
        base.OpenUI();
        HideArrowDelay();
        if (!isWorking)
            CheckLoot();
        else if (Timing.IsFree)
            NoticeLastRemoveObstacleTime();
        else
            Windows.EventCompleteNow(GetCalTimeRemaining(), NoticeLastRemoveObstacleTime, this).Open();
        Board.SetInvalidTime();
    }

    public override void CheckLoot()
    {
        if (isWorking || AttachTileData is null)
            return;
        if (IsLastCut)
        {
            GiveLastLoot();
        }
        else if (data.loots.Count > 0)
        {
            if (Drop())
                LandManager.Instance.UpdateRemoveObstacleReward(Obstacle, Tile.PiecePlace);
        }
        else if (!IsOffering)
        {
            Offer(() => UILandRemoveObstacleLogic.Create(this));
            HideGreenMiniBar();
        }
    }

    public override void CloseOperation()
    {
        base.CloseOperation();
        ShowGreenMiniBar();
    }

    public override void Destory()
    {
        CloseTimeBubble();
        base.Destory();
    }

    /// <summary>Begins the next cut, or tells that energy is lacking.</summary>
    public void StartCut()
    {
        if (isWorking || IsLastCut || data.loots.Count > 0)
            return;
        (int price, int energy) = (Obstacle.GetObstacleEnergyCost(), DataEventLand.Instance.datasave.curEnergy);
        if (energy < price)
        {
            Shortage.OfEventEnergy();
            return;
        }
        // Before the energy is taken, whose report repeats it.
        EventDefine.WORKER_WORKING_EVENT.Send(new GamingData.WorkerWorking(obid, data.pieceType.level, price, energy, time: 0));
        Obstacle.cutTimes++;
        data.startTime = Utils.GetTimeStamp();
        Save();
        DataEventLand.Instance.UpdateEnergy(-price, onlyData: false, Define.CurrencyChangeType.OBSTACLE);
        ProcessObstacleTime();
    }

    /// <summary>Shows the running cut, or ends it if its time is up.</summary>
    public void ProcessObstacleTime()
    {
        CloseOffer();
        CloseTimeBubble();
        if (!isWorking)
            return;
        if (GetCalTimeRemaining() <= 0)
        {
            NoticeLastRemoveObstacleTime();
            return;
        }
        _bar.Destroy();
        EffectPool.Instance.PlayEffect("Event/Event_building_mining", default, Transform, isPool: true, SecondsOfMining);
        _timeBubble = UILandRemoveObstacleTimeLogic.Create(Tile.PiecePlace, GetCalTimeRemaining(), NoticeLastRemoveObstacleTime);
        _timeBubble.Host.Add<PieceSign>().Piece = this;
    }

    /// <summary>Ends the running cut and rolls its loot; a second call does no harm.</summary>
    public void NoticeLastRemoveObstacleTime()
    {
        if (IsDestroyed || AttachTileData is null || !isWorking)
            return;
        OrderedDictionary<string, int>? loots = PieceManager.Instance.GetRemoveObstacleLoots(Obstacle.Family, Obstacle.cutTimes, IsLastCut);
        if (loots is null)
        {
            Log.Warn($"Cut {Obstacle.cutTimes} of \"{obid}\" has no row in \"Obstacles\". The obstacle leaves without loot.");
            Obstacle.cutTimes = data.pieceType.level;
        }
        data.startTime = 0;
        Keep(loots ?? []);
        CloseTimeBubble();
        // Not at once: while the island loads, the search for enclosed tiles would miss the obstacles that come after this one.
        if (IsLastCut && data.loots.Count == 0)
            After(SecondsOfVanishing, CheckLoot);
    }

    /// <summary>Seconds that the running cut still takes; 0 if none runs.</summary>
    public int GetCalTimeRemaining() => isWorking ? Math.Max(0, Timing.SecondsLeft) : 0;

    /// <summary>Shows how many cuts are left, between two of them.</summary>
    public void ShowGreenMiniBar()
    {
        if (isWorking || data.loots.Count > 0 || Obstacle.cutTimes <= 0 || IsLastCut)
            HideGreenMiniBar();
        else
            _bar.Show(data.pieceType.level - Obstacle.cutTimes, data.pieceType.level, Transform);
    }

    public void HideGreenMiniBar() => _bar.Hide();

    /// <summary>A single piece takes the obstacle's tile, where there is always room. Several fall around it.</summary>
    private void GiveLastLoot()
    {
        if (data.loots.Values.Sum() == 1)
            Leave(heir: data.loots.First(loot => loot.Value > 0).Key);
        else if (Drop())
            Leave(heir: null);
    }

    /// <returns>All of the loot has found room.</returns>
    private bool Drop()
    {
        Keep(GameManager.Instance.LandLooksDrop(Tile, data.loots, CreatePieceSource.CutObstacle));
        return data.loots.Count == 0;
    }

    private void Keep(OrderedDictionary<string, int> loots)
    {
        data.loots = loots;
        Save();
        ShowGreenMiniBar();
        OpenLootsTips();
    }

    private void Leave(string? heir)
    {
        TileData tile = Tile;
        RemoveClickAnimate();
        tile.RemovePiece(SecondsOfVanishing);
        if (heir is null)
        {
            EventDefine.OBSTACLE_CLEARED.Send(Obstacle);
        }
        else if (Board.CreatePieceById(heir, tile, null, CreatePieceSource.Normal) is { } made)
        {
            made.FogUnLock(actualUnlock: true, isFly: false);
            made.JumpLater(null, SecondsOfVanishing);
        }
        LandManager.Instance.UpdateRemoveObstacleReward(Obstacle, tile.PiecePlace);
        LandManager.Instance.CalObstacleaAvailable(tile);
    }

    private void ShowDecoration()
    {
        if (_eff == null && effList.Contains(obid) && Templates.Has($"{EffectPool.InUsualFolder}Event/Eff_{obid}"))
            _eff = EffectPool.Instance.PlayLoopEffect($"Event/Eff_{obid}", default, Parts.uiImageParent);
    }

    private void CloseTimeBubble()
    {
        if (_timeBubble != null && !_timeBubble.UIIsClose())
            _timeBubble.OnClose();
        _timeBubble = null;
    }

    private void Save() => DataEventLand.Instance.UpdatePieces(this);
}
