using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>The card that sells pieces. Whichever button it shows leads to <see cref="UIRow.Clicked"/>.</summary>
public sealed partial class ShopGoodsCard : ShopCard
{
    private MarketObject _good = new();

    public Image Icon => m_Icon;

    /// <summary>All buttons take turns in this place.</summary>
    public RectTransform ButtonPlace => m_Action;

    /// <summary>Where the amount stands, in the units of windows.</summary>
    public Vector2 RewardPlace => m_RewardCount.Transform.Position;

    protected override Component Face => m_ShopInfo;

    protected override Component InfoButton => m_Quest;

    public void Show(MarketObject good, Sprite? picture, bool hasBoostMark)
    {
        _good = good;
        IsDealt = true;
        m_Name.Text = good.Name.Length > 0 ? Texts.Get(good.Name) : PieceManager.Instance.GetPieceNameById(good.Obid);
        m_Icon.Sprite = picture;
        m_Icon.Look = good.IsUnlock ? null : Look.Named("Locked");
        m_Picture.Sprite = FieldOf(good);
        m_Lock.Active = !good.IsUnlock;
        m_RewardCount.Text = $"×{good.Amount}";
        m_EnergyActivityMark.Active = hasBoostMark;
        ShowInfo(null);
        ShowStock();
    }

    /// <summary>Sets what any purchase may change: the number left, the button, and whether its price is more than the player has.</summary>
    public void ShowStock()
    {
        int left = MarketManager.GetStock(_good);
        bool isOnSale = _good.IsUnlock && left > 0;
        bool isGift = isOnSale && _good.Price is null;
        m_ShopInfo.Sprite = !_good.IsUnlock ? Sprites.Get("card_locked") : isGift ? Sprites.Get("card_chosen") : Sprites.Get("card");
        m_Gleam.Active = isGift;
        // Over its neighbours, which would cover the arrow that points at it.
        Transform.Order = isGift ? 1 : 0;
        m_Left.Active = !_good.IsForAd;
        m_Left.Text = Texts.Get("window.shop.resitem.left", left);
        m_SoldOut.Active = _good.IsUnlock && left == 0;

        m_RewardBtn.Active = isGift;
        m_AdBtn.Active = isOnSale && _good.IsForAd;
        m_SoldOutBtn.Active = !_good.IsUnlock || (left == 0 && _good.Price is null);
        m_SoldOutText.Text = _good.IsUnlock ? Texts.Get("common.button.claimed") : Texts.Get("window.shop.locked", _good.FirstLevel);
        DataUserSave user = DataUser.Instance.dataUserSave;
        ShowPrice(m_CoinBuyBtn, Define.Currency.COIN, user.coin);
        ShowPrice(m_BuyBtn, Define.Currency.CRYSTAL, user.crystal);

        void ShowPrice(PriceButton button, Define.Currency currency, int owned)
        {
            button.Active = _good.IsUnlock && _good.PaidIn == currency;
            button.Interactable = isOnSale;
            button.Show(currency, _good.Cost, isOnSale ? owned : null);
        }
    }

    /// <summary>Neighbours have different colours, and each row keeps its own.</summary>
    private static Sprite FieldOf(MarketObject good) => !good.IsUnlock ? Sprites.Get("card_picture_white")
        : good.Price is null ? Sprites.Get("card_picture_orange")
        : (good.Uid % 4) switch
        {
            0 => Sprites.Get("card_picture_violet"),
            1 => Sprites.Get("card_picture_green"),
            2 => Sprites.Get("card_picture_blue"),
            _ => Sprites.Get("card_picture_red"),
        };
}
