using Engine;
using Engine.Motion;
using Engine.Testing;
using Engine.UI;
using Quillmere;

namespace Game.Tests;

/// <summary>The effects of the game's content.</summary>
public sealed class AllEffectsTests
{
    [Test]
    public void Every_effect_plays_and_leaves_nothing_behind()
    {
        // Templates find the game's classes once they are loaded.
        _ = typeof(UIActivitySprite).Assembly;
        using var stage = new Stage();
        string[] effects = [.. Templates.Names.Where(name => name.StartsWith("Prefabs/Effects/", StringComparison.Ordinal))];
        Assert.That(effects, Is.Not.Empty);
        PlayAll();
        // The first round may have made managers, which stay.
        string before = stage.Left;
        PlayAll();
        Assert.That(stage.Left, Is.EqualTo(before));

        void PlayAll()
        {
            foreach (string name in effects)
            {
                SceneObject effect = Templates.Make(name);
                // The game takes one-shot effects away after three seconds, that of an island's last cut after six.
                stage.Run(name.EndsWith("_mining", StringComparison.Ordinal) ? 6 : 3);
                foreach (Particles particles in effect.GetAll<Particles>())
                    Assert.That(particles.IsOver || particles is { Rate: > 0, Seconds: 0 }, $"{name}: {particles.Name} is not over");
                effect.Destroy();
            }
        }
    }
}
