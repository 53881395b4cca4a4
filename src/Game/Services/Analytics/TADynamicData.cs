/*
 * Builds the set of player and island figures that TAEvent.Track attaches to an event once
 * IsRegistered is true, which TAEvent.Init sets as its last step. Each call makes a new
 * dictionary: placeholders before the game is entered, otherwise common figures plus those of the
 * main island or of an event island. The worker times are kept for one frame, the rest is read
 * afresh.
 */
using System.Globalization;
using Engine;
using Quillmere;

namespace CorvellGame;

/// <summary>The state of the player and his island, which goes with every event.</summary>
public sealed class TADynamicData : Singleton<TADynamicData>
{
    private static readonly string[] KeysBeforeBoard = ["cur_stand_island", "cur_energy", "cur_level", "cur_ruby", "cur_coin", "cur_island"];

    /// <summary>
    /// Frame tells when the other three were counted; -1 means not yet. Within one frame they stay
    /// as the first event found them, even if a worker finishes in between.
    /// </summary>
    private (int Frame, int Busy, int Seconds, int RedSeconds) _work = (-1, 0, 0, 0);

    /// <summary>Events before this carry nothing of it.</summary>
    public bool IsRegistered { get; set; }

    public OrderedDictionary<string, object?> GetDynamicSuperProperties()
    {
        GameManager game = GameManager.Instance;
        // Returns before any player, rush or map data is touched. The six keys are still present,
        // each with empty text.
        if (!game.enterGame)
            return new(KeysBeforeBoard.Select(key => KeyValuePair.Create(key, (object?)"")));
        DataUserSave user = DataUser.Instance.dataUserSave;
        NewRushDataSave rush = DataRush.Instance.newdatasave;
        var values = new OrderedDictionary<string, object?>
        {
            ["cur_stand_island"] = game.currentLandName,
            ["activity_rush"] = rush.activityData.currentRush,
            ["event_rush"] = rush.eventDataSave.currentRush,
            ["cur_energy"] = user.curEnergy,
            ["cur_level"] = DataUser.Instance.GetCurLevel(),
            ["cur_ruby"] = user.crystal,
            ["cur_coin"] = user.coin,
        };
        // Both branches write into the same dictionary. The event island replaces cur_energy and
        // cur_level set above, so those two have another meaning there, and the worker and map
        // keys are absent.
        if (game.currentLandName == GameManager.MainLand)
            AddMainIsland(values, user);
        else
            AddEventIsland(values, rush.eventDataSave);
        // The invariant culture keeps digits, separators and calendar the same on every computer.
        values["cur_time"] = Utils.TimeStampToDateTime(Utils.GetTimeStamp()).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        values["cur_activity_rush_level"] = rush.activityData.stepRewards.Count;
        values["cur_event_rush_level"] = rush.eventDataSave.stepRewards.Count;
        return values;
    }

    private static void AddEventIsland(OrderedDictionary<string, object?> values, RushDataSave slot)
    {
        values["cur_energy"] = DataEventLand.Instance.datasave.curEnergy;
        // The level on an event island is the number of step rewards, the same figure as
        // cur_event_rush_level below.
        values["cur_level"] = slot.stepRewards.Count;
        values["cur_island"] = DataEventLand.Instance.GetClearedAreaCount();
    }

    private void AddMainIsland(OrderedDictionary<string, object?> values, DataUserSave user)
    {
        // One harvest sends dozens of events, and these figures walk over all pieces.
        if (_work.Frame != Time.Frame)
            _work = (Time.Frame, GameManager.Instance.GetWorkerWithWorking(), GameManager.Instance.GetRemainTimeWithWorking(), GamingData.Instance.GetAllRedWorkersRemainTime());
        GamingData.UserMapResourceData board = GamingData.Instance.GetUserMapResourceData();
        values["cur_potion"] = user.mana;
        values["cur_island"] = DataMap.Instance.GetClearedAreaCount();
        // With 5 workers and 2 busy this gives 3. The total is read now, the busy count once per
        // frame.
        values["free_worker"] = user.worker - _work.Busy;
        values["busy_worker"] = _work.Busy;
        values["time"] = _work.Seconds;
        values["red_worker"] = DataCollection.Instance.GetAllRedWorkers().Count;
        values["red_time"] = _work.RedSeconds;
        // The three by-name counts go in as the board's own dictionaries, not as copies. They must
        // be written out before the next board message, or they show later counts.
        values["map_worker"] = board.map_worker;
        values["map_potion"] = board.map_potion;
        values["map_coins"] = board.map_coins;
        values["map_magic"] = board.map_magic;
        values["map_crystal"] = board.map_crystal;
        values["map_rushChest"] = board.map_rushChest;
        values["cur_order_pieces"] = user.orders;
    }
}
