/*
 * Fills one card page with energy for the main island or for event islands, and carries out what
 * its buttons promise. Both Init methods empty the page through ClearEnergyPage, then turn each
 * article into an EnergyDeal and give its card one offer: the ticket, an ad, the free pack or a
 * price in coins. Deals for coins are also kept in _energyDeals, so that a purchase can refresh
 * their prices without dealing the cards again. Other outcomes mostly end in UpdateCurrentTab,
 * which makes cards and deals anew. At most one guide arrow is awaited, through _energyArrowTimer.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.UI;

namespace Quillmere;

/// <content>The tab of energy, on the main island and on event islands.</content>
public sealed partial class UIShopLogic
{
    private const float SecondsBeforeEnergyArrow = 0.7f;
    private const float SecondsBeforeTicketTip = 0.5f;
    private const int SecondsPerHour = 3600;

    private readonly List<EnergyDeal> _energyDeals = [];
    /// <summary>
    /// Kept so that a waiting arrow can be cancelled when the page is cleared or the lottery opens;
    /// -1 until one is first awaited.
    /// </summary>
    private int _energyArrowTimer = -1;

    private static bool HoldsFreePack => DataUser.Instance.FreebigEnergyPack();

    private static bool HoldsFreeTicket => DataUser.Instance.FreeScratchEnergyPack();

    /// <summary>A new player meets one gift at a time, and the free ticket only by way of the plus.</summary>
    private bool OffersTicket => _freeEnergyType == FreeEnergyType.FreeScratchEnergyPack || (_freeEnergyType == FreeEnergyType.None && !HoldsFreeTicket);

    private void InitEnergys(bool isOpen)
    {
        // The first article is taken to be the ticket, whatever its uid, so the order of the list
        // matters. An empty list leaves the page empty.
        if (!ClearEnergyPage(isOpen) || ShopManager.Instance.GetShopEnergy() is not [var ticket, ..] items)
            return;
        bool offersAd = !DataUser.Instance.HoldsFreeEnergy;
        // The ticket is judged by OffersTicket alone. The others are all shown, except that those
        // for an ad are left out while the player holds free energy.
        m_EnergyCards.Show(items.Where(item => item == ticket ? OffersTicket : offersAd || !item.IsForAd), (card, item) =>
        {
            // This must come before any offer, because the card's Show hides all buttons and the
            // boost mark.
            EnergyDeal deal = ShowEnergyItem(card, item, Define.Currency.ENERGY);
            if (item == ticket)
            {
                ShowTicket(card);
                return;
            }
            card.ShowBoostMark(IsShoppingDay);
            if (item.IsForAd)
                ADManager.ReportVideo(AdPlaces.EnergyShop, "show", ShowAdButton(card, AdPlaces.EnergyShop, () => PayEnergyAd(deal)) ? 1 : 0);
            else if (item.uid == ShopManager.BigEnergyPack && HoldsFreePack)
                OfferFreePack(deal);
            else
                OfferForCoins(deal);
        });
        Animation(m_EnergyCards);
    }

    private void InitEventEnergys(bool isOpen)
    {
        if (!ClearEnergyPage(isOpen))
            return;
        m_EnergyCards.Show(ShopManager.Instance.GetShopEventEnergy(), (card, item) =>
        {
            EnergyDeal deal = ShowEnergyItem(card, item, Define.Currency.EVENTENERGY);
            if (item.uid == ShopManager.EventEnergyForAd)
                ShowAdButton(card, AdPlaces.EventEnergyShop, () => PayEnergyAd(deal));
            else
                OfferForCoins(deal);
        });
        Animation(m_EnergyCards);
    }

    /// <returns>The page is to be filled.</returns>
    private bool ClearEnergyPage(bool isOpen)
    {
        // Timer and arrow go first, as they point at a card that is about to be reused. The type
        // argument is needed because an empty list does not tell the row type.
        TimerManager.Delete(_energyArrowTimer);
        HideGuideArrow();
        _energyDeals.Clear();
        m_EnergyCards.Show<Shop>([], (_, _) => { });
        return isOpen;
    }

    private static EnergyDeal ShowEnergyItem(ShopItemCard card, Shop item, Define.Currency currency)
    {
        // An article without an entry in extras gets 0, and its card then shows no extra.
        int extra = item.extras.GetValueOrDefault(item.id);
        card.Show(GameManager.Instance.GetTranslation(item.name), SpritesManager.Instance.GetSpriteById(item.icon), currency, item.Grant);
        if (extra > 0)
            card.ShowExtra(currency, extra);
        return new EnergyDeal(card, item.uid, currency, item.Grant, extra) { Price = item.Cost };
    }

    /// <summary>
    /// Tries an open slot first, then the new player's ticket, then the countdown to the next slot.
    /// With an open slot the click passes its index, which the lottery marks as used; FreeTicket is
    /// -1, so no slot is marked. Without slots the card stays without a button.
    /// </summary>
    private void ShowTicket(ShopItemCard card)
    {
        if (ShopManager.Instance.GetEnergySlots() is not { } slots)
            return;
        if (slots.IsOpen)
        {
            card.ShowTicket(isOpen: true, slots.OpenSeconds, UpdateCurrentTab);
            card.Clicked = () => OpenLottery(slots.OpenIndex);
            if (DataUser.Instance.FreeScratchArrow())
                ShowEnergyArrow(card);
        }
        else if (HoldsFreeTicket)
        {
            card.ShowTicket(isOpen: true, seconds: 0, ended: null);
            card.Clicked = () => OpenLottery(UIEnergyActivityLogic.FreeTicket);
            ShowEnergyArrow(card);
        }
        else
        {
            card.ShowTicket(isOpen: false, slots.NextSeconds, UpdateCurrentTab, isTaken: slots.IsLastUsed);
            card.Clicked = ShopNextEnergyActivityTip;
        }
    }

    /// <summary>Points at the first card's button once the cards lie still: from the left, because the screen ends just below it.</summary>
    private void ShowEnergyArrow(ShopItemCard card) => _energyArrowTimer = AddTimer(SecondsBeforeEnergyArrow, _ =>
    {
        Rect button = card.ButtonPlace.BoundsIn(Transform);
        ShowGuideArrow(new Vector2(button.X, button.Center.Y), Transform, angle: 90);
    });

    private void OpenLottery(int rewardIndex)
    {
        // A click may come within the 0.7 seconds before the arrow appears; without this the arrow
        // would still turn up after the lottery has opened.
        TimerManager.Delete(_energyArrowTimer);
        HideGuideArrow();
        Windows.EnergyActivity(rewardIndex).Open();
    }

    private void OfferFreePack(EnergyDeal deal)
    {
        // A price of 0 makes the button read "Free".
        deal.Card.ShowPrice(Define.Currency.COIN, 0, owned: null);
        deal.Card.Clicked = () =>
        {
            // Granted before the window closes, because the flight starts from the card only while
            // the window is shown.
            GrantEnergy(deal, deal.Grant + deal.Extra, Define.CurrencyChangeType.SHOP);
            DataUser.Instance.UpdateFreebigEnergyPack();
            OnClose();
        };
        ShowEnergyArrow(deal.Card);
    }

    private void OfferForCoins(EnergyDeal deal)
    {
        _energyDeals.Add(deal);
        deal.ShowPrice();
        // The click reads deal.Price when it happens, so it charges the price as last raised.
        // Whether there is a click at all is settled here: an article without a price gets none.
        deal.Card.Clicked = deal.Price > 0 ? () => BuyEnergy(deal) : null;
    }

    private void BuyEnergy(EnergyDeal deal)
    {
        // Too few coins end the purchase before anything is granted or counted. Only event energy
        // goes on to offer the supply pack.
        if (User.coin < deal.Price)
        {
            GameManager.Instance.ShowTip(Tip.NotEnoughCoins);
            if (deal.Currency == Define.Currency.EVENTENERGY)
                ShowSupplyPack();
            return;
        }
        EventDefine.BUY_PURCHASEINMARKET.Send("");
        GrantEnergy(deal, deal.Grant + deal.Extra, Define.CurrencyChangeType.SHOP);
        DataUser.Instance.UpdateCoin(-deal.Price, onlyData: false, Define.CurrencyChangeType.SHOP, deal.Uid);
        AudioManager.PlaySound("Exchange");
        // For example, a big pack bought for 100 whose next costs 150 leaves the player with 120:
        // the click run ends, and the tab is filled again because 120 is less than 150. With 200
        // left, only the prices are refreshed. For other articles this is null, which makes each
        // comparison below false, so the price stays.
        int? nextPrice = CountBigPack(deal.Uid);
        // Who clicks on means the old price, and the card that lay there.
        if (nextPrice > deal.Price || User.coin < nextPrice)
            PointerEvents.EndClickRun();
        deal.Price = nextPrice ?? deal.Price;
        // Who cannot pay for the next big pack is offered energy for the coins that he has.
        if (User.coin < nextPrice)
            UpdateCurrentTab();
        else
            _energyDeals.ForEach(shown => shown.ShowPrice());
    }

    /// <returns>The price of the next one; null: the article is no big pack.</returns>
    private static int? CountBigPack(int uid)
    {
        ShopManager shop = ShopManager.Instance;
        // This also counts the purchase, so it must run just once for each pack sold. Each big
        // pack has its own count and base price; without an island the count is taken as 0.
        return uid switch
        {
            ShopManager.BigEnergyPack => ShopManager.BigPackPrice(shop.originalPrice, DataUser.Instance.UpdateBigEnergyPackCount()),
            ShopManager.BigEventEnergyPack => ShopManager.BigPackPrice(shop.eventOriginalPrice, shop.Island?.UpdateBigEnergyPackCount() ?? 0),
            _ => null,
        };
    }

    private void PayEnergyAd(EnergyDeal deal)
    {
        // An ad pays the plain grant; the extra comes only with the free pack and with purchases
        // for coins.
        GrantEnergy(deal, deal.Grant, Define.CurrencyChangeType.REWARDAD);
        if (deal.Currency == Define.Currency.ENERGY)
        {
            DataShop.Instance.UpdateRefreshADEnergyTime();
        }
        else
        {
            DataShop.Instance.UpdateRefreshADEventEnergyTime();
            EventDefine.BUY_PURCHASEINMARKET.Send("");
        }
        // Comes after the ad's time is updated, so that the new cards are filled from the new
        // state.
        UpdateCurrentTab();
    }

    private void GrantEnergy(EnergyDeal deal, int amount, Define.CurrencyChangeType reason)
    {
        Vector2 from = IsShown ? deal.Card.GrantPlace : Vector2.Zero;
        Grant(deal.Currency, amount, from, reason);
        // Event energy brings no boost-day bonus.
        if (deal.Currency == Define.Currency.ENERGY)
            GrantBoostDayEnergy(from);
    }

    /// <summary>A ticket was scratched.</summary>
    private void EnergyActivity()
    {
        // Must precede the refill, because ShowTicket reads FreeScratchArrow to decide whether to
        // point at the card.
        DataUser.Instance.UpdateFreeScratchArrow();
        UpdateCurrentTab();
    }

    private void ShopNextEnergyActivityTip()
    {
        if (ShopManager.Instance.GetEnergySlots() is not { NextSeconds: > 0 and var seconds })
            return;
        // Whole hours, rounded down: 3599 seconds give "soon", 3600 to 7199 one hour, and 7200 the
        // text with the number 2. The text is settled now and not after the delay.
        string text = (seconds / SecondsPerHour) switch
        {
            0 => Texts.Get("tips.scratch.ticket.soon"),
            1 => Texts.Get("tips.scratch.ticket.hour"),
            int hours => Texts.Get("tips.scratch.ticket.cooldown", hours),
        };
        AddTimer(SecondsBeforeTicketTip, _ => GameManager.Instance.ShowTip(text));
    }

    /// <summary>What a card shows. It is copied from the article, which changes whenever anybody asks for the list.</summary>
    private sealed record EnergyDeal(ShopItemCard Card, int Uid, Define.Currency Currency, int Grant, int Extra)
    {
        /// <summary>
        /// The only part that changes after the card is dealt: BuyEnergy sets it to the price of
        /// the next pack.
        /// </summary>
        public int Price { get; set; }

        public void ShowPrice() => Card.ShowPrice(Define.Currency.COIN, Price, User.coin);
    }
}
