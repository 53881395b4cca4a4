using System.Text.Json.Serialization;
using CorvellGame;

namespace Quillmere;

/// <summary>Keeps a record of each offer that has started, and opens its window. An ended record stays, and keeps its offer from coming again.</summary>
public sealed class DataOffer() : Keeper<DataOffer, DataOffer.DataOfferDataSave>(SaveName)
{
    public const string SaveName = "DataOfferDataSave";

    private const float SecondsUntilOrderPack = 0.5f;
    private const float SecondsUntilEventEnergy = 0.3f;
    private const float SecondsUntilQueue = 1.2f;
    private const int Priority = 50;

    /// <summary>Offers whose window waits in the queue. Until its turn comes their record says that it is still to open, for the game may be closed before.</summary>
    private readonly HashSet<string> _queued = [];

    public enum OfferState
    {
        OfferNormal = 0,
        OfferEnd = 1,
        OfferPass = 2,
        OfferBuy = 3,
    }

    /// <summary>Tells all that an offer was bought. That is saved already, so a listener's failure is only logged.</summary>
    public static void AnnounceBuy(string uid)
    {
        News.Tell(EventDefine.UPDATE_PACKAGE_LIST.Send, uid);
        News.Tell(() => EventDefine.OFFERBUY.Send(uid), uid);
    }

    public override void InitData()
    {
        Load();
        // Only the first record of a name is ever found, so a second one would run out anew each second.
        _save.offerDatas = [.. _save.offerDatas.DistinctBy(record => record.uid)];
        Save();
    }

    public DataOfferDataSave GetOfferData() => _save;

    public void Clear()
    {
        _save.offerDatas.Clear();
        Save();
    }

    /// <summary>Starts an offer. One without a duration is ended from the start, and only shows its window.</summary>
    /// <param name="offerObject">A record of its last time makes room.</param>
    /// <param name="eventName">What has started it, if <see cref="DelOfferByEventName"/> is to find it.</param>
    public void AddNewOffer(OfferObject offerObject, string eventName)
    {
        long now = Utils.GetTimeStamp();
        _save.offerDatas.RemoveAll(record => record.uid == offerObject.Uid);
        _save.offerDatas.Add(new OfferData
        {
            uid = offerObject.Uid,
            field = offerObject.Field,
            eventName = eventName,
            startTime = now,
            endTime = now + Math.Max(0, offerObject.Duration),
            endShowTime = now + Math.Max(0, offerObject.ShowDelay),
            endOfferState = offerObject.Duration > 0 ? OfferState.OfferNormal : OfferState.OfferEnd,
        });
        Save();
        if (offerObject.ShowDelay <= 0)
            OpenOffer(offerObject.Uid);
    }

    /// <summary>Shows the offer's button, and its window in a moment. Those that answer a lack open over the window in which the player has met it.</summary>
    public void OpenOffer(string uid)
    {
        WindowOpening<UIPurchasePackageLogic> window = Windows.PurchasePackage(uid, UIPurchasePackageLogic.ByItself);
        if (OrderPacks.Has(uid))
            OpenSoon(SecondsUntilOrderPack);
        else if (uid is OfferNames.FirstEventEnergy or OfferNames.SecondEventEnergy)
            OpenSoon(SecondsUntilEventEnergy);
        else if (_queued.Add(uid))
            TimerManager.Add(SecondsUntilQueue, _ => window.Push(isHideUI: false, Priority, delay: 1, isDue: () => TakeTurn(uid)));
        EventDefine.UPDATE_PACKAGE_LIST.Send();

        void OpenSoon(float seconds)
        {
            NoteShown(uid);
            TimerManager.Add(seconds, _ => window.Open());
        }
    }

    /// <summary>Its window has had its turn, or the player has opened it himself. It no longer opens by itself.</summary>
    public void NoteShown(string uid)
    {
        _queued.Remove(uid);
        GetOfferDataByUid(uid)?.endShowTime = 0;
        Save();
    }

    /// <summary>Ends an offer that was not bought.</summary>
    public void PassOffer(string uid)
    {
        End(uid, OfferState.OfferPass);
        EventDefine.UPDATE_PACKAGE_LIST.Send();
        EventDefine.OFFERPASS.Send(uid);
    }

    /// <summary>Ends an offer that was paid. <see cref="AnnounceBuy"/> follows once its order counts as delivered.</summary>
    public void BuyOffer(string uid) => End(uid, OfferState.OfferBuy);

    /// <summary>Forgets an offer, so that it can come again. Its window closes.</summary>
    public void DelOffer(string uid)
    {
        if (_save.offerDatas.RemoveAll(record => record.uid == uid) == 0)
            return;
        Save();
        UIPurchasePackageLogic? window = UIPurchasePackageLogic.Showing(uid);
        if (window != null)
            window.ForceClose();
        EventDefine.UPDATE_PACKAGE_LIST.Send();
    }

    /// <summary>The same for the first offer that this event has started. No name means no event, not the offers that came without one.</summary>
    public void DelOfferByEventName(string eventName)
    {
        if (eventName.Length > 0 && _save.offerDatas.Find(record => record.eventName == eventName) is { } found)
            DelOffer(found.uid);
    }

    /// <summary>Runs each second: opens the offers whose delay is over, and ends those whose time is. What has run out while the game was closed is still shown once.</summary>
    public void CheckExpireOffer()
    {
        long now = Utils.GetTimeStamp();
        // The end of one offer starts and deletes others, so the next one is looked up anew each time.
        while (NextDue(now) is { } record)
        {
            if (record.IsToEnd(now))
                RunOut(record.uid);
            else
                OpenOffer(record.uid);
        }
    }

    /// <summary>The names of <see cref="GetAcitveShopItem"/>.</summary>
    public List<string> GetAcitveAndNotEnd() => GetAcitveShopItem().ConvertAll(offer => offer.Uid);

    /// <summary>The offers that count down on the island that the player is on, the oldest first. Those that the table lacks are left out.</summary>
    public List<OfferObject> GetAcitveShopItem()
    {
        long now = Utils.GetTimeStamp();
        return
        [
            .. _save.offerDatas
                .Where(record => !record.IsEnded && record.endTime != record.startTime && now < record.endTime && IsOfThisIsland(record))
                .Select(record => OfferManager.Instance.GetOfferObject(record.uid)).OfType<OfferObject>(),
        ];
    }

    public OfferData? GetOfferDataByUid(string uid) => _save.offerDatas.Find(record => record.uid == uid);

    /// <summary>When the countdown of an offer ends; 0 without a record.</summary>
    public long EndOf(OfferObject offer) => GetOfferDataByUid(offer.Uid)?.endTime ?? 0;

    public bool isOfferExist(string uid) => GetOfferDataByUid(uid) is not null;

    public bool isOfferEnd(string uid) => GetOfferDataByUid(uid) is { IsEnded: true };

    public bool isOfferPass(string uid) => GetOfferDataByUid(uid) is { IsPassed: true };

    public bool isOfferBuy(string uid) => GetOfferDataByUid(uid) is { IsBought: true };

    private static bool IsOfThisIsland(OfferData record) =>
        (record.field == OfferObject.MainField) == (GameManager.Instance.currentLandName == GameManager.MainLand);

    private static bool IsOfEndedBoostDay(OfferData record) =>
        BoostDay.Named(record.eventName) is { } day && day.Name != DataFestivalLimit.Instance.GetCurrentFestival();

    /// <summary>
    /// Takes the window out of the queue, now that its turn has come. On another island than its own it waits for the player's
    /// return, because the queue outlasts trips.
    /// </summary>
    /// <returns>It opens now. A second call finds nothing in the queue.</returns>
    private bool TakeTurn(string uid)
    {
        // The player has opened it himself meanwhile, by its button, or its time has run out.
        if (!_queued.Remove(uid) || GetOfferDataByUid(uid) is not { } record || !IsOfThisIsland(record))
            return false;
        NoteShown(uid);
        return !IsOfEndedBoostDay(record);
    }

    private bool IsToOpen(OfferData record, long now) => !record.IsBought && record.IsToShow(now) && IsOfThisIsland(record) && !_queued.Contains(record.uid);

    private OfferData? NextDue(long now)
    {
        foreach (OfferData record in _save.offerDatas)
        {
            if (IsToOpen(record, now) || record.IsToEnd(now))
                return record;
        }
        return null;
    }

    private void RunOut(string uid)
    {
        // Its window waits behind another, and stays away now.
        if (_queued.Contains(uid))
            NoteShown(uid);
        PassOffer(uid);
    }

    private void End(string uid, OfferState how)
    {
        if (GetOfferDataByUid(uid) is not { } record)
            return;
        (record.buyOfferState, record.endOfferState) = (how, OfferState.OfferEnd);
        Save();
    }

    public sealed class DataOfferDataSave
    {
        /// <summary>In the order in which they have started.</summary>
        public List<OfferData> offerDatas { get; set; } = [];
    }

    /// <summary>One offer that has started. Times are seconds since 1970.</summary>
    public sealed class OfferData
    {
        [Owned]
        public string uid { get; set; } = "";

        /// <inheritdoc cref="OfferObject.Field"/>
        public string field { get; set; } = "";

        public long startTime { get; set; }

        public long endTime { get; set; }

        /// <summary>When its window opens by itself; 0 once it has. It may outlast the offer's end.</summary>
        public long endShowTime { get; set; }

        public string eventName { get; set; } = "";

        public OfferState buyOfferState { get; set; }

        public OfferState endOfferState { get; set; }

        [JsonIgnore]
        public bool IsEnded => endOfferState == OfferState.OfferEnd;

        /// <summary>Its time has run out, or the player has let it go.</summary>
        [JsonIgnore]
        public bool IsPassed => buyOfferState == OfferState.OfferPass;

        [JsonIgnore]
        public bool IsBought => buyOfferState == OfferState.OfferBuy;

        public bool IsToShow(long now) => endShowTime > 0 && now >= endShowTime;

        public bool IsToEnd(long now) => this is { IsEnded: false, IsBought: false } && endTime > 0 && now >= endTime;
    }
}
