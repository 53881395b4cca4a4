using System.Numerics;
using Engine;
using Engine.Motion;

namespace Quillmere;

/// <summary>Lets a hand or an arrow bounce for as long as it is there.</summary>
public sealed class Bouncing : Component
{
    protected override void OnFirstFrame() => Transform.LocalMoveTo(Transform.LocalPosition + new Vector2(0, 10), 0.8f).Ease(Eases.InSine).Loop(back: true);
}
