using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <summary>
/// A building. A merge leaves only a sketch of it, until a worker has built it. Then it pays, can be merged and gets into the
/// collection.
/// </summary>
public sealed class UIBuilding : UIPiece
{
    private const string Mark = "effects_UItanhao";

    private UIBuildingTimeLogic? _countdown;
    private SceneObject? _mark;
    private Routine? _colouring;

    public Building Building => (Building)data;

    private bool IsStarted => Building is { isBuildingActive: false, startBuildingTime: > 0 };

    /// <summary>In the fog and on enclosed tiles one sees the whole building, because it will be one.</summary>
    private bool IsSketch => !Building.isBuildingActive && AttachGrass is { FogStatus: TileFog.None, IsAvailable: true };

    public override void Init()
    {
        base.Init();
        bool isGift = data.createPieceSource is CreatePieceSource.OpenChest or CreatePieceSource.OpenShip or CreatePieceSource.FireFly;
        if (!Building.isBuildingActive && (isGift || GetCastTime() <= 0))
            Activate(pays: !isGift && data is { newCreatePiece: true, createPieceSource: not CreatePieceSource.CutObstacle });
        ShowSketch();
        ShowBuildingTimeUI();
    }

    /// <summary>What stood in the fog, and what falls from somewhere, is ready at once.</summary>
    public override void FogUnLock(bool actualUnlock, bool isFly)
    {
        base.FogUnLock(actualUnlock, isFly);
        if (!Building.isBuildingActive)
            Activate(pays: false);
    }

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        ShowSketch();
    }

    public override void UpdateView()
    {
        base.UpdateView();
        ShowSketch();
    }

    public override void ShowMaxHightEffect() => ShineIf(Building.isBuildingActive && data.level == data.GetMaxLevel());

    public override void ActualUnlockPiece()
    {
        if (Building.isBuildingActive)
            base.ActualUnlockPiece();
    }

    public override void OpenUI()
    {
        if (data.level < data.GetMaxLevel())
            base.OpenUI();
        CheckBuildingTips();
    }

    /// <summary>Offers what can be done with a sketch.</summary>
    public void CheckBuildingTips()
    {
        if (Building.isBuildingActive)
            return;
        if (!IsStarted)
            Offer(() => UIBuildingTipsLogic.Create(Transform.Position + new Vector2(0, 140), GetCastTime(), StartBuilding));
        else if (GetBuildingTimeDelay() <= ConstantsManager.FreeSeconds)
            BuildingFinished();
        else
            Windows.CompleteNow(GetBuildingTimeDelay(), BuildingFinished, isDay: false, this).Open();
    }

    /// <summary>Seconds of the whole work. They are fixed when it begins.</summary>
    public int GetCastTime() => data.castTime > 0 ? data.castTime : PieceManager.Instance.GetPieceById(obid)?.delay ?? 0;

    /// <summary>Seconds that are left, never more than the whole work: the clock may have gone back.</summary>
    public int GetBuildingTimeDelay() => Math.Min(GetCastTime(), Utils.SecondsUntil(Building.startBuildingTime + GetCastTime()));

    /// <summary>Finishes the building; a second call does no harm.</summary>
    public void BuildingFinished()
    {
        if (!IsStarted)
            return;
        Building.isBuildingActive = true;
        EndWork();
        EventDefine.USE_WORKER.Send();
        Activate(pays: true);
        NewAnimate(isFly: false);
        AudioManager.PlaySound("build_done");
    }

    /// <summary>It is a sketch again that nobody works on.</summary>
    public override void StopWork()
    {
        if (!IsStarted)
            return;
        EndWork();
        UpdateView();
    }

    public override void BeginDrag()
    {
        base.BeginDrag();
        if (_countdown != null)
            _countdown.Hide();
    }

    public override void EndDrag()
    {
        base.EndDrag();
        if (_countdown == null)
            return;
        _countdown.Show();
        _countdown.UpdatePosition(Transform.Position);
    }

    public override void Destory()
    {
        HideWork();
        ShowMark(false);
    }

    private void StartBuilding()
    {
        data.castTime = GetCastTime();
        Building.startBuildingTime = Utils.GetTimeStamp();
        UIMap.Save(this);
        DataUser.Instance.UpdateWorker(-1, onlyData: false);
        CloseOffer();
        ShowSketch();
        ShowBuildingTimeUI();
    }

    /// <summary>Shows the running work, or ends it if its time ran out while the game was closed.</summary>
    private void ShowBuildingTimeUI()
    {
        if (!IsStarted)
            return;
        int remaining = GetBuildingTimeDelay();
        if (remaining <= 0)
        {
            BuildingFinished();
            return;
        }
        ShowWorker();
        _countdown = UIBuildingTimeLogic.Create(Transform.Position + new Vector2(0, -15), remaining, BuildingFinished);
        GrowColours();
        _colouring = Every(1, GrowColours);
    }

    /// <summary>The worker is free again. The piece is saved first, or he would still count as busy.</summary>
    private void EndWork()
    {
        (Building.startBuildingTime, data.castTime) = (0, 0);
        UIMap.Save(this);
        DataUser.Instance.UpdateWorker(1, onlyData: false);
        HideWork();
    }

    private void HideWork()
    {
        HideWorker();
        _colouring?.Stop();
        _colouring = null;
        if (_countdown != null && !_countdown.UIIsClose())
            _countdown.OnClose();
        _countdown = null;
    }

    private void Activate(bool pays)
    {
        Building.isBuildingActive = true;
        UIMap.Save(this);
        if (pays)
            PieceManager.Instance.UpdateMergeRewards([data], Tile);
        UpdateView();
        ActualUnlockPiece();
        EventDefine.BUILDING_ACTIVE.Send(data);
    }

    /// <summary>The whole drawing, over which the colours will grow; or the building itself.</summary>
    private void ShowSketch()
    {
        if (Parts.uiColours == null)
            return;
        Sprite? finished = SpritesManager.Instance.GetSpriteById(obid);
        Parts.uiImage.Sprite = IsSketch ? Sprites.Find(obid + "_sketch") : finished;
        Parts.uiColours.Sprite = finished;
        Parts.uiColours.Active = IsSketch;
        Parts.uiColours.Fill = IsStarted ? PartAfter(0) : 0;
        ShowMark(IsSketch && !IsStarted);
        ShowMaxHightEffect();
    }

    /// <summary>Lets the colours reach in a second what they should have reached by then.</summary>
    private void GrowColours()
    {
        if (Parts.uiColours != null)
            Parts.uiColours.FillTo(PartAfter(1), 1).Ease(Eases.Linear);
    }

    /// <summary>How much is built after some more seconds, 0 to 1.</summary>
    private float PartAfter(int seconds) => Math.Clamp(1 - ((GetBuildingTimeDelay() - seconds) / (float)Math.Max(1, GetCastTime())), 0, 1);

    /// <summary>Somebody should ask a worker to work here.</summary>
    private void ShowMark(bool isShown)
    {
        ShowLoop(ref _mark, Mark, isShown, Parts.uiImageParent, new Vector2(19, 30));
        if (_mark != null)
            _mark.Transform.SetScale(0.5f);
    }
}
