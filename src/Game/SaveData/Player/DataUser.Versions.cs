using CorvellGame;

namespace Quillmere;

/// <content>Brings the profiles of earlier versions up to date.</content>
public sealed partial class DataUser
{
    public const int VERSION = 9;

    /// <summary>What the first 32 levels took before version 5.</summary>
    private static readonly int[] ExpOfOldLevels =
    [
        15, 150, 200, 450, 1050, 2250, 3500, 5000, 6500, 8000, 9500, 11000, 12500, 15000, 17500, 20000, 22500, 25500, 27000,
        30000, 34500, 38500, 42500, 50000, 65000, 90000, 125000, 150000, 250000, 500000, 750000, 1250000,
    ];

    /// <summary>Converts experience to the present table of levels, keeping the level and the progress within it.</summary>
    /// <param name="exp">By the old table.</param>
    /// <param name="levels">What each level takes now.</param>
    internal static int ChangeToNewBalance(int exp, IReadOnlyList<int> levels)
    {
        int reached = 0;
        for (int i = 0; i < ExpOfOldLevels.Length; i++)
        {
            reached += ExpOfOldLevels[i];
            if (reached < exp)
                continue;
            float progress = 1 - ((float)(reached - exp) / ExpOfOldLevels[i]);
            return levels.Take(i).Sum() + (i < levels.Count ? (int)MathF.Floor(progress * levels[i]) : 0);
        }
        // Beyond the old table: as much as the same levels take now.
        return levels.Take(ExpOfOldLevels.Length).Sum();
    }

    /// <summary>The tutorial island keeps the table that it began with.</summary>
    private static bool HasEventToReload => DataRush.Instance.EventSlot is { HasEvent: true, currentRush: not DataRush.TutorialIsland };

    /// <summary>Events that began with a table of an earlier version go on with the shipped one.</summary>
    private static void ReloadRushTables()
    {
        if (DataRush.Instance.MainSlot.HasEvent && !Instance.GetNewActivityRushOnline())
            EventDefine.RELOAD_ACTIVITY_RUSH_CONFIG.Send();
        if (HasEventToReload && !Instance.GetNewEventRushOnline())
            EventDefine.RELOAD_EVENT_RUSH_CONFIG.Send();
    }

    private void OutdateRushTables()
    {
        if (DataRush.Instance.MainSlot.HasEvent)
            SetNewActivityRushOnline(false);
        if (HasEventToReload)
            SetNewEventRushOnline(false);
    }

    private void UpdateData()
    {
        DataUserSave save = dataUserSave;
        if (save.version is >= 0 and < VERSION)
        {
            // Lessons have changed too much to go on in the middle of them.
            if (save.version == 0 && !GuideManager.Instance.IsGuideFinished())
                save.needDeleteUserData = true;
            if (save.version <= 1)
                save.IAPkey = [];
            if (save.version <= 2)
            {
                save.openUrlActiveNotificationToggle = false;
                save.openUrlActiveTodayShow = true;
                save.openUrlActiveData = new OpenUrlActiveUserData();
                save.crashVideoRewards = [];
                DataSetting.Instance.SetDragOffset(false);
            }
            if (save.version <= 3)
                save.userDataRecord = new UserDataRecord();
            if (save.version <= 4)
                save.exp = ChangeToNewBalance(save.exp, [.. LevelManager.Instance.levelConfig.Select(level => level.exp)]);
            if (save.version <= 6)
                save.loginHours = 0;
            if (save.version <= 7)
                OutdateRushTables();
            save.todaysCompontentADTimes = 0;
        }
        save.version = VERSION;
    }
}
