using System.Numerics;
using Engine;

namespace Quillmere;

/// <summary>A small bar on an obstacle that was begun: how many cuts it still takes.</summary>
public sealed class CutsLeft : Component
{
    private UIObstacle? _obstacle;
    private UIGreenMiniBar? _bar;
    private int _shown;

    /// <summary>A resource shows it before its first cut too, because it was merged to be cut.</summary>
    private int Wanted
    {
        get
        {
            if (_obstacle == null || _obstacle.Obstacle is not { loots.Count: 0, lastActiveTime: <= 0 } obstacle || _obstacle.AttachGrass is not { FogStatus: TileFog.None, IsAvailable: true })
                return 0;
            bool isBegun = obstacle.cutTimes > 0 || obstacle is Res { level: var level } && level % 2 == 0;
            return isBegun ? obstacle.level - obstacle.cutTimes : 0;
        }
    }

    public static void On(UIObstacle obstacle) => obstacle.Host.GetOrAdd<CutsLeft>()._obstacle = obstacle;

    protected override void OnFrame()
    {
        int wanted = Wanted;
        if (wanted == _shown)
            return;
        _shown = wanted;
        if (_bar != null)
            _bar.Destory();
        _bar = wanted > 0 && _obstacle != null ? UIGreenMiniBar.Create(new Vector2(0, BoardGrid.Foot + 15), wanted, _obstacle.Obstacle.level, Transform) : null;
    }
}
