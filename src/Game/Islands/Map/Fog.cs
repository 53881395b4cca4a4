namespace Quillmere;

/// <summary>The fog on one tile of an event island, in the pictures that the island's row names.</summary>
public sealed class Fog : UIFog
{
    public static Fog Create(TileData tile, ActivityModel island)
    {
        Fog fog = Create<Fog>("Prefabs/Lands/Fog", tile);
        fog.Puff.Sprite = SpritesManager.Instance.GetLandSpriteById(island.Fog);
        fog.Thin.Sprite = SpritesManager.Instance.GetLandSpriteById(island.FogAlpha);
        return fog;
    }
}
