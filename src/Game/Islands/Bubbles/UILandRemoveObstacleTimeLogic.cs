using System.Numerics;

namespace Quillmere;

/// <summary>Counts down the last cut of an obstacle on an event island.</summary>
public sealed class UILandRemoveObstacleTimeLogic : UIRemoveObstacleTimeLogic
{
    /// <param name="pos">The position of the obstacle.</param>
    /// <param name="delay">Seconds that are left.</param>
    /// <param name="cb">Ends the cut.</param>
    public static UILandRemoveObstacleTimeLogic Create(Vector2 pos, int delay, Action cb)
    {
        UILandRemoveObstacleTimeLogic bubble = UIControl.Hover<UILandRemoveObstacleTimeLogic>("Prefabs/UI/Land/UILandRemoveObstacleTime", pos);
        bubble.Begin(delay, cb);
        return bubble;
    }
}
