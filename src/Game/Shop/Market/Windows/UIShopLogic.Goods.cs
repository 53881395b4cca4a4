/*
 * Fills the pages of pieces and delivers what is bought there. Each Init method passes its rows,
 * or an empty list when the tab closes, to ShowGoods, which binds every card to a copy of its row.
 * A click leads to WatchAd or to Buy, which picks an ad with Claim, coins or crystals by the
 * price. Each sale through Buy is counted in DataShop before the cards read their stock again. The
 * special page also scrolls to a free chest and may point at it.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <content>The four tabs that sell pieces. A purchase is paid, stored and counted in one frame, and leaves its page standing.</content>
public sealed partial class UIShopLogic
{
    private const float SecondsBeforeGiftArrow = 0.2f;
    private const float Overshoot = 50;

    /// <summary>
    /// Kept so that filling the special page again can stop a scroll that is still running.
    /// </summary>
    private Tween? _snapSequence;

    private static bool IsLearning => !DataQuest.Instance.CheckQuestFinished(QuestFinder.MarketChest);

    private static Sprite? PictureOf(string obid) => IsMainLand ? SpritesManager.Instance.GetSpriteById(obid) : SpritesManager.Instance.GetLandSpriteById(obid);

    private void InitMaterials(bool isOpen)
    {
        ShowGoods(m_MaterialCards, isOpen ? MarketManager.Instance.GetMainMaterials() : [], AdPlaces.ShopFreeMaterials);
        Animation(m_MaterialCards);
    }

    private void InitBuildings(bool isOpen)
    {
        ShowGoods(m_BuildingCards, isOpen ? MarketManager.Instance.GetMainBuilding() : [], placement: "");
        Animation(m_BuildingCards);
    }

    private void InitSpecial(bool isOpen)
    {
        List<MarketObject> goods = isOpen ? MarketManager.Instance.GetMainSpecial() : [];
        ShowGoods(m_SpecialCards, goods, AdPlaces.ShopFreeSpecial);
        _snapSequence?.Stop();
        HideGuideArrow();
        // Cards follow the order of the goods, so this index also finds the card. It is -1 when
        // the page is closed or no free chest is left, and then nothing scrolls.
        int gotoIndex = goods.FindIndex(good => good.IsFreeChest && MarketManager.GetStock(good) > 0);
        if (gotoIndex < 0)
            return;
        SnapTo(m_SpecialCards[gotoIndex], m_Special);
        Run(ShowSpecialClaimButtonArrow(m_SpecialCards[gotoIndex]), Dealing);
    }

    private void InitEventLand(bool isOpen) => ShowGoods(m_EventLandCards, isOpen ? MarketManager.Instance.GetEventLand() : [], placement: "");

    /// <param name="placement">Of the page's ad, if it has one.</param>
    private void ShowGoods(RowList<ShopGoodsCard> cards, List<MarketObject> goods, string placement) => cards.Show(goods, (card, row) =>
    {
        // A copy, because lists write into the row, and a card sells what it shows.
        MarketObject good = row with { Weight = row.Weight is { } piece ? piece with { } : null };
        card.Show(good, PictureOf(good.Obid), hasBoostMark: IsShoppingDay && IsMainLand && !good.IsFreeChest);
        if (good.Description.Length > 0 || good.Weight is { Description.Length: > 0 })
            card.ShowInfo(() => Explain(good));
        if (!good.IsForAd)
        {
            card.Clicked = () => Buy(good, card, cards);
            return;
        }
        if (good.IsUnlock)
            ADManager.ReportVideo(placement, "show", 1);
        card.Clicked = () => WatchAd(placement, pay: () =>
        {
            // The player gets what the copy shows. The new draw is made on the row itself, because
            // a change to the copy would not reach the list that fills the tab next.
            BuyLooks(LootOf(good), card);
            GrantBoostDayEnergy(IsShown ? BonusPlace(good, card) : Vector2.Zero);
            MarketManager.DrawAgain(row);
            UpdateCurrentTab();
        });
    });

    private static Dictionary<string, int> LootOf(MarketObject good) => new() { [good.Obid] = good.Amount };

    private static Vector2 BonusPlace(MarketObject good, ShopGoodsCard card) => good.TabType == "Magic" ? card.RewardPlace : card.ButtonPlace.Position;

    private static void Explain(MarketObject good)
    {
        // Chests and packs on the main land show their chances even while locked. Otherwise a
        // locked piece names the level it needs, and an open one uses its own description or, if
        // that is empty, the one of its weight.
        if (IsMainLand && PieceFactory.Create(good.Obid) is (Chest or SKPack) and { } giver)
            Windows.ChestProbability(giver).Open();
        else if (!good.IsUnlock)
            Windows.Explain(Texts.Get("market.about.locked", PieceManager.Instance.GetPieceNameById(good.Obid), good.FirstLevel)).Open();
        else
            Windows.Explain(Texts.Get(good.Description.Length > 0 ? good.Description : good.Weight?.Description ?? "", PieceManager.Instance.GetPieceNameById(good.Obid))).Open();
    }

    private void Buy(MarketObject good, ShopGoodsCard card, RowList<ShopGoodsCard> page)
    {
        // Checked at the click, because locked and sold-out cards also show a button that leads
        // here.
        if (!good.IsUnlock || MarketManager.GetStock(good) == 0)
            return;
        if (good.Price is null)
            ADManager.Instance.ShowInsertAD(AdPlaces.FreeChest, WhileShown(() => Claim(good, card)));
        else if (good.PaidIn == Define.Currency.COIN)
            PayCoins(good, Deliver);
        else if (good.PaidIn == Define.Currency.CRYSTAL)
            PayCrystals(good, good.Obid, Deliver);

        // Runs once either currency is paid. The sale is counted first, so that ShowStock sees the
        // new number. The whole page is refreshed because the money spent may put other prices out
        // of reach. On an island the loot takes another way, without the boost-day bonus.
        void Deliver()
        {
            DataShop.Instance.UpdateCapacity(good.Uid);
            if (Island is { } island)
            {
                BuyHoliday3Looks(island, LootOf(good), card);
            }
            else
            {
                BuyLooks(LootOf(good), card);
                GrantBoostDayEnergy(BonusPlace(good, card));
            }
            foreach (ShopGoodsCard each in page)
                each.ShowStock();
        }
    }

    private void Claim(MarketObject good, ShopGoodsCard card)
    {
        if (!good.IsFreeChest)
            EventDefine.BUY_PURCHASEINMARKET.Send("");
        // Counted before ShowStock, or the card would go on offering the gift.
        DataShop.Instance.UpdateCapacity(good.Uid);
        card.ShowStock();
        AudioManager.PlaySound("Exchange");
        EventDefine.SHOP_REDPOINT.Send();
        // Until the market chest quest is finished, the loot goes to FirstChestLoot instead of the
        // usual delivery.
        if (IsLearning)
            FirstChestLoot(LootOf(good));
        else
            BuyLooks(LootOf(good), card);
    }

    private IEnumerator<Wait> ShowSpecialClaimButtonArrow(ShopGoodsCard card)
    {
        yield return Wait.Seconds(SecondsBeforeGiftArrow);
        // From the side, or it would hide the gift.
        if (IsLearning)
            PointAt(card.ButtonPlace.BoundsIn(card.Transform), card.RectTransform, fromBelow: false);
    }

    /// <summary>Scrolls a page until a card is in view, a little too far and back.</summary>
    private void SnapTo(ShopCard card, ScrollView page)
    {
        RectTransform? content = page.Content;
        if (content == null)
            return;
        // The first is how far the page can scroll, the second how far the card's lower edge lies
        // below the view when the page is at its top. With content 1000 high, a view of 600 and a
        // card ending 750 down, they are 400 and 150: the page runs to 250 and settles at 200. For
        // a card ending at 1000 it settles at 400, the limit, after running to 450.
        float room = content.Size.Y - page.RectTransform.Size.Y;
        float below = content.Area.Top - card.RectTransform.BoundsIn(content).Y - page.RectTransform.Size.Y;
        // The card already fits in the view from the top of the page.
        if (below <= 0)
            return;
        Vector2 end = content.AnchoredPosition with { Y = Math.Min(room, below + Overshoot) };
        page.Stop();
        _snapSequence = content.AnchorTo(end + new Vector2(0, Overshoot), 0.3f).Then(content.AnchorTo(end, 0.4f)).Done(page.Stop);
    }
}
