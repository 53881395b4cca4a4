using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Presents up to two new quests and sends their pictures off to the task list. Their records exist already.</summary>
public sealed class UITaskNewLogic : UITaskNew
{
    private const float SecondsBeforeContinue = 1;
    private const float SecondsToLeave = 0.4f;
    private const float SecondsBeforeTip = 1.8f;

    /// <summary>A little longer than a picture takes to land in the list.</summary>
    private const float SecondsOfFlight = 2;

    private readonly List<(string QuestId, QuestPage Page)> _shown = [];
    private List<string> _newList = [];
    private Action? _cb;
    private bool _isClick;

    /// <summary>The tip that leads there belongs to the dialogue.</summary>
    private bool LeadsToMarket => _newList.Contains(QuestFinder.MarketChest);

    /// <param name="newList">The new quests; those after the second only appear in the list.</param>
    /// <param name="cb">Runs at Continue. Without it the dialogue is closed.</param>
    public static UITaskNewLogic Create(List<string> newList, Action? cb = null)
    {
        UITaskNewLogic window = CreateUI<UITaskNewLogic>(CoreUILayer.Guide);
        (window._newList, window._cb) = (newList, cb);
        return window;
    }

    public override void OnClose()
    {
        if (UIIsClose())
            return;
        base.OnClose();
        DataQuest.Instance.EndDialogue(_newList);
    }

    protected override void OnStart()
    {
        if (!LeadsToMarket)
            DataQuest.Instance.EndDialogue(_newList);
        OpenAnimation();
        AudioManager.PlaySound("window_open");
        if (LeadsToMarket && UIFrameLogic.instance != null)
            UIFrameLogic.instance.ShowOrHideTaskList(true);
        foreach ((string questId, QuestPage page) in _newList.Zip([m_FirstPage, m_SecondPage]))
        {
            Quest quest = QuestManager.Instance.GetQuest(questId) ?? throw new InvalidOperationException($"There is no quest \"{questId}\".");
            page.Show(quest, DataQuest.Instance.GetByQuestId(questId)?.targetValue ?? quest.targetValue);
            _shown.Add((questId, page));
        }
        m_Second.Active = _shown.Count > 1;
    }

    protected override void OnCreate() => AddTimer(SecondsBeforeContinue, _ => _isClick = true);

    protected override void OnClick(string name)
    {
        if (name != Buttons.ContinueBtn || !_isClick)
            return;
        _isClick = false;
        UIManager.Instance.CloseUI(ModuleEnum.UITaskCompletedLogic);
        if (_cb is null)
            UIManager.Instance.CloseUI(ModuleEnum.UIStoryLogic);
        else
            _cb();
        EventDefine.UPDATE_TASK.Send(_newList);
        m_ContinueBtn.Active = false;
        m_Animator.Play("effects_UINewTask_out");
        LiftVeil();
        UIManager.Instance.MainScreen?.HideOrShowCeneter(true);
        Announce();
        if (LeadsToMarket)
            AddTimer(SecondsBeforeTip, _ => LeadToMarket());
        else
            AddTimer(SecondsToLeave, _ => OnClose());
    }

    protected override void RemoveFromScene(float time) => Host.Destroy();

    /// <summary>This window stays open unseen until the tip is over, so that no other comes between.</summary>
    private void LeadToMarket()
    {
        Active = false;
        if (Windows.GuideTaskTip(QuestFinder.MarketChest, OnClose).Open() == null)
            OnClose();
    }

    private void Announce()
    {
        // The next window would hide the list under the pictures that fly to it.
        UIManager.Instance.HoldQueue(SecondsOfFlight);
        Transform layer = LayerManager.Instance.GetTransformLayer(CoreUILayer.Guide);
        foreach ((string questId, QuestPage page) in _shown)
        {
            EventDefine.NEW_TASK_ANIMATE.Send(questId, page.GiveUpPicture(layer));
            EventDefine.QUEST_NEW.Send(questId);
        }
    }
}
