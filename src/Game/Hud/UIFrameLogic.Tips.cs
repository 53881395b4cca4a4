using Engine;

namespace Quillmere;

/// <content>The controls that the guide's tips point at.</content>
public sealed partial class UIFrameLogic
{
    /// <summary>Shows the shop's button, unless the game lacks it.</summary>
    public RectTransform RevealShop()
    {
        m_Shop.Active |= !_missing.Contains(m_Shop);
        return m_Shop;
    }

    /// <summary>The same for the travel button.</summary>
    public RectTransform RevealTravel()
    {
        m_Travel.Active |= !_missing.Contains(m_Travel);
        return m_Travel;
    }

    /// <summary>The icon of a special offer; null if there is none.</summary>
    public SceneObject? GetSpecialOfferObjectByName(string childName) => m_SpecialOfferFrame.Child(childName) is { } icon ? icon.Host : null;
}
