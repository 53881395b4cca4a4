/*
 * Turns one gain into at most one analytics event. The currency picks the event name and NameOf
 * turns the reason into its change_type; a gain that lacks either is dropped, except that crystals
 * without a reason name still go out. Level, island, balance and merge details are then read from
 * the game's singletons at the moment of the call, so the caller decides whether the balance
 * already holds the gain.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>Tells the analytics what the player earned, and what for.</summary>
internal static class RewardAnalytics
{
    public static void Earned(Define.Currency currency, int amount, Define.CurrencyChangeType reason, bool isWindow)
    {
        // Mana and experience have no event name, so they end at the null check below.
        string? kind = currency switch
        {
            Define.Currency.COIN => "coin_get",
            Define.Currency.ENERGY => "energy_get",
            Define.Currency.EVENTENERGY => TAEvent.EVENTENERGY_GET,
            Define.Currency.CRYSTAL => "ruby_get",
            _ => null,
        };
        string text = NameOf(reason, currency, isWindow);
        // Event energy passes for these five reasons only: a level-up gets the name "levelup" from
        // NameOf and is still dropped here.
        if (currency == Define.Currency.EVENTENERGY && text is not ("shop" or "rewardAd" or "token" or "offer" or "island"))
            return;
        // Crystals are reported whatever the reason: LOTTO, for example, has no name for them and
        // is sent as "unknown_type".
        if (currency == Define.Currency.CRYSTAL && text.Length == 0)
            text = "unknown_type";
        if (kind is null || text.Length == 0)
            return;
        DataUserSave user = DataUser.Instance.dataUserSave;
        var properties = new OrderedDictionary<string, object?> { ["change_type"] = text, ["change_num"] = amount };
        // Crystals carry the balance. Level and island go with coins from a window, and with both
        // energies when they come from elsewhere; the other combinations carry neither.
        if (currency == Define.Currency.CRYSTAL)
        {
            properties["current_num"] = user.crystal;
        }
        else if (isWindow == (currency == Define.Currency.COIN))
        {
            properties[TAEvent.USER_LEVEL] = LevelManager.Instance.GetUserLevel();
            properties["user_island"] = DataMap.Instance.GetClearedAreaCount();
        }
        if (currency == Define.Currency.COIN && reason == Define.CurrencyChangeType.MERGE)
        {
            properties["pieceNums"] = GameManager.Instance.mergeNums;
            properties["pieceId"] = GameManager.Instance.mergePieceId;
        }
        TAEvent.SendEvent(kind, properties);
    }

    /// <summary>
    /// An empty name means that this reason is not reported for this currency. MERGE, for example,
    /// gives "merge" for coins but nothing for energy.
    /// </summary>
    private static string NameOf(Define.CurrencyChangeType reason, Define.Currency currency, bool isWindow) => reason switch
    {
        Define.CurrencyChangeType.SHOP => "shop",
        Define.CurrencyChangeType.LEVELUP => "levelup",
        Define.CurrencyChangeType.MERGE when currency != Define.Currency.ENERGY => "merge",
        Define.CurrencyChangeType.QUEST when currency != Define.Currency.ENERGY => "quest",
        Define.CurrencyChangeType.COLLECTION when currency != Define.Currency.ENERGY => "collection",
        Define.CurrencyChangeType.PIECE when currency != Define.Currency.ENERGY => "piece",
        Define.CurrencyChangeType.LOTTO when currency == Define.Currency.ENERGY => "lotto",
        Define.CurrencyChangeType.REWARDAD when currency is Define.Currency.ENERGY or Define.Currency.EVENTENERGY => "rewardAd",
        Define.CurrencyChangeType.MAXCASTLE when currency == Define.Currency.COIN && !isWindow => "maxcastle",
        Define.CurrencyChangeType.TOKEN_LEVEL when isWindow => "token",
        Define.CurrencyChangeType.OFFER when isWindow => "offer",
        Define.CurrencyChangeType.ISLAND when isWindow => "island",
        Define.CurrencyChangeType.COMPENSATION when isWindow => "compensation",
        Define.CurrencyChangeType.FACEBOOKLOGIN when isWindow && currency == Define.Currency.CRYSTAL => "facebooklogin",
        _ => "",
    };
}
