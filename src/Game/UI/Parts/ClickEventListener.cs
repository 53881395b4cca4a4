using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Lets code hear what a finger does to an object that is no widget. A newer handler replaces the older.</summary>
public sealed class ClickEventListener : Component, IPointerPress, IPointerClick, IPointerDrag
{
    private Action<Touch>? _clicked;
    private Action<Touch>? _doubleClicked;
    private Action<Touch>? _down;
    private Action<Touch>? _up;
    private Action<Touch>? _pressed;
    private Action<Touch>? _dragBegan;
    private Action<Touch>? _dragged;
    private Action<Touch>? _dragEnded;
    private Touch? _held;

    public bool IsPressd => _held is not null;

    /// <summary>The listener of an object, added if it has none.</summary>
    public static ClickEventListener Get(SceneObject obj) => obj.GetOrAdd<ClickEventListener>();

    public void SetClickEventHandler(Action<Touch> handler) => _clicked = handler;

    public void SetDoubleClickEventHandler(Action<Touch> handler) => _doubleClicked = handler;

    public void SetPointerDownHandler(Action<Touch> handler) => _down = handler;

    /// <summary>Also runs when the press is lost, because the finger is over nothing any more. Then it has to be set anew.</summary>
    public void SetPointerUpHandler(Action<Touch> handler) => _up = handler;

    /// <summary>Runs every frame while the finger is down.</summary>
    public void SetPointerPressedHandler(Action<Touch> handler) => _pressed = handler;

    public void SetBeginDragHandler(Action<Touch> handler) => _dragBegan = handler;

    public void SetDragHandler(Action<Touch> handler) => _dragged = handler;

    public void SetEndDragHandler(Action<Touch> handler) => _dragEnded = handler;

    void IPointerPress.OnPointerDown(Touch touch)
    {
        _held = touch;
        _down?.Invoke(touch);
    }

    void IPointerPress.OnPointerUp(Touch touch)
    {
        _held = null;
        _up?.Invoke(touch);
    }

    void IPointerClick.OnPointerClick(Touch touch) => (touch.ClickCount == 2 ? _doubleClicked : _clicked)?.Invoke(touch);

    /// <summary>A list behind the object scrolls on if nobody wants the drag.</summary>
    bool IPointerDrag.TakesDrag(System.Numerics.Vector2 direction) => (_dragBegan ?? _dragged ?? _dragEnded) is not null;

    void IPointerDrag.OnDragBegin(Touch touch) => _dragBegan?.Invoke(touch);

    void IPointerDrag.OnDrag(Touch touch) => _dragged?.Invoke(touch);

    void IPointerDrag.OnDragEnd(Touch touch) => _dragEnded?.Invoke(touch);

    protected override void OnFrame()
    {
        if (_held is not { } held)
            return;
        if (held.Over == null)
            LosePress(held);
        _pressed?.Invoke(held);
    }

    private void LosePress(Touch held)
    {
        _up?.Invoke(held);
        (_up, _held) = (null, null);
    }
}
