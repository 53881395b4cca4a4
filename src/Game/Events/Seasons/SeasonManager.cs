using CorvellGame;
using Engine;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Runs the seasons: takes their schedule, knows their tables, and ends one when its time is over.</summary>
public sealed partial class SeasonManager : Singleton<SeasonManager>
{
    private readonly ScheduleReader _schedules = new(FireBaseDefine.RemoteConfigSeasonConfig, entry => Instance.IsKnown(entry.rushName));

    private Routine? _countdown;

    /// <summary>A schedule has come, and it is switched on.</summary>
    public bool isStartEvent { get; private set; }

    /// <summary>The schedule has been switched on at least once in this run.</summary>
    public bool isfirstLogin { get; private set; }

    /// <summary>What the quest pays, one row after the other.</summary>
    public IReadOnlyList<Season> Seasons { get; private set; } = [];

    /// <summary>The text key of the running season's name.</summary>
    public static string TitleKey => $"window.season.{Record.Letter.ToLowerInvariant()}.title";

    private static DataSeason Record => DataSeason.Instance;

    private OrderedDictionary<string, List<RushRewardObject>> rushRewardObjs { get; set; } = [];

    private EventConfigList? eventConfigList { get; set; }

    public void Init()
    {
        LoadSeasonData();
        LoadSeasonRewardData();
        if (Record.HasSeason && !IsKnown(Record.datasave.currSeason))
        {
            Log.Warn($"This game does not know the season \"{Record.datasave.currSeason}\". It is dropped.");
            Record.ResetData();
        }
        SeasonQuest.Restore();
        Listen(EventDefine.UPDATE_USER_LEVEL_EFFECT, UpdateLevel);
        Listen(EventDefine.SEASON_EVENT_CONFIG, EventConfig);
        StartCount();
    }

    public void LoadSeasonData() => Seasons =
    [
        .. GameTables.Season.Rows().Select(row => new Season(row.Step, row.StepRewards is { } pay ? new() { [Define.ToCurrency(pay.Currency)] = pay.Amount } : [])),
    ];

    public void LoadSeasonRewardData() => rushRewardObjs = GameTables.SeasonReward.Rows();

    /// <summary>Null until the first one comes, which is after the board is built.</summary>
    public EventConfigList? GetEventConfigList() => eventConfigList;

    /// <summary>Takes a schedule. A text that is empty or cannot be read changes nothing.</summary>
    public void EventConfig(string config)
    {
        if (_schedules.Read(config) is not { } schedule)
            return;
        schedule.eventList.RemoveAll(entry => !IsKnown(entry.rushName));
        eventConfigList = schedule;
        TokenActivityOn();
    }

    /// <summary>Brings the season into line with the schedule.</summary>
    public void TokenActivityOn()
    {
        if (eventConfigList is null)
            return;
        isStartEvent = eventConfigList.on != 0;
        if (!isStartEvent)
        {
            buildingIndexList.Clear();
            ActivityClose();
        }
        else if (isfirstLogin)
        {
            Record.DataProcess();
        }
        else
        {
            isfirstLogin = true;
            LoginProcess();
        }
    }

    public void LoginProcess()
    {
        if (LevelManager.Instance.currentLevel < RushManager.FirstLevel)
            Record.ResetData();
        RefreshRushActivitySpriteList();
    }

    public void UpdateLevel(int level) => Record.DataProcess();

    /// <summary>Specials show their mark, leave token sprites and can begin the quest.</summary>
    public bool IsActiveSeason() => isStartEvent && Record.datasave.delayActivityEndTime > 0 && !Record.IsFinished();

    /// <summary>What a special is worth in the running season.</summary>
    public int GetToken(string obid) => GetRushRewardData(obid)?.CreateReward?.Amount ?? 0;

    /// <summary>The same. Between two seasons it is what any of them pays, or the highest special would go for one token.</summary>
    public int GetWorth(string obid) =>
        Record.HasSeason ? GetToken(obid) : rushRewardObjs.Values.SelectMany(rows => rows).FirstOrDefault(row => row.Uid == obid)?.CreateReward?.Amount ?? 0;

    public RushRewardObject? GetRushRewardData(string obid) => rushRewardObjs.GetValueOrDefault(Record.datasave.currSeason)?.Find(row => row.Uid == obid);

    /// <summary>Watches the clock until the running season's end.</summary>
    public void StartCount()
    {
        _countdown?.Stop();
        if (!Record.HasSeason)
            return;
        _countdown = Every(1, () =>
        {
            if (Utils.GetTimeStamp() >= Record.datasave.endTime)
                ActivityExpire();
        });
    }

    /// <summary>Ends the season, and lets the next one in.</summary>
    public void ActivityExpire()
    {
        // With its start it would count as closed before its end, and stay away for weeks if only the clock was wrong.
        Record.datasave.startTime = Record.datasave.endTime;
        ActivityClose();
        Record.DataProcess();
    }

    /// <summary>Ends the season. Its token sprites only go out of sight, until the next one.</summary>
    public void ActivityClose()
    {
        _countdown?.Stop();
        Record.ResetData();
        rushActivitySpriteList.Clear();
        UpdateBoard();
    }

    private bool IsKnown(string name) => rushRewardObjs.ContainsKey(name);

    /// <summary>One row of "Season".</summary>
    public sealed record Season(int Step, OrderedDictionary<Define.Currency, int> Rewards);
}
