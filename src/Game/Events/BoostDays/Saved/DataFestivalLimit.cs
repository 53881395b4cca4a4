using CorvellGame;

namespace Quillmere;

/// <summary>Keeps which boost day runs, and starts and ends it by the date.</summary>
public sealed class DataFestivalLimit() : Keeper<DataFestivalLimit, DataFestivalLimit.DataFestivalLimitSave>(SaveName)
{
    public const string SaveName = "FestivalLimitDataSave";

    public DataFestivalLimitSave datasave => _save;

    private static FestivalLimitOnObject? Switch => FestivalLimitManager.Instance.GetFestivalLimitOnObject();

    public DataFestivalLimitSave GetFestivalLimitData() => datasave;

    /// <summary>Empty on ordinary days.</summary>
    public string GetCurrentFestival() => datasave.currentFestival;

    /// <summary>Brings the record into line with today. It runs at each new day and whenever the switch is sent.</summary>
    public void DataProcess()
    {
        if (LevelManager.Instance.currentLevel < RushManager.FirstLevel)
            return;
        long now = Utils.GetTimeStamp();
        DateTime today = Utils.TimeStampToDateTime(now).Date;
        long midnight = Utils.DateTimeToTimeStamp(today.AddDays(1));
        bool isBoostDay = Switch?.RunsOn(today.DayOfWeek) == true;
        bool hasEnded = (!isBoostDay || now >= datasave.delayActivityEndTime || Utils.GetWeekOfYear() != datasave.weekOfYear)
            && datasave.ResetActivity(isToCome: midnight < datasave.delayActivityEndTime);
        // Who has travelled west meets the same date again.
        isBoostDay &= !EventConfig.Between("", "", Utils.DateTimeToTimeStamp(today), midnight).WasHadUntil(datasave.lastEndTime);
        if (isBoostDay)
        {
            CreateNewActivity();
            datasave.delayActivityEndTime = midnight;
        }
        Save();
        if (hasEnded)
            EventDefine.RESET_FESTIVAL_LIMIT_DATA.Send();
        if (isBoostDay)
            EventDefine.EVENTTYPE.Send(datasave.currentFestival);
        EventDefine.FESTIVAL_LIMIT_STATE_UPDATE.Send();
    }

    /// <summary>Starts the day whose turn it is, unless one runs. A name that the game lacks takes its turn, too, and changes nothing.</summary>
    public void CreateNewActivity()
    {
        if (datasave.currentFestival.Length > 0 || Switch is not { activitylist.Count: > 0 } rotation)
            return;
        (datasave.weekOfYear, datasave.currentFestival) = (Utils.GetWeekOfYear(), rotation.After(datasave.lastFestival));
        Save();
        DataOffer.Instance.DelOfferByEventName(datasave.currentFestival);
        if (BoostDay.Named(datasave.currentFestival) is { } day)
            UIManager.Instance.PushUI(day.Window, UIArgs.Value(isDue: () => datasave.currentFestival == day.Name && Utils.GetTimeStamp() < datasave.delayActivityEndTime));
    }

    public sealed class DataFestivalLimitSave
    {
        /// <summary>Empty: none runs.</summary>
        public string currentFestival { get; set; } = "";

        /// <summary>The rotation goes on after this one.</summary>
        public string lastFestival { get; set; } = "";

        /// <summary>When that one was to end, in seconds since 1970.</summary>
        public long lastEndTime { get; set; }

        /// <summary>The midnight that ends the running day, in seconds since 1970; 0: none runs.</summary>
        public long delayActivityEndTime { get; set; }

        /// <summary>In which the last boost day began.</summary>
        public int weekOfYear { get; set; } = -1;

        /// <summary>Ends the running day. The caller saves, and tells of it afterwards.</summary>
        /// <param name="isToCome">The clock has gone back before it, so it keeps its turn.</param>
        /// <returns>False: none ran.</returns>
        public bool ResetActivity(bool isToCome)
        {
            if (currentFestival.Length == 0)
                return false;
            if (!isToCome)
                (lastFestival, lastEndTime) = (currentFestival, delayActivityEndTime);
            (currentFestival, delayActivityEndTime) = ("", 0);
            return true;
        }
    }
}
