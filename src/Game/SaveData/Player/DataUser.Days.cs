using CorvellGame;

namespace Quillmere;

/// <content>What happens when the player comes to the island, when a new day begins and when a new week does.</content>
public sealed partial class DataUser
{
    private bool _hasLoggedIn;

    /// <summary>What begins anew each day has done so for today's date.</summary>
    public bool HasDayBegun => IsSameDay(Utils.GetTimeStamp(), dataUserSave.resetDataTime);

    /// <summary>Everything that begins anew each day, in this order.</summary>
    private Step[] StepsOfNewDay =>
    [
        Step.Do("DataQuestDaily.ResetNewQuest", () => DataQuestDaily.Instance.ResetNewQuest()),
        Step.Do("DataUser.ClearBigEnergyPackCount", ClearBigEnergyPackCount),
        Step.Do("DataShop.ClearEnergyActivity", () => DataShop.Instance.ClearEnergyActivityData()),
        Step.Do("DataRush.DataProcess", () => DataRush.Instance.DataProcess()),
        Step.Do("DataFestivalLimit.DataProcess", () => DataFestivalLimit.Instance.DataProcess()),
        Step.Do("DataVideo.ResetDay", () => DataVideo.Instance.ResetData()),
        Step.Do("DataFirefly.ResetDay", () => DataFirefly.Instance.ResetData()),
        Step.Do("DataGreeting.ResetDay", () => DataGreeting.Instance.ResetData()),
        Step.Do("DataEventLand.ResetDay", () => DataEventLand.Instance.ResetData()),
        Step.Do("DataUser.ClearDay", ClearDay),
        Step.Do("DataQuest.ResetRecurring", () => DataQuest.Instance.ResetData()),
        // The free tickets and the ads are back. The day begins after the main screen has looked for them.
        Step.Do("Shop.RedPoint", EventDefine.SHOP_REDPOINT.Send),
    ];

    /// <summary>What the timer does when the date has changed. A new player's first day is only the first row.</summary>
    private Step[] StepsOfNewDate =>
    [
        Step.Do("DataUser.ResetData", ResetData),
        Step.Do("DataUser.EndFirstDay", () => Change(save => save.isFirstDay = false)),
        Step.Do("DataSpecialOffer.ResetDay", () => DataSpecialOffer.Instance.ResetDay()),
    ];

    /// <summary>What is looked after every second, in this order.</summary>
    internal List<Step> StepsOfEachSecond => field ??=
    [
        Step.Do("DataUser.WatchDate", WatchDate),
        Step.Do("DataUser.WatchWeek", WatchWeek),
        Step.Do("DataOffer.CheckTime", () => DataOffer.Instance.CheckExpireOffer()),
        Step.Do("DataExtraWorker.CheckExpire", () => DataExtraWorker.Instance.CheckExpire()),
    ];

    /// <summary>Begins a new day.</summary>
    internal void ResetData()
    {
        foreach (Step step in StepsOfNewDay)
            step.TryRun("new day");
        Save();
    }

    private static bool IsSameDay(long time, long otherTime) =>
        Utils.TimeStampToDateTime(time).Date == Utils.TimeStampToDateTime(otherTime).Date;

    /// <summary>Runs when the main island is ready: after the start of the game, or after a trip to an event island.</summary>
    private void LoginGame()
    {
        if (!_hasLoggedIn)
        {
            _hasLoggedIn = true;
            UpdateEnergy();
            MendStartOfDay();
            if (!IsSameDay(Utils.GetTimeStamp(), dataUserSave.resetDataTime))
                dataUserSave.openUrlActiveTodayShow = true;
            TimerManager.Add(1, 1, _ => WatchTime());
        }
        EventDefine.DATAUSER_INIT_DONE.Send();
    }

    /// <summary>Tasks that were drawn today show that the day has begun. A damaged time would begin it again, and take them.</summary>
    private void MendStartOfDay()
    {
        long now = Utils.GetTimeStamp();
        long drawn = DataQuestDaily.Instance.datasave.questTime;
        if (IsSameDay(now, drawn) && !IsSameDay(now, dataUserSave.resetDataTime))
            Change(save => save.resetDataTime = drawn);
    }

    private bool WatchTime()
    {
        foreach (Step step in StepsOfEachSecond)
            step.TryRunQuietly("each second");
        return true;
    }

    /// <summary>Begins the new day, if the date has changed.</summary>
    internal void WatchDate()
    {
        // Any other date is a new day, also an earlier one, or a wrong clock would block the days to come.
        if (HasDayBegun)
            return;
        foreach (Step step in StepsOfNewDate)
            step.TryRun("new date");
    }

    private static void WatchWeek()
    {
        if (DataQuestWeekly.Instance.GetWeekOfYear() != Utils.GetWeekOfMonday())
            ResetWeek();
    }

    private static void ResetWeek()
    {
        DataQuestWeekly.Instance.SetWeekOfYear(Utils.GetWeekOfMonday());
        DataQuestWeekly.Instance.ResetNewQuest();
    }

    private void ClearDay()
    {
        DataUserSave save = dataUserSave;
        save.openUrlActiveTodayShow = true;
        save.todaysCompontentADTimes = 0;
        save.addDayCrystal = save.addDayEnergy = save.addDayCoin = save.addDayRewardAD = 0;
        save.addDayCrystalFlag = save.addDayEnergyFlag = save.addDayCoinFlag = save.addDayRewardADFlag = false;
        save.resetDataTime = Utils.GetTimeStamp();
    }
}
