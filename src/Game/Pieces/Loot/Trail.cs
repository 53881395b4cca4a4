using System.Numerics;
using Engine;
using Engine.Motion;

namespace Quillmere;

/// <summary>The streak of light and the glitter behind a piece. All trails come from one pool, so each use sets how its own flows.</summary>
internal static class Trail
{
    /// <summary>The last glitter is gone by then.</summary>
    private const float SecondsOfFading = 1;

    /// <summary>Flows until it is given to <see cref="End"/>.</summary>
    public static SceneObject Behind(Transform piece) => Flow(EffectPool.Instance.PlayLoopEffect(EffectPool.STAR_FALL, parent: piece), seconds: 0, hasStreak: true);

    public static void End(SceneObject trail) => EffectPool.Instance.PushLoopEffect(EffectPool.STAR_FALL, trail);

    /// <summary>Flows for as long as a flight takes; the caller moves it.</summary>
    public static SceneObject OfFlight(Vector2 start, float seconds) => Flow(Play(start, seconds), seconds, hasStreak: true);

    /// <summary>Only glitters: a streak that stands still piles up to a white glare.</summary>
    /// <param name="place">In the world.</param>
    /// <param name="seconds">Until the last glitter is gone.</param>
    public static void Mark(Vector2 place, float seconds) => Flow(Play(place, seconds - SecondsOfFading), seconds - SecondsOfFading, hasStreak: false);

    private static SceneObject Play(Vector2 place, float seconds) =>
        EffectPool.Instance.PlayEffect(EffectPool.STAR_FALL, place, isPool: true, duration: seconds + SecondsOfFading);

    private static SceneObject Flow(SceneObject trail, float seconds, bool hasStreak)
    {
        foreach (Particles particles in trail.GetAll<Particles>(inactive: true))
        {
            particles.Seconds = seconds;
            particles.Active = hasStreak || particles.Name != "Streak";
        }
        return trail;
    }
}
