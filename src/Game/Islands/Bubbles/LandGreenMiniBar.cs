using System.Numerics;
using Engine;

namespace Quillmere;

/// <summary>Shows how many cuts an obstacle of an event island still takes.</summary>
public sealed class LandGreenMiniBar : UIGreenMiniBar
{
    public static new LandGreenMiniBar Create(Vector2 pos, int curValue, int maxValue, Transform parent) =>
        Make<LandGreenMiniBar>("Prefabs/UI/Land/LandGreenMiniBar", pos, curValue, maxValue, parent);
}
