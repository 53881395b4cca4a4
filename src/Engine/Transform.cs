using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Where an object stands: its parent, its place among the siblings, and its place, angle and scale.</summary>
public class Transform : Component
{
    private readonly List<Transform> _children = [];
    private Vector2 _localPosition;
    private Vector2 _localScale = Vector2.One;
    private float _localRotation;
    private int _order;
    private Pose? _pose;
    private Matrix3x2 _world;
    private bool _worldIsStale = true;
    private Gathered _gathered;

    public Transform? Parent { get; private set; }

    /// <summary>In the order of their <see cref="Index"/>.</summary>
    public IReadOnlyList<Transform> Children => _children;

    /// <summary>The same without a copy, for code that looks through thousands of objects. Valid only until one is added or removed.</summary>
    internal ReadOnlySpan<Transform> ChildrenNow => CollectionsMarshal.AsSpan(_children);

    /// <summary>What its canvas remembers of it.</summary>
    internal ref Gathered Gathered => ref _gathered;

    /// <summary>Counts up when it moves or its picture takes other room, so that others can keep what they have worked out from its place.</summary>
    internal int Moves { get; private set; }

    /// <summary>The last frame in which it or something below it lay in the window.</summary>
    internal int LastInView { get; private set; } = -1;

    /// <summary>Place among its siblings; later ones are drawn in front.</summary>
    public int Index
    {
        get => Parent is null ? 0 : Parent._children.IndexOf(this);
        set
        {
            MustLive();
            if (Parent is null)
                return;
            int index = Math.Clamp(value, 0, Parent._children.Count - 1);
            if (Parent._children[index] == this)
                return;
            Parent._children.Remove(this);
            Parent._children.Insert(index, this);
            OrderChanged();
        }
    }

    /// <summary>Siblings are drawn by this first, then by <see cref="Index"/>.</summary>
    public int Order
    {
        get => _order;
        set
        {
            if (_order == value)
                return;
            MustLive();
            _order = value;
            World.Current.DrawingChanged(Host);
        }
    }

    public Vector2 LocalPosition
    {
        get
        {
            World.Current.SettleLayouts();
            return PlaceInParent;
        }

        set
        {
            MustLive();
            if (!float.IsFinite(value.X) || !float.IsFinite(value.Y))
                throw new ArgumentException($"\"{Name}\" was moved to {value}, which is no place.", nameof(value));
            // The numbers count in the parent's rectangle as it is after all changes so far.
            World.Current.SettleLayouts();
            PlaceInParent = value;
        }
    }

    /// <summary>Degrees, kept as they were set, beyond 360 too.</summary>
    public float LocalRotation
    {
        get => _localRotation;
        set
        {
            if (_localRotation == value)
                return;
            MustLive();
            _localRotation = value;
            Moved();
        }
    }

    public Vector2 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale == value)
                return;
            MustLive();
            _localScale = value;
            Moved();
        }
    }

    public Vector2 Position
    {
        get
        {
            World.Current.SettleLayouts();
            return WorldMatrix.Translation;
        }
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    /// <summary>Degrees in the world.</summary>
    public float Rotation
    {
        get
        {
            float sum = 0;
            for (Transform? at = this; at is not null; at = at.Parent)
                sum += at._localRotation;
            return sum;
        }
        set => LocalRotation = value - (Parent is null ? 0 : Parent.Rotation);
    }

    /// <summary>Changes only how it is drawn. Its place, angle and scale do not show it, and no tween or layout disturbs it.</summary>
    internal Pose? Pose
    {
        get => _pose;
        set
        {
            if (_pose == value)
                return;
            _pose = value;
            Moved();
        }
    }

    /// <summary>From this object's own coordinates to the world's, without waiting for layouts.</summary>
    internal Matrix3x2 WorldMatrix
    {
        get
        {
            if (!_worldIsStale)
                return _world;
            (float sin, float cos) = _localRotation == 0 ? (0f, 1f) : MathF.SinCos(_localRotation * MathF.PI / 180);
            Vector2 place = PlaceInParent;
            var matrix = new Matrix3x2(
                cos * _localScale.X, sin * _localScale.X, -sin * _localScale.Y, cos * _localScale.Y, place.X, place.Y);
            if (_pose is not null)
                matrix = _pose.Own * matrix;
            if (Parent is not null)
                matrix *= Parent._pose is null ? Parent.WorldMatrix : Matrix3x2.CreateTranslation(Parent._pose.ShiftOfChildren) * Parent.WorldMatrix;
            _world = matrix;
            _worldIsStale = false;
            return _world;
        }
    }

    /// <summary>The local position, without waiting for layouts.</summary>
    internal virtual Vector2 PlaceInParent
    {
        get => _localPosition;
        set
        {
            if (_localPosition == value)
                return;
            _localPosition = value;
            Moved();
        }
    }

    private Vector2 WorldScale
    {
        get
        {
            Vector2 scale = Vector2.One;
            for (Transform? at = this; at is not null; at = at.Parent)
                scale *= at._localScale;
            return scale;
        }
    }

    public void ToFirst() => Index = 0;

    public void ToLast() => Index = int.MaxValue;

    public void SetScale(float both) => LocalScale = new Vector2(both, both);

    /// <summary>Hangs this object below another, or below the scene's root.</summary>
    /// <param name="parent">The new parent; null for the scene's root.</param>
    /// <param name="keepPlace">True: it stays where it is on screen. False: it keeps its own numbers.</param>
    public void SetParent(Transform? parent, bool keepPlace)
    {
        MustLive();
        if (parent is null && World.Current.Root != Host)
            parent = World.Current.Root.Transform;
        parent?.MustLive();
        if (ReferenceEquals(parent, Parent))
            return;
        for (Transform? at = parent; at is not null; at = at.Parent)
        {
            if (ReferenceEquals(at, this))
                throw new InvalidOperationException($"\"{Name}\" cannot stand inside itself.");
        }

        (Vector2 position, float rotation, Vector2 scale) = keepPlace ? (Position, Rotation, WorldScale) : default;
        MoveOut();
        Parent = parent;
        _gathered = default;
        if (parent is not null)
        {
            parent._children.Add(this);
            if (parent is RectTransform rectangle)
                World.Current.LayoutChanged(rectangle);
        }
        ParentChanged();
        if (keepPlace)
        {
            Vector2 above = Parent is null ? Vector2.One : Parent.WorldScale;
            Rotation = rotation;
            LocalScale = new Vector2(above.X == 0 ? 0 : scale.X / above.X, above.Y == 0 ? 0 : scale.Y / above.Y);
            Position = position;
        }
        if (!Host.IsBuilding)
            Host.RefreshActive();
        World.Current.DrawingChanged(Host);
    }

    public Vector2 ToWorld(Vector2 local)
    {
        World.Current.SettleLayouts();
        return Vector2.Transform(local, WorldMatrix);
    }

    public Vector2 ToLocal(Vector2 world)
    {
        World.Current.SettleLayouts();
        return Matrix3x2.Invert(WorldMatrix, out Matrix3x2 inverse) ? Vector2.Transform(world, inverse) : Vector2.Zero;
    }

    /// <summary>Its place in another object's coordinates.</summary>
    public Vector2 PlaceIn(Transform space) => space.ToLocal(Position);

    /// <summary>Follows a path such as "Content/Icon", also over inactive objects.</summary>
    public Transform? Child(string path)
    {
        Transform at = this;
        foreach (Range part in path.AsSpan().Split('/'))
        {
            Transform? next = at.ChildNamed(path.AsSpan(part));
            if (next is null)
                return null;
            at = next;
        }
        return at;
    }

    /// <summary>Looks at any depth, nearest first; at what is switched off only if <paramref name="inactive"/>.</summary>
    public Transform? FindBelow(string name, bool inactive = true)
    {
        var waiting = new Queue<Transform>();
        waiting.Enqueue(this);
        while (waiting.TryDequeue(out Transform? at))
        {
            Transform? found = at.ChildNamed(name);
            if (found is not null && (inactive || found.Active))
                return found;
            foreach (Transform child in at._children)
            {
                if (inactive || child.Active)
                    waiting.Enqueue(child);
            }
        }
        return null;
    }

    /// <summary>Takes it off its parent's list, on the way to another parent or to its end.</summary>
    internal void MoveOut()
    {
        if (Parent is null)
            return;
        if (!IsDestroyed)
            World.Current.DrawingChanged(Host);
        Parent._children.Remove(this);
        if (Parent is RectTransform { IsDestroyed: false } rectangle)
            World.Current.LayoutChanged(rectangle);
        // A destroyed object still tells where it stood, as all its other values.
        if (!IsDestroyed)
            Parent = null;
    }

    /// <summary>Marks what was worked out from the place of this object, down to the last child.</summary>
    internal void Moved()
    {
        // A stale parent has only stale children, because a child works out its parent first.
        if (_worldIsStale)
            return;
        _worldIsStale = true;
        Moves++;
        foreach (Transform child in _children)
            child.Moved();
    }

    internal void LiesInView(int frame)
    {
        for (Transform? at = this; at is not null && at.LastInView != frame; at = at.Parent)
            at.LastInView = frame;
    }

    private protected virtual void ParentChanged() => Moved();

    private void OrderChanged()
    {
        if (Parent is RectTransform rectangle)
            World.Current.LayoutChanged(rectangle);
        World.Current.DrawingChanged(Host);
    }

    private Transform? ChildNamed(ReadOnlySpan<char> name)
    {
        foreach (Transform child in _children)
        {
            if (name.SequenceEqual(child.Name))
                return child;
        }
        return null;
    }
}

/// <summary>What a pressed button does to itself and to all below it.</summary>
/// <param name="Own">Applied in the object's own coordinates.</param>
/// <param name="ShiftOfChildren">Moves only what lies below it.</param>
internal sealed record Pose(Matrix3x2 Own, Vector2 ShiftOfChildren);
