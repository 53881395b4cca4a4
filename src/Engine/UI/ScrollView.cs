using System.Numerics;
using Engine.Drawing;

namespace Engine.UI;

/// <summary>Shows a part of something larger, which follows the finger and glides on. Nothing is seen outside its rectangle.</summary>
public sealed class ScrollView : Component, IPointerDrag
{
    // Places are worked out in floating point; a smaller change than this is none.
    private const float Tolerance = 0.001f;

    // Faster than this (units a second) a touch only catches the content, in place of pressing something on it.
    private const float FastGlide = 100;

    // How readily an elastic edge gives way to a finger.
    private const float Softness = 0.55f;

    private readonly Glide[] _glides = [new(), new()];
    private Vector2 _grabbed;
    private Vector2 _before;
    private bool _isHeld;

    /// <summary>What is moved. If it is not larger than the view, there is nothing to scroll.</summary>
    public RectTransform? Content { get; set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public ScrollEdge Edge { get; set; }

    /// <summary>How far one notch of the wheel moves the content.</summary>
    public float WheelStep { get; set; } = 120;

    /// <summary>The part of its speed that a glide has left after a second, below 1; 0: it stops with the finger.</summary>
    public float Deceleration
    {
        get => MathF.Exp(-1 / _glides[0].GlideSeconds);
        set => _glides[0].GlideSeconds = _glides[1].GlideSeconds = -1 / MathF.Log(Math.Clamp(value, 0, 0.99f));
    }

    /// <summary>False: another component takes the drags and passes on those that it wants scrolled.</summary>
    public bool TakesDrags { get; set; } = true;

    /// <summary>Tells the new position, whoever changed it.</summary>
    public Action<Vector2>? Changed { get; set; }

    /// <summary>0 to 1 from the left and from the bottom, so vertical 1 is the top.</summary>
    public Vector2 Position
    {
        get
        {
            Vector2 room = Room;
            Vector2 place = Place;
            return new Vector2(
                room.X > 0 ? Math.Clamp(-place.X / room.X, 0, 1) : 0,
                room.Y > 0 ? Math.Clamp(-place.Y / room.Y, 0, 1) : 1);
        }

        set
        {
            MustLive();
            Stop();
            Vector2 place = Place;
            Vector2 room = Room;
            for (int axis = 0; axis < 2; axis++)
            {
                if (CanScroll(axis))
                    place[axis] = -room[axis] * Math.Clamp(value[axis], 0, 1);
            }
            MoveTo(place);
        }
    }

    /// <summary>By how much the content is larger than the view.</summary>
    private Vector2 Room => Content == null ? Vector2.Zero : Content.Size - RectTransform.Size;

    /// <summary>From the lower left corner of the view to that of the content.</summary>
    private Vector2 Place
    {
        get
        {
            if (Content == null)
                return Vector2.Zero;
            Rect view = RectTransform.Area;
            Rect content = Content.BoundsIn(RectTransform);
            return new Vector2(content.X - view.X, content.Y - view.Y);
        }
    }

    /// <summary>Ends its glide.</summary>
    public void Stop()
    {
        foreach (Glide glide in _glides)
            glide.Stop();
    }

    /// <summary>Whether there is anything to scroll across (0) or upwards (1).</summary>
    public bool CanScroll(int axis) => Scrolls(axis) && Content != null && (Edge == ScrollEdge.Free || Room[axis] > 0);

    // Exactly 45 degrees is up and down.
    bool IPointerDrag.TakesDrag(Vector2 direction) => TakesDrags && CanScroll(MathF.Abs(direction.X) > MathF.Abs(direction.Y) ? 0 : 1);

    void IPointerDrag.OnDragBegin(Touch touch)
    {
        Stop();
        _isHeld = true;
        _before = Place;
        _grabbed = Bend(_before, static (beyond, length) => length / Softness * ((1 / (1 - MathF.Min(beyond / length, 0.99f))) - 1));
    }

    void IPointerDrag.OnDrag(Touch touch)
    {
        Vector2 moved = ToOwn(touch.Position) - ToOwn(touch.Start);
        Vector2 place = _grabbed;
        for (int axis = 0; axis < 2; axis++)
            place[axis] += Scrolls(axis) ? moved[axis] : 0;
        MoveTo(Bend(place, static (beyond, length) => length * (1 - (1 / ((Softness * beyond / length) + 1)))));
    }

    void IPointerDrag.OnDragEnd(Touch touch) => _isHeld = false;

    /// <summary>Stops it under a finger. True if it was so fast that the player cannot have meant anything on it.</summary>
    internal bool Catch()
    {
        bool wasFast = !_isHeld && Array.Exists(_glides, glide => MathF.Abs(glide.Speed) > FastGlide);
        Stop();
        return wasFast;
    }

    /// <summary>How much of the content is seen across (0) or upwards (1), at most 1.</summary>
    internal float PartSeen(int axis) => Content == null || Room[axis] <= 0 ? 1 : RectTransform.Size[axis] / Content.Size[axis];

    internal void TurnWheel(int axis, float notches) => _glides[axis].Push(notches * WheelStep * (axis == 0 ? 1 : -1));

    protected override void OnAdded()
    {
        Widget.MakeTouchable(Host);
        Host.GetOrAdd<ClipArea>();
    }

    protected override void OnFrame()
    {
        if (Content == null)
            return;
        float seconds = Time.RealDelta;
        Vector2 place = Place;
        Vector2 next = place;
        for (int axis = 0; axis < 2; axis++)
        {
            if (!Scrolls(axis))
                continue;
            (float least, float most) = Range(axis);
            if (_isHeld)
                _glides[axis].Follow(place[axis] - _before[axis], seconds);
            else
                next[axis] = _glides[axis].Move(place[axis], least, most, Edge, seconds);
        }
        _before = place;
        MoveTo(next);
    }

    protected override void OnSwitchedOff()
    {
        _isHeld = false;
        Stop();
    }

    private bool Scrolls(int axis) => axis == 0 ? Horizontal : Vertical;

    /// <summary>Between which places the content lies as it should.</summary>
    private (float Least, float Most) Range(int axis)
    {
        float room = Room[axis];
        return (MathF.Min(0, -room), MathF.Max(0, -room));
    }

    private Vector2 ToOwn(Vector2 screenPoint) => RectTransform.ToLocal(World.Current.ScreenToWorld(Host, screenPoint));

    /// <summary>Changes how far a place lies beyond the edges, as the kind of edge wants it.</summary>
    private Vector2 Bend(Vector2 place, Func<float, float, float> elastic)
    {
        for (int axis = 0; axis < 2; axis++)
        {
            if (!Scrolls(axis) || Edge == ScrollEdge.Free)
                continue;
            (float least, float most) = Range(axis);
            float inside = Math.Clamp(place[axis], least, most);
            float beyond = place[axis] - inside;
            float length = RectTransform.Size[axis];
            place[axis] = inside;
            if (Edge == ScrollEdge.Elastic && length > 0)
                place[axis] += MathF.Sign(beyond) * elastic(MathF.Abs(beyond), length);
        }
        return place;
    }

    private void MoveTo(Vector2 place)
    {
        Vector2 change = place - Place;
        if (Content == null || change.Length() < Tolerance)
            return;
        Content.AnchoredPosition += change;
        Changed?.Invoke(Position);
    }
}

/// <summary>What happens where the content of a <see cref="ScrollView"/> ends.</summary>
public enum ScrollEdge
{
    /// <summary>It gives way a little and springs back.</summary>
    Elastic,

    /// <summary>It goes on without end.</summary>
    Free,

    /// <summary>It stops.</summary>
    Hard,
}
