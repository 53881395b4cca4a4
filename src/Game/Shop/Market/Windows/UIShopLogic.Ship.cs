using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <content>All goods of one opening go into one ship, which comes onto the board when the window closes.</content>
public sealed partial class UIShopLogic
{
    private const float SecondsBeforeMooring = 0.15f;
    private const float SecondsOfTravelArrow = 3;

    /// <summary>With no more energy than this there is nothing left to do on the first event island.</summary>
    private const int LittleEventEnergy = 4;

    private static readonly Vector2 BesideFreeChest = new(-240, -80);

    private int _shipIndex = -1;

    /// <summary>Of the event goods that were bought last.</summary>
    private Tween? _flyTween;

    /// <summary>The event island, while the player is there.</summary>
    private static IMarketIsland? Island => IsMainLand ? null : ShopManager.Instance.Island;

    private ShipData? Ship => Island is { } island ? island.GetShipDataByIndex(_shipIndex) : DataShip.Instance.GetShipDataByIndex(_shipIndex);

    /// <summary>Stores goods of the main island and shows their way. If the window has closed meanwhile, they get a ship of their own.</summary>
    private void BuyLooks(Dictionary<string, int> loots, ShopGoodsCard card)
    {
        if (!IsShown)
        {
            UIShipLogic.Moor(DataShip.Instance.UpdateShip(loots));
            return;
        }
        ShipProcess(loots);
        m_Boat.SwingAboard(card.Icon, Load);
    }

    private void ShipProcess(Dictionary<string, int> loots)
    {
        if (Ship is null)
            _shipIndex = DataShip.Instance.UpdateShip(loots);
        else
            DataShip.Instance.UpdateShipLooks(_shipIndex, loots);
    }

    /// <summary>Stores goods of the event island and shows their way.</summary>
    private void BuyHoliday3Looks(IMarketIsland island, Dictionary<string, int> loots, ShopGoodsCard card)
    {
        if (Ship is null)
            _shipIndex = island.UpdateShip(loots);
        else
            island.UpdateShipLooks(_shipIndex, loots);
        _flyTween = m_Boat.FlyAboard(card.Icon, Load);
    }

    /// <summary>A beginner's free chest goes straight onto the board, where he is shown how to open it. On a full board it comes by ship.</summary>
    private void FirstChestLoot(Dictionary<string, int> loots)
    {
        foreach (string obid in loots.Keys)
        {
            if (!CreateFreeChest(obid))
                ShipProcess(new Dictionary<string, int> { [obid] = 1 });
        }
        OnClose();
    }

    /// <returns>It has found a tile.</returns>
    private bool CreateFreeChest(string obid)
    {
        UIMap? board = UIMap.Current;
        UIGrass? tile = board == null ? null : board.GetGrassWithMinDis(Camera.Main.Transform.Position);
        UIPiece? chest = tile == null ? null : PieceManager.Instance.CreatePieceById(obid, tile);
        if (chest == null)
            return false;
        chest.NewAnimate(isFly: true, () => chest.ShowArrowDelay(-1));
        // A ship of this opening would moor in the middle of the view too, and hide the chest.
        DataShip.Instance.UpdateShipPosition(_shipIndex, chest.Transform.Position + BesideFreeChest);
        return true;
    }

    private IEnumerable<ShownReward> Load() => Ship is { } ship ? UIShipLogic.GoodsOf(ship, PictureOf) : [];

    /// <summary>At home it would sell the island's goods into a ship of the main island.</summary>
    private void CloseWithIsland()
    {
        _flyTween?.Stop();
        OnClose();
    }

    /// <summary>From then on it would sell what goes with the island in a moment.</summary>
    private void CloseAfterEvent()
    {
        if (Island is { IsRunning: false })
            CloseWithIsland();
    }

    private void SendShipOff()
    {
        if (Ship is not { shipIndex: var shipIndex })
            return;
        if (m_Boat.Active)
            m_Boat.SailOff(Load(), LayerManager.Instance.GetTransformLayer(CoreUILayer.Guide));
        IMarketIsland? island = Island;
        Action<int> moor = island is null ? UIShipLogic.Moor : island.Moor;
        TimerManager.Add(SecondsBeforeMooring, _ => moor(shipIndex));
        if (island is { curEnergy: <= LittleEventEnergy } && Scenes.Active == "EventLand" && GameManager.Instance.GetCurrentActivityModel().Name == "TutorialIsland_event")
            island.ShowTravelArrow(SecondsOfTravelArrow);
    }
}
