using System.Numerics;

namespace Engine.Drawing;

/// <summary>Asks all watches once a frame where they are.</summary>
internal sealed class ViewWatches
{
    private readonly List<ViewWatch> _watches = [];
    private readonly List<ViewWatch> _asked = [];

    public void Add(ViewWatch watch) => _watches.Add(watch);

    public void Remove(ViewWatch watch) => _watches.Remove(watch);

    public void Look()
    {
        if (_watches.Count == 0)
            return;
        World world = World.Current;
        world.SettleLayouts();
        // Gathering the canvases tells the watches below which one they stand.
        _ = CanvasTree.Current.Sorted;
        Vector2 screen = Screen.Size;
        // A listener may switch any watch on or off.
        _asked.AddRange(_watches);
        foreach (ViewWatch watch in _asked)
        {
            try
            {
                if (watch.IsOn)
                    watch.Look(new Rect(0, 0, screen.X, screen.Y));
            }
            catch (Exception error) when (world.Reports(error, watch))
            {
            }
        }
        _asked.Clear();
    }
}
