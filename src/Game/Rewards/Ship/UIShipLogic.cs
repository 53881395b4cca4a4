using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>A ship on a board, the main one unless a subclass says otherwise. A tap unloads what finds room; it can be dragged out of the way.</summary>
public class UIShipLogic : UIShip, IPointerDrag
{
    private const int MostIcons = 5;

    /// <summary>From one ship to the next, so that neither hides the other's pieces.</summary>
    private static readonly Vector2 Beside = new(250, 0);

    private readonly BoardCarry _carry = new();
    private int _shipIndex;
    private bool _isLeaving;

    /// <summary>The main island is shown, so a ship can lie there.</summary>
    public static bool CanMoor => UIMap.Current != null && GameManager.Instance.currentLandName == GameManager.MainLand;

    protected virtual IShipStore Store => DataShip.Instance;

    /// <summary>Puts a stored ship onto the board, unless it lies there. A board that is not shown sets up its ships at its entry.</summary>
    public static void Moor(int shipIndex)
    {
        if (CanMoor && !IsMoored(shipIndex))
            Create(shipIndex);
    }

    /// <summary>It lies on the board that is shown.</summary>
    public static bool IsMoored(int shipIndex) => UIControl.Shown.uiGameCanvas.Host.GetAll<UIShipLogic>(inactive: true).Exists(ship => ship._shipIndex == shipIndex);

    /// <summary>The first kinds of its pieces: as many as a ship shows.</summary>
    /// <param name="ship">Any ship.</param>
    /// <param name="pictureOf">Null: they are pieces of the main island.</param>
    public static IEnumerable<ShownReward> GoodsOf(ShipData ship, Func<string, Sprite?>? pictureOf = null) =>
        ship.loots.Take(MostIcons).Select(loot => new ShownReward((pictureOf ?? SpritesManager.Instance.GetSpriteById)(loot.Key), loot.Value));

    /// <param name="shipIndex">Its number in <see cref="DataShip"/>.</param>
    public static UIShipLogic Create(int shipIndex) => Create<UIShipLogic>(shipIndex);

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
            Store.UpdateShipPosition(_shipIndex, Transform.Position);
    }

    protected static T Create<T>(int shipIndex)
        where T : UIShipLogic, new()
    {
        T ship = CreateUI<T>(UIControl.Shown.uiGameCanvas);
        ship._shipIndex = shipIndex;
        ship.Transform.SetScale(0.75f);
        return ship;
    }

    protected virtual Sprite? PictureOf(string obid) => SpritesManager.Instance.GetSpriteById(obid);

    /// <returns>What has found no tile.</returns>
    protected virtual OrderedDictionary<string, int> Drop(OrderedDictionary<string, int> loots) =>
        GameManager.Instance.LooksDrop(Transform.Position, loots, CreatePieceSource.OpenShip);

    protected override void OnCreate()
    {
        if (Store.GetShipDataByIndex(_shipIndex) is not { } ship)
        {
            OnClose();
            return;
        }
        Vector2? place = Store.PlaceOf(ship);
        Transform.Position = place ?? FreePlace();
        if (place is null)
            Store.UpdateShipPosition(_shipIndex, Transform.Position);
        m_RewardList.Show(GoodsOf(ship, PictureOf).Select(good => good with { Amount = 1 }));
    }

    protected override void OnClick(string name) => Unload();

    protected override void OnLateFrame() => _carry.Move(Transform);

    protected override void RemoveFromScene(float time) => Host.Destroy();

    /// <summary>In the middle of the view, or beside the ships that lie there: two on one spot would look like one that opens only at the second tap.</summary>
    private Vector2 FreePlace()
    {
        Vector2 place = Camera.Main.Transform.Position;
        List<UIShipLogic> others = UIControl.Shown.uiGameCanvas.Host.GetAll<UIShipLogic>(inactive: true).FindAll(ship => ship != this && !ship._isLeaving);
        while (others.Exists(ship => Vector2.Distance(ship.Transform.Position, place) < Beside.X / 2))
            place += Beside;
        return place;
    }

    private void Unload()
    {
        if (_isLeaving || Store.GetShipDataByIndex(_shipIndex) is not { } ship)
            return;
        ship.loots = Drop(ship.loots);
        Store.UpdateShip(ship);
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
