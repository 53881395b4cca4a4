using System.Numerics;
using Engine.Drawing;

namespace Engine.UI;

/// <summary>Shows which part of a scroll view is seen, and moves it. It lies across if it is wider than high, and hides where everything is seen.</summary>
public sealed class Scrollbar : Widget, IPointerClick, IPointerDrag
{
    // However long the content is, a finger must be able to take the handle.
    private const float ShortestHandle = 40;

    private float _takenAt;

    /// <summary>What it moves.</summary>
    public ScrollView? Scrolls { get; set; }

    /// <summary>Moves within its parent, and is as long as the part that is seen.</summary>
    public RectTransform? Handle { get; set; }

    /// <summary>0 to 1 from the left or from the bottom; the position of the view.</summary>
    public float Value
    {
        get => Scrolls == null ? 0 : Scrolls.Position[Axis];
        set
        {
            MustLive();
            if (Scrolls != null)
                Scrolls.Position = Scrolls.Position.WithElement(Axis, value);
        }
    }

    private int Axis => RectTransform.Size.X > RectTransform.Size.Y ? 0 : 1;

    private RectTransform Track => Handle != null && Handle.Parent is RectTransform parent ? parent : RectTransform;

    /// <summary>Of the handle, as a part of the track.</summary>
    private float Length
    {
        get
        {
            float track = Track.Size[Axis];
            return Scrolls == null || track <= 0 ? 1 : Math.Clamp(MathF.Max(Scrolls.PartSeen(Axis), ShortestHandle / track), 0, 1);
        }
    }

    // A click beside the handle brings it there.
    void IPointerClick.OnPointerClick(Touch touch)
    {
        if (Interactable)
            MoveTo(PlaceOf(touch.Position) - (Length / 2));
    }

    bool IPointerDrag.TakesDrag(Vector2 direction) => Interactable;

    void IPointerDrag.OnDragBegin(Touch touch)
    {
        float taken = PlaceOf(touch.Start) - (Value * (1 - Length));
        _takenAt = taken >= 0 && taken <= Length ? taken : Length / 2;
    }

    void IPointerDrag.OnDrag(Touch touch) => MoveTo(PlaceOf(touch.Position) - _takenAt);

    void IPointerDrag.OnDragEnd(Touch touch)
    {
    }

    // A page that opens late in a frame is drawn before the bar's next turn.
    protected override void OnFirstFrame() => ShowPart();

    protected override void OnLateFrame() => ShowPart();

    private void ShowPart()
    {
        bool isNeeded = Scrolls != null && Scrolls.CanScroll(Axis);
        Host.Require<Graphic>().Enabled = isNeeded;
        if (Handle == null)
            return;
        Handle.Host.Active = isNeeded;
        float start = Value * (1 - Length);
        Handle.AnchorMin = Handle.AnchorMin.WithElement(Axis, start);
        Handle.AnchorMax = Handle.AnchorMax.WithElement(Axis, start + Length);
    }

    /// <summary>Where a finger is on the track, 0 to 1.</summary>
    private float PlaceOf(Vector2 screenPoint)
    {
        Rect track = Track.Area;
        Vector2 at = Track.ToLocal(World.Current.ScreenToWorld(Host, screenPoint));
        return track.Size[Axis] <= 0 ? 0 : (at[Axis] - (Axis == 0 ? track.X : track.Y)) / track.Size[Axis];
    }

    private void MoveTo(float start)
    {
        if (Length < 1)
            Value = Math.Clamp(start / (1 - Length), 0, 1);
    }
}
