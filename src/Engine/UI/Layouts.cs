namespace Engine.UI;

/// <summary>Knows which layouts are out of date, and works them out before anybody can see or read them.</summary>
internal sealed class Layouts : ILayoutWatcher
{
    private readonly List<LayoutBox> _waiting = [];

    // From the top of the tree downwards, so that a layout is worked out only once its own size is final.
    private readonly PriorityQueue<LayoutBox, int> _queue = new();
    private bool _isRunning;

    public static void Enter(World world)
    {
        Layouts layouts = world.Service<Layouts>();
        world.Layouts = layouts;
        world.At(FrameStep.Layouts, layouts.Settle);
    }

    public void Changed(RectTransform rectangle)
    {
        // Most objects of the game stand in no layout, so this has to be quick.
        if (rectangle.LayoutBox is not LayoutBox box)
        {
            if (rectangle.Parent is not RectTransform { LayoutBox: LayoutBox { HasGroup: true } parent })
                return;
            box = parent;
        }
        if (box.IsWaiting)
            return;
        box.IsWaiting = true;
        _waiting.Add(box);
    }

    /// <summary>Whether a change of this rectangle asks for a layout, and is not itself the work of one.</summary>
    public bool IsCause(RectTransform rectangle) =>
        !_isRunning && (rectangle.LayoutBox is LayoutBox || rectangle.Parent is RectTransform { LayoutBox: LayoutBox { HasGroup: true } });

    public void Settle()
    {
        if (_waiting.Count == 0 || _isRunning)
            return;
        _isRunning = true;
        try
        {
            Queue(done: null);
            while (_queue.TryDequeue(out LayoutBox? top, out _))
            {
                top.IsQueued = false;
                LayOut(top);
                Queue(done: top);
            }
        }
        finally
        {
            _isRunning = false;
        }
    }

    private static void LayOut(LayoutBox top)
    {
        try
        {
            top.LayOut();
        }
        catch (Exception error) when (World.Current.Reports(error, top.Rectangle))
        {
        }
    }

    /// <summary>Puts the tops of all that waits in line; what was reached by the layout that is just done has had its turn.</summary>
    private void Queue(LayoutBox? done)
    {
        foreach (LayoutBox box in _waiting)
        {
            box.IsWaiting = false;
            LayoutBox? top = box.Rectangle.IsDestroyed ? null : box.Top();
            if (top is null || top == done || top.IsQueued)
                continue;
            top.IsQueued = true;
            _queue.Enqueue(top, Depth(top.Rectangle));
        }
        _waiting.Clear();
    }

    private static int Depth(Transform transform)
    {
        int depth = 0;
        for (Transform? at = transform.Parent; at is not null; at = at.Parent)
            depth++;
        return depth;
    }
}
