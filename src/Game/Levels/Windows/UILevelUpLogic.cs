/*
 * Shows the reached level with the summed rewards of all levels passed on the way. Create hands
 * over level and rewards, OnStart fills the slots and notes the level as shown, and the continue
 * button sends the rewards flying and closes the window. SlotOf links both steps, so what flies
 * starts from the slot that showed it.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>Celebrates a new level. Its rewards are paid and saved already; the button only flies them to their counters.</summary>
public sealed class UILevelUpLogic : UILevelUp
{
    private readonly Fireworks _fireworks = new();
    private int _level;
    private OrderedDictionary<Define.Currency, int> _rewards = [];
    private bool _isClick;

    /// <param name="from">The level before.</param>
    /// <param name="to">The one that was reached.</param>
    public static UILevelUpLogic Create(int from, int to)
    {
        // From 5 to 7 the rewards are those of rows 5 and 6, since a row pays when it is left.
        UILevelUpLogic window = CreateUI<UILevelUpLogic>(CoreUILayer.Guide);
        (window._level, window._rewards) = (to, LevelManager.Instance.GetRewards(from, to));
        return window;
    }

    protected override void OnStart()
    {
        OpenAnimation();
        // Noted only once the window starts; if the game ends before that, AnnounceUnshown can
        // still announce the level.
        LevelManager.Instance.NoteShown(_level);
        AudioManager.PlaySound("level_up");
        _fireworks.Play(Transform);
        m_LevelTxt.Text = $"{_level}";
        foreach ((Define.Currency currency, int amount) in _rewards)
        {
            RewardSlot? slot = SlotOf(currency);
            // A currency without a slot is neither shown here nor flown later.
            if (slot == null)
                continue;
            slot.Active = true;
            slot.Show(ShownReward.Of(currency, amount));
        }
    }

    /// <summary>
    /// Taps do nothing until this timer has fired.
    /// </summary>
    protected override void OnCreate() => AddTimer(1, _ => _isClick = true);

    protected override void OnClick(string name)
    {
        if (name != Buttons.ContinueBtn || !_isClick)
            return;
        // Cleared before anything flies, so that a second tap during the closing does not send the
        // rewards again.
        _isClick = false;
        foreach ((Define.Currency currency, int amount) in _rewards)
        {
            if (SlotOf(currency) is { } slot)
                AnimateManager.Instance.PushAnimateData(currency, amount, slot.Transform.Position, isUIAnimate: true);
        }
        EventDefine.PLANT_RECOVER.Send();
        OnClose();
        ADManager.Instance.ShowInsertAD(AdPlaces.LevelUp);
    }

    protected override void CloseAnimator(ModuleEnum m)
    {
        _fireworks.Stop();
        m_Animator.Play("effects_UILevelup_out", FinishClose);
    }

    private RewardSlot? SlotOf(Define.Currency currency) => currency switch
    {
        Define.Currency.COIN => m_CoinGo,
        Define.Currency.EXP => m_ExpGo,
        Define.Currency.ENERGY => m_EnergyGo,
        Define.Currency.CRYSTAL => m_DiamondGo,
        _ => null,
    };
}
