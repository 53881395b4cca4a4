using System.Numerics;
using Engine;
using Engine.UI;

namespace CorvellGame;

/// <content>Drags, slides, and pages that turn by themselves.</content>
public sealed partial class UIScrollRectController : IPointerDrag
{
    private const int Across = 0;
    private const int Upwards = 1;
    private const int StepsOfSlide = 10;
    private const int StepsOfLongerSlide = 25;

    /// <summary>For each direction.</summary>
    private readonly Routine?[] _slides = new Routine?[2];
    private Routine? _turning;
    private bool _turnsForward;

    /// <summary>The direction of the drag that is under way.</summary>
    private int? _dragged;

    /// <summary>The scroll view, while it follows a drag.</summary>
    private IPointerDrag? _following;

    /// <summary>It turns its pages by itself. A drag pauses that until the next sideways drag has ended.</summary>
    public bool autoScroll { get; private set; }

    /// <summary>Seconds between two such turns.</summary>
    public float autoScrollTime { get; private set; }

    /// <param name="index">The page; beyond the ends it is the first or the last.</param>
    /// <param name="space">The strip stops so many pages short of it.</param>
    /// <param name="playAnim">It slides there, in 5 frames.</param>
    /// <param name="longer">In 13 frames.</param>
    public void LocateTargetHorizontalItem(int index, int space, bool playAnim, bool longer)
    {
        currentPageIndex = Math.Max(0, Math.Min(index, pageNum - 1));
        float view = viewPort.Size.X;
        float target = MathF.Min(PageStep * (currentPageIndex > 0 ? currentPageIndex - space : 0), horizontalScrollArea.Size.X - view);
        if (currentPageIndex > 0 && currentPageIndex < pageNum - 1)
            target -= (view - pageSample.Size.X - (2 * eageSpace)) / 2;
        // So the strip does not glide on, and the wheel scrolls the page that is shown.
        if (_dragged is null)
            Steer(Upwards);
        Move(horizontalScrollArea, Across, -target, playAnim, longer);
        UpdateTitlesAndToggles();
    }

    /// <param name="index">The item of the current page that comes to the top, as far as the page reaches.</param>
    /// <param name="space">So many items before it stay in view.</param>
    /// <param name="playAnim">It slides there, in 5 frames.</param>
    /// <param name="longer">In 13 frames.</param>
    public void LocateTargetVerticalItem(int index, int space, bool playAnim, bool longer)
    {
        float most = CurrentPage.Size.Y - viewPort.Size.Y;
        float target = ItemStep * (index > 0 ? index - space : 0);
        mScrollRect.Stop();
        Move(CurrentPage, Upwards, most > 0 ? MathF.Min(target, most) : target, playAnim, longer);
    }

    /// <summary>Turns a page every so many seconds, to the last one and back.</summary>
    public void StartAutoScroll(float time)
    {
        (autoScrollTime, autoScroll, _turnsForward) = (time, true, true);
        BeginTurning();
    }

    public void StopAutoScroll()
    {
        autoScroll = false;
        _turning?.Stop();
    }

    void IPointerDrag.OnDragBegin(Touch touch)
    {
        _turning?.Stop();
        Vector2 way = Vector2.Abs(touch.Position - touch.Start);
        int axis = way.X > way.Y ? Across : Upwards;
        _dragged = axis;
        _slides[axis]?.Stop();
        Steer(axis);
        mScrollRect.Deceleration = decelerationRate;
        // What is smaller than the view would stay wherever it was dropped.
        _following = mScrollRect.CanScroll(axis) ? mScrollRect : null;
        _following?.OnDragBegin(touch);
    }

    void IPointerDrag.OnDrag(Touch touch) => _following?.OnDrag(touch);

    void IPointerDrag.OnDragEnd(Touch touch)
    {
        _following?.OnDragEnd(touch);
        bool snaps = _dragged == Across && horizontalMovePage;
        (_dragged, _following) = (null, null);
        if (!snaps)
            return;
        LocateTargetHorizontalItem(currentPageIndex + MathF.Sign(touch.Start.X - touch.Position.X), 0, playAnim: true, longer: false);
        if (autoScroll)
            BeginTurning();
    }

    // A drag that is cut off by hiding the pages gets no end.
    protected override void OnSwitchedOff() => (_dragged, _following) = (null, null);

    /// <summary>Gives the scroll view the strip or the current page.</summary>
    private void Steer(int axis)
    {
        RectTransform content = axis == Across ? horizontalScrollArea : CurrentPage;
        if (mScrollRect.Content == content)
            return;
        // Setting the position brings back a page that still lies beyond its edge; nothing would, once the view has let go of it.
        if (mScrollRect.Vertical)
            mScrollRect.Position = Vector2.Clamp(mScrollRect.Position, Vector2.Zero, Vector2.One);
        mScrollRect.Stop();
        (mScrollRect.Content, mScrollRect.Horizontal, mScrollRect.Vertical) = (content, axis == Across, axis == Upwards);
    }

    private void Move(RectTransform moved, int axis, float to, bool playAnim, bool longer)
    {
        _slides[axis]?.Stop();
        _slides[axis] = Run(Slide(moved, axis, to, !playAnim ? 1 : longer ? StepsOfLongerSlide : StepsOfSlide));
    }

    private IEnumerator<Wait> Slide(RectTransform moved, int axis, float to, int steps)
    {
        float from = moved.AnchoredPosition[axis];
        for (int step = 1; step <= steps; step++)
        {
            Vector2 place = moved.AnchoredPosition;
            place[axis] = float.Lerp(from, to, (float)step / steps);
            moved.AnchoredPosition = place;
            if (axis == Upwards && containVerticalMove)
                SetPageItemsVisible(default);
            if (step % 2 == 0)
                yield return Wait.Frame;
        }
    }

    private void BeginTurning()
    {
        _turning?.Stop();
        _turning = Every(autoScrollTime, () =>
        {
            if (_turnsForward ? currentPageIndex + 1 >= pageNum : currentPageIndex == 0)
                _turnsForward = !_turnsForward;
            LocateTargetHorizontalItem(currentPageIndex + (_turnsForward ? 1 : -1), 0, playAnim: true, longer: true);
        });
    }
}
