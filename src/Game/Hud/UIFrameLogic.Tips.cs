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

    /// <summary>Shows the travel button, unless the game lacks it.</summary>
    public RectTransform RevealTravel()
    {
        m_Travel.Active |= !_missing.Contains(m_Travel);
        return m_Travel;
    }
}
