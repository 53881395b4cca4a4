/*
 * Fills one slot with a gem pack and follows what becomes of it. Show starts a fresh process
 * record, OnClick asks for the purchase and then sends that record, and ReportUntouched reports it
 * only if no purchase was asked for.
 */
using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>One gem pack on a card of the gem shop.</summary>
public sealed partial class GemPackSlot : UIPart
{
    private const float ScaleOfFirst = 0.72f;
    private const float ScaleOfLast = 1.14f;

    /// <summary>
    /// Null until Show has run, so an empty lower slot reports nothing.
    /// </summary>
    private GamingData.OfferProcessData? _process;
    private bool _wasClicked;

    public void Show(Shop pack, int changeType)
    {
        _process = GamingData.OfferProcessData.Shown(changeType, pack.purchaseKey);
        _wasClicked = false;
        m_PackName.Text = Texts.Get(pack.name);
        m_Picture.Sprite = Sprites.Get(pack.icon);
        List<Shop> packs = ShopManager.Instance.GetShopDiamond();
        // Pictures grow with the place in the list: of six packs the second gets 0.72 + 0.42 / 5 =
        // 0.804. Max avoids dividing by zero for a single pack.
        m_Picture.Transform.SetScale(float.Lerp(ScaleOfFirst, ScaleOfLast, packs.IndexOf(pack) / (float)Math.Max(1, packs.Count - 1)));
        m_Gems.Text = Texts.Number(pack.Grant);
        m_Plus.Active = pack.ExtraCoins > 0;
        m_PlusText.Text = $"+{Texts.Number(pack.ExtraCoins)}";
        m_BtnBuy.ShowProduct(pack.purchaseKey);
    }

    /// <summary>Tells the analytics of a pack that was shown and not asked for.</summary>
    public void ReportUntouched()
    {
        if (!_wasClicked)
            _process?.Report();
    }

    protected override void OnClick(string name)
    {
        if (_process is not { id: { } productKey })
            return;
        UIGemShopLogic.Buy(productKey);
        _wasClicked = true;
        EventDefine.OFFER_PROCESS_DATA_SET.Send(_process);
    }
}
