using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>Announces a ship that has been stored already, so nothing is lost if the player never goes on.</summary>
public sealed class UIShipRewardLogic : UIShipReward
{
    /// <summary>Names the store of the main island, wherever the player is.</summary>
    public const string MainStore = "main";

    private const float SecondsToLeave = 0.5f;

    private ShipData _ship = new();
    private bool _isOfMainIsland;
    private bool _isClick;

    /// <returns>Null if there is no such ship, for example because it was unloaded while this window waited.</returns>
    /// <param name="shipIndex">Its number in its store.</param>
    /// <param name="filed"><see cref="MainStore"/>; any other: the store of the island that the player is on.</param>
    public static UIShipRewardLogic? Create(int shipIndex, string filed = "")
    {
        bool isOfMainIsland = filed == MainStore || GameManager.Instance.currentLandName == GameManager.MainLand;
        IShipStore store = isOfMainIsland ? DataShip.Instance : DataEventLand.Instance;
        if (store.GetShipDataByIndex(shipIndex) is not { } ship)
            return null;
        UIShipRewardLogic window = CreateUI<UIShipRewardLogic>(CoreUILayer.Guide);
        (window._ship, window._isOfMainIsland) = (ship, isOfMainIsland);
        return window;
    }

    protected override void OnCreate()
    {
        AudioManager.PlaySound("quest_done");
        m_RewardList.Show(UIShipLogic.GoodsOf(_ship));
        AddTimer(1, _ => _isClick = true);
    }

    protected override void OnClick(string name)
    {
        if (name != Buttons.ContinueBtn || !_isClick)
            return;
        _isClick = false;
        m_effects_UIYourReward.Play("effects_UIYourReward_out");
        m_UIBgDecoration.Play("UIbgDecoration_out");
        LiftVeil();
        m_Fireworks.Active = false;
        AddTimer(SecondsToLeave, _ =>
        {
            if (_isOfMainIsland)
                DeliverHome();
            else if (LandManager.Instance.currentLand != null)
                LandManager.Instance.Moor(_ship.shipIndex);
            OnClose();
        });
    }

    private void DeliverHome()
    {
        // With the other loot of the visit it is announced at home. The window keeps the record, for the picture that flies off.
        if (DataShip.Instance.GetShipDataByIndex(_ship.shipIndex) == _ship && RushIsland.KeepForHome(_ship.loots))
            DataShip.Instance.UpdateShip(new ShipData { shipIndex = _ship.shipIndex });
        ShipFlight.Deliver(_ship, Vector2.Zero);
    }

    protected override void RemoveFromScene(float time) => Host.Destroy();
}
