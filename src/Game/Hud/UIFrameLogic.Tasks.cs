using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <content>The list of open quests, and what single quests do to the screen when they come or go.</content>
public sealed partial class UIFrameLogic
{
    private const string FirstObstacles = "3_KillTree";
    private const string FirstOrder = "65_CompleteOrder";
    private const float SecondsOfBoxFade = 0.15f;
    private const float SecondsOfFlash = 2;
    private const int SecondsOfCodexArrow = 5;

    /// <summary>The ids of the quests whose pictures are in the air.</summary>
    private readonly List<string> _flying = [];

    public bool taskIsOpen { get; private set; }

    public bool isNewTaskAnimate => _flying.Count > 0;

    /// <summary>The quest that needs the workers has been in the list, so none of them should stand on the board any more.</summary>
    public bool isRemoveWorkers { get; private set; }

    /// <summary>The item of a quest; null if the list has none.</summary>
    public TaskItem? GetQuestObjectByName(string name) => PlaceInList(name) is int place ? m_TaskItems[place] : null;

    /// <summary>The item of a quest, brought into view if the list is longer than the screen; null: it has none.</summary>
    public RectTransform? RevealTask(string questId)
    {
        if (PlaceInList(questId) is not int place)
            return null;
        // As far down the view as it stands down the list: there it is seen as a whole, whichever it is.
        m_TaskList.Position = new Vector2(0, 1 - (place / MathF.Max(1, m_TaskItems.Count - 1)));
        return m_TaskItems[place].RectTransform;
    }

    public void ShowOrHideTaskList(bool isShow)
    {
        if (isShow == taskIsOpen)
            return;
        taskIsOpen = isShow;
        m_TaskBox.FadeTo(isShow ? 1 : 0, SecondsOfBoxFade);
    }

    /// <summary>Lets the picture of a new quest fly into its item. "Quest_New_Animate_Finished" follows in every case.</summary>
    /// <param name="questId">The new quest.</param>
    /// <param name="startPos">In the layer of the guide.</param>
    public void NewTaskAnimate(string questId, Vector2 startPos)
    {
        _flying.Add(questId);
        TaskItem? item = GetQuestObjectByName(questId);
        if (item != null)
        {
            ShowOrHideTaskList(true);
            item.IsSeen = !WaitsForPicture(questId);
        }
        TaskFlight.Start(QuestManager.Instance.GetQuest(questId)?.Picture(), startPos, () => GetQuestObjectByName(questId), () =>
        {
            _flying.Remove(questId);
            WithItem(questId, landed => landed.Arrive());
            EventDefine.QUEST_NEW_ANIMATE_FINISHED.Send(questId);
        });
    }

    private void ListenToQuests()
    {
        // Which quests are new does not matter here: an item is hidden by its flight, so none waits for one that never comes.
        Listen(EventDefine.UPDATE_TASK, _ => UpdateTaskList());
        Listen(EventDefine.UPDATE_TASK_STATE, UpdateTaskState);
        Listen(EventDefine.NEW_TASK_ANIMATE, NewTaskAnimate);
        Listen(EventDefine.QUEST_NEW, NewQuest);
        Listen(EventDefine.QUEST_REWARD, RewardQuest);
        Listen(Texts.LanguageChanged, UpdateTaskList);
    }

    private int? PlaceInList(string questId)
    {
        // No query: flights ask in every frame.
        for (int i = 0; i < m_TaskItems.Count; i++)
        {
            if (m_TaskItems[i].Name == questId)
                return i;
        }
        return null;
    }

    private void SetUpTaskList()
    {
        // The list is scrolled by its items; between and below them the island takes the clicks.
        m_TaskList.Host.Require<Image>().Touchable = false;
        m_TaskList.Changed = _ => FadeEnds();
        UpdateTaskList();
    }

    private void UpdateTaskList()
    {
        List<QuestData> open = DataQuest.Instance.GetAllQuest();
        foreach (TaskItem item in m_TaskItems)
            item.Name = "taskItem";
        m_TaskItems.Show(open, (item, record) =>
        {
            item.Show(record);
            item.IsSeen = !WaitsForPicture(record.questId);
            item.Clicked = () => OpenTask(record);
        });
        isRemoveWorkers |= open.Exists(record => record.questId == FirstObstacles);
        ShowOrHideTaskList(open.Count > 0);
        m_TaskList.Position = Vector2.UnitY;
        FadeEnds();
    }

    /// <summary>Where the list goes on below, its last two cards get fainter in place of being cut off; one that leaves at the top fades too.</summary>
    private void FadeEnds()
    {
        RectTransform? content = m_TaskList.Content;
        if (content == null || m_TaskItems.Count == 0)
            return;
        RectTransform view = m_TaskList.RectTransform;
        Rect open = view.Area;
        float card = m_TaskItems[0].RectTransform.Size.Y;
        float goesOn = Math.Clamp((open.Y - content.BoundsIn(view).Y) / card, 0, 1);
        foreach (TaskItem item in m_TaskItems)
        {
            Rect place = item.RectTransform.BoundsIn(view);
            float atBottom = Math.Clamp((place.Top - open.Y) / (2 * card), 0, 1);
            float atTop = Math.Clamp((open.Top - place.Y) / card, 0, 1);
            item.Clearness = atTop * (1 - (goesOn * (1 - atBottom)));
        }
    }

    /// <summary>For what happens later: by then the quest may have another item, or none.</summary>
    private void WithItem(string questId, Action<TaskItem> action)
    {
        TaskItem? item = GetQuestObjectByName(questId);
        if (item != null)
            action(item);
    }

    private bool WaitsForPicture(string questId) =>
        _flying.Contains(questId) && QuestManager.Instance.GetQuest(questId) is { questType: Define.QuestType.STORY };

    private static void OpenTask(QuestData record)
    {
        Windows.TaskMainInfo(record).Open();
        if (record.questId == QuestFinder.MarketChest)
            EventDefine.GUIDE_TASK_TIP_STEP.Send(TaskTipStep.QuestOpened);
    }

    private void UpdateTaskState(string questId)
    {
        TaskItem? item = GetQuestObjectByName(questId);
        if (item == null || DataQuest.Instance.GetByQuestId(questId) is not { } record)
            return;
        item.Show(record);
        if (record.curValue == 0 || record.curValue >= record.targetValue)
            return;
        item.Flash(true);
        AddTimer(SecondsOfFlash, _ => WithItem(questId, flashing => flashing.Flash(false)), $"task_{questId}");
    }

    private void NewQuest(string questId)
    {
        if (questId == FirstOrder)
            m_Order.Active = true;
        else if (questId == QuestFinder.MarketChest)
            ShowShop();
        UIMap? board = UIMap.Current;
        if (board == null)
            return;
        if (questId == FirstObstacles)
            board.WorkerAnimate();
        else if (questId == FirstOrder)
            board.ShowLootsTipsByObid(QuestFinder.FirstFruitTree);
    }

    private void RewardQuest(string questId)
    {
        switch (questId)
        {
            case "5_CreatePieceA5":
                HideGuideArrow();
                break;
            case FirstOrder:
                m_Order.Active = true;
                break;
            case "427_CreatePiece_A3":
                IntroduceCodex();
                break;
        }
    }

    private void IntroduceCodex()
    {
        m_Collection.Active = true;
        Action hideArrow = ShowGuideArrow(Vector2.Zero, m_Collection, 0);
        // The reward comes in the middle of a dialogue, which hides the button. Only the seconds in which it is seen count.
        int secondsLeft = SecondsOfCodexArrow;
        AddLoopTimer(1, 1, _ =>
        {
            if (m_Bottom.Active && --secondsLeft == 0)
                hideArrow();
            return secondsLeft > 0;
        });
        var properties = new OrderedDictionary<string, object?>();
        WalletAnalytics.AddPlaceAndWallet(properties);
        TAEvent.SendEvent(TAEvent.COLLECTION_FIRST_START, properties);
    }
}
