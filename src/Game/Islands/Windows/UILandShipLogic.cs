using Engine.Assets;

namespace Quillmere;

/// <summary>A ship on an event island, with that island's own pieces.</summary>
public sealed class UILandShipLogic : UIShipLogic
{
    protected override IShipStore Store => DataEventLand.Instance;

    /// <param name="shipIndex">Its number in <see cref="DataEventLand"/>.</param>
    public static new UILandShipLogic Create(int shipIndex) => Create<UILandShipLogic>(shipIndex);

    protected override Sprite? PictureOf(string obid) => SpritesManager.Instance.GetLandSpriteById(obid);

    protected override OrderedDictionary<string, int> Drop(OrderedDictionary<string, int> loots) =>
        GameManager.Instance.LandLooksDrop(Transform.Position, loots, CreatePieceSource.OpenShip);
}
