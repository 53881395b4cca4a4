using System.Numerics;

namespace Quillmere;

/// <summary>Counts down below a building of an event island.</summary>
public sealed class UILandBuildingTimeLogic : UIBuildingTimeLogic
{
    /// <param name="pos">On the board.</param>
    /// <param name="delay">Seconds that are left.</param>
    /// <param name="cb">Finishes the work, and closes the bubble.</param>
    public static UILandBuildingTimeLogic Create(Vector2 pos, int delay, Action cb)
    {
        UILandBuildingTimeLogic bubble = UIControl.Hover<UILandBuildingTimeLogic>("Prefabs/UI/Land/UILandBuildingTime", pos);
        bubble.Begin(delay, cb);
        return bubble;
    }
}
