using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>What a tile shows on the painted ground: a haze while no path leads here.</summary>
public class TileView : Component
{
    private const string EnclosedEffect = "effects_mapplanefog2";

    /// <summary>So many tiles share one drifting haze; one on each would hide the ground and cost a lot.</summary>
    private const int TilesOfHaze = 7;

    private SceneObject? _haze;
    private bool _isEnclosed;

    /// <summary>Shown while no path leads here.</summary>
    public required Image Enclosed { get; init; }

    /// <param name="isEnclosed">No path leads here.</param>
    /// <param name="index">The tile's number, which decides whether it carries a haze.</param>
    public void ShowEnclosed(bool isEnclosed, int index)
    {
        Enclosed.Active = _isEnclosed = isEnclosed;
        if (isEnclosed && _haze == null && index % TilesOfHaze == 0)
            _haze = EffectPool.Instance.PlayLoopEffect(EnclosedEffect, parent: Transform);
        if (isEnclosed || _haze == null)
            return;
        EffectPool.Instance.PushLoopEffect(EnclosedEffect, _haze);
        _haze = null;
    }

    /// <summary>Turns red and stays so, to mark the tile while something is tried out.</summary>
    public void SetColor()
    {
        Enclosed.Active = true;
        Enclosed.ColorTo(new Color(1, 0, 0), 1);
    }

    /// <summary>Flares up for a moment.</summary>
    public void Highlight()
    {
        if (Enclosed.Active)
            return;
        Sprite? haze = Enclosed.Sprite;
        Enclosed.Active = true;
        Enclosed.Sprite = Sprites.Get("tile_glow");
        Enclosed.FadeTo(0, 1).Done(() =>
        {
            Enclosed.Active = _isEnclosed;
            Enclosed.Sprite = haze;
            Enclosed.Color = Color.White;
        });
    }
}
