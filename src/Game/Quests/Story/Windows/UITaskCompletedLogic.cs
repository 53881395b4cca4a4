/*
 * Runs the window that pays one claimable quest. OnStart checks the quest again, gathers the
 * rewards that have a card and lets those cards pop in, while a timer set in OnCreate opens the
 * Continue button. The click pays the gathered list through QuestHandIn and plays the way out,
 * whose end calls Finish. Finish is also the exit for a quest that can't be paid, so the opener's
 * callback runs on both paths.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <summary>Hands in a finished quest. Nothing is changed before Continue, so after a kill the window simply comes again.</summary>
public sealed class UITaskCompletedLogic : UITaskCompleted
{
    private const float SecondsBeforeContinue = 0.8f;
    private const float SecondsBeforeGifts = 0.3f;
    private const float SecondsBetweenGifts = 0.12f;

    /// <summary>
    /// Filled in OnStart and handed to Pay, so the player is paid just what the cards showed.
    /// </summary>
    private readonly List<(Define.Currency Currency, int Amount, RewardSlot Card)> _rewards = [];
    private string _questId = "";
    private Action? _finishedCallback;
    /// <summary>
    /// True from the timer until the first click; a second click during the closing animation can't
    /// pay again.
    /// </summary>
    private bool _isClick;

    /// <param name="questId">A claimable quest; for any other the window closes at once.</param>
    /// <param name="callback">Runs when the window has gone, so that its opener can go on.</param>
    public static UITaskCompletedLogic Create(string questId, Action? callback = null)
    {
        // The fields are set only after CreateUI returns, so nothing that runs inside it may rely
        // on them.
        UITaskCompletedLogic window = CreateUI<UITaskCompletedLogic>(CoreUILayer.Guide);
        (window._questId, window._finishedCallback) = (questId, callback);
        return window;
    }

    public override void OnClose()
    {
        if (UIIsClose())
            return;
        base.OnClose();
        QuestHandIn.PresentTheRest();
        UIScaleTipsLogic.PushIfDue();
    }

    protected override void OnStart()
    {
        // The opener may be waiting to go on with its dialogue, so even a refused quest goes
        // through Finish.
        if (QuestManager.Instance.GetQuest(_questId) is not { } quest || DataQuest.Instance.CheckQuestState(_questId) != QuestStatus.Claimable)
        {
            Finish();
            return;
        }
        OpenAnimation();
        AudioManager.PlaySound("quest_done");
        m_prize.Sprite = quest.Picture();
        m_QuestTitle.Text = quest.Title();
        foreach ((Define.Currency currency, int amount) in quest.reward)
        {
            if (CardOf(currency) is { } card)
                _rewards.Add((currency, amount, card));
        }
        ShowGifts();
    }

    protected override void OnCreate() => AddTimer(SecondsBeforeContinue, _ =>
    {
        _isClick = true;
        PiecePool.Instance.ResetCacheNow();
    });

    protected override void OnClick(string name)
    {
        if (name != Buttons.ContinueBtn || !_isClick)
            return;
        _isClick = false;
        // Paid before the animation starts, because the icons fly from where the cards stand now.
        QuestHandIn.Pay(_questId, _rewards);
        ADManager.Instance.ShowInsertAD(AdPlaces.TaskReward);
        m_Animator.Play("effects_TaskCompleted_out", Finish);
        LiftVeil();
    }

    private void ShowGifts()
    {
        for (int i = 0; i < _rewards.Count; i++)
        {
            (Define.Currency currency, int amount, RewardSlot card) = _rewards[i];
            card.Active = true;
            card.Show(ShownReward.Of(currency, amount));
            // A slot leaves out an amount of 1, but these cards would look empty without it.
            card.Amount.Text = Texts.Number(amount);
            card.Transform.Index = i;
            card.Transform.SetScale(0);
            // Cards follow one another: the third (i = 2) starts after 0.3 + 2 × 0.12 = 0.54
            // seconds.
            card.Transform.ScaleTo(1, 0.25f).Ease(Eases.OutBack).Delay(SecondsBeforeGifts + (i * SecondsBetweenGifts));
        }
    }

    private void Finish()
    {
        _finishedCallback?.Invoke();
        OnClose();
    }

    /// <summary>
    /// Null for a currency without a card, which OnStart then leaves out of both display and
    /// payment.
    /// </summary>
    private RewardSlot? CardOf(Define.Currency currency) => currency switch
    {
        Define.Currency.COIN => m_CoinGo,
        Define.Currency.EXP => m_ExpGo,
        Define.Currency.ENERGY => m_EneryGo,
        Define.Currency.CRYSTAL => m_DiamondGo,
        _ => null,
    };
}
