namespace Quillmere;

/// <summary>One piece of the chain that leads to a quest's goal.</summary>
public sealed partial class QuestChainLink : UIRow
{
    public void Show(string obid, bool isGoal, bool isLast)
    {
        bool isKnown = DataCollection.Instance.GetCollectionById(obid) is not null;
        m_Icon.Sprite = SpritesManager.Instance.GetSpriteById(obid);
        UIMaterialEffect.Of(m_Icon).HSV = !isKnown;
        m_Unknown.Active = !isKnown;
        m_Goal.Active = isGoal;
        m_Arrow.Active = !isLast;
    }
}
