using CorvellGame;

namespace Quillmere;

/// <summary>A tip that neither rises nor fades, but stays until somebody closes it.</summary>
public sealed class UITipsLogic : UITips
{
    public override bool IsOnlyWords => true;

    public static UITipsLogic Create(string content)
    {
        UITipsLogic tip = CreateUI<UITipsLogic>(LayerManager.Instance.GetTransformLayer(CoreUILayer.Guide));
        tip.m_Content.Text = content;
        return tip;
    }
}
