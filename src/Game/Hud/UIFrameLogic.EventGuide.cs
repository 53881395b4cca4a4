using CorvellGame;

namespace Quillmere;

/// <content>The button of an event island that shows which piece to look for next.</content>
public sealed partial class UIFrameLogic
{
    /// <summary>Empty when the player has found all that the island's guide lists.</summary>
    public string EventGuideItem { get; private set; } = "";

    private void ListenToEventGuide()
    {
        Listen(EventDefine.REFRESH_EVENT_PROGRESS, _ => UpdateEventGuide());
        Listen(EventDefine.LAND_FOG_CLEARED, _ => UpdateEventGuide());
        Listen(EventDefine.LAND_NEW_PIECE_UNLOCKED, _ => UpdateEventGuide());
    }

    private void UpdateEventGuide()
    {
        EventGuideItem = EventChangeManager.Instance.GetGuideItemList()?.ExchangeGuide
            .FirstOrDefault(way => DataEventLand.Instance.GetCollectionById(way.Itemid) is null)?.Itemid ?? "";
        m_EventGuide.Active = EventGuideItem.Length > 0;
        if (m_EventGuide.Active)
            m_EventGuideIcon.Sprite = SpritesManager.Instance.GetLandSpriteById(EventGuideItem);
    }
}
