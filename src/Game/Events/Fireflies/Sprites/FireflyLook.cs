using Engine;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>The parts of a firefly's effect. Its behaviour is added in play, because all islands share the effects.</summary>
public sealed class FireflyLook : Component
{
    public required Button Button { get; init; }

    /// <summary>What hangs below it.</summary>
    public required Image Load { get; init; }
}
