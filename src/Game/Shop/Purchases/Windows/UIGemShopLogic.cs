using System.Numerics;
using CorvellGame;
using Engine.UI;

namespace Quillmere;

/// <summary>Sells the running offers and gems for money, on one strip of cards.</summary>
public sealed class UIGemShopLogic : UIGemShop
{
    /// <summary>The change type of a shop that the player has opened himself.</summary>
    public const int ByPlus = 1;

    /// <summary>The change type of a shop that has opened because he could not pay.</summary>
    public const int ForLack = 2;

    private const int PacksOnCard = 2;

    private int changeType;
    private float _stripWidth;

    /// <param name="changeType">Why it opens; only the reports ask.</param>
    public static UIGemShopLogic Create(int changeType = ByPlus)
    {
        UIGemShopLogic window = CreateUI<UIGemShopLogic>(CoreUILayer.Popup);
        window.changeType = changeType;
        return window;
    }

    /// <summary>What each button of the gem shop and of the market's gem tab does.</summary>
    public static void Buy(string productKey)
    {
        GameManager.Instance.SendSdkEvent(FirebaseEvent.FA_RUBY_SHOP, AttributionEvents.AF_RUBY_SHOP);
        IAPManager.Instance.BuyProductID(productKey, isInGemShop: true);
        ReportProgress(productKey, "buy");
    }

    public override void OnClose()
    {
        if (UIIsClose())
            return;
        foreach (UIGemShopItemBigLogic card in m_BigCards)
            card.ReportUntouched();
        foreach (UIGemShopItemSmallLogic card in m_SmallCards)
            card.ReportUntouched();
        base.OnClose();
    }

    internal static void ReportProgress(string productKey, string click)
    {
        var properties = new OrderedDictionary<string, object?> { ["offer_name"] = productKey, ["offer_enter"] = "click_shop_tab", ["btn_click"] = click };
        WalletAnalytics.AddPlace(properties);
        TAEvent.SendEvent(TAEvent.OFFER_PROGRESS_EVENT, properties);
    }

    protected override void OnCreate()
    {
        m_BigCards.Show(DataOffer.Instance.GetAcitveShopItem().OrderByDescending(offer => offer.RewardsDef.Count), (card, offer) => card.Show(offer, changeType));
        // Gems for an ad are the gem tab's alone: these cards have only a price in money.
        IEnumerable<Shop> packs = ShopManager.Instance.GetShopDiamond().Where(pack => !pack.IsForAd);
        m_SmallCards.Show(packs.Chunk(PacksOnCard), (card, pair) => card.Show(pair[0], pair.ElementAtOrDefault(1), changeType));
        CenterStrip();
        Listen(EventDefine.ON_CLOSE_GEM_SHOP, OnClose);
    }

    protected override void OnFrame() => CenterStrip();

    /// <summary>The strip is never narrower than the screen, so cards that fit stand in the middle.</summary>
    private void CenterStrip()
    {
        float width = m_Viewport.RectTransform.Size.X;
        if (width == _stripWidth)
            return;
        _stripWidth = width;
        m_Content.Host.Require<LayoutItem>().Min = new Vector2(width, -1);
    }
}
