using System.Numerics;
using Engine;

namespace Quillmere;

/// <summary>The small bar at the foot of an obstacle. It is made when it is first shown.</summary>
/// <param name="create">Makes the bar from its place, its segments, its slots and its parent.</param>
internal sealed class CutsLeft(Func<Vector2, int, int, Transform, UIGreenMiniBar> create)
{
    private static readonly Vector2 Place = new(0, 15);

    private UIGreenMiniBar? _bar;

    public void Show(int left, int all, Transform obstacle)
    {
        if (_bar == null)
        {
            _bar = create(Place, left, all, obstacle);
            return;
        }
        _bar.ShowBar();
        _bar.curValue = left;
        _bar.ForceUpdate();
        _bar.Show();
    }

    public void Hide()
    {
        if (_bar != null)
            _bar.HideBar();
    }

    public void Destroy()
    {
        if (_bar != null)
            _bar.Destory();
        _bar = null;
    }
}
