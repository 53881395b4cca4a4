using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>
/// A piece that a worker builds on a timer. Building, special, castle and mine share start, countdown, stop and finish; each
/// says in the hooks <c>OnJob…</c> what that means for its data. Every step is saved in the frame in which it happens.
/// </summary>
public abstract partial class UIConstruction : UIPiece
{
    public bool IsUnderConstruction => Job.startBuildingTime > 0;

    /// <summary>Seconds of the next job as the tables have them, without the factor of a boost day.</summary>
    protected abstract int TableSeconds { get; }

    /// <summary>The height of the build bubble over the piece's position.</summary>
    protected abstract float BubbleHeight { get; }

    /// <summary>Where the worker stands, from the piece's position; null: as beside a piece of one tile.</summary>
    protected virtual Vector2? WorkerPlace => null;

    protected override JobTime Timing => new(Job.startBuildingTime, GetCastTime());

    private IBuiltByWorker Job => (IBuiltByWorker)data;

    /// <summary>Seconds of the whole job: as they were fixed at its start, else what a start now would take.</summary>
    public int GetCastTime() => data.castTime > 0 ? data.castTime : (int)MathF.Floor(Math.Max(0, TableSeconds) * FestivalLimitManager.Instance.GetBuildingDelayModifier());

    /// <summary>Seconds that the running job still takes, never more than the whole job: the clock may have gone back.</summary>
    public int CalTimeRemainingBuilding() => Timing.SecondsLeft;

    /// <summary>Sends one of the player's workers. The caller has seen to it that one is free.</summary>
    public void StartBuilding()
    {
        if (IsUnderConstruction)
            return;
        BeginJob(byRedWorker: false);
        UIMap.Save(this);
        DataUser.Instance.UpdateWorker(-1, onlyData: false);
        UpdateView();
        ShowBuildingTimeUI();
    }

    /// <summary>Finishes the running job; a second call does no harm.</summary>
    public void BuildingFinished()
    {
        if (!IsUnderConstruction)
            return;
        EndJob(OnJobFinishing);
        OnJobFinished();
        CreateTokenSprite();
    }

    public override void CreateTokenSprite() => RushManager.Instance.CreateGnomeActivitySprite(obid, Over(IsBigSize() ? TokenSprites.Height : 0));

    /// <summary>Cancels the running job. The time of a red worker is not given back.</summary>
    public void StopBuilding()
    {
        if (!IsUnderConstruction)
            return;
        EndJob(OnJobStopping);
        UpdateView();
        UpdateFlag();
    }

    public override void StopWork() => StopBuilding();

    /// <summary>Shows the running job, or finishes it if its time is over. A countdown that is open gets the new time.</summary>
    public virtual void ShowBuildingTimeUI()
    {
        if (!IsUnderConstruction)
            return;
        int remaining = CalTimeRemainingBuilding();
        if (remaining <= 0)
        {
            OnJobOverdue();
            BuildingFinished();
            return;
        }
        if (!Job.isRedWorker)
            ShowWorker(WorkerPlace);
        ShowCountdown(remaining, BuildingFinished);
        GrowColours();
    }

    public override void BeginDrag()
    {
        base.BeginDrag();
        PlaceStars();
        HideRedWorkerFlag();
        HideCountdownForDrag();
    }

    public override void EndDrag()
    {
        base.EndDrag();
        PlaceStars();
        UpdateFlag();
        ShowCountdownAfterDrag();
    }

    public override void Destory()
    {
        HideBuildingTimeUI();
        HideRedPoint();
        HideRedWorkerFlag();
        if (_stars != null)
            _stars.Host.Destroy();
        base.Destory();
    }

    /// <summary>The job begins, and is saved right afterwards. Fixes its length, so that no boost day changes it any more.</summary>
    protected virtual void OnJobStarting() => data.castTime = GetCastTime();

    /// <summary>The time of the job ran out unseen, and it is about to be finished.</summary>
    protected virtual void OnJobOverdue() => RushManager.Instance.AddBuildingIndex(data.objectIndex);

    /// <summary>The job is done: changes the data, which are saved right afterwards.</summary>
    protected abstract void OnJobFinishing();

    /// <summary>The job is done and saved, and its worker is free: pays, sends the messages, shows it.</summary>
    protected abstract void OnJobFinished();

    /// <summary>The job is cancelled: puts the data back, which are saved right afterwards.</summary>
    protected virtual void OnJobStopping()
    {
    }

    /// <summary>The bubble that offers the job, for <see cref="PieceView.Offer"/>.</summary>
    protected UIBase MakeBuildBubble()
    {
        int needTime = GetCastTime();
        return UIBuildingTipsLogic.Create(Over(BubbleHeight), needTime, StartBuilding, () => CallRedWorker(needTime));
    }

    /// <summary>A tap ends the last seconds for nothing, and before them it offers to pay for the rest.</summary>
    protected void TapRunningJob()
    {
        if (Timing.IsFree)
            BuildingFinished();
        else
            Windows.CompleteNow(Timing.SecondsLeft, BuildingFinished, isDay: false, this).Open();
    }

    private void BeginJob(bool byRedWorker)
    {
        (Job.startBuildingTime, Job.isRedWorker) = (Utils.GetTimeStamp(), byRedWorker);
        OnJobStarting();
        HideBuildingUI();
        HideRedWorkerFlag();
    }

    private void EndJob(Action change)
    {
        bool holdsWorker = !Job.isRedWorker;
        (Job.startBuildingTime, Job.isRedWorker, data.castTime) = (0, false, 0);
        change();
        // Saved first, because busy workers are counted from the saved pieces.
        UIMap.Save(this);
        if (holdsWorker)
            DataUser.Instance.UpdateWorker(1, onlyData: false);
        HideWorker();
        HideBuildingTimeUI();
        StopColours();
    }
}
