using CorvellGame;

namespace Quillmere;

/// <summary>Asks before crystals are spent. Whoever opens it spends them.</summary>
public sealed class UISpendDiamondBoxLogic : UISpendDiamondBox
{
    private Action? _callback;
    private int _diamond;
    private string _text = "";

    /// <param name="callback">Runs if the player agrees.</param>
    /// <param name="diamond">How many.</param>
    /// <param name="text">The key of the question; empty: the usual one.</param>
    public static UISpendDiamondBoxLogic Create(Action? callback, int diamond, string text = "")
    {
        UISpendDiamondBoxLogic box = CreateUI<UISpendDiamondBoxLogic>(CoreUILayer.Guide);
        (box._callback, box._diamond, box._text) = (callback, diamond, text);
        return box;
    }

    protected override void OnCreate()
    {
        m_Ok.Show(Define.Currency.CRYSTAL, _diamond, owned: null);
        if (!string.IsNullOrWhiteSpace(_text))
            m_Content.Text = GameManager.Instance.GetTranslation(_text);
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.Ok)
            _callback?.Invoke();
        OnClose();
    }
}
