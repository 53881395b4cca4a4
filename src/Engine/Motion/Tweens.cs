using System.Numerics;
using Engine.Drawing;

namespace Engine.Motion;

/// <summary>What can be moved. All ways of moving an object share its place, and fading a picture shares its colour.</summary>
public static class Tweens
{
    public static Tween MoveTo(this Transform transform, Vector2 to, float seconds) =>
        Move(transform, Property.Place, seconds, () => transform.Position, place => transform.Position = place, to);

    public static Tween LocalMoveTo(this Transform transform, Vector2 to, float seconds) =>
        Move(transform, Property.Place, seconds, () => transform.LocalPosition, place => transform.LocalPosition = place, to);

    public static Tween AnchorTo(this RectTransform transform, Vector2 to, float seconds) =>
        Move(transform, Property.Place, seconds, () => transform.AnchoredPosition, place => transform.AnchoredPosition = place, to);

    /// <summary>Runs from where it is through all points of the world, at even speed before easing.</summary>
    /// <param name="transform">What moves.</param>
    /// <param name="points">Where it leads through, without the start.</param>
    /// <param name="seconds">For the whole way.</param>
    /// <param name="curved">Round the corners.</param>
    /// <param name="passed">Told once of each point: 0 at the start, then 1 for the first of <paramref name="points"/> and so on.</param>
    public static Tween PathTo(this Transform transform, IReadOnlyList<Vector2> points, float seconds, bool curved, Action<int>? passed = null) =>
        new(transform, Property.Place, new Movement(seconds, () =>
        {
            var route = new Route(transform.Position, points, curved);
            int told = 0;
            return part =>
            {
                transform.Position = route.At(part);
                for (int reached = passed is null ? 0 : route.Passed(part); told < reached; told++)
                    passed!(told); // Without it nothing is reached.
            };
        }));

    /// <summary>In its parent; beyond 360 degrees too.</summary>
    public static Tween RotateTo(this Transform transform, float degrees, float seconds) =>
        Move(transform, Property.Rotation, seconds, () => transform.LocalRotation, angle => transform.LocalRotation = angle, degrees);

    public static Tween ScaleTo(this Transform transform, float to, float seconds) =>
        Move(transform, Property.Scale, seconds, () => transform.LocalScale, scale => transform.LocalScale = scale, new Vector2(to));

    /// <summary>Swells by this part of its size and swings back.</summary>
    public static Tween PunchScale(this Transform transform, float by, float seconds) =>
        new(transform, Property.Scale, new Movement(seconds, () =>
        {
            Vector2 rest = transform.LocalScale;
            return part => transform.LocalScale = rest * (1 + (by * Swing(part, 1.5f)));
        })
        { EndsAtStart = true });

    /// <summary>Trembles up to this far around its place, less and less.</summary>
    public static Tween Shake(this Transform transform, float by, float seconds) =>
        new(transform, Property.Place, new Movement(seconds, () =>
        {
            Vector2 rest = transform.LocalPosition;
            // Whole and half swings, ten a second, and never the same way twice.
            float swings = MathF.Max(1, MathF.Round(seconds * 10));
            return part => transform.LocalPosition = rest + (by * new Vector2(Swing(part, swings), Swing(part, swings * 0.75f)));
        })
        { EndsAtStart = true });

    public static Tween SizeTo(this RectTransform transform, Vector2 to, float seconds) =>
        Move(transform, Property.Size, seconds, () => transform.Size, size => transform.Size = size, to);

    public static Tween FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        Move(group, Property.Alpha, seconds, () => group.Alpha, now => group.Alpha = now, alpha);

    public static Tween FadeTo(this Graphic graphic, float alpha, float seconds) =>
        Move(graphic, Property.Color, seconds, () => graphic.Color.A, now => graphic.Color = graphic.Color.WithAlpha(now), alpha);

    public static Tween ColorTo(this Graphic graphic, Color to, float seconds) =>
        new(graphic, Property.Color, new Movement(seconds, () =>
        {
            Color from = graphic.Color;
            return part => graphic.Color = Color.Mix(from, to, part);
        }));

    public static Tween FillTo(this Image image, float to, float seconds) =>
        Move(image, Property.Fill, seconds, () => image.Fill, fill => image.Fill = fill, to);

    public static Tween ZoomTo(this Camera camera, float size, float seconds) =>
        Move(camera, Property.Zoom, seconds, () => camera.Size, now => camera.Size = now, size);

    private static Tween Move(EngineObject target, Property property, float seconds, Func<float> get, Action<float> set, float to) =>
        new(target, property, new Movement(seconds, () =>
        {
            float from = get();
            return part => set(float.Lerp(from, to, part));
        }));

    private static Tween Move(EngineObject target, Property property, float seconds, Func<Vector2> get, Action<Vector2> set, Vector2 to) =>
        new(target, property, new Movement(seconds, () =>
        {
            Vector2 from = get();
            return part => set(Vector2.Lerp(from, to, part));
        }));

    /// <summary>Swings around 0, begins and ends there, and dies away.</summary>
    private static float Swing(float part, float times) => MathF.Sin(part * times * 2 * MathF.PI) * (1 - part);
}
