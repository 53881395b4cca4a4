using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Keeps the hire of the third worker, who comes once on trial and afterwards for money.</summary>
public sealed class DataExtraWorker() : Keeper<DataExtraWorker, DataExtraWorker.DataExtraWorkerSave>(SaveName)
{
    public const string SaveName = "DataExtraWorkerSave";

    /// <summary>A saved hire that is longer than so many seconds is damaged.</summary>
    private const int LongestHire = 365 * 24 * 3600;

    public bool IsHired => _save.endTime > 0;

    /// <summary>The worker's icon flies to his counter, which then counts him.</summary>
    public static void ShowArrival() => AnimateManager.Instance.WorkerAnimate(Vector2.Zero, () => EventDefine.WORKER_UPDATED.Send(0));

    public override void InitData()
    {
        Load();
        MendTimes();
        Save();
    }

    /// <summary>The record itself.</summary>
    public DataExtraWorkerSave GetDataWorker() => _save;

    public bool IsUseFree() => _save.isUseFree;

    public bool IsAddWorkerBtnActive() => _save.AddWorkerBtnActive;

    public void SetAddWorkerBtnActive()
    {
        _save.AddWorkerBtnActive = true;
        Save();
    }

    /// <summary>A mine has been built. The first one of type B or later brings the button that hires, and the guide to it.</summary>
    public void OfferAfterMine(Define.BuildingType mineType)
    {
        if (mineType < Define.BuildingType.B || IsAddWorkerBtnActive())
            return;
        _save.isGuideDue = true;
        SetAddWorkerBtnActive();
        QueueGuide();
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen != null)
            screen.ShowAddWorkerBtn();
    }

    /// <summary>The guide has led to the button.</summary>
    public void EndGuide() => Change(save => save.isGuideDue = false);

    /// <summary>Hands over a trial or a purchase: time and worker are saved at once, and the counter follows when his icon has landed.</summary>
    /// <inheritdoc cref="BuyWorker"/>
    public void Deliver(int id)
    {
        Hire(id);
        ShowArrival();
    }

    /// <summary>Saves time and worker, and shows nothing.</summary>
    /// <inheritdoc cref="BuyWorker"/>
    public void Hire(int id)
    {
        BuyWorker(id);
        DataUser.Instance.UpdateMaxWorker(1);
    }

    /// <summary>Starts a hire, or lengthens the one that runs. The number of workers is left to the caller.</summary>
    /// <param name="id">One of <see cref="ExtraWorkerOffers"/>.</param>
    public void BuyWorker(int id)
    {
        int length = LengthOf(id);
        long now = Utils.GetTimeStamp();
        if (_save.endTime <= now)
            (_save.startTime, _save.endTime) = (now, now);
        _save.endTime += length;
        (_save.id, _save.isNextOfferDue) = (id, false);
        (_save.endedFrom, _save.endedTo) = (0, 0);
        _save.isUseFree |= id == ExtraWorkerOffers.Trial;
        Save();
    }

    public void SetUseFree() => BuyWorker(ExtraWorkerOffers.Trial);

    /// <summary>Ends a hire whose time is up, and offers the next. Jobs that run go on. A hire that only a clock running ahead has ended goes on, too.</summary>
    public void CheckExpire()
    {
        long now = Utils.GetTimeStamp();
        if (IsHired && now >= _save.endTime)
        {
            (_save.endedFrom, _save.endedTo) = (_save.startTime, _save.endTime);
            (_save.startTime, _save.endTime, _save.isNextOfferDue) = (0, 0, true);
            Save();
            DataUser.Instance.UpdateMaxWorker(-1);
            UIManager.Instance.CloseUI(ModuleEnum.UIExtraWorkerTimeLogic);
        }
        else if (!IsHired && IsHire(_save.endedFrom, _save.endedTo) && now >= _save.endedFrom && now < _save.endedTo)
        {
            (_save.startTime, _save.endTime, _save.isNextOfferDue) = (_save.endedFrom, _save.endedTo, false);
            Save();
            DataUser.Instance.UpdateMaxWorker(1);
            ShowArrival();
        }
        if (_save.isNextOfferDue && !UIManager.Instance.IsExistUI(ModuleEnum.UIExtraWorkerBuyLogic))
            Windows.ExtraWorkerBuy(_save.id == ExtraWorkerOffers.Trial ? ExtraWorkerOffers.AfterTrial : ExtraWorkerOffers.AfterHire).Push(isHideUI: false, isDue: TakeNextOffer);
        QueueGuide();
    }

    private void QueueGuide()
    {
        if (_save.isGuideDue && UIMap.Current != null && !UIManager.Instance.IsExistUI(ModuleEnum.UIExtraWorkerBuyGuideLogic))
            Windows.ExtraWorkerBuyGuide().Push();
    }

    /// <returns>The player has not hired meanwhile.</returns>
    private bool TakeNextOffer()
    {
        bool isDue = _save.isNextOfferDue;
        Change(save => save.isNextOfferDue = false);
        return isDue;
    }

    private static int LengthOf(int id) => ConstantsManager.Instance.GetNumber(id == ExtraWorkerOffers.Trial ? "ExtraWorkerDelayTrail" : "ExtraWorkerDelay");

    /// <summary>These times can be true.</summary>
    private static bool IsHire(long start, long end) => start > 0 && end > start && end - start <= LongestHire;

    /// <summary>Works a damaged time out from the other one. Left alone, it would end a paid hire early, or never.</summary>
    private void MendTimes()
    {
        (long start, long end) = (_save.startTime, _save.endTime);
        if ((start == 0 && end == 0) || IsHire(start, end))
            return;
        Log.Info($"The extra worker cannot be hired from {start} to {end}. The times are mended.");
        long now = Utils.GetTimeStamp();
        int length = LengthOf(_save.id);
        long byEnd = end > length && end - length <= now ? end - length : 0;
        // Of two starts the later one counts, so that the player loses no time.
        start = Math.Max(start <= now ? start : 0, byEnd);
        (_save.startTime, _save.endTime) = (start, start > 0 ? start + length : 0);
    }

    public sealed class DataExtraWorkerSave
    {
        /// <summary>The offer of the running or last hire; 0 before the first.</summary>
        public int id { get; set; }

        public bool AddWorkerBtnActive { get; set; }

        /// <summary>The player has not been led to that button.</summary>
        public bool isGuideDue { get; set; }

        /// <summary>The trial has been taken.</summary>
        public bool isUseFree { get; set; }

        /// <summary>A hire has ended, and the window with the price of the next one is still to open.</summary>
        public bool isNextOfferDue { get; set; }

        /// <summary>When the last hire began that has ended; 0 once there is a new one.</summary>
        public long endedFrom { get; set; }

        /// <summary>When that one was to end.</summary>
        public long endedTo { get; set; }

        /// <summary>In seconds since 1970; 0 while no hire runs.</summary>
        public long startTime { get; set; }

        /// <inheritdoc cref="startTime"/>
        public long endTime { get; set; }
    }
}
