using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>
/// All that one canvas draws, from the back to the front. It is gathered anew only after something below the canvas
/// came, went or changed its turn; movement, colours and opacity do not touch it.
/// </summary>
internal sealed class CanvasContent
{
    private readonly List<Item> _items = [];
    private readonly List<long> _turns = [];
    private Surroundings _around;

    public bool IsStale { get; set; } = true;

    public ReadOnlySpan<Item> Items => CollectionsMarshal.AsSpan(_items);

    /// <summary>The next canvases below this one; each has a content of its own.</summary>
    public List<Canvas> CanvasesBelow { get; } = [];

    public void Refresh(Canvas canvas)
    {
        if (!IsStale)
            return;
        IsStale = false;
        _items.Clear();
        CanvasesBelow.Clear();
        Gather(canvas.Host, canvas, _around);
    }

    private void StandIn(in Surroundings around)
    {
        if (_around.IsSame(around))
            return;
        _around = around;
        IsStale = true;
    }

    private void Gather(SceneObject at, Canvas canvas, Surroundings around)
    {
        ReadOnlySpan<Component> components = at.ComponentsNow;
        CanvasGroup? group = null;
        ClipArea? clip = null;
        ViewWatch? watch = null;
        foreach (Component component in components)
        {
            switch (component)
            {
                case Canvas { Enabled: true } other when !ReferenceEquals(other, canvas):
                    Add(other, around);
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
                _items.Add(new Item(graphic, around));
        }
        watch?.StandIn(canvas, around.Clip);
        // A picture may have its shadow outside of the area that it carries.
        if (clip is not null)
        {
            clip.StandIn(canvas, around.Clip);
            around = around with { Clip = clip };
        }
        GatherBelow(at.Transform.ChildrenNow, canvas, around);
    }

    private void Add(Canvas below, in Surroundings around)
    {
        below.Content.StandIn(around);
        CanvasesBelow.Add(below);
        if (!below.OwnSorting)
            _items.Add(new Item(below, around));
    }

    private void GatherBelow(ReadOnlySpan<Transform> children, Canvas canvas, in Surroundings around)
    {
        bool isInOrder = true;
        foreach (Transform child in children)
            isInOrder &= child.Order == 0;
        if (isInOrder)
        {
            foreach (Transform child in children)
                GatherActive(child, canvas, around);
            return;
        }

        // Numbers that sort by Order first, then by Index. The list serves all levels at once, each at its end.
        int first = _turns.Count;
        for (int i = 0; i < children.Length; i++)
            _turns.Add(((long)children[i].Order << 32) | (uint)i);
        CollectionsMarshal.AsSpan(_turns)[first..].Sort();
        for (int i = 0; i < children.Length; i++)
            GatherActive(children[(int)_turns[first + i]], canvas, around);
        _turns.RemoveRange(first, children.Length);
    }

    private void GatherActive(Transform child, Canvas canvas, in Surroundings around)
    {
        if (child.Host.IsActiveInScene)
            Gather(child.Host, canvas, around);
    }

    /// <summary>A graphic, or a canvas without own sorting that is drawn in this place.</summary>
    public readonly record struct Item(Component What, Surroundings Around);
}

/// <summary>What cuts off and fades the things at one place: the innermost of each kind knows the ones around it.</summary>
internal readonly record struct Surroundings(ClipArea? Clip, CanvasGroup? Group)
{
    public bool IsTouchable => Group is null || Group.IsTouchable;

    /// <summary>Cheaper than ==, because it is asked for each picture in each frame.</summary>
    public bool IsSame(in Surroundings other) => ReferenceEquals(Clip, other.Clip) && ReferenceEquals(Group, other.Group);
}
