namespace Quillmere;

/// <summary>A card of the gem shop with two packs, one above the other.</summary>
public sealed partial class UIGemShopItemSmallLogic : UIRow
{
    /// <param name="d1">The upper pack.</param>
    /// <param name="d2">The lower one; null on the last card of an odd number.</param>
    /// <param name="changeType">Why the shop was opened.</param>
    public void Show(Shop d1, Shop? d2, int changeType)
    {
        m_Reward1.Show(d1, changeType);
        m_Reward2.Active = d2 is not null;
        if (d2 is not null)
            m_Reward2.Show(d2, changeType);
    }

    /// <summary>The shop closes.</summary>
    public void ReportUntouched()
    {
        m_Reward1.ReportUntouched();
        m_Reward2.ReportUntouched();
    }
}
