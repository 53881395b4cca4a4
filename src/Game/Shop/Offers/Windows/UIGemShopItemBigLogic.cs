using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>The card of a running offer in the gem shop. It goes when the offer is bought or runs out.</summary>
public sealed partial class UIGemShopItemBigLogic : UIRow
{
    private GamingData.OfferProcessData? _untouched;

    /// <param name="d">The offer.</param>
    /// <param name="changeType">Why the shop was opened.</param>
    public void Show(OfferObject d, int changeType)
    {
        IReadOnlyList<CurrencyObject> goods = OrderPacks.GoodsOf(d);
        m_TitleText.Key = d.Title;
        m_Picture.Sprite = Sprites.Get(d.OfferIcon);
        m_Goods.Show(goods.Select(OfferReward.Shown));
        m_Sale.Show(d.SaleDef);
        m_BtnBuy.ShowProduct(d.PurchaseKey);
        m_Timer.Format = Utils.GetDayTimeText;
        m_Timer.RunUntil(DataOffer.Instance.EndOf(d), ended: () => Active = false);
        Listen(EventDefine.OFFERBUY, uid => Active &= uid != d.Uid);

        GamingData.OfferProcessData process = _untouched = GamingData.OfferProcessData.Shown(changeType, d.PurchaseKey).WithWalletAndWorkers();
        EventDefine.OFFER_PROCESS_DATA_SET.Send(process);
        Clicked = () =>
        {
            _untouched = null;
            OrderPacks.KeepForOrder(d, goods);
            UIGemShopLogic.Buy(d.PurchaseKey);
            EventDefine.OFFER_PROCESS_DATA_SET.Send(process);
        };
    }

    /// <summary>Tells the analytics of an offer that is still shown and was not asked for.</summary>
    public void ReportUntouched()
    {
        if (Active)
            _untouched?.Report();
    }
}
