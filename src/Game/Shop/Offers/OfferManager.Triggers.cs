using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>Starts the offers whose conditions hold. One with a single condition waits for an event, one with several for a state.</content>
public sealed partial class OfferManager
{
    /// <summary>As a target it means every keepsake from <see cref="LevelOfAnyKeepsake"/> on.</summary>
    private const string AnyKeepsake = "NPC_C4";

    private const int LevelOfAnyKeepsake = 4;

    /// <summary>The last day's offer is only for players who have come so far on the event island.</summary>
    private const string AreaOfLastDay = "Fog 2";

    private static readonly string[] Rushes = [RushNames.Chest, RushNames.Order, RushNames.Gnome, RushNames.Merge];

    private IEnumerable<OfferObject> ActiveOffers => App.Has(Extra) ? offerObjects.Where(offer => IsActivateOffer(offer.Uid)) : [];

    private static bool IsCharacterOfferShown => OfferNames.ForCharacters.Any(uid =>
        UIPurchasePackageLogic.Showing(uid) != null || (UIManager.Instance.GetQueueUI(ModuleEnum.UIPurchasePackageLogic)?.args is [string next, ..] && next == uid));

    /// <param name="conValue">What the message is about: a piece, an event or a resource.</param>
    /// <param name="offerConditionType">Tells the messages apart whose values could be mistaken for another's.</param>
    public void ProcessSingleCondition(string conValue, OfferConditionType offerConditionType)
    {
        foreach (OfferObject offer in ActiveOffers)
        {
            if (!TryFree(offer) || offer.Conditions is not [var condition] || !HoldsAlone(condition, conValue, offerConditionType))
                continue;
            if (condition.ConditionType == OfferConditionType.NPCPiece && IsCharacterOfferShown)
                return;
            Records.AddNewOffer(offer, conValue);
        }
    }

    /// <param name="conValue">The resource that is lacking; empty for all other messages.</param>
    public void ProcessMutilCondition(string conValue)
    {
        foreach (OfferObject offer in ActiveOffers)
        {
            if (TryFree(offer) && offer.Conditions.Count > 1 && offer.Conditions.All(condition => HoldsAmongOthers(condition, conValue)))
                Records.AddNewOffer(offer, "");
        }
    }

    /// <summary>Starts the largest order pack of the player's level, unless one of them has a record.</summary>
    public void ProcessSingleOrderCondition()
    {
        OfferObject[] packs = [.. ActiveOffers.Where(offer => OrderPacks.Has(offer.Uid) && offer.Conditions is [var gate, ..] && HasLevel(gate))];
        bool isBlocked = false;
        foreach (OfferObject pack in packs.Where(pack => Records.isOfferExist(pack.Uid)))
        {
            bool isStale = pack.Repeat == 1 && StartedOnAnotherDay(pack.Uid);
            if (isStale)
                Records.DelOffer(pack.Uid);
            // The larger packs come back only at the next request.
            isBlocked |= !isStale || pack.Uid != OfferNames.ForOrders[0];
        }
        if (!isBlocked && packs.MaxBy(pack => pack.Uid, StringComparer.Ordinal) is { } largest)
            Records.AddNewOffer(largest, "");
    }

    /// <summary>Deletes the record of an offer that may come again. One whose window is still to open goes only if the offer does start.</summary>
    /// <returns>The offer may start.</returns>
    private static bool TryFree(OfferObject offer)
    {
        if (offer.Repeat == 1 && Records.isOfferEnd(offer.Uid) && StartedOnAnotherDay(offer.Uid))
        {
            if (Records.GetOfferDataByUid(offer.Uid) is { IsBought: false, endShowTime: > 0 })
                return true;
            Records.DelOffer(offer.Uid);
        }
        // Asked afterwards, because deleting sends a message that may have started this very offer.
        return !Records.isOfferExist(offer.Uid);
    }

    private static bool HoldsAlone(OfferConditionObject condition, string conValue, OfferConditionType message) => condition.ConditionType switch
    {
        OfferConditionType.NPCPiece when condition.Target == AnyKeepsake =>
            PieceGrammar.GetPieceInfo(conValue) is { pieceType: Define.PieceType.DECORATION, level: >= LevelOfAnyKeepsake },
        OfferConditionType.NPCPiece or OfferConditionType.LackOfResouce => condition.Target == conValue,
        OfferConditionType.EventType => IsEventOn(condition.Target, conValue),
        OfferConditionType.PieceDisappear => message == condition.ConditionType && condition.Target == conValue,
        OfferConditionType.EventRemainDate =>
            message == condition.ConditionType && condition.Target == conValue && ShopManager.Instance.Island is { } island && island.IsAreaCleared(AreaOfLastDay),
        _ => false,
    };

    private static bool HoldsAmongOthers(OfferConditionObject condition, string conValue) => condition.ConditionType switch
    {
        OfferConditionType.OfferEnd when condition.Target == OfferNames.StarterEnergy => StartedOnAnotherDay(condition.Target),
        OfferConditionType.OfferEnd => Records.isOfferEnd(condition.Target),
        OfferConditionType.OfferPass => Records.isOfferPass(condition.Target),
        OfferConditionType.OfferBuy => Records.isOfferBuy(condition.Target),
        OfferConditionType.Level => HasLevel(condition),
        OfferConditionType.LackOfResouce => condition.Target == conValue,
        _ => true,
    };

    private static bool HasLevel(OfferConditionObject condition) => LevelManager.Instance.currentLevel >= condition.Target.ToInt();

    /// <summary>A rush brings its offer only once the player has reached a step of it; a boost day at once.</summary>
    private static bool IsEventOn(string target, string eventName)
    {
        bool isIsland = GameManager.Instance.IsExistActivityNotMain(eventName);
        if (!isIsland && !Rushes.Contains(eventName))
            return target == eventName;
        RushDataSave slot = DataRush.Instance.GetRushData(isIsland ? DataRush.EventType : DataRush.ActivityType);
        long now = Utils.GetTimeStamp();
        return slot.startTime <= now && now <= slot.endTime && slot.stepRewards.Count > 0 && target == (slot.IsMain ? eventName : slot.eventType);
    }

    private void ListenToTriggers()
    {
        Listen(EventDefine.NEW_PIECE_UNLOCKED, obid => ProcessSingleCondition(obid, OfferConditionType.None));
        Listen(EventDefine.EVENTTYPE, name => ProcessSingleCondition(name, OfferConditionType.None));
        Listen(EventDefine.EVENTREMAINDATE, resource => ProcessSingleCondition(resource, OfferConditionType.EventRemainDate));
        Listen(EventDefine.PIECEDISAPPEAR, obid => ProcessSingleCondition(obid, OfferConditionType.PieceDisappear));
        Listen(EventDefine.OFFERPASS, _ => ProcessMutilCondition(""));
        Listen(EventDefine.OFFERBUY, _ => ProcessMutilCondition(""));
        Listen(EventDefine.UPDATE_USER_LEVEL_EFFECT, _ => ProcessMutilCondition(""));
        Listen(EventDefine.ORDER_OFFER_CONDITION, ProcessSingleOrderCondition);
        Listen(EventDefine.LACKOFRESOUCE, resource =>
        {
            ProcessSingleCondition(resource, OfferConditionType.None);
            ProcessMutilCondition(resource);
        });
    }
}
