namespace Quillmere;

/// <summary>Counts what the player does for the tasks of the day.</summary>
public sealed class QuestDailyManager : TaskTracker<QuestDailyManager>
{
    /// <summary>The name of daily and weekly tasks among the <see cref="Engine.App.Has">extras</see>. Without it both lists stay empty.</summary>
    public const string Extra = "tasks";

    protected override ITaskRecords Tasks => DataQuestDaily.Instance;

    public void Init() => ListenToPlay();

    public void CheckCompleteQuestDaily(string questId) => QueueToast(questId);

    protected override void Completed(string questId) => CheckCompleteQuestDaily(questId);
}
