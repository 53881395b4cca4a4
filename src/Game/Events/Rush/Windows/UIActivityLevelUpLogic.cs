/*
 * Create checks that the step still exists and stores step, slot and rewards; OnCreate reads them,
 * so it must run after Create has set them. A click then leads through OnClose, which queues the
 * reward flights, to CloseAnimator, which plays the window out.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>Celebrates a step that was reached. Its rewards are paid and saved already; closing only flies them to their counters.</summary>
public sealed class UIActivityLevelUpLogic : UIActivityLevelUp
{
    private RushDataSave _slot = new();
    private int _step;
    private (Define.Currency Currency, int Amount)[] _rewards = [];
    private bool _isClick;

    /// <returns>Null if the event has left its slot while the window waited. The counters then catch up without it.</returns>
    public static UIActivityLevelUpLogic? Create(int step, RushDataSave slot)
    {
        // Both the saved state and the configured row must be found; otherwise the balances are
        // shown at once, as no flight will do it.
        if (DataRush.Instance.GetRushStepState(step, slot) is null || RushManager.Instance.GetStepRushData(step, slot) is not { } row)
        {
            AnimateManager.ShowBalances();
            return null;
        }
        UIActivityLevelUpLogic window = CreateUI<UIActivityLevelUpLogic>(CoreUILayer.Guide);
        (window._step, window._slot) = (step, slot);
        // Kept as an array, so closing needs neither the slot nor its rows.
        window._rewards = [.. row.StepRewards.Select(reward => (Define.ToCurrency(reward.Currency), reward.Amount))];
        return window;
    }

    public override void OnClose()
    {
        // Without this a second close would queue the same flights again.
        if (UIIsClose())
            return;
        // Zip stops at the shorter side: with three rewards and two slots, the third doesn't fly.
        foreach (((Define.Currency currency, int amount), RewardSlot place) in _rewards.Zip(m_Box.Slots))
            AnimateManager.Instance.PushAnimateData(currency, amount, place.Transform.Position, isUIAnimate: true);
        base.OnClose();
    }

    protected override void OnCreate()
    {
        AudioManager.PlaySound("level_up");
        m_ActivityStep.Text = $"{_step}/{RushManager.Instance.TrackOf(_slot).Steps.Count}";
        m_Box.Show(_rewards.Select(reward => ShownReward.Of(reward.Currency, reward.Amount)));
        if (_step == 1)
            GameManager.Instance.SendSdkEvent(FirebaseEvent.FA_TOKEN_LEVEL_1, AttributionEvents.AF_TOKEN_LEVEL_1);
        else if (_step == 4)
            GameManager.Instance.SendSdkEvent(FirebaseEvent.FA_TOKEN_LEVEL_4, AttributionEvents.AF_TOKEN_LEVEL_4);
        // Clicks count only after one second, so a stray tap can't skip the window.
        AddTimer(1, _ => _isClick = true);
    }

    protected override void OnClick(string name)
    {
        if (!_isClick)
            return;
        // With no last step the left side is null, which equals no step, so the track stays shut.
        if (DataRush.Instance.GetLastRushStep(_slot)?.step == _step)
            RushManager.Instance.OpenTrack(_slot, isShowArrow: true);
        OnClose();
    }

    protected override void CloseAnimator(ModuleEnum m)
    {
        m_UIBgDecoration.Play("UIbgDecoration_out");
        // FinishClose hangs on this animation alone; the background's isn't waited for.
        m_effects_UILevelComplete.Play("effects_UILevelComplete_out", FinishClose);
    }
}
