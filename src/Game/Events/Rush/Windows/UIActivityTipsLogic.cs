using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Tells what the golden key does.</summary>
public sealed class UIActivityTipsLogic : UIActivityTips
{
    public static UIActivityTipsLogic Create() => CreateUI<UIActivityTipsLogic>(CoreUILayer.Guide);

    protected override void OnCreate() => m_Content.Text = Texts.Get("window.event.token.box.rule.desc");

    protected override void OnClick(string name) => OnClose();
}
