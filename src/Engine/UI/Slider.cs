/*
 * Turns touches into a number from Min to Max and shows it by moving the anchors of a handle and a
 * fill. A click and the steps of a drag go through Follow, which sets Value from the finger's
 * place. The setters of Value, Min and Max share Change, which stores the number, redraws with
 * Show and then tells Changed.
 */
using System.Numerics;

namespace Engine.UI;

/// <summary>Chooses a number between two others, from left to right.</summary>
public sealed class Slider : Widget, IPointerClick, IPointerDrag
{
    private float _value;
    private float _min;
    private float _max = 1;
    private RectTransform? _handle;
    private RectTransform? _fill;

    /// <summary>Tells the new value, whoever changed it.</summary>
    public Action<float>? Changed { get; set; }

    /// <summary>Always between <see cref="Min"/> and <see cref="Max"/>.</summary>
    public float Value
    {
        // The number is kept as it was set and clamped only when read, so Value may be set before
        // its limits: 5 under a Max of 1 reads 1, and 5 again once Max is 10. If Max is below Min
        // it reads Min; without MathF.Max, Math.Clamp would throw.
        get => Math.Clamp(_value, _min, MathF.Max(_min, _max));
        set => Change(ref _value, value);
    }

    public float Min
    {
        get => _min;
        set => Change(ref _min, value);
    }

    public float Max
    {
        get => _max;
        set => Change(ref _max, value);
    }

    /// <summary>Moves from the left to the right edge of its parent.</summary>
    public RectTransform? Handle
    {
        get => _handle;
        set
        {
            MustLive();
            _handle = value;
            Show();
        }
    }

    /// <summary>Reaches from the left edge of its parent to the value.</summary>
    public RectTransform? Fill
    {
        get => _fill;
        set
        {
            MustLive();
            _fill = value;
            Show();
        }
    }

    private float Part => _max > _min ? (Value - _min) / (_max - _min) : 0;

    void IPointerClick.OnPointerClick(Touch touch) => Follow(touch);

    bool IPointerDrag.TakesDrag(Vector2 direction) => Interactable && MathF.Abs(direction.X) > MathF.Abs(direction.Y);

    void IPointerDrag.OnDragBegin(Touch touch) => Follow(touch);

    void IPointerDrag.OnDrag(Touch touch) => Follow(touch);

    void IPointerDrag.OnDragEnd(Touch touch)
    {
    }

    private void Follow(Touch touch)
    {
        if (!Interactable)
            return;
        // The handle's parent is the track, because the anchors that Show sets are parts of that
        // parent. From -100 with a width of 200, a finger at 50 gives 0.75.
        RectTransform room = _handle != null && _handle.Parent is RectTransform parent ? parent : RectTransform;
        Rect area = room.Area;
        float at = room.ToLocal(World.Current.ScreenToWorld(Host, touch.Position)).X;
        if (area.Width > 0)
            Value = float.Lerp(_min, _max, Math.Clamp((at - area.X) / area.Width, 0, 1));
    }

    private void Change(ref float member, float value)
    {
        if (member == value)
            return;
        MustLive();
        // Compares what is read, not what is stored: a new Max tells Changed only if it moves the
        // clamped value.
        float before = Value;
        member = value;
        Show();
        if (Value != before)
            Changed?.Invoke(Value);
    }

    private void Show()
    {
        if (_handle != null)
        {
            _handle.AnchorMin = new Vector2(Part, _handle.AnchorMin.Y);
            _handle.AnchorMax = new Vector2(Part, _handle.AnchorMax.Y);
        }
        if (_fill != null)
        {
            _fill.AnchorMin = new Vector2(0, _fill.AnchorMin.Y);
            _fill.AnchorMax = new Vector2(Part, _fill.AnchorMax.Y);
        }
    }
}
