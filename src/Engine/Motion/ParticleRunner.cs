/*
 * Sources enlist when switched on; Step advances each by the clock's delta until its Advance
 * returns false.
 */
namespace Engine.Motion;

/// <summary>Moves on the particles that fly.</summary>
internal sealed class ParticleRunner
{
    private readonly List<Particles> _flying = [];

    public void Add(Particles particles)
    {
        // A second entry would move the source twice a step.
        if (particles.IsEnlisted)
            return;
        particles.IsEnlisted = true;
        _flying.Add(particles);
    }

    public void Step()
    {
        World world = World.Current;
        Random chance = world.Service<Chance>().Random;
        float seconds = world.Clock.Delta;
        // Clearing the flag lets a dropped source enlist again later.
        for (int i = 0; i < _flying.Count; i++)
            _flying[i].IsEnlisted = _flying[i].Advance(seconds, chance);
        _flying.RemoveAll(static particles => !particles.IsEnlisted);
    }
}
