using Engine;

namespace Quillmere;

/// <content>The controls that the guide's tips point at.</content>
public sealed partial class UIFrameLogic
{
    public RectTransform RevealShop()
    {
        ShowShop();
        return m_Shop;
    }

    public RectTransform RevealTravel()
    {
        m_Travel.Active = true;
        return m_Travel;
    }
}
