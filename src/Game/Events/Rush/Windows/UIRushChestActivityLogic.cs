using CorvellGame;

namespace Quillmere;

/// <summary>The track of the rush on the main island.</summary>
public sealed class UIRushChestActivityLogic : UIRushChestActivity
{
    public bool isShowArrow { get; private set; }

    public static UIRushChestActivityLogic Create(bool isShowArrow)
    {
        UIRushChestActivityLogic window = CreateUI<UIRushChestActivityLogic>(CoreUILayer.Popup);
        window.isShowArrow = isShowArrow;
        return window;
    }

    protected override void OnCreate() => m_Content.Text = $"{DataRush.Instance.MainSlot.token}";

    protected override void OnClick(string name) => OnClose();

    public override void OnClose()
    {
        RushDataSave slot = DataRush.Instance.MainSlot;
        int ship = RushClaims.NoShip;
        RushClaims.Claim(slot, ref ship, RushManager.Instance.TrackOf(slot).Unclaimed);
        RushClaims.AnnounceShip(ship);
        if (DataRush.Instance.IsLast(slot))
            RushManager.Instance.ActivityExpire(slot.IsMain, !slot.IsMain);
        base.OnClose();
    }
}
