/*
 * Shows one quest record in a popup, in one of two layouts that OnCreate chooses. The season's
 * quest gets its own page with token progress and a countdown; other quests get their progress,
 * the chain of pieces or a message, and a card for each reward. Both find buttons lead to
 * QuestFinder and then close the window. For the market chest quest the close button and the
 * backdrop are locked and an arrow points at the find button.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Tells what a quest asks for and pays, and leads the player to it.</summary>
public sealed class UITaskMainInfoLogic : UITaskMainInfo
{
    private const float ArrowAboveButton = 30;

    /// <summary>
    /// The empty record only keeps the field from being null; Create must put in the real one
    /// before OnCreate reads it.
    /// </summary>
    private QuestData _questData = new();

    public static UITaskMainInfoLogic Create(QuestData dataQuest)
    {
        UITaskMainInfoLogic window = CreateUI<UITaskMainInfoLogic>(CoreUILayer.Popup);
        window._questData = dataQuest;
        return window;
    }

    /// <summary>Points at the find button, for the quest whose lesson leads through it.</summary>
    public void ShowArrow()
    {
        // The button's middle is taken in this window's coordinates, since the arrow is placed in
        // the same Transform.
        if (_questData.questId == QuestFinder.MarketChest)
            ShowGuideArrow(m_FindBtn.RectTransform.BoundsIn(Transform).Center + new Vector2(0, ArrowAboveButton), Transform, 0);
    }

    public override void OnClose()
    {
        HideGuideArrow();
        base.OnClose();
    }

    protected override void OnCreate()
    {
        Utils.DebugLog(EventDefine.DebugType.DATA_INFO, $"questId = {_questData.questId}");
        m_CloseBtn.Interactable = _questData.questId != QuestFinder.MarketChest;
        if (!m_CloseBtn.Interactable)
            Shade.Lock(m_Mask);
        ShowArrow();
        Quest quest = _questData.Quest();
        // Returns before the listener below is added, so the season page keeps the count it had on
        // opening.
        if (_questData.questId == SeasonQuest.Id)
        {
            ShowSeasonPage(quest);
            return;
        }
        m_TaskIcon.Sprite = quest.Picture();
        m_TaskDesc.Text = quest.Title();
        ShowProgress();
        ShowGoal(quest);
        ShowReward(quest, Define.Currency.EXP, m_ExpGO);
        ShowReward(quest, Define.Currency.COIN, m_CoinGO);
        ShowReward(quest, Define.Currency.ENERGY, m_EnergyGO);
        ShowReward(quest, Define.Currency.CRYSTAL, m_DiamondGO);
        // Workers go on while the window is open.
        Listen(EventDefine.UPDATE_TASK_STATE, _ => ShowProgress());
    }

    protected override void OnClick(string name)
    {
        if (name is not (Buttons.FindBtn or Buttons.SeasonFindBtn))
            return;
        UIMap? board = UIMap.Current;
        // Without a board there is nothing to lead to, and the click only closes the window.
        if (board != null)
            QuestFinder.Show(_questData.questId, _questData.Quest(), board);
        OnClose();
    }

    private static void ShowReward(Quest quest, Define.Currency currency, RewardSlot card)
    {
        // A currency the quest doesn't pay leaves amount at 0, but its card is hidden, so that 0
        // is not seen.
        card.Active = quest.reward.TryGetValue(currency, out int amount);
        card.Icon.Sprite = CurrencyIcons.Of(currency);
        card.Amount.Text = Texts.Number(amount);
    }

    private void ShowSeasonPage(Quest quest)
    {
        (m_ContentGroup.Active, m_SeasonContentGroup.Active) = (false, true);
        m_TitleText.Key = SeasonManager.TitleKey;
        m_SeasonTaskIcon.Sprite = quest.Picture();
        m_SeasonTaskNum.Text = _questData.ProgressText();
        m_SeasonTaskDesc.Text = Texts.Get("window.season.quest.desc", quest.SpecialName() ?? "", Texts.Get(SeasonManager.TitleKey));
        SeasonDataSave season = DataSeason.Instance.GetSeasonData();
        UIFogUnlockSingle? badge = UIMap.Current != null ? UIMap.Current.SeasonBadge : null;
        // Capped for the bar alone: 50 tokens at a price of 40 fill it to 1, while the text reads
        // 50/40. Without a badge there is no price, so the bar is empty and the text blank.
        m_SeasonFill.Fill = badge != null ? Math.Min(1, (float)season.token / badge.Price) : 0;
        m_PrograssText.Text = badge != null ? $"{season.token}/{badge.Price}" : "";
        m_SeasonTime.Format = static seconds => $"{Texts.Get("window.event.endtime")} <sprite name=icon_time> {Utils.GetWorkerDayTimeText(seconds)}";
        // When the season ends while the window is open, the countdown closes it.
        m_SeasonTime.RunUntil(season.endTime, OnClose);
    }

    private void ShowProgress()
    {
        // The text is not capped as the bar is: 7 of 5 reads 7/5 beside a full bar.
        m_TaskNum.Text = _questData.ProgressText();
        m_Fill.Fill = _questData.PartDone();
    }

    private void ShowGoal(Quest quest)
    {
        // Empty when the quest names no piece or the piece has no collection; the message then
        // takes the place of the chain.
        IReadOnlyList<string> chain = string.IsNullOrEmpty(quest.pieceObid) ? [] : CollectionManager.Instance.GetCollectionObjectList(quest.pieceObid) ?? [];
        m_ListItem.Active = chain.Count > 0;
        m_TaskMessage.Active = chain.Count == 0;
        m_TaskMessage.Text = quest.Text(_questData.targetValue);
        // The links must be filled before one of them is picked by index below.
        m_Links.Show(chain.Index(), (link, piece) => link.Show(piece.Item, isGoal: piece.Item == quest.pieceObid, isLast: piece.Index == chain.Count - 1));
        // IndexOf gives −1 for a goal outside the chain; Max turns that into the first link.
        if (chain.Count > 0)
            CenterChainOn(m_Links[Math.Max(0, chain.ToList().IndexOf(quest.pieceObid ?? ""))]);
    }

    /// <summary>A short chain stands in the middle; a long one is scrolled to its goal.</summary>
    private void CenterChainOn(QuestChainLink goal)
    {
        RectTransform list = m_List.RectTransform;
        RectTransform view = m_ListItem.RectTransform;
        // The width that doesn't fit into the view; the scroll position is a share of it. With a
        // list of 1000, a view of 400 and a goal centred 700 from the list's left edge, it is (700
        // − 200) / 600, about 0.83. At zero or less the view shrinks to the list instead, which
        // also keeps the division from meeting a zero.
        float hidden = list.Size.X - view.Size.X;
        if (hidden <= 0)
            view.Size = view.Size with { X = list.Size.X };
        else
            m_ListItem.Position = new Vector2((goal.RectTransform.BoundsIn(list).Center.X - list.Area.X - (view.Size.X / 2)) / hidden, 1);
    }
}
