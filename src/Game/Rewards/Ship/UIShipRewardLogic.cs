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
        m_Mask.Active = false;
        m_Fireworks.Active = false;
        AddTimer(SecondsToLeave, _ =>
        {
            if (_isOfMainIsland)
                Deliver();
            else if (LandManager.Instance.currentLand != null)
                LandManager.Instance.Moor(_ship.shipIndex);
            OnClose();
        });
    }

    protected override void RemoveFromScene(float time) => Host.Destroy();

    /// <summary>On an event island only the ship's picture leaves. Its goods wait for the way home, and the travel button says so.</summary>
    private void Deliver()
    {
        DataShip store = DataShip.Instance;
        if (store.GetShipDataByIndex(_ship.shipIndex) == _ship && RushIsland.HoldForHome(_ship.loots))
            store.UpdateShip(new ShipData { shipIndex = _ship.shipIndex });
        ShipFlight.Deliver(_ship, Vector2.Zero);
    }
}
