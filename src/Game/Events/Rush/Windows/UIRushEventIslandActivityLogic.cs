using CorvellGame;

namespace Quillmere;

/// <summary>The track of an event island.</summary>
public sealed class UIRushEventIslandActivityLogic : UIRushEventIslandActivity
{
    public bool isShowArrow { get; private set; }

    public static UIRushEventIslandActivityLogic Create(bool isShowArrow)
    {
        UIRushEventIslandActivityLogic window = CreateUI<UIRushEventIslandActivityLogic>(CoreUILayer.Popup);
        window.isShowArrow = isShowArrow;
        return window;
    }

    protected override void OnCreate() => m_Content.Text = $"{DataRush.Instance.EventSlot.token}";

    protected override void OnClick(string name) => OnClose();

    public override void OnClose()
    {
        RushDataSave slot = DataRush.Instance.EventSlot;
        int ship = RushClaims.NoShip;
        RushClaims.Claim(slot, ref ship, RushManager.Instance.TrackOf(slot).Unclaimed);
        RushClaims.AnnounceShip(ship);
        if (DataRush.Instance.IsLast(slot))
            RushManager.Instance.ActivityExpire(slot.IsMain, !slot.IsMain);
        base.OnClose();
    }
}
