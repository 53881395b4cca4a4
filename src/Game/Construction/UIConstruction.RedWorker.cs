using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <content>A red worker begins the job or shortens it, and a flag shows where one is of use.</content>
public abstract partial class UIConstruction
{
    /// <summary>A job that a red worker covers ends so late, so that the player sees him work.</summary>
    protected const int SecondsOfRedWork = 2;

    private const float SecondsBetweenRedWorkers = 1.5f;

    private static readonly Color TargetColor = Color.Parse("#ff6a5a30");

    private SceneObject? _redWorkerFlag;
    private Tween? _pulse;
    private Color? _usualHighlight;

    /// <summary>A red worker has just been taken, so no second one is.</summary>
    public bool isUseRedWorking { get; private set; }

    /// <summary>The running job was begun by a red worker, or one is at it now.</summary>
    public bool IsServedByRedWorker => isUseRedWorking || Job.isRedWorker;

    /// <summary>What the report of a red worker's use calls this kind.</summary>
    protected abstract string RedWorkerReport { get; }

    /// <summary>Of the flag, from the piece's position: on top of the picture.</summary>
    protected virtual Vector2 FlagPlace =>
        Parts.ImageDefaultPos.GetValueOrDefault() + new Vector2(0, Parts.uiImage.RectTransform.Size.Y * (1 - Parts.uiImage.RectTransform.Pivot.Y));

    /// <summary>The flag shows only while none of the player's own workers is free.</summary>
    protected virtual bool FlagNeedsBusyWorkers => true;

    /// <summary>A red worker who is dropped here now is taken.</summary>
    public abstract bool IsUseRedWorker();

    /// <summary>Seconds that a red worker must hold for the flag to show; 0: no flag.</summary>
    public abstract int GetNeedBuildingTime();

    /// <summary>Lets a red worker work. The job, his time and his new place are saved in this frame; only the pictures follow later.</summary>
    /// <returns>He is used up.</returns>
    public bool ProcessRedGnomesTime(UIBoostWR uIBoostWR)
    {
        isUseRedWorking = true;
        After(SecondsBetweenRedWorkers, () => isUseRedWorking = false);
        uIBoostWR.UseWorker();
        int remaining = Math.Max(0, BeginRedWork());
        int store = uIBoostWR.data.delay;
        bool isUsedUp = store <= remaining;
        int spent = Math.Min(store, remaining);
        TAEvent.SendEvent(TAEvent.RED_WORKER_USE, new OrderedDictionary<string, object?> { ["item_id"] = obid, ["change_type"] = RedWorkerReport, ["change_num"] = spent });
        UpdateView();
        // First with the old time, so that the countdown and the colours run on from there.
        if (remaining > 0)
            ShowBuildingTimeUI();
        Shorten(isUsedUp ? store : Math.Max(0, remaining - SecondsOfRedWork));
        UIMap.Save(this);
        uIBoostWR.data.delay = store - spent;
        uIBoostWR.UpdateTime(Tile);
        ShowBuildingTimeUI();
        // The island gathers its changes unless another record changes with it, and here none does.
        DataMap.Instance.SaveNow();
        return isUsedUp;
    }

    public void RedWorkerFinishedTip(List<UIPiece> boostWRList)
    {
        bool isWanted = AttachGrass != null && !IsCarried && !(FlagNeedsBusyWorkers && DataUser.Instance.dataUserSave.curWorker > 0);
        if (isWanted && GetNeedBuildingTime() is > 0 and int need && UIBoostWR.FirstWho(boostWRList, need) != null)
            ShowRedWorkerFlag();
        else
            HideRedWorkerFlag();
    }

    /// <summary>A dragged red worker would be taken here. It pulses red, because the usual highlight is lost on a white sketch.</summary>
    public void HighlightAsTarget()
    {
        Highlight();
        _usualHighlight ??= Parts.uiHighlight.Color;
        Parts.uiHighlight.Color = TargetColor;
        _pulse = Parts.uiHighlight.FadeTo(0.6f, 0.45f).Loop(back: true);
    }

    public override void StopHighlight()
    {
        _pulse?.Stop();
        if (_usualHighlight is { } usual)
            Parts.uiHighlight.Color = usual;
        (_pulse, _usualHighlight) = (null, null);
        base.StopHighlight();
    }

    public void ShowRedWorkerFlag() => ShowFlag(true);

    public void HideRedWorkerFlag() => ShowFlag(false);

    /// <summary>Begins the job if none runs, and tells how many seconds there are to be shortened.</summary>
    protected virtual int BeginRedWork()
    {
        if (!IsUnderConstruction)
            BeginJob(byRedWorker: true);
        return CalTimeRemainingBuilding();
    }

    /// <summary>Takes seconds off what <see cref="BeginRedWork"/> counted. The piece is saved right afterwards.</summary>
    protected virtual void Shorten(int seconds) =>
        // From what is left and not from the start, which lies ahead if the clock has gone back.
        Job.startBuildingTime = Utils.GetTimeStamp() + CalTimeRemainingBuilding() - seconds - GetCastTime();

    protected override void OnAdded() => Listen(EventDefine.RED_WORKER_FINISHED_TIP, RedWorkerFinishedTip);

    /// <summary>Asks by itself whether a red worker is of use, where no message is to be expected.</summary>
    protected void UpdateFlag() => RedWorkerFinishedTip(Board.GetAllBoostWR5Pieces());

    /// <summary>The red button of the build bubble: the first red worker who holds enough jumps here.</summary>
    private void CallRedWorker(int needTime)
    {
        UIBoostWR? worker = UIBoostWR.FirstWho(Board.GetAllBoostWR5Pieces(), needTime);
        if (worker == null)
            return;
        HideBuildingUI();
        worker.JumpToWork(this);
    }

    private void ShowFlag(bool isShown)
    {
        // On the canvas, where neither fog nor a badge covers it.
        ShowLoop(ref _redWorkerFlag, "RedWorkerEffect", isShown, isShown ? UIControl.Shown.uiGameCanvas : Transform);
        if (_redWorkerFlag == null)
            return;
        _redWorkerFlag.Transform.Position = Over(0) + FlagPlace;
        _redWorkerFlag.Transform.SetScale(0.74f);
        _redWorkerFlag.GetOrAdd<PieceSign>().Piece = this;
    }
}
