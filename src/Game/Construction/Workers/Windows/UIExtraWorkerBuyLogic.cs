/*
 * Fills a window for one offer of the extra worker and acts on a press in it. Create stores the
 * offer's number, which OnCreate needs to choose between the free button and a price. A trial is
 * delivered here at once, while a purchase is only started here. Showing, buying and closing a
 * paid offer are each reported.
 */
using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Offers the extra worker, on trial or for money.</summary>
public sealed class UIExtraWorkerBuyLogic : UIExtraWorkerBuy
{
    /// <summary>
    /// These days only fill the texts. The real length of a hire comes from the constants that
    /// DataExtraWorker reads, so both must be changed together.
    /// </summary>
    private const int TrialDays = 3;
    private const int HireDays = 7;

    private ShopObject? _offer;

    /// <summary>One of <see cref="ExtraWorkerOffers"/>.</summary>
    public int shopId { get; private set; }

    public static UIExtraWorkerBuyLogic Create(int shopId)
    {
        UIExtraWorkerBuyLogic window = CreateUI<UIExtraWorkerBuyLogic>(CoreUILayer.Popup);
        window.shopId = shopId;
        return window;
    }

    protected override void OnCreate()
    {
        bool isTrial = shopId == ExtraWorkerOffers.Trial;
        _offer = ExtraWorkerOffers.Find(shopId);
        m_PriceFree.Active = m_FreeBtn.Active = isTrial;
        m_BuyBtn.Active = _offer is not null;
        m_Price.Active = m_SalePrice.Active = m_FormerPrice.Active = false;
        m_Desc.Text = Texts.Get("window.extra.worker.buy.desc2", isTrial ? TrialDays : HireDays);
        m_FreeText.Text = Texts.Get("window.extra.worker.free.btn", TrialDays);
        m_BuyText.Text = Texts.Get("window.extra.worker.buy.btn", HireDays);
        if (_offer is not null)
        {
            ShowPrice(_offer);
            ReportOffer(click: "");
        }
        else if (!isTrial)
        {
            // A number that is neither the trial nor a row of the shop has nothing to sell, so the
            // window closes again.
            OnClose();
        }
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.FreeBtn)
            TakeTrial();
        else if (name == Buttons.BuyBtn && _offer is not null)
            Buy(_offer);
        OnClose();
    }

    protected override void ActiveClose() => ReportOffer("close");

    private void ShowPrice(ShopObject offer)
    {
        m_BuyBtn.ShowTestTag();
        m_Price.Text = m_SalePrice.Text = IAPManager.PriceOf(offer.PurchaseKey);
        // The regular offer is not cheaper than itself, so it gets the plain price; a cheaper one
        // shows its own beside the regular one.
        if (ExtraWorkerOffers.DearerThan(offer) is { } regular)
        {
            m_FormerPrice.Text = IAPManager.PriceOf(regular.PurchaseKey);
            m_FormerPrice.Active = m_SalePrice.Active = true;
        }
        else
        {
            m_Price.Active = true;
        }
    }

    private static void TakeTrial()
    {
        // Delivered before the report, so that the worker counts are read after the hire.
        DataExtraWorker.Instance.Deliver(ExtraWorkerOffers.Trial);
        DataUserSave user = DataUser.Instance.dataUserSave;
        Report("free_extraworker", new()
        {
            ["worker"] = user.worker,
            ["cur_worker"] = user.curWorker,
            ["cur_workering"] = GameManager.Instance.GetWorkerWithWorking(),
        });
    }

    private void Buy(ShopObject offer)
    {
        IAPManager.Instance.BuyProductID(offer.PurchaseKey);
        ReportOffer("buy");
    }

    private void ReportOffer(string click)
    {
        // Also turns away null, so closing the trial window reports nothing.
        if (_offer is not { Id: ExtraWorkerOffers.Regular or ExtraWorkerOffers.AfterHire or ExtraWorkerOffers.AfterTrial })
            return;
        Report("offer_progress_event", new()
        {
            ["offer_name"] = _offer.PurchaseKey,
            ["offer_enter"] = shopId == ExtraWorkerOffers.Regular ? "click_icon" : "auto",
            ["btn_click_offer"] = click,
        });
    }

    private static void Report(string key, OrderedDictionary<string, object?> properties)
    {
        properties[TAEvent.USER_LEVEL] = LevelManager.Instance.currentLevel;
        properties[TAEvent.USER_ISLAND] = DataMap.Instance.GetClearedAreaCount();
        TAEvent.SendEvent(key, properties);
    }
}
