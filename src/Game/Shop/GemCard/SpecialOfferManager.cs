using CorvellGame;
using Engine;
using Quillmere.Tables;
using static Quillmere.DataSpecialOfferSaveObject;

namespace Quillmere;

/// <summary>Decides at each entry to the main island which special offers are shown.</summary>
public sealed partial class SpecialOfferManager : Singleton<SpecialOfferManager>
{
    /// <summary>Without it no special offer begins by itself.</summary>
    public const string Extra = "special offers";

    private const int SecondsPerHour = 3600;

    public IReadOnlyList<SpecialOfferObject> specialOfferData { get; private set; } = [];

    /// <summary>In the order of the table.</summary>
    public List<SpecialOfferObject> activeOffer { get; private set; } = [];

    private static DataSpecialOffer Records => DataSpecialOffer.Instance;

    /// <summary>Which day of the local calendar today is, if that of a time stamp is day 1; 0 for a time that is not past.</summary>
    public static int GetDelayTime(long preTime)
    {
        long now = Utils.GetTimeStamp();
        return preTime >= now ? 0 : (Utils.TimeStampToDateTime(now).Date - Utils.TimeStampToDateTime(preTime).Date).Days + 1;
    }

    /// <summary>All pairs of at least one map hold.</summary>
    public static bool GetConditionsResult(IEnumerable<IReadOnlyDictionary<string, string>> conditions) =>
        conditions.Any(pairs => pairs.All(pair => GetSimpleConditionResult(pair.Key, pair.Value)));

    public static bool GetSimpleConditionResult(string key, string val) => key switch
    {
        "Level" => LevelManager.Instance.GetUserLevel() > val.ToInt(),
        "Ruby" => DataUser.Instance.dataUserSave.crystal < val.ToInt(),
        "LoginDays" => GetDelayTime(DataUser.Instance.dataUserSave.firstLoginTime) > val.ToInt(),
        // The profile counts its "hours" in seconds.
        "LoginHours" => DataUser.Instance.GetLoginHours() > (long)val.ToInt() * SecondsPerHour,
        "PurchaseTimes" => val.Split(',') is [string above, string below, ..] && HasPurchases(above.ToInt(), below.ToInt()),
        _ => false,
    };

    public void Init()
    {
        LoadData();
        Listen(EventDefine.GAME_START, OnGameStart);
    }

    public void LoadData() => specialOfferData = GameTables.SpecialOffer.Rows();

    public void OnGameStart()
    {
        activeOffer = [];
        foreach (SpecialOfferObject offer in specialOfferData)
        {
            if (Records.GetItem(offer.Uid) is { } record ? Keep(offer, record) : Begin(offer))
                activeOffer.Add(offer);
        }
        EventDefine.UPDATE_SPECIAL_PACKAGE.Send(activeOffer);
    }

    /// <summary>Null unless it is active.</summary>
    public SpecialOfferObject? GetItem(string uid) => activeOffer.Find(offer => offer.Uid == uid);

    /// <summary>The active special offer that sells a card; null if there is none.</summary>
    public SpecialOfferObject? GetItemByChildId(string uid) => activeOffer.Find(offer => offer.ChildGroup.Contains(uid));

    /// <summary>Their number lies between two others, or is the one that is named twice.</summary>
    private static bool HasPurchases(int above, int below)
    {
        // One order of the ledger is no purchase.
        int count = DataOrder.Instance.GetUserProducts().Count - 1;
        return above == below ? count == above : above < count && count < below;
    }

    /// <returns>False: its time has not come.</returns>
    private static bool Begin(SpecialOfferObject offer)
    {
        if (!App.Has(Extra) || !OfferManager.Instance.IsActivateOffer(offer.Uid) || !GetConditionsResult(offer.Conditions))
            return false;
        Records.SetNewItem(offer);
        Windows.PurchaseDiamondCard(offer, UIPurchaseDiamondCardLogic.ByItself).Push(isHideUI: false, priority: 1, delay: 1);
        return true;
    }

    /// <summary>Finishes an offer whose time is over. A card goes on if only a clock that ran ahead has finished it.</summary>
    /// <returns>It is still shown.</returns>
    private static bool Keep(SpecialOfferObject offer, DataSpecialOfferSaveObject record)
    {
        if (!record.IsBought && (record.IsFinished || !OfferManager.Instance.IsActivateOffer(offer.Uid)))
            return false;
        bool isShown = record.IsBought ? !DaysOf(record).HasRunOut : GetConditionsResult(offer.Conditions) || GetDelayTime(record.firstShowTime) <= offer.StayDays;
        if (isShown == record.IsFinished)
        {
            record.notificationStatus = isShown ? Shown : Finished;
            Records.SetItem(record);
        }
        return isShown;
    }
}
