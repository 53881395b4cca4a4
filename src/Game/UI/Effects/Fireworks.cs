using System.Numerics;
using Engine;

namespace Quillmere;

/// <summary>The fireworks behind a window that celebrates. They end with their window, or before it with <see cref="Stop"/>.</summary>
internal sealed class Fireworks
{
    private const string Confetti = "effects_bgfireworks1";
    private const string Stars = "effects_bgfireworks2";

    private SceneObject? _confetti;
    private SceneObject? _stars;

    /// <param name="parent">They lie over what it holds already.</param>
    public void Play(Transform parent)
    {
        _confetti = EffectPool.Instance.PlayLoopEffect(Confetti, Vector2.Zero, parent);
        _stars = EffectPool.Instance.PlayLoopEffect(Stars, Vector2.Zero, parent);
    }

    /// <summary>Puts them out at once.</summary>
    public void Stop()
    {
        EffectPool.Instance.PushLoopEffect(Confetti, _confetti);
        EffectPool.Instance.PushLoopEffect(Stars, _stars);
        (_confetti, _stars) = (null, null);
    }
}
