using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>Lets a thing that lies over the board, such as a ship, follow a finger, and tells a drag from a tap that slipped.</summary>
public sealed class BoardCarry
{
    /// <summary>A finger that moves less, in pixels at 1080 lines, taps.</summary>
    private const float StillDistance = 20;

    private readonly EdgeScroll _scroll = new();
    private Touch? _touch;
    private Vector2 _offset;

    public bool IsCarrying => _touch is not null;

    public void Begin(Touch touch, Transform thing)
    {
        _touch = touch;
        _offset = thing.Position - Camera.Main.ToWorld(touch.Start);
    }

    /// <summary>For every frame. Near the edge of the screen the island moves along.</summary>
    public void Move(Transform thing)
    {
        if (_touch is null)
            return;
        _scroll.Follow(_touch.Position);
        thing.Position = Camera.Main.ToWorld(_touch.Position) + _offset;
    }

    /// <summary>Lets go of the thing.</summary>
    public bool EndsAsTap(Touch touch)
    {
        _touch = null;
        return Vector2.Distance(touch.Start, touch.Position) < StillDistance * Screen.Ratio;
    }
}
