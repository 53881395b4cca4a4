using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>A ship on the main island. A tap unloads what finds room; it can be dragged out of the way.</summary>
public sealed class UIShipLogic : UIShip, IPointerDrag
{
    private const int MostIcons = 5;

    private readonly BoardCarry _carry = new();
    private int _shipIndex;
    private bool _isLeaving;

    /// <summary>The main island is shown, so a ship can lie there.</summary>
    public static bool CanMoor => UIMap.Current != null && GameManager.Instance.currentLandName == GameManager.MainLand;

    /// <summary>Puts a stored ship onto the board, unless it lies there. A board that is not shown sets up its ships at its entry.</summary>
    public static void Moor(int shipIndex)
    {
        if (CanMoor && !UIControl.Shown.uiGameCanvas.Host.GetAll<UIShipLogic>(inactive: true).Exists(ship => ship._shipIndex == shipIndex))
            Create(shipIndex);
    }

    /// <summary>The first kinds of its pieces: as many as a ship shows.</summary>
    /// <param name="ship">Any ship.</param>
    /// <param name="pictureOf">Null: they are pieces of the main island.</param>
    public static IEnumerable<ShownReward> GoodsOf(ShipData ship, Func<string, Sprite?>? pictureOf = null) =>
        ship.loots.Take(MostIcons).Select(loot => new ShownReward((pictureOf ?? SpritesManager.Instance.GetSpriteById)(loot.Key), loot.Value));

    /// <param name="shipIndex">Its number in <see cref="DataShip"/>.</param>
    public static UIShipLogic Create(int shipIndex)
    {
        UIShipLogic ship = CreateUI<UIShipLogic>(UIControl.Shown.uiGameCanvas);
        ship._shipIndex = shipIndex;
        ship.Transform.SetScale(0.75f);
        return ship;
    }

    void IPointerDrag.OnDragBegin(Touch touch) => _carry.Begin(touch, Transform);

    void IPointerDrag.OnDrag(Touch touch)
    {
        // It follows in every frame, because the island may move below a finger that rests.
    }

    void IPointerDrag.OnDragEnd(Touch touch)
    {
        if (_carry.EndsAsTap(touch))
            Unload();
        else
            DataShip.Instance.UpdateShipPosition(_shipIndex, Transform.Position);
    }

    protected override void OnCreate()
    {
        if (DataShip.Instance.GetShipDataByIndex(_shipIndex) is not { } ship)
        {
            OnClose();
            return;
        }
        if (ship is { x: 0, y: 0, z: 0 })
            DataShip.Instance.UpdateShipPosition(_shipIndex, Camera.Main.Transform.Position);
        Transform.Position = new Vector2(ship.x, ship.y);
        m_RewardList.Show(GoodsOf(ship).Select(good => good with { Amount = 1 }));
    }

    protected override void OnClick(string name) => Unload();

    protected override void OnLateFrame() => _carry.Move(Transform);

    protected override void RemoveFromScene(float time) => Host.Destroy();

    private void Unload()
    {
        if (_isLeaving || DataShip.Instance.GetShipDataByIndex(_shipIndex) is not { } ship)
            return;
        ship.loots = GameManager.Instance.LooksDrop(Transform.Position, ship.loots, CreatePieceSource.OpenShip);
        DataShip.Instance.UpdateShip(ship);
        if (ship.loots.Count > 0)
        {
            m_effects_UIYourReward.Host.Require<Animator>().Play("effects_UIYourReward_click");
            return;
        }
        _isLeaving = true;
        Host.Require<Animator>().Play("Close");
        After(1, OnClose);
    }
}
