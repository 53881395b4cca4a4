using System.Numerics;
using Engine;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>The picture of a ship whose goods are stored for the main island. It outlives its window, and flies off.</summary>
public sealed class ShipFlight : Component
{
    private const float Seconds = 1;

    public required RewardList Goods { get; init; }

    public required Animator Hull { get; init; }

    /// <summary>Shows where a ship of the main island goes: onto the board if that is shown, or else to the travel button.</summary>
    /// <param name="ship">Its goods are stored, here or for the way home.</param>
    /// <param name="from">A place in the windows.</param>
    public static void Deliver(ShipData ship, Vector2 from)
    {
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (UIShipLogic.CanMoor)
            UIShipLogic.Moor(ship.shipIndex);
        else if (screen != null)
            Templates.Make("Prefabs/UI/ShipFlight", LayerManager.Instance.GetLayer(CoreUILayer.Guide)).Require<ShipFlight>().Fly(ship, from, screen.m_TravelBtn);
    }

    /// <summary>Shows these goods, and hops.</summary>
    public void Load(ShipData ship)
    {
        Goods.Show(UIShipLogic.GoodsOf(ship));
        Hull.Play("shop_getnews");
    }

    /// <summary>Stays behind when its window closes, and goes to where the window of a ship's arrival will show it.</summary>
    public void LeaveForMiddle()
    {
        Transform.SetParent(LayerManager.Instance.GetTransformLayer(CoreUILayer.Guide), keepPlace: true);
        Transform.MoveTo(Vector2.Zero, 0.3f).Delay(0.5f).Done(() => Host.Destroy());
    }

    /// <summary>Stays behind when its window closes, and flies to the travel button.</summary>
    public void LeaveForTravelButton()
    {
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen == null)
            return;
        Transform.SetParent(LayerManager.Instance.GetTransformLayer(CoreUILayer.Guide), keepPlace: true);
        FlyTo(screen.m_TravelBtn);
    }

    private void Fly(ShipData ship, Vector2 from, Component button)
    {
        Transform.Position = from;
        Goods.Show(UIShipLogic.GoodsOf(ship));
        Hull.Play("shop_getnews", () => FlyTo(button));
    }

    private void FlyTo(Component button)
    {
        if (button == null)
        {
            Host.Destroy();
            return;
        }
        Vector2 end = button.RectTransform.BoundsIn(LayerManager.Instance.GetTransformLayer(CoreUILayer.Guide)).Center + new Vector2(50, -50);
        Hull.Play("effects_shipEff_close");
        Transform.ScaleTo(0.4f, Seconds);
        Transform.PathTo([Transform.Position + new Vector2(-100, 100), Vector2.Zero, end], Seconds, curved: true).Ease(Eases.InOutSine).Done(() =>
        {
            if (button != null)
                button.Transform.PunchScale(0.12f, 0.3f);
            Host.Destroy();
        });
    }
}
