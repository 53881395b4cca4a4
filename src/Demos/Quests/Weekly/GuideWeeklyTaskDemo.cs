namespace Quillmere.Demos;

/// <summary>The two pages that come with the first look at the week's tasks.</summary>
public sealed class GuideWeeklyTaskDemo : IslandDemo
{
    protected override bool HasTasks => true;

    protected override void Open()
    {
        TaskDailyDemo.DrawLists();
        DataQuestWeekly.Instance.SetWeeklyTutorial(false);
        Windows.TaskDaily().Open();
        Stage.Run(1);
        Stage.Click("WeeklyTaskToggle");
        Stage.Run(1.5f);
    }

    protected override void Steps() => Step("the second page", () => Stage.Click("NextBtn"));
}
