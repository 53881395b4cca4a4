using CorvellGame;

namespace Quillmere;

/// <summary>Shows what the special chest of an event island holds. Only its button pays; closed otherwise, the chest stays shut.</summary>
public sealed class UIEventChestRewardPanelLogic : UIEventChestRewardPanel
{
    private Payout _loots = new([]);
    private Action? _callback;
    private bool _isClick;

    /// <param name="data">The rewards. They stay as they are.</param>
    /// <param name="cb">Runs in the frame of the payment, and has to note that the chest is empty.</param>
    public static UIEventChestRewardPanelLogic Create(IReadOnlyDictionary<string, int>? data, Action? cb = null)
    {
        UIEventChestRewardPanelLogic window = CreateUI<UIEventChestRewardPanelLogic>(CoreUILayer.Guide);
        (window._loots, window._callback) = (new Payout(data), cb);
        return window;
    }

    public override void OnClose()
    {
        if (UIIsClose())
            return;
        base.OnClose();
        EventDefine.REFRESH_EVENT_PROGRESS.Send("");
    }

    protected override void OnCreate()
    {
        // Otherwise it would pay for a chest that is no longer there to be emptied.
        Listen(EventDefine.LAND_GAME_LEAVE, OnClose);
        AudioManager.PlaySound("quest_done");
        m_ChestReward.Show(_loots.Shown);
        AddTimer(1, _ => _isClick = true);
    }

    protected override void OnClick(string name)
    {
        if (name != Buttons.ContinueBtn || !_isClick)
            return;
        _isClick = false;
        _loots.PayFrom(m_ChestReward.Transform.Position);
        _callback?.Invoke();
        OnClose();
    }

    protected override void CloseAnimator(ModuleEnum m)
    {
        m_UIBgDecoration.Play("UIbgDecoration_out");
        m_effects_UIYourReward.Play("effects_UIYourReward_out", FinishClose);
    }
}
