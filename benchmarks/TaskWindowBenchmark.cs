using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>How long the player waits for the window with the tasks of a day and of a week.</summary>
internal static class TaskWindowBenchmark
{
    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true, Extras = [QuestDailyManager.Extra] };
        Island.Arrive(stage);
        int rows = DataQuestDaily.Instance.GetAllQuest().Count + DataQuestWeekly.Instance.GetAllQuest().Count;
        Measure.Time($"the task window, until its {rows} rows are there", aim: 0.05, times: 10, () =>
        {
            UITaskDailyLogic window = UITaskDailyLogic.Create();
            stage.Frame();
            window.Host.Destroy();
        });
    }
}
