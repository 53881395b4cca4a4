using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>
/// All that one canvas draws, from the back to the front. When something below the canvas came, went or changed its turn, only
/// that object is looked through; the items of all others are copied. Movement, colours and opacity do not touch the list.
/// </summary>
internal sealed class CanvasContent
{
    /// <summary>In place of where an object's items began in the last list, if they cannot be taken from there.</summary>
    private const int Unknown = -1;

    private readonly List<long> _turns = [];
    private List<Item> _items = [];
    private List<Item> _before = [];
    private Surroundings _around;
    private ListChange _change = ListChange.Itself;

    public Span<Item> Items => CollectionsMarshal.AsSpan(_items);

    /// <summary>The next canvases below this one; each has a content of its own.</summary>
    public List<Canvas> CanvasesBelow { get; } = [];

    /// <summary>Nothing of the list holds any more.</summary>
    public void Forget() => _change = ListChange.Itself;

    /// <summary>An object below the canvas has to be looked through anew.</summary>
    public void Changed(Transform changed, Canvas canvas)
    {
        changed.Gathered.Change = ListChange.Itself;
        for (Transform? at = changed.Parent; at is not null && !ReferenceEquals(at, canvas.Transform); at = at.Parent)
            at.Gathered.Change |= ListChange.Below;
        _change |= ListChange.Below;
    }

    public void Refresh(Canvas canvas)
    {
        if (_change == ListChange.None)
            return;
        (_items, _before) = (_before, _items);
        Gather(canvas.Host, canvas, _around, (_change & ListChange.Itself) != 0 ? Unknown : 0);
        _change = ListChange.None;
        _before.Clear();
        CanvasesBelow.Clear();
        foreach (ref readonly Item item in Items)
        {
            if (item.Canvas is { } below)
                CanvasesBelow.Add(below);
        }
    }

    private void StandIn(in Surroundings around)
    {
        if (_around.IsSame(around))
            return;
        _around = around;
        Forget();
    }

    private void Gather(SceneObject at, Canvas canvas, Surroundings around, int startBefore)
    {
        var start = new Start(_items.Count, startBefore);
        ReadOnlySpan<Component> components = at.ComponentsNow;
        CanvasGroup? group = null;
        ClipArea? clip = null;
        ViewWatch? watch = null;
        foreach (Component component in components)
        {
            switch (component)
            {
                case Canvas { Enabled: true } other when !ReferenceEquals(other, canvas):
                    other.Content.StandIn(around);
                    _items.Add(new Item(null, other, around));
                    return;
                case CanvasGroup { Enabled: true } found:
                    group = found;
                    break;
                case ClipArea { Enabled: true } found:
                    clip = found;
                    break;
                case ViewWatch found:
                    watch = found;
                    break;
            }
        }

        if (group is not null)
        {
            group.Above = around.Group;
            around = around with { Group = group };
        }
        foreach (Component component in components)
        {
            if (component is Graphic graphic)
                _items.Add(new Item(graphic, null, around));
        }
        watch?.StandIn(canvas, around.Clip);
        // A picture may have its shadow outside of the area that it carries.
        if (clip is not null)
        {
            clip.StandIn(canvas, around.Clip);
            around = around with { Clip = clip };
        }
        GatherBelow(at.Transform.ChildrenNow, canvas, around, start);
    }

    private void GatherBelow(ReadOnlySpan<Transform> children, Canvas canvas, in Surroundings around, Start parent)
    {
        bool isInOrder = true;
        foreach (Transform child in children)
            isInOrder &= child.Order == 0;
        if (isInOrder)
        {
            foreach (Transform child in children)
                Take(child, canvas, around, parent);
            return;
        }

        // Numbers that sort by Order first, then by Index. The list serves all levels at once, each at its end.
        int first = _turns.Count;
        for (int i = 0; i < children.Length; i++)
            _turns.Add(((long)children[i].Order << 32) | (uint)i);
        CollectionsMarshal.AsSpan(_turns)[first..].Sort();
        for (int i = 0; i < children.Length; i++)
            Take(children[(int)_turns[first + i]], canvas, around, parent);
        _turns.RemoveRange(first, children.Length);
    }

    private void Take(Transform child, Canvas canvas, in Surroundings around, Start parent)
    {
        ref Gathered known = ref child.Gathered;
        int start = _items.Count;
        int before = parent.Before == Unknown || (known.Change & ListChange.Itself) != 0 ? Unknown : parent.Before + known.Offset;
        if (before != Unknown && known.Change == ListChange.None)
            _items.AddRange(CollectionsMarshal.AsSpan(_before).Slice(before, known.Count));
        else if (child.Host.IsActiveInScene)
            Gather(child.Host, canvas, around, before);
        // What is known of the objects below an inactive one is never used: switching it on is a change of itself.
        known = new Gathered { Offset = start - parent.Now, Count = _items.Count - start };
    }

    /// <summary>A graphic, or a canvas; that is drawn in this place unless it has its own sorting.</summary>
    public record struct Item(Graphic? Graphic, Canvas? Canvas, Surroundings Around)
    {
        // Thousands of images rest outside the view. With their bounds kept here, skipping one reads a single object.
        private readonly Transform? _ofImage = Graphic is Image ? Graphic.Transform : null;
        private Rect _inWorld;
        private int _moves = -1;

        /// <summary>False if it is sure to lie outside this part of the world.</summary>
        public bool MayTouch(in Rect world)
        {
            if (_ofImage is null || Graphic is null)
                return true;
            if (_moves != _ofImage.Moves)
            {
                _inWorld = Graphic.Extent.Under(_ofImage.WorldMatrix);
                _moves = _ofImage.Moves;
            }
            return _inWorld.Touches(world);
        }
    }

    /// <summary>Where the items of an object begin, in the list that is being made and in the last one.</summary>
    private readonly record struct Start(int Now, int Before);
}

/// <summary>What cuts off and fades the things at one place: the innermost of each kind knows the ones around it.</summary>
internal readonly record struct Surroundings(ClipArea? Clip, CanvasGroup? Group)
{
    public bool IsTouchable => Group is null || Group.IsTouchable;

    /// <summary>Cheaper than ==, because it is asked for each picture in each frame.</summary>
    public bool IsSame(in Surroundings other) => ReferenceEquals(Clip, other.Clip) && ReferenceEquals(Group, other.Group);
}
