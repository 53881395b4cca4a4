using System.Reflection;
using Engine.Assets;

namespace Engine.Motion;

/// <summary>The usual eases. "In" begins slowly, "Out" comes to rest slowly.</summary>
public static class Eases
{
    // How far the "Back" ones go beyond their end: a tenth of the way.
    private const float Overshoot = 1.70158f;

    // Filled at first use, because the eases below do not exist yet when this line runs.
    private static readonly Lazy<Dictionary<string, Ease>> ByName = new(() => typeof(Eases)
        .GetProperties(BindingFlags.Public | BindingFlags.Static)
        .ToDictionary(property => property.Name, property => (Ease)property.GetValue(null)!)); // None of them is null.

    public static Ease Linear { get; } = part => part;

    public static Ease InSine { get; } = part => 1 - MathF.Cos(part * MathF.PI / 2);

    public static Ease OutSine { get; } = part => MathF.Sin(part * MathF.PI / 2);

    public static Ease InOutSine { get; } = part => (1 - MathF.Cos(part * MathF.PI)) / 2;

    public static Ease InQuad { get; } = part => part * part;

    public static Ease OutQuad { get; } = Backwards(InQuad);

    public static Ease InOutQuad { get; } = BothWays(InQuad);

    public static Ease InCubic { get; } = part => part * part * part;

    public static Ease OutCubic { get; } = Backwards(InCubic);

    public static Ease InOutCubic { get; } = BothWays(InCubic);

    /// <summary>Draws back a little before it sets off.</summary>
    public static Ease InBack { get; } = part => part * part * (((Overshoot + 1) * part) - Overshoot);

    /// <summary>Goes a little too far and comes back.</summary>
    public static Ease OutBack { get; } = Backwards(InBack);

    /// <summary>Rings out like a spring.</summary>
    public static Ease OutElastic { get; } = part =>
        part is <= 0 or >= 1 ? Math.Clamp(part, 0, 1) : 1 + (MathF.Pow(2, -10 * part) * MathF.Sin(((part * 10) - 0.75f) * MathF.PI * 2 / 3));

    /// <summary>Falls and hops three times, each time lower.</summary>
    public static Ease OutBounce { get; } = part =>
    {
        const float Height = 7.5625f;
        const float Length = 2.75f;
        float hop = part * Length;
        return hop switch
        {
            < 1 => Height * part * part,
            < 2 => 0.75f + Hop(part, 1.5f),
            < 2.5f => 0.9375f + Hop(part, 2.25f),
            _ => 0.984375f + Hop(part, 2.625f),
        };

        static float Hop(float part, float middle) => Height * (part - (middle / Length)) * (part - (middle / Length));
    };

    /// <summary>Finds an ease by its name, for content files.</summary>
    internal static Ease Named(string name) => ByName.Value.TryGetValue(name, out Ease? ease)
        ? ease
        : throw new FormatException($"there is no ease \"{name}\"; near it: {NearNames.To(name, ByName.Value.Keys)}");

    private static Ease Backwards(Ease ease) => part => 1 - ease(1 - part);

    private static Ease BothWays(Ease ease) => part => part < 0.5f ? ease(part * 2) / 2 : 1 - (ease((1 - part) * 2) / 2);
}
