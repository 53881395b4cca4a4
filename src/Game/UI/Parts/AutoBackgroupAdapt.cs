using System.Numerics;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Keeps a background so large that it covers the whole window, whatever its shape.</summary>
public sealed class AutoBackgroupAdapt : Component
{
    protected override void OnFirstFrame() => Adapt();

    protected override void OnFrame() => Adapt();

    private void Adapt()
    {
        Vector2 factors = Screen.Size / Screen.Ratio / RectTransform.Size;
        Transform.SetScale(MathF.Max(factors.X, factors.Y));
    }
}
