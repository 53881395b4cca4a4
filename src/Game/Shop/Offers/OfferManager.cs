using System.Text.Json;
using CorvellGame;
using Engine;
using Engine.Assets;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Knows the packs for money that come and go with what happens on the island, and which of them are switched on.</summary>
public sealed partial class OfferManager : Singleton<OfferManager>
{
    /// <summary>The offers' name among the <see cref="App.Has">extras</see>. Without it none starts by itself.</summary>
    public const string Extra = "offers";

    /// <summary>Who has so many coins can buy energy in the shop.</summary>
    private const int CoinsWithoutEnergyPack = 350;

    private IReadOnlyList<OfferSwitchObject> offerSwitchObjects = [];

    public IReadOnlyList<OfferObject> offerObjects { get; private set; } = [];

    private static DataOffer Records => DataOffer.Instance;

    public void Init()
    {
        LoadData();
        Listen(EventDefine.OFFER_SWITCH, OfferSwitchConfig);
        ListenToTriggers();
        ListenToPurchases();
    }

    public void LoadData()
    {
        offerObjects = GameTables.Offers.Rows();
        offerSwitchObjects = GameTables.OfferSwitch.Rows();
        OfferSwitchConfig(FirebaseManager.Instance.GetConfig(FireBaseDefine.RemoteConfigOfferSwitch, ""));
    }

    /// <summary>Takes the switches from a remote text. One that is empty or cannot be read changes nothing.</summary>
    public void OfferSwitchConfig(string? config)
    {
        if (string.IsNullOrEmpty(config))
            return;
        try
        {
            offerSwitchObjects = [.. Json.Read<List<OfferSwitchObject?>>(config).OfType<OfferSwitchObject>().Where(group => group.OfferGroup is not null)];
        }
        catch (JsonException error)
        {
            Log.Warn($"The remote entry \"{FireBaseDefine.RemoteConfigOfferSwitch}\" cannot be read: {error.Message}");
        }
    }

    /// <summary>The offer may start. The first group that lists it decides, and without one it may not.</summary>
    public bool IsActivateOffer(string uid) => offerSwitchObjects.FirstOrDefault(group => group.OfferGroup.Contains(uid)) is { Activate: 1 };

    public OfferObject? GetOfferObject(string uid) => offerObjects.FirstOrDefault(offer => offer.Uid == uid);

    /// <summary>Also an offer that is switched off: what was paid is given in any case.</summary>
    public OfferObject? GetOfferByPurchaseKey(string purchaseKey) => offerObjects.FirstOrDefault(offer => offer.PurchaseKey == purchaseKey);

    public IReadOnlyList<IReadOnlyList<CurrencyObject>>? GetCycleRewards(string uid) => GetOfferObject(uid)?.CycleRewardsDef;

    /// <summary>A lack of energy asks for an offer, in place of opening the shop.</summary>
    public bool IsOpenEnergyPack()
    {
        if (!App.Has(Extra) || DataUser.Instance.dataUserSave.coin >= CoinsWithoutEnergyPack)
            return false;
        return !Records.isOfferExist(OfferNames.StarterEnergy) || (StartedOnAnotherDay(OfferNames.StarterEnergy) && IsNewOrLongOver(OfferNames.Energy));
    }

    /// <summary>The same for the energy of an event island.</summary>
    public bool IsOpenLandEnergyPack() =>
        App.Has(Extra) && (!Records.isOfferExist(OfferNames.FirstEventEnergy) || StartedOnAnotherDay(OfferNames.FirstEventEnergy) || IsNewOrLongOver(OfferNames.SecondEventEnergy));

    /// <summary>Answers a lack of energy on an event island, with an offer or with the shop.</summary>
    public void ShowEventEnergyPack()
    {
        DataOffer.OfferData? first = Records.GetOfferDataByUid(OfferNames.FirstEventEnergy);
        bool isDue = first is null or { IsBought: true } || (first is { IsEnded: true, IsPassed: true } && !Records.isOfferExist(OfferNames.SecondEventEnergy));
        if (!isDue || !IsOpenLandEnergyPack() || !CallForOffer("EventEnergy"))
            Windows.Shop(ShopTab.Energy).Open();
    }

    /// <summary>Tells the offers what the player lacks.</summary>
    /// <returns>One answers it. Their other conditions, such as the level, or the switch may keep all of them away.</returns>
    public bool CallForOffer(string resource)
    {
        DataOffer.OfferData[] before = [.. Records.GetOfferData().offerDatas];
        EventDefine.LACKOFRESOUCE.Send(resource);
        return Records.GetOfferData().offerDatas.Except(before).Any(record => GetOfferObject(record.uid)?.Conditions
            .Any(condition => condition.ConditionType == OfferConditionType.LackOfResouce && condition.Target == resource) == true);
    }

    /// <summary>Only the day of the month is compared. False without a record.</summary>
    private static bool StartedOnAnotherDay(string uid) =>
        Records.GetOfferDataByUid(uid) is { } record && Utils.TimeStampToDateTime(record.startTime).Day != Utils.TimeStampToDateTime(Utils.GetTimeStamp()).Day;

    private static bool IsNewOrLongOver(string uid) => !Records.isOfferExist(uid) || (Records.isOfferEnd(uid) && StartedOnAnotherDay(uid));
}
