using Engine.Testing;
using Quillmere;

namespace Game.Tests.Quests.Daily;

/// <summary>Uses the task window with the mouse.</summary>
internal sealed class TaskWindow(Stage stage)
{
    public static bool IsOpen => UIManager.Instance.GetOpenedUI(ModuleEnum.UITaskDailyLogic) is { } window && !window.UIIsClose();

    public UITaskDailyLogic Shown => stage.All<UITaskDailyLogic>().Single();

    /// <summary>Waits until the last row has popped in.</summary>
    public UITaskDailyLogic Open()
    {
        stage.Click("DailyBtn");
        stage.Run(2.5f);
        return Shown;
    }

    public void Close()
    {
        if (IsOpen)
            stage.Click("UITaskDaily/CloseBtn");
    }

    /// <summary>Turns the wheel until the row is in the middle of its list, or the list ends.</summary>
    public void Click(string questId, string button)
    {
        TaskRow row = stage.Find<TaskRow>($"UITaskDaily/{questId}");
        var list = row.Host.GetInParents<Engine.UI.ScrollView>()!; // Every row stands in one.
        stage.Scroll((row.Transform.Position.Y - list.Transform.Position.Y) / list.WheelStep, Engine.Drawing.Camera.Window.ToScreen(list.Transform.Position));
        stage.Run(0.8f);
        stage.Click($"UITaskDaily/{questId}/{button}");
    }

    /// <summary>The ship comes last, and closes the window.</summary>
    public void ClaimDay()
    {
        stage.Click("DailyTaskToggle");
        while (IsOpen && Shown.m_Tasks.FirstOrDefault(row => row.m_RewardBtn.Active) is { } row)
            Claim(row);
    }

    public void ClaimWeek()
    {
        // The window may have opened on this tab.
        ReadAboutWeek();
        stage.Click("WeeklyTaskToggle");
        ReadAboutWeek();
        Shown.m_WeeklyTasks.Where(row => row.m_RewardBtn.Active).ToList().ForEach(Claim);
        foreach (WeeklyGift gift in Shown.m_Gifts.Where(gift => gift.m_Rays.Active))
            stage.Click(gift.Name);
    }

    private void ReadAboutWeek()
    {
        while (UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIGuideWeeklyTaskLogic))
        {
            stage.Run(1.2f);
            stage.Click("NextBtn");
            stage.Run(1.2f);
        }
    }

    private void Claim(TaskRow row)
    {
        Click(row.Name, "RewardBtn");
        Assert.That(row.m_Finished.Active, $"{row.Name} is paid");
    }
}
