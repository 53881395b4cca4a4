using Engine.Motion;
using Engine.UI;

namespace Quillmere.Demos;

/// <summary>All effects of the game, each on a house in the meadow.</summary>
public sealed class EffectsDemo : Demo
{
    private const string Folder = "Prefabs/Effects";
    private const float SecondsUntilTakenAway = 3;

    private SceneObject? _ground;

    protected override void Build() => _ground = Templates.Make("Prefabs/Demos/Ground");

    protected override void Steps()
    {
        foreach (string effect in Templates.InFolder(Folder))
            Step(effect[(Folder.Length + 1)..], () => Play(effect));
    }

    private void Play(string name)
    {
        SceneObject effect = Templates.Make(name, _ground);
        effect.Destroy(SecondsUntilTakenAway);
        Stage.Run(0.2f);
        // A tag with a word may stand still.
        if (effect.GetAll<Engine.Drawing.Label>().Count > 0)
            return;
        Assert.That(effect.GetAll<Particles>().Exists(particles => !particles.IsOver) || effect.GetAll<Animator>().Exists(animator => animator.State.Length > 0), $"Nothing moves in {name}.");
    }
}
