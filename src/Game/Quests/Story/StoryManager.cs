using CorvellGame;
using Engine;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Moves the story on: lets quests appear, counts what the player does for them, and queues the dialogue about them.</summary>
public sealed partial class StoryManager : Singleton<StoryManager>
{
    /// <summary>The story's name among the <see cref="App.Has">extras</see>.</summary>
    public const string Extra = "story";

    private const string FirstOrder = "65_CompleteOrder";

    /// <summary>Quests for this level of a character's pieces also count those that are there already.</summary>
    private const int HeldLevel = 3;

    public IReadOnlyList<StoryObject> storyObjects { get; internal set; } = [];

    /// <summary>False in tests and demos that are about something else: no quest appears by itself, and no window is queued.</summary>
    private static bool IsTold => App.Has(Extra);

    public void LoadData() => storyObjects = GameTables.Story.Rows();

    public void Init()
    {
        ListenToPlay();
        Listen(EventDefine.QUEST_COMPLETE, QuestComplete);
        Listen(EventDefine.CHECK_TASK_COMPLETE, CheckTaskComplete);
    }

    /// <summary>The lines that are said before a quest begins, in their order.</summary>
    public List<StoryObject> GetBeforeStoryByQuestId(string questId) => [.. storyObjects.Where(line => line.BeforeQuestID == questId).OrderBy(line => line.Sort)];

    /// <summary>The lines that are said after a quest is done, in their order.</summary>
    public List<StoryObject> GetAfterStoryByQuestId(string questId) => [.. storyObjects.Where(line => line.AfterQuestID == questId).OrderBy(line => line.Sort)];

    /// <summary>Lets a quest appear, unless it has.</summary>
    /// <returns>It is new and complete at once; "Quest_Complete" has been sent.</returns>
    public bool CreateNewQuest(string questId)
    {
        bool isComplete = AddRecord(questId) && CountHeldPieces(questId);
        if (isComplete)
            EventDefine.QUEST_COMPLETE.Send(questId);
        return isComplete;
    }

    /// <summary>Lets a quest appear that is done and goes on once it is paid: its dialogue hands it in, and then presents it as new.</summary>
    public void CreateCompleteQuest(string questId)
    {
        AddRecord(questId);
        DataQuest.Instance.SetQuestCurTargetValue(questId, DataQuest.Instance.GetByQuestId(questId)?.targetValue ?? 0);
        QueueDialogue([questId], questId);
    }

    /// <summary>Lets the quests of a lesson appear, with their dialogue, which begins anew with the lesson.</summary>
    public void GuideNewTask(List<string> tmpTaskList)
    {
        foreach (string questId in tmpTaskList)
            CreateNewQuest(questId);
        if (IsTold && tmpTaskList.Count > 0)
            Push(tmpTaskList, completeQuestId: null);
    }

    /// <summary>A goal is reached. Nothing is paid here: the dialogue that is queued opens the window that pays.</summary>
    public void QuestComplete(string questId)
    {
        FreeSlot(questId);
        List<string> newQuests = IsTold ? CheckQuest() : [];
        if (!IsBeingHandedIn(questId))
            QueueDialogue([.. newQuests], questId);
        else if (newQuests.Count > 0)
            QueueDialogue(newQuests);
    }

    /// <summary>Starts the unlock passes, and queues what was cut off when the game was closed: dialogues, and the hand-in of every claimable quest.</summary>
    public void CheckTaskComplete()
    {
        if (!IsTold)
            return;
        QueueCutOffDialogues();
        StartChecking();
        foreach (QuestData record in DataQuest.Instance.GetAllCompleteQuest())
            QueueHandIn(record.questId);
    }

    /// <summary>Unless it is being handed in. A character's quest is by his own window, which comes after whatever he has to say.</summary>
    private void QueueHandIn(string questId)
    {
        if (CharacterQuests.CharacterOf(questId) is { } character && !UIManager.Instance.IsExistUIWith(ModuleEnum.UITaskCompletedLogic, questId))
            CharacterQuests.Welcome(character);
        else if (!IsBeingHandedIn(questId))
            QueueDialogue([], questId);
    }

    private static bool IsBeingHandedIn(string questId) =>
        UIManager.Instance.IsExistUIWith(ModuleEnum.UIStoryLogic, questId) || UIManager.Instance.IsExistUIWith(ModuleEnum.UITaskCompletedLogic, questId);

    /// <summary>Queues a dialogue that begins anew after the next start if the game is closed before its end.</summary>
    private void QueueDialogue(List<string> newQuests, string? completeQuestId = null)
    {
        if (!IsTold)
            return;
        // A house that was finished meanwhile ends its quest during the start. Its card must come first.
        QueueCutOffDialogues();
        // A hand-in without words comes again by itself.
        if (newQuests.Count > 0 || GetAfterStoryByQuestId(completeQuestId ?? "").Count > 0)
            DataQuest.Instance.BeginDialogue(newQuests, completeQuestId);
        Push(newQuests, completeQuestId);
    }

    private static void QueueCutOffDialogues()
    {
        foreach (QuestDialogue dialogue in DataQuest.Instance.TakeCutOffDialogues())
            Push(dialogue.newQuests, dialogue.completeQuest);
    }

    /// <summary>The end of a season takes its quest away, and with it what was to be said about that.</summary>
    private static void Push(List<string> newQuests, string? completeQuestId) =>
        Windows.Story(newQuests, completeQuestId).Push(isDue: () => newQuests.Append(completeQuestId).OfType<string>().Any(DataQuest.Instance.QuestIsExist));

    /// <returns>The record is new.</returns>
    private static bool AddRecord(string questId)
    {
        bool isNew = !DataQuest.Instance.QuestIsExist(questId);
        if (isNew)
        {
            Quest quest = QuestManager.Instance.GetQuest(questId) ?? throw new ArgumentException($"There is no quest \"{questId}\".", nameof(questId));
            DataQuest.Instance.CreateQuest(questId, quest.DrawTarget());
        }
        if (questId == FirstOrder)
            EventDefine.ORDER_REDPOINT.Send();
        return isNew;
    }

    /// <returns>The board holds all that a new quest asks for.</returns>
    private static bool CountHeldPieces(string questId) =>
        QuestManager.Instance.GetQuest(questId)?.pieceObid is { } obid
        && PieceGrammar.PATTERN_NPC.Match(obid) is { Success: true } name
        && Utils.ParserInt(name.Groups[2].Value, 0) == HeldLevel
        && UIMap.Current != null
        && DataQuest.Instance.SetQuestCurTargetValue(questId, UIMap.Current.GetAllPiecesByObid(obid).Count);
}
