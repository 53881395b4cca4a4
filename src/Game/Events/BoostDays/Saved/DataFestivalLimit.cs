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
        DateTime today = Utils.TimeStampToDateTime(Utils.GetTimeStamp()).Date;
        bool isBoostDay = Switch?.RunsOn(today.DayOfWeek) == true;
        bool hasEnded = (!isBoostDay || Utils.GetWeekOfYear() != datasave.weekOfYear) && datasave.ResetActivity();
        if (isBoostDay)
        {
            CreateNewActivity();
            datasave.delayActivityEndTime = Utils.DateTimeToTimeStamp(today.AddDays(1));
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

        /// <summary>The midnight that ends the running day, in seconds since 1970; 0: none runs.</summary>
        public long delayActivityEndTime { get; set; }

        /// <summary>In which the last boost day began.</summary>
        public int weekOfYear { get; set; } = -1;

        /// <summary>Ends the running day. The caller saves, and tells of it afterwards.</summary>
        /// <returns>False: none ran.</returns>
        public bool ResetActivity()
        {
            if (currentFestival.Length == 0)
                return false;
            (lastFestival, currentFestival, delayActivityEndTime) = (currentFestival, "", 0);
            return true;
        }
    }
}
