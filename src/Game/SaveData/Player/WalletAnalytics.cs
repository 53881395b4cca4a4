/*
 * Turns spending into analytics: a running total for coins and crystals, and events that say what
 * the spending was for. DataUser calls in after it has changed and saved the wallet, with the
 * amount already turned positive, so levels, areas and sums read here are those after the
 * spending. Both kinds of energy go through JobPaid, which adds the job at hand. The class keeps
 * no state of its own; it reads the managers at the moment of sending.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>Notes what the player spends, and on what.</summary>
internal static class WalletAnalytics
{
    /// <summary>
    /// UpdateCoin also comes here for a change of 0, so amount can be 0.
    /// </summary>
    public static void CoinsSpent(int amount, Define.CurrencyChangeType changeType, object? source, string pieceId)
    {
        // The total grows for every kind of spending; only speedups and the shop go on to send an
        // event.
        TAEvent.SendUserProps(TAEventType.ADD, TAEvent.USER_COIN_COST, amount);
        if (changeType is not (Define.CurrencyChangeType.SPEEDUP or Define.CurrencyChangeType.SHOP))
            return;
        // Here change_type carries the caller's extra detail, not the name of the kind as it does
        // for crystals.
        var properties = new OrderedDictionary<string, object?> { ["change_type"] = source };
        if (changeType == Define.CurrencyChangeType.SHOP)
            properties["change_name"] = pieceId;
        properties["change_num"] = amount;
        AddPlace(properties);
        TAEvent.SendEvent(TAEvent.COIN_COST, properties);
    }

    /// <summary>
    /// The parameter left is the sum after spending: 50 crystals less 20 arrive as amount 20 and
    /// left 30.
    /// </summary>
    public static void GemsSpent(int amount, int left, Define.CurrencyChangeType changeType, object? source, string pieceId)
    {
        TAEvent.SendUserProps(TAEventType.ADD, TAEvent.USER_RUBY_COST, amount);
        string type = changeType switch
        {
            Define.CurrencyChangeType.SHOP => "shop",
            Define.CurrencyChangeType.SPEEDUP => "speedup",
            Define.CurrencyChangeType.EXCHANGE => "exchange",
            Define.CurrencyChangeType.TOKEN_ACTIVITY => "token_activity",
            Define.CurrencyChangeType.ISLAND => "island",
            _ => "unknown_type",
        };
        // For a kind not named above, the caller's detail is dropped in favour of a fixed word.
        var properties = new OrderedDictionary<string, object?>
        {
            ["change_type"] = type,
            ["change_detail"] = type == "unknown_type" ? "unknown_detail" : source,
        };
        if (changeType == Define.CurrencyChangeType.SHOP)
            properties["change_name"] = pieceId;
        properties["change_num"] = amount;
        properties["current_num"] = left;
        if (changeType == Define.CurrencyChangeType.SHOP)
            AddPlace(properties);
        if (GamingData.Instance.GetWorkerRubyTimingData() is { } timing)
            properties["worker_change_type"] = timing.change_type;
        TAEvent.SendEvent(TAEvent.RUBY_COST, properties);
    }

    public static void EnergySpent(int amount, Define.CurrencyChangeType changeType)
    {
        // Kinds without a name give null, and then nothing is sent.
        string? type = changeType switch
        {
            Define.CurrencyChangeType.MINE => "mine",
            Define.CurrencyChangeType.CASTLE => "castle",
            Define.CurrencyChangeType.OBSTACLE => "obstacle",
            Define.CurrencyChangeType.PLANT => "plant",
            _ => null,
        };
        if (type is not null)
            JobPaid(TAEvent.ENERGY_COST, type, amount);
    }

    public static void EventEnergySpent(int amount, Define.CurrencyChangeType changeType)
    {
        // Other kinds are passed over silently, so a new one must be added both to this test and
        // to the choice of name.
        if (changeType is Define.CurrencyChangeType.OBSTACLE or Define.CurrencyChangeType.BUILDING)
            JobPaid(TAEvent.EVENTENERGY_COST, changeType == Define.CurrencyChangeType.OBSTACLE ? "obstacle" : "building", amount);
    }

    /// <summary>Adds the player's progress.</summary>
    public static void AddPlace(IDictionary<string, object?> properties)
    {
        // Setting by key replaces an earlier value, so calling this twice does no harm.
        properties[TAEvent.USER_LEVEL] = LevelManager.Instance.GetUserLevel();
        properties[TAEvent.USER_ISLAND] = DataMap.Instance.GetClearedAreaCount();
    }

    /// <summary>Adds the player's progress and wallet.</summary>
    public static void AddPlaceAndWallet(IDictionary<string, object?> properties)
    {
        // Throws while the profile is not loaded, before anything has been added to the
        // properties.
        DataUserSave user = DataUser.Instance.dataUserSave;
        AddPlace(properties);
        properties["user_energy"] = user.curEnergy;
        properties[TAEvent.USER_COIN] = user.coin;
        properties[TAEvent.USER_RUBY] = user.crystal;
    }

    private static void JobPaid(string eventName, string type, int amount)
    {
        var properties = new OrderedDictionary<string, object?> { ["change_type"] = type, ["change_num"] = amount };
        AddPlace(properties);
        // Without a current job the event still goes out, only without these details.
        if (GamingData.Instance.GetWorkerWorkingData() is { } job)
        {
            properties[TAEvent.PIECE_ID] = job.id;
            properties["piece_level"] = job.lv;
            properties["require_energy"] = job.require_energy;
            properties["cur_energy"] = job.cur_energy;
            properties["time"] = job.time;
        }
        TAEvent.SendEvent(eventName, properties);
    }
}
