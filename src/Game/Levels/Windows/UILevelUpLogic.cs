using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Celebrates a new level. Its gifts are in the purse already; "Go on" only sends them to their counters.</summary>
public sealed class UILevelUpLogic : UILevelUp
{
    private static readonly string[] Fireworks = ["effects_bgfireworks1", "effects_bgfireworks2"];

    private readonly List<SceneObject> _fireworks = [];
    private int _level;
    private OrderedDictionary<Define.Currency, int> _rewards = [];
    private bool _isClick;

    /// <param name="from">The level before.</param>
    /// <param name="to">The one that was reached.</param>
    public static UILevelUpLogic Create(int from, int to)
    {
        UILevelUpLogic window = CreateUI<UILevelUpLogic>("Prefabs/UI/UILevelUp", CoreUILayer.Guide);
        (window._level, window._rewards) = (to, LevelManager.Instance.GetRewards(from, to));
        return window;
    }

    protected override void OnStart()
    {
        OpenAnimation();
        AudioManager.PlaySound("level_up");
        foreach (string effect in Fireworks)
            _fireworks.Add(EffectPool.Instance.PlayLoopEffect(effect, Vector2.Zero, Transform));
        m_LevelTxt.Text = $"{_level}";
        foreach ((Define.Currency currency, int amount) in _rewards)
        {
            if (RowOf(currency) is not { } row)
                continue;
            SetActive(row.Group, true);
            SetTextMesh(row.Number, $"{amount}");
        }
    }

    protected override void OnCreate() => AddTimer(1, _ => _isClick = true);

    protected override void OnClick(string name)
    {
        if (name != "ContinueBtn" || !_isClick)
            return;
        _isClick = false;
        foreach ((Define.Currency currency, int amount) in _rewards)
        {
            if (RowOf(currency) is { } row)
                AnimateManager.Instance.PushAnimateData(currency, amount, row.Group.Transform.Position, isUIAnimate: true);
        }
        EventDefine.PLANT_RECOVER.Send();
        OnClose();
    }

    protected override void CloseAnimator(ModuleEnum m)
    {
        for (int i = 0; i < _fireworks.Count; i++)
            EffectPool.Instance.PushLoopEffect(Fireworks[i], _fireworks[i]);
        _fireworks.Clear();
        Engine.Motion.Animator? animator = GetUIControl<Engine.Motion.Animator>("effects_UILevelup");
        if (animator == null)
            FinishClose();
        else
            animator.Play("effects_UILevelup_out", FinishClose);
    }

    private (Component Group, Component Number)? RowOf(Define.Currency currency) => currency switch
    {
        Define.Currency.COIN => (m_CoinGo, m_CoinNum),
        Define.Currency.EXP => (m_ExpGo, m_ExpNum),
        Define.Currency.ENERGY => (m_EnergyGo, m_EnergyNum),
        Define.Currency.CRYSTAL => (m_DiamondGo, m_DiamondNum),
        _ => null,
    };
}
