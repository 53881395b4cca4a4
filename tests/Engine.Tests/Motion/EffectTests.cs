/*
 * Makes the effects found under Prefabs/Effects one by one, plays them for three seconds and
 * destroys them. Comparing World.Current.Left before and after shows whether one left something in
 * the world.
 */
using Engine.Assets;
using Engine.Motion;
using Engine.UI;

namespace Engine.Tests.Motion;

/// <summary>The effects of the game's content.</summary>
public sealed class EffectTests : StageTests
{
    private const string Ending = ".xml";

    [Test]
    public void Every_effect_plays_and_leaves_nothing_behind()
    {
        string before = World.Current.Left;
        IReadOnlyList<string> files = ContentFiles.List("Prefabs/Effects", Ending);
        Assert.That(files, Is.Not.Empty);
        foreach (string file in files)
        {
            SceneObject effect = Templates.Make(file[..^Ending.Length]);
            Stage.Run(0.2f);
            // The game takes one-shot effects away after three seconds.
            Stage.Run(2.8f);
            // An effect with a rate and Seconds of 0 flows without end, so it is exempt from being
            // over.
            foreach (Particles particles in effect.GetAll<Particles>())
                Assert.That(particles.IsOver || particles is { Rate: > 0, Seconds: 0 }, $"{file}: {particles.Name} is not over");
            effect.Destroy();
        }
        Assert.That(World.Current.Left, Is.EqualTo(before));
    }
}
