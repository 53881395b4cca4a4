/*
 * Fills the coin page and sells from it. InitCoins shows one card for each row and keeps the rows,
 * so that ShowCoinPrices can later match prices to cards by position. A row with a price goes
 * through PayCrystals to BuyCoins, a row for an ad through ShowAdButton to its callback; both
 * grant the coins and then the boost-day bonus.
 */
using System.Numerics;
using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <content>The tab that sells coins for crystals or an ad. It has neither stock nor locks.</content>
public sealed partial class UIShopLogic
{
    private List<MarketObject> _coinRows = [];

    private void InitCoins(bool isOpen)
    {
        _coinRows = isOpen ? MarketManager.Instance.GetMainCoins() : [];
        m_CoinCards.Show(_coinRows, ShowCoins);
        ShowCoinPrices();
        Animation(m_CoinCards);
    }

    private void ShowCoins(ShopItemCard card, MarketObject row)
    {
        card.Show(Texts.Get(row.Name), SpritesManager.Instance.GetSpriteById(row.Icon), Define.Currency.COIN, row.Amount);
        card.ShowBoostMark(IsShoppingDay);
        if (row.Description.Length > 0)
            card.ShowInfo(() => Windows.Explain(Texts.Get(row.Description)).Open());
        if (!row.IsForAd)
        {
            card.Clicked = () => PayCrystals(row, row.Icon, () => BuyCoins(row, card));
            return;
        }
        bool isReady = ShowAdButton(card, AdPlaces.ShopFreeCoin, pay: () =>
        {
            // An ad can end when the window is no longer shown, so the card's place is read only
            // while it is; otherwise the grant sets off from zero.
            Vector2 from = IsShown ? card.GrantPlace : Vector2.Zero;
            Grant(Define.Currency.COIN, row.Amount, from, Define.CurrencyChangeType.SHOP);
            GrantBoostDayEnergy(from);
            UpdateCurrentTab();
            EventDefine.SHOP_REDPOINT.Send();
        });
        ADManager.ReportVideo(AdPlaces.ShopFreeCoin, "show", isReady ? 1 : 0);
    }

    private void ShowCoinPrices()
    {
        foreach ((ShopItemCard card, MarketObject row) in m_CoinCards.Zip(_coinRows))
        {
            // Ad rows are skipped because ShowPrice would swap their ad button for a price.
            if (!row.IsForAd)
                card.ShowPrice(Define.Currency.CRYSTAL, row.Cost, owned: User.crystal);
        }
    }

    private void BuyCoins(MarketObject row, ShopItemCard card)
    {
        Grant(Define.Currency.COIN, row.Amount, card.GrantPlace, Define.CurrencyChangeType.SHOP);
        GrantBoostDayEnergy(card.GrantPlace);
        ShowCoinPrices();
    }
}
