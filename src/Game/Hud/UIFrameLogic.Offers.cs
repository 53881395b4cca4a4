using Engine.UI;

namespace Quillmere;

/// <content>The buttons of the offers that count down.</content>
public sealed partial class UIFrameLogic
{
    /// <summary>So many fit above the shovel. More of them take two columns.</summary>
    private const int BadgesInColumn = 6;

    public void ProcessPurchasePackageBtnList()
    {
        m_PurchasePackageBtn.Show(DataOffer.Instance.GetAcitveShopItem(), (button, offer) => button.Show(offer));
        m_PurchasePackageBtnList.Active = m_PurchasePackageBtn.Count > 0;
        FitOffers();
    }

    private void FitOffers()
    {
        bool isCrowded = m_PurchasePackageBtn.Count + m_SpecialBtn.Count > BadgesInColumn;
        m_PurchasePackageBtnList.Host.Require<GridLayout>().Columns = isCrowded ? 2 : 1;
    }
}
