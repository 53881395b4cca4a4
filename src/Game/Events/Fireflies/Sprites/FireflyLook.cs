using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>The parts of a firefly's effect. Its behaviour is added in play, because all islands share the effects.</summary>
public sealed class FireflyLook : Component
{
    public required Button Button { get; init; }

    /// <summary>What hangs below it.</summary>
    public required Image Load { get; init; }

    public required Animator Figure { get; init; }

    /// <summary>Each has a pace of its own, or a wave would bob in step.</summary>
    protected override void OnFirstFrame() => Figure.Speed = 0.85f + (0.3f * App.Random.NextSingle());
}
