using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>The codex button shows when a gift waits.</content>
public sealed partial class UIFrameLogic
{
    /// <summary>The button that new pieces fly to, and the picture on it.</summary>
    public (Component Panel, Component Icon) CollectionButton => (m_Collection, m_CollectionIcon);

    public void ProcessCollectionRedPoint() =>
        m_CollectionRedPoint.Active = RushIsland.IsShown ? DataEventLand.Instance.CollectionNotReward() : DataCollection.Instance.CollectionNotReward();

    private void ListenToCodex()
    {
        Listen(EventDefine.COLLECTION_REDPOINT, ProcessCollectionRedPoint);
        Listen(EventDefine.GUIDE_FINISHED, ProcessCollectionRedPoint);
    }
}
