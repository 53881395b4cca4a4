using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>A board as the camera sees it, be it the main island or one of an event. <see cref="PieceBoard{TTile, TPiece}"/> adds the play.</summary>
public abstract class GameBoard : Component, IBoard
{
    private const float SecondsOfFlight = 0.4f;
    private const float SecondsOfMark = 3;

    /// <summary>Above a picture that an arrow is to point at.</summary>
    private const float RoomOfArrow = 60;

    /// <summary>Of the view: at its very edge land would lie behind the buttons.</summary>
    private const float PartForLand = 0.8f;

    private Tween? _flight;
    private PinchZoom? _pinchZoom;
    private UILeanDragCamera? _dragCamera;

    /// <summary>The board that is shown, whichever it is; null before it stands.</summary>
    public static GameBoard? Shown
    {
        get
        {
            UIControl? scene = UIControl.instance;
            return scene != null && scene.Board is GameBoard { IsReady: true } board ? board : null;
        }
    }

    /// <summary>It can be played on.</summary>
    public bool IsReady { get; protected set; }

    /// <summary>The view is on its way, and the player's finger has to wait.</summary>
    public bool IsCameraMoving => _flight is { IsRunning: true };

    /// <summary>A lesson holds the view, or its mask is shown, under which the player could not drag the view back to the holes.</summary>
    public virtual bool IsViewHeld => GuideManager.Instance.isUnLockCamerMove || UIControl.Shown.IsGuideMaskShown;

    /// <summary>A finger lies on a piece.</summary>
    public abstract bool IsPieceTouched { get; }

    /// <summary>How far the player can move the view.</summary>
    protected abstract (Vector2 Min, Vector2 Max) CameraLimits { get; }

    /// <summary>The middles of all tiles.</summary>
    protected abstract ReadOnlySpan<Vector2> Ground { get; }

    private static Rect ClearView => UIManager.Instance.MainScreen is { } screen ? screen.ClearView : View;

    /// <summary>The part of the world that the screen shows.</summary>
    protected static Rect View => Rect.Around([Camera.Main.ToWorld(Vector2.Zero), Camera.Main.ToWorld(Screen.Size)]);

    protected PinchZoom Zoom => _pinchZoom != null ? _pinchZoom : throw new InvalidOperationException("The board takes no touch yet.");

    /// <summary>A finger that moves now moves the island.</summary>
    public abstract bool IsCanMove();

    /// <summary>There is a tile, and not the sea.</summary>
    public abstract bool HasGround(GridCell cell);

    /// <summary>Nothing finds room any more. What is there can still be moved and merged.</summary>
    public abstract bool GrassIsFull();

    /// <summary>Ends whatever the player does: the piece in hand goes home, ring and preview are gone.</summary>
    public abstract void ResetPieceAndCamera();

    public abstract void CloseOperation();

    /// <summary>The next visit begins at this place.</summary>
    public abstract void SaveCameraPos(Vector2 pos);

    /// <summary>The next visit begins with this size.</summary>
    public abstract void SaveCameraSize(float size);

    /// <summary>
    /// The nearest place from which one may look. The game itself may show something further out; from there the player moves
    /// back as he likes, but not on.
    /// </summary>
    /// <param name="place">Where he wants to look from.</param>
    /// <param name="from">Where he does now.</param>
    public Vector2 KeepInLimits(Vector2 place, Vector2 from)
    {
        (Vector2 min, Vector2 max) = CameraLimits;
        return KeepLandInView(Vector2.Clamp(place, Vector2.Min(min, from), Vector2.Max(max, from)));
    }

    /// <summary>The nearest place from which one sees some land.</summary>
    public Vector2 KeepLandInView(Vector2 place)
    {
        Vector2 reach = PartForLand * Camera.Main.Size * new Vector2(Screen.Size.X / Screen.Size.Y, 1);
        Vector2 way = new(float.PositiveInfinity);
        foreach (Vector2 tile in Ground)
        {
            Vector2 missing = tile - Vector2.Clamp(tile, place - reach, place + reach);
            if (missing == Vector2.Zero)
                return place;
            if (missing.LengthSquared() < way.LengthSquared())
                way = missing;
        }
        return place + way;
    }

    /// <inheritdoc cref="PinchZoom.orthoZoomSpeed"/>
    public void SetZoomSpeed(float speed) => Zoom.orthoZoomSpeed = speed;

    /// <inheritdoc cref="PinchZoom.orthoZoomSpeed1"/>
    public void SetZoomSpeed1(float speed) => Zoom.orthoZoomSpeed1 = speed;

    /// <inheritdoc cref="PinchZoom.orthoZoomSpeed2"/>
    public void SetZoomSpeed2(float speed) => Zoom.orthoZoomSpeed2 = speed;

    /// <inheritdoc cref="PinchZoom.ClampMinDistance"/>
    public void SetZoomSpeed3(float speed) => Zoom.ClampMinDistance = speed;

    /// <summary>Flies to a place and marks it. A newer flight ends the older one.</summary>
    /// <param name="pos">In the world.</param>
    /// <param name="arrived">Does not run if the flight is ended early.</param>
    public void CameraMoveToPos(Vector2 pos, Action? arrived = null)
    {
        _flight?.Stop();
        _flight = Camera.Main.Transform.MoveTo(pos, SecondsOfFlight).Ease(Eases.InOutSine).Done(() =>
        {
            SaveCameraPos(pos);
            arrived?.Invoke();
        });
        Trail.Mark(pos, SecondsOfMark);
    }

    /// <summary>Moves the view so far that a bubble of this size stands clear of all that the main screen has at its edges.</summary>
    public void CalCameraPosWithUI(Vector2 uiSize, Vector2 uiPos)
    {
        Rect clear = ClearView;
        (Vector2 low, Vector2 high) = (uiPos - (uiSize / 2), uiPos + (uiSize / 2));
        Vector2 step = Vector2.Max(high - new Vector2(clear.Right, clear.Top), Vector2.Zero) + Vector2.Min(low - new Vector2(clear.X, clear.Y), Vector2.Zero);
        // No further down than need be: what belongs to the piece below the bubble stays in view.
        if (low.Y >= View.Y)
            step.Y = MathF.Max(0, step.Y);
        if (step == Vector2.Zero)
            return;
        _flight?.Stop();
        _flight = Camera.Main.Transform.MoveTo(Camera.Main.Transform.Position + step, 0.5f);
    }

    /// <summary>The player sees the whole piece, and would see an arrow over it.</summary>
    internal bool IsClearInView(PieceView piece)
    {
        // What a flight will show is not known yet.
        if (IsCameraMoving || piece.Figure is not { } figure)
            return false;
        Rect clear = ClearView;
        float top = MathF.Max(figure.Top, piece.Transform.Position.Y + piece.ArrowHeight) + RoomOfArrow;
        return clear.Contains(new Vector2(figure.X, figure.Y)) && clear.Contains(new Vector2(figure.Right, top));
    }

    /// <summary>Saves the place at which the view will come to rest.</summary>
    internal void RememberView() =>
        SaveCameraPos(_dragCamera != null ? _dragCamera.Goal(this) : Camera.Main.Transform.Position);

    /// <summary>Leads the dragged piece.</summary>
    /// <param name="foot">Where its foot should be.</param>
    internal abstract void MovePieceByDrag(Vector2 foot);

    /// <summary>From now on the player moves and zooms the view.</summary>
    protected void GiveCamera<TDrag, TZoom>()
        where TDrag : UILeanDragCamera, new()
        where TZoom : PinchZoom, new()
    {
        _dragCamera = Camera.Main.Host.Add<TDrag>();
        _pinchZoom = Camera.Main.Host.Add<TZoom>();
    }

    protected override void OnSwitchedOff() => IsReady = false;
}
