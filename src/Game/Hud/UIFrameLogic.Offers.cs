namespace Quillmere;

/// <content>The buttons of the offers that count down.</content>
public sealed partial class UIFrameLogic
{
    /// <summary>So many fit above the shovel. More of them shrink.</summary>
    private const float BadgesInColumn = 6;

    public void ProcessPurchasePackageBtnList()
    {
        m_PurchasePackageBtn.Show(DataOffer.Instance.GetAcitveShopItem(), (button, offer) => button.Show(offer));
        m_PurchasePackageBtnList.Active = m_PurchasePackageBtn.Count > 0;
        FitOffers();
    }

    private void FitOffers()
    {
        int badges = m_PurchasePackageBtn.Count + m_SpecialBtn.Count;
        m_Offers.Transform.SetScale(BadgesInColumn / Math.Max(BadgesInColumn, badges));
    }
}
