/*
 * Looks up a store order by its id, finds the gem pack behind it and counts the pack's goods up
 * from zero in two reward slots. OnCreate needs the id that Create sets, and fills _goods, which
 * the count and the closing flight share. If the order or its pack is not found, _goods stays
 * empty and closing flies nothing.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <summary>Shows a gem pack that was bought. Its goods are saved already; closing only flies them to their counters.</summary>
public sealed class UIPurchaseSucceedLogic : UIPurchaseSucceed
{
    private const float SecondsOfCounting = 0.8f;

    private string orderId = "";
    private (RewardSlot Slot, Define.Currency Currency, int Amount)[] _goods = [];

    public static UIPurchaseSucceedLogic Create(string orderId)
    {
        UIPurchaseSucceedLogic window = CreateUI<UIPurchaseSucceedLogic>(CoreUILayer.Guide);
        window.orderId = orderId;
        return window;
    }

    public override void OnClose()
    {
        // A second call would fly the goods and send the event again.
        if (UIIsClose())
            return;
        foreach ((RewardSlot slot, Define.Currency currency, int amount) in _goods)
        {
            // The count may still be under way, so the slot gets its full amount first.
            slot.Show(ShownReward.Of(currency, amount));
            AnimateManager.Instance.PushAnimateData(currency, amount, slot.Icon.Transform.Position, isUIAnimate: true);
        }
        EventDefine.ON_CLOSE_GEM_SHOP.Send();
        base.OnClose();
    }

    protected override void OnCreate()
    {
        m_Diamond.Active = m_Coin.Active = false;
        if (DataOrder.Instance.GetByOrderId(orderId) is not { } order || ShopManager.Instance.GetShopDiamondByPurchaseKey(order.produceName) is not { } pack)
            return;
        m_Picture.Sprite = Sprites.Get(pack.icon);
        // Coins take the coin slot, every other currency the diamond slot.
        _goods = [.. pack.GemPackGoods.Select(good => (good.Currency == Define.Currency.COIN ? m_Coin : m_Diamond, good.Currency, good.Amount))];
        ShowCounted(0);
        Tween.Value(this, 0, 1, SecondsOfCounting, ShowCounted).Ease(Eases.OutQuad);
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.OpenBtn)
            OnClose();
    }

    private void ShowCounted(float part)
    {
        // A tick after closing would put a partial amount over the full one.
        if (UIIsClose())
            return;
        foreach ((RewardSlot slot, Define.Currency currency, int amount) in _goods)
        {
            slot.Active = true;
            // Of 250 coins, a part of 0.5 shows 125 and a part of 1 the whole 250.
            slot.Show(ShownReward.Of(currency, (int)MathF.Round(amount * part)));
        }
    }
}
