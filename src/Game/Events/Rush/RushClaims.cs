using CorvellGame;

namespace Quillmere;

/// <summary>What the player takes and buys on a track. Each call takes and gives in one frame; the windows show it afterwards.</summary>
public static class RushClaims
{
    /// <summary>No ship has been loaded yet.</summary>
    public const int NoShip = 0;

    private const string GoldenKeyReason = "token_goldkey_buy";
    private const string StepReason = "token_end_buy";

    private static DataRush Slots => DataRush.Instance;

    /// <summary>Pays those of the prizes that can be claimed: into a ship on the main island, elsewhere into the loot that waits for the way home.</summary>
    /// <param name="slot">Whose prizes.</param>
    /// <param name="shipIndex">The ship that earlier claims went into, or <see cref="NoShip"/>. It changes if a new one is needed.</param>
    /// <param name="prizes">One, or <see cref="RushTrack.Unclaimed"/>.</param>
    /// <returns>The pieces that were paid.</returns>
    public static OrderedDictionary<string, int> Claim(RushDataSave slot, ref int shipIndex, params IEnumerable<RushPrize> prizes)
    {
        OrderedDictionary<string, int> loots = Take(slot, prizes);
        if (loots.Count == 0)
            return loots;
        if (slot.IsMain || !RushIsland.KeepForHome(loots))
        {
            if (DataShip.Instance.GetShipDataByIndex(shipIndex) is null)
                shipIndex = DataShip.Instance.UpdateShip(loots);
            else
                DataShip.Instance.UpdateShipLooks(shipIndex, loots);
        }
        EventDefine.TOKEN_ICON_UPDATED.Send();
        return loots;
    }

    /// <summary>Queues the window that brings a loaded ship to the board.</summary>
    public static void AnnounceShip(int shipIndex)
    {
        if (DataShip.Instance.GetShipDataByIndex(shipIndex) is not null)
            Windows.ShipReward(shipIndex, UIShipRewardLogic.MainStore).Push(isHideUI: false, priority: -10, delay: 0.8f);
    }

    /// <summary>Back on the main island, a ship brings what was won away from it.</summary>
    public static void ShipEventLooks()
    {
        if (RushIsland.IsShown || Slots.EventSlot.eventLooks.Count == 0)
            return;
        AnnounceShip(DataShip.Instance.UpdateShip(new OrderedDictionary<string, int>(Slots.EventSlot.eventLooks)));
        Slots.ClearEventLooks();
    }

    /// <summary>Unlocks the premium rewards for gems.</summary>
    public static RushPurchase BuyGoldenKey(RushDataSave slot)
    {
        if (!RushManager.Instance.TrackOf(slot).SellsKey)
            return RushPurchase.NotOnSale;
        if (!TrySpend(ConstantsManager.Instance.GetRushGoldPrice(slot), GoldenKeyReason))
            return RushPurchase.TooFewGems;
        Slots.SetLockPremiumReward(slot);
        EventDefine.TOKEN_ICON_UPDATED.Send();
        return RushPurchase.Bought;
    }

    /// <summary>Reaches the <see cref="RushTrack.NextStep"/> for gems, once in an event. Its prizes can then be claimed; its step rewards are not paid.</summary>
    public static RushPurchase BuyStep(RushDataSave slot)
    {
        RushTrack track = RushManager.Instance.TrackOf(slot);
        if (slot.lastRewarded || track.NextStep is not { } row)
            return RushPurchase.NotOnSale;
        if (!TrySpend(track.GemsFor(row), StepReason))
            return RushPurchase.TooFewGems;
        Slots.UpdateToken(Math.Max(0, track.ThresholdOf(row) - slot.token), slot, onlyData: true);
        Slots.AddRushStep(row.Step, slot);
        Slots.SetLastRewarded(slot);
        return RushPurchase.Bought;
    }

    /// <summary>Notes the claimable ones of these prizes as claimed.</summary>
    /// <returns>Their pieces, which the caller stores in this frame.</returns>
    internal static OrderedDictionary<string, int> Take(RushDataSave slot, IEnumerable<RushPrize> prizes)
    {
        OrderedDictionary<string, int> loots = [];
        foreach (RushPrize prize in prizes.Where(RushManager.Instance.TrackOf(slot).CanClaim))
        {
            foreach (CurrencyObject piece in prize.Pieces)
                loots[piece.Currency] = loots.GetValueOrDefault(piece.Currency) + piece.Amount;
            if (prize.IsPremium)
                Slots.UpdatePremiumStepReward(prize.Row.Step, slot);
            else
                Slots.UpdateNomralStepReward(prize.Row.Step, slot);
        }
        return loots;
    }

    private static bool TrySpend(int gems, string reason)
    {
        if (DataUser.Instance.GetUserCrystal() < gems)
            return false;
        GamingData.WorkerRubyTiming.Send(GameManager.Instance.currentLandName == GameManager.MainLand ? "main" : "event");
        DataUser.Instance.UpdateCrystal(-gems, onlyData: false, Define.CurrencyChangeType.TOKEN_ACTIVITY, reason);
        return true;
    }
}

/// <summary>How a purchase on a track ended.</summary>
public enum RushPurchase
{
    Bought,
    TooFewGems,

    /// <summary>The event is gone, or the player has it already.</summary>
    NotOnSale,
}
