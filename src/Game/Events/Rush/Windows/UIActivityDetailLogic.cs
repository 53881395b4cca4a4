using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Tells how the tokens of the island that is shown are earned.</summary>
public sealed class UIActivityDetailLogic : UIActivityDetail
{
    public static UIActivityDetailLogic Create() => CreateUI<UIActivityDetailLogic>(CoreUILayer.Normal);

    protected override void OnCreate() => m_Content.Text = Texts.Get("window.event.token.box.rule.desc");

    protected override void OnClick(string name) => OnClose();
}
