/*
 * Shows the gem packs and starts their sale: a pack for an ad is granted here, while one for money
 * is handed to UIGemShopLogic by its purchase key.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <content>The page of gem packs. No tab leads to it, because gems have a shop of their own.</content>
public sealed partial class UIShopLogic
{
    public void InitGems(bool isOpen)
    {
        // Stops routines that are still dealing, so that none goes on with cards that are about to
        // be refilled or removed.
        Routine.StopTagged(Dealing);
        m_GemCards.Show(isOpen ? ShopManager.Instance.GetShopDiamond() : [], ShowGemPack);
        if (!isOpen)
            return;
        UIGemShopLogic.ReportProgress(productKey: "", click: "");
        Animation(m_GemCards);
    }

    private void ShowGemPack(ShopItemCard card, Shop pack)
    {
        card.Show(Texts.Get(pack.name), Sprites.Get(pack.icon), Define.Currency.CRYSTAL, pack.Grant);
        card.ShowBoostMark(IsShoppingDay);
        if (pack.ExtraCoins > 0)
            card.ShowExtra(Define.Currency.COIN, pack.ExtraCoins);
        if (pack.IsForAd)
        {
            // Read while the card is being filled, so the callback does not need the card when the
            // ad ends.
            Vector2 from = card.GrantPlace;
            ShowAdButton(card, AdPlaces.ShopFreeGem, () => GrantFreeGems(pack, from));
        }
        else
        {
            card.ShowProduct(pack.purchaseKey);
            card.Clicked = () => UIGemShopLogic.Buy(pack.purchaseKey);
        }
    }

    private void GrantFreeGems(Shop pack, Vector2 from)
    {
        Grant(Define.Currency.CRYSTAL, pack.Grant, from, Define.CurrencyChangeType.SHOP);
        GrantBoostDayEnergy(from);
        // The gems are granted in any case; the page is filled again only if it is still open.
        if (IsShown && m_Gems.Active)
            InitGems(true);
        EventDefine.SHOP_REDPOINT.Send();
    }
}
