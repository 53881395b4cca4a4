using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Opens a castle's gate for energy, and shows nothing but castle and price.</summary>
public sealed class UICastleCollectLogic : UICastleCollect
{
    private Action? _callback;
    private string _obid = "";
    private int _castleLevel;

    /// <param name="obid">The castle.</param>
    /// <param name="castleLevel">From 1.</param>
    /// <param name="callback">Runs once the energy is paid.</param>
    public static UICastleCollectLogic Create(string obid, int castleLevel, Action? callback)
    {
        UICastleCollectLogic window = CreateUI<UICastleCollectLogic>(CoreUILayer.Normal);
        (window._obid, window._castleLevel, window._callback) = (obid, castleLevel, callback);
        return window;
    }

    protected override void OnCreate()
    {
        m_TitleText.Text = Texts.Get(PieceManager.NameKeyOf(_obid));
        m_Picture.Sprite = SpritesManager.Instance.GetSpriteById(_obid);
        GatePrice.Show(this, m_CollectBtn, GateRules.Rule(_obid, _castleLevel));
    }

    protected override void OnClick(string name)
    {
        if (!GatePrice.Pay(_obid, _castleLevel, GateRules.Rule(_obid, _castleLevel)))
            return;
        _callback?.Invoke();
        OnClose();
    }
}
