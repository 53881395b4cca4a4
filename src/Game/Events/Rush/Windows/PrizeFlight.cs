using System.Numerics;
using Engine;
using Engine.Motion;

namespace Quillmere;

/// <summary>The ways on which the picture of a claimed prize flies to the ship of its window.</summary>
public static class PrizeFlight
{
    private const float StraightSeconds = 0.5f;
    private const float SwoopSeconds = 1;
    private const float RunUp = 200;
    private const float LargestScale = 1.8f;

    public static Tween Straight(Transform icon, Vector2 ship) => icon.MoveTo(ship, StraightSeconds).Ease(Eases.InOutSine);

    /// <summary>Takes a run-up, swells on the way and shrinks into the ship.</summary>
    public static Tween Swoop(Transform icon, Vector2 ship)
    {
        Transform layer = LayerManager.Instance.GetTransformLayer(CoreUILayer.Guide);
        Vector2 from = layer.ToLocal(icon.Position), to = layer.ToLocal(ship);
        Vector2 back = RunUpOf(from, to);
        Vector2 turn = back + new Vector2(from.X < 0 ? 150 : -150) + (20 * new Vector2(App.Random.Next(-1, 2), App.Random.Next(-1, 2)));
        icon.ScaleTo(LargestScale, SwoopSeconds / 2).Ease(Eases.InOutSine).Then(icon.ScaleTo(1, SwoopSeconds / 2).Ease(Eases.InOutSine));
        return icon.PathTo([layer.ToWorld(back), layer.ToWorld(turn), layer.ToWorld(to + new Vector2(0, 20))], SwoopSeconds, curved: false).Ease(Eases.InOutSine);
    }

    /// <summary>The first point of a swoop: below the start, on the side away from the ship.</summary>
    public static Vector2 RunUpOf(Vector2 from, Vector2 to)
    {
        var away = new Vector2(from.X - to.X, -MathF.Abs(to.Y - from.Y));
        return from + (RunUp * (MathF.Abs(away.X) <= 1 || away.Y == 0 ? -Vector2.UnitY : Vector2.Normalize(away)));
    }
}
