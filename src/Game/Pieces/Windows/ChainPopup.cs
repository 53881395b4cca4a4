using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>Lets a panel of <see cref="ChainCard"/>s grow out of a place on the screen and shrink back into it.</summary>
public sealed class ChainPopup : Component
{
    private const float Seconds = 0.3f;
    private const float Scale = 0.7f;
    private const float SmallestScale = 0.05f;

    /// <summary>Nearer to the edge its middle does not come.</summary>
    private static readonly Vector2 Farthest = new(400, 350);

    private Vector2 _start;

    /// <summary>Grows out of a piece, to above it if there is room.</summary>
    public void GrowBeside(Vector2 place)
    {
        Vector2 half = RectTransform.Size * Scale / 2;
        float distance = half.Y + 110;
        float y = place.Y + distance >= Farthest.Y ? place.Y - distance : place.Y + distance;
        float widest = Math.Clamp((Screen.Size.X / Screen.Ratio / 2) - half.X - 20, 0, Farthest.X);
        Grow(place, new Vector2(Math.Clamp(place.X, -widest, widest), Math.Clamp(y, -Farthest.Y, Farthest.Y)));
    }

    public void Grow(Vector2 from, Vector2 to)
    {
        _start = from;
        Transform.LocalPosition = from;
        Transform.SetScale(SmallestScale);
        Host.Require<CanvasGroup>().Alpha = 0;
        Move(to, Scale, alpha: 1);
    }

    public Tween Shrink() => Move(_start, SmallestScale, alpha: 0);

    private Tween Move(Vector2 place, float scale, float alpha)
    {
        Transform.ScaleTo(scale, Seconds);
        Host.Require<CanvasGroup>().FadeTo(alpha, Seconds);
        return Transform.LocalMoveTo(place, Seconds);
    }
}
