using Engine.Assets;

namespace Quillmere;

/// <summary>A building of an event island, or its sketch.</summary>
public sealed class EventBuildingPiece : Piece
{
    private EventBuildingData Building => (EventBuildingData)data;

    /// <summary>A sketch has the picture of its building.</summary>
    public override void UpdateView()
    {
        Sprite? sprite = PictureOf(Building.GetRealObid());
        Parts.uiImage.Sprite = sprite;
        Parts.uiHighlight.Sprite = sprite;
    }

    /// <summary>Offers to build it.</summary>
    /// <returns>False: it is no sketch.</returns>
    public bool CheckBuildingTips()
    {
        if (Building.isFake)
            Step.Later("UIEventBuildingTipsLogic.Create", "event islands").Run("land");
        return Building.isFake;
    }
}
