/*
 * Runs the window's life cycle and the daily tab, and holds the helpers that both tabs share.
 * OnCreate notes the date, fills both tabs, starts the countdowns and picks the tab; OnLateFrame
 * closes the window once that date or the daily records are outdated. Rows call back through the
 * Find and Claim actions set in ShowRows: daily claims go to Reward, weekly ones to WeeklyReward,
 * and both use Claim for an ordinary task. The row for the whole list is special, because its
 * progress is counted from the other rows and its claim pays a ship and closes the window.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>Shows the tasks of the day and of the week on two tabs, and lets the player claim what they have earned.</summary>
public sealed partial class UITaskDailyLogic : UITaskDaily
{
    private const float SecondsBetweenRows = 0.13f;
    private const float SecondsBetweenGifts = 0.15f;
    private const float SecondsOfPop = 0.25f;

    /// <summary>The list first scrolls so far short of its row, and then glides the rest.</summary>
    private const float ScrollShortBy = 50;

    /// <summary>
    /// Kept so that OnClose can stop entrances that are still running or delayed.
    /// </summary>
    private readonly List<Tween> _pops = [];
    /// <summary>
    /// The day the window was filled for; it stays at its default until OnCreate runs.
    /// </summary>
    private DateTime _date;
    private Tween? _scrolling;

    private static DataQuestDaily Day => DataQuestDaily.Instance;

    private static DateTime Today => Utils.TimeStampToDateTime(Utils.GetTimeStamp()).Date;

    private static bool IsDayDone => Day.GetAllQuestWithNoReward().Count == 0;

    /// <summary>The reset follows the date by up to a second, so a window can open on a list that is about to go.</summary>
    private bool IsOutdated => Today != _date || (m_Tasks is [var first, ..] && Day.GetByQuestId(first.Record.questId) != first.Record);

    public static UITaskDailyLogic Create() => CreateUI<UITaskDailyLogic>(CoreUILayer.Normal);

    public override void OnClose()
    {
        _pops.ForEach(pop => pop.Stop());
        HideGuideArrow();
        base.OnClose();
        // Comes last, so the ship's reward window is queued after this one has gone through its
        // own closing.
        HandOverShip();
    }

    protected override void OnStart()
    {
        base.OnStart();
        DataUserSave user = DataUser.Instance.dataUserSave;
        TAEvent.SendEvent(TAEvent.DAILY_QUEST_OPEN, new OrderedDictionary<string, object?>
        {
            ["user_level"] = LevelManager.Instance.currentLevel,
            ["user_island"] = DataMap.Instance.GetClearedAreaCount(),
            ["user_energy"] = user.curEnergy,
            ["user_coin"] = user.coin,
            ["user_ruby"] = user.crystal,
            ["quest_finish"] = Day.GetAllCompleteQuest(),
            ["quest_complete"] = Day.GetAllCompleteAndRewardedQuest(),
        });
    }

    protected override void OnCreate()
    {
        // Must be set before the countdowns, which end at the midnight after it, and before
        // OnLateFrame may judge the list.
        _date = Today;
        m_WeeklyTaskToggle.Active = DataQuestWeekly.IsUnlocked;
        // The arrow is shown only while the weekly tutorial is still to come; opening the weekly
        // tab hides it.
        if (DataQuestWeekly.IsUnlocked && !Week.GetWeeklyTutorial())
            ShowGuideArrow(Vector2.Zero, m_ArrowTip, 180);
        UpdateAllQuest();
        UpdateAllWeeklyQuest();

        DateTime monday = Utils.GetDateTimeWeekFirstDayMon().Date;
        Utils.DebugLog(EventDefine.DebugType.DATA_INFO, $"day of the week: {Utils.GetIndexDayOfWeek()}, next Monday: {monday:yyyy-MM-dd}");
        CountDown([m_Time, m_TimeEx], _date.AddDays(1), Utils.GetTimeText);
        CountDown([m_WeeklyTime, m_WeeklyTimeEx], monday, Utils.GetDayTimeText);

        ProcessWeeklyRedPoint();
        // With nothing left to claim or do today, the window turns to the weekly tab.
        if (IsDayDone && DataQuestWeekly.IsUnlocked)
            m_WeeklyTaskToggle.IsOn = true;
    }

    // Not left to the countdowns, because those of the hidden tab call nobody.
    protected override void OnLateFrame()
    {
        // Without the first test, the default date would count as outdated and close the window
        // before it is filled; the second keeps a closed window from closing again.
        if (_date != default && !UIIsClose() && IsOutdated)
            OnClose();
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.QuestBtn)
            Windows.Explain(Texts.Get("window.dailytask.explain.content")).Open();
        else if (name == Buttons.WeeklyQuestBtn)
            Windows.Explain(Texts.Get("window.weeklytask.explain.content")).Open();
    }

    protected override void OnToggleChanged(string name, bool isOn)
    {
        // A change of tab also reports the toggle that goes off; only the one going on decides
        // what is shown.
        if (!isOn)
            return;
        // Any toggle other than the daily one is taken as the weekly one.
        bool isDaily = name == Buttons.DailyTaskToggle;
        m_DailyGroup.Active = isDaily;
        m_WeeklyGroup.Active = !isDaily;
        if (isDaily)
        {
            // The opened tab loses its red point, while the tab being left gets one if it still
            // has completed tasks.
            m_DailyPoint.Active = false;
            ProcessWeeklyRedPoint();
            return;
        }
        if (!Week.GetWeeklyTutorial())
            Windows.GuideWeeklyTask().Open();
        HideGuideArrow();
        m_WeeklyPoint.Active = false;
        ProcessDailyRedPoint();
    }

    private static void CountDown(Countdown[] clocks, DateTime end, Func<int, string> format)
    {
        foreach (Countdown clock in clocks)
        {
            clock.Format = seconds => Texts.Get("window.tasks.renews", format(seconds));
            clock.RunUntil(Utils.DateTimeToTimeStamp(end));
        }
    }

    /// <summary>
    /// The |= can only light the point. It goes out when the tab is opened, not when the last
    /// completed task is claimed.
    /// </summary>
    private void ProcessDailyRedPoint() => m_DailyPoint.Active |= Day.GetAllCompleteQuest().Count > 0;

    private void ProcessWeeklyRedPoint() => m_WeeklyPoint.Active |= Week.GetAllCompleteQuest().Count > 0;

    private void UpdateAllQuest()
    {
        ShowRows(m_Tasks, Day, Reward);
        ShowWholeList();
        m_AllComplete.Active = IsDayDone;
        m_NoAllComplete.Active = m_ScrollView.Active = !IsDayDone;
        ShowCycle();
        PopIn(m_Days, SecondsBetweenGifts);
    }

    /// <summary>
    /// Serves both tabs; the caller's claim action is what makes a row daily or weekly.
    /// </summary>
    private void ShowRows(RowList<TaskRow> rows, ITaskRecords list, Action<TaskRow> claim)
    {
        rows.Show(list.GetAllQuest(), (row, record) =>
        {
            row.Show(record);
            row.Find = () => ProcessFind(row);
            row.Claim = () => claim(row);
        });
        PopIn(rows, SecondsBetweenRows);
    }

    /// <summary>
    /// Must follow ShowRows and each daily claim, since the progress is counted from the rows. The
    /// whole-list row is left out of both numbers: of 6 rows with 3 ordinary ones rewarded, it
    /// shows 3 of 5.
    /// </summary>
    private void ShowWholeList()
    {
        TaskRow? whole = m_Tasks.FirstOrDefault(row => row.IsWholeList);
        if (whole == null)
            return;
        whole.ShowProgress(m_Tasks.Count(row => !row.IsWholeList && row.Record.status == QuestStatus.Rewarded), m_Tasks.Count - 1);
        whole.ShowState();
    }

    private void ShowCycle()
    {
        // The cycle has moved on as soon as today's ship is taken.
        bool isTaken = Day.CheckQuestRewarded(QuestManager.DailyClearAll);
        // Stepping back by one keeps the same leaf as today's after the claim: a count of 2 gives
        // 2, and once the ship is taken 3 - 1 gives 2 again.
        int today = Day.GetDayRewardCount() - (isTaken ? 1 : 0);
        // Zip ends with the shorter side, so leaves beyond the last reward are not updated here.
        foreach ((int index, (CycleDay leaf, CurrencyObject gift)) in m_Days.Zip(QuestManager.Instance.dailyClearRewards).Index())
            leaf.Show(index + 1, gift, today, isTaken);
    }

    /// <summary>They keep their places meanwhile, so the list has its full length from the start.</summary>
    private void PopIn(IEnumerable<Component> items, float secondsBetween)
    {
        foreach ((int index, Component item) in items.Index())
        {
            CanvasGroup group = item.Host.GetOrAdd<CanvasGroup>();
            (group.Alpha, group.Touchable) = (0, false);
            // Each item waits index × secondsBetween, so the third row starts after 0.26 s. It
            // cannot be touched until its tween first reports.
            _pops.Add(Tween.Value(this, 0, 1, SecondsOfPop, part =>
            {
                (group.Alpha, group.Touchable) = (Math.Min(1, 2 * part), true);
                item.Transform.SetScale(float.Lerp(0.85f, 1, Eases.OutBack(part)));
            }).Ease(Eases.Linear).Delay(index * secondsBetween));
        }
    }

    /// <summary>
    /// An ordinary claim moves the whole-list row forward. The whole list itself is paid only if
    /// ClaimDayShip returns a ship index; on null nothing changes.
    /// </summary>
    private void Reward(TaskRow row)
    {
        if (!row.IsWholeList)
        {
            if (Claim(row))
                ShowWholeList();
        }
        else if (TaskClaims.ClaimDayShip() is { } shipIndex)
        {
            row.Stamp();
            ShowCycle();
            Windows.ShipReward(shipIndex).Open();
            OnClose();
            ADManager.Instance.ShowInsertAD(AdPlaces.DailyTaskReward);
        }
    }

    /// <summary>
    /// Sound, stamp and advertisement follow only a successful claim; false tells the callers to
    /// leave their progress displays alone.
    /// </summary>
    private static bool Claim(TaskRow row)
    {
        if (!TaskClaims.ClaimTask(row.Record.questId, row.PayPlace))
            return false;
        AudioManager.PlaySound("quest_done");
        row.Stamp();
        ADManager.Instance.ShowInsertAD(AdPlaces.DailyTaskReward);
        return true;
    }

    /// <summary>
    /// Tasks about the daily list lead to its first unrewarded row, which may be the whole-list row
    /// itself. Others are looked for on the board, and the window closes even when there is no
    /// board.
    /// </summary>
    private void ProcessFind(TaskRow row)
    {
        if (row.IsWholeList || row.Task.subType is Define.QuestSubType.COMPLETE_DAILY_TASK)
        {
            m_DailyTaskToggle.IsOn = true;
            TaskRow? open = m_Tasks.FirstOrDefault(task => task.Record.status != QuestStatus.Rewarded);
            if (open != null)
                SnapTo(open);
            return;
        }
        UIMap? board = UIMap.Current;
        if (board != null)
            TaskFinder.Show(row.Task, board);
        OnClose();
    }

    private void SnapTo(TaskRow row)
    {
        RectTransform list = m_Content.RectTransform;
        float hidden = Math.Max(0, list.Size.Y - m_ScrollView.RectTransform.Size.Y);
        // Distance from the first row, limited to what the list can scroll. With 1000 of content
        // in a view of 600, a row 500 down gives min(400, 500) = 400, so the list moves to 350 and
        // then glides to 400.
        float offset = Math.Min(hidden, m_Tasks[0].Transform.LocalPosition.Y - row.Transform.LocalPosition.Y);
        // Scrolling under way and any earlier glide are stopped first, or they would compete with
        // the new one for the list's position.
        m_ScrollView.Stop();
        _scrolling?.Stop();
        _scrolling = list.AnchorTo(new Vector2(0, offset - ScrollShortBy), 0.3f).Then(list.AnchorTo(new Vector2(0, offset), 0.4f)).Then(() =>
        {
            m_ScrollView.Stop();
            row.Blink();
        });
    }
}
