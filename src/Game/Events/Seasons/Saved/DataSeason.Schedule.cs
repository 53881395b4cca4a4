using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>Moves the season on by the clock: selected, announced, recalled twice, over.</content>
public sealed partial class DataSeason
{
    private const int SecondsOfFiveDays = 432_000;
    private const int SecondsOfTenDays = 864_000;

    /// <returns>A season runs.</returns>
    public bool DataProcess()
    {
        if (!SeasonManager.Instance.isStartEvent || LevelManager.Instance.currentLevel < RushManager.FirstLevel)
            return false;
        long now = Utils.GetTimeStamp();
        if (HasSeason && (now >= datasave.endTime || now <= datasave.startTime))
        {
            if (now <= datasave.startTime)
                Log.Warn($"The clock has gone back before the start of \"{datasave.currSeason}\", which ends now.");
            LastProcess();
            return HasSeason;
        }
        // A season that was closed before its end stays away, or its quest would pay from the first row again.
        if (!HasSeason && datasave.startTime <= now && now <= datasave.endTime)
            return false;
        CreateNewActivity();
        if (!HasSeason)
            return false;
        SetActivityIn();
        Change(() => datasave.delayActivityEndTime = datasave.endTime);
        AnnounceIfDue();
        SeasonManager.Instance.UpdateBoard();
        return true;
    }

    /// <summary>Selects the season that the schedule has for this moment, unless one runs.</summary>
    public void CreateNewActivity()
    {
        if (HasSeason || SeasonManager.Instance.GetEventConfigList()?.Running(Utils.GetTimeStamp(), isSkipped: season => season.WasHadUntil(datasave.endTime)) is not { Times: { } times } entry)
            return;
        datasave.currSeason = entry.rushName;
        (datasave.startTime, datasave.endTime) = times;
        SeasonManager.Instance.StartCount();
        Save();
    }

    /// <summary>Ends the season, whichever it is. The next one may begin at once.</summary>
    public void LastProcess()
    {
        if (HasSeason)
            SeasonManager.Instance.ActivityExpire();
    }

    /// <summary>Forgets the running season and its quest.</summary>
    public void ResetData()
    {
        if (!HasSeason)
            return;
        Change(datasave.ResetActivity);
        SeasonQuest.Remove();
        EventDefine.SHOP_REDPOINT.Send();
    }

    /// <summary>One window does for all that is due at once: whoever comes in the last days gets no reminder on top of the announcement.</summary>
    private void AnnounceIfDue()
    {
        if (!HasSeason || datasave.isFirstOpenActivityUI)
            return;
        long left = datasave.endTime - Utils.GetTimeStamp();
        bool isDue = !datasave.isOpenActivityUI;
        datasave.isOpenActivityUI = true;
        if (left < SecondsOfFiveDays && !datasave.FiveMoreDaysTips)
            datasave.FiveMoreDaysTips = isDue = true;
        else if (left is >= SecondsOfFiveDays and <= SecondsOfTenDays && !datasave.TenMoreDaysTips)
            datasave.TenMoreDaysTips = isDue = true;
        if (!isDue)
            return;
        Save();
        if (UIManager.Instance.IsExistUI(ModuleEnum.UISeasonInfoLogic))
            return;
        Windows.SeasonInfo().Push();
        // The market has the season's chest from the announcement on.
        EventDefine.SHOP_REDPOINT.Send();
    }
}
