using System.Numerics;
using Engine.Drawing;

namespace Engine.UI;

/// <summary>The one finger that widgets follow: who is pressed by it, who is dragged, and what is a click.</summary>
internal sealed class Pointer
{
    private const float DragDistance = 10;
    private const double DoubleClickSeconds = 0.3;

    private readonly Touch _touch = new();
    private readonly ClickRun _run = new();
    private readonly List<Component> _pressed = [];
    private bool _isEnabled = true;
    private int? _finger;
    private SceneObject? _front;
    private SceneObject? _press;
    private Component? _drag;
    private bool _mayDrag;
    private SceneObject? _clicked;
    private double _clickedAt;
    private (string What, SceneObject Who)? _lastTaker;

    public bool IsEnabled
    {
        get => _isEnabled;
        set
        {
            _isEnabled = value;
            if (!value)
                Cancel();
        }
    }

    public string WhoTook => _lastTaker is (string what, SceneObject who) ? $"{what}: {NameOf(who)}" : "";

    public void Down(int finger, Vector2 position)
    {
        if (finger == _finger)
            Cancel();
        if (!_isEnabled || _finger is not null)
            return;

        _finger = finger;
        _touch.Begin(position);
        _mayDrag = true;
        _front = _touch.Over;
        if (CatchScrollViews(_front))
            return;
        _press = PressedBy(_front);
        bool isBoard = _front is null || _press?.Get<Button>() is { IsOfBoard: true };
        string? who = isBoard ? "" : _press is null ? null : NameOf(_press);
        if (!_run.Means(who, position, isMouse: finger <= 0))
            _press = null;
        if (_press is null)
            return;
        Note("Press", _press);
        SceneObject press = _press;
        foreach (Component component in press.Components.ToArray())
        {
            // The handler before may have ended the touch.
            if (component is not IPointerPress || !component.IsOn || _press != press)
                continue;
            _pressed.Add(component);
            Tell<IPointerPress>(component, static (handler, touch) => handler.OnPointerDown(touch));
        }
    }

    public void Move(int finger, Vector2 position)
    {
        if (finger != _finger || position == _touch.Position)
            return;
        _touch.Move(position);
        if (_mayDrag && Vector2.Distance(position, _touch.Start) > DragDistance * MathF.Max(1, Screen.Ratio))
            BeginDrag();
        if (_drag is { IsOn: true })
            Tell<IPointerDrag>(_drag, static (handler, touch) => handler.OnDrag(touch));
    }

    public void Up(int finger, Vector2 position)
    {
        if (finger != _finger)
            return;
        Move(finger, position);
        SceneObject? press = _press;
        // A widget takes its pressed look off now, so the whole of it counts for the click.
        End();
        _touch.LookAgain();
        if (press is { IsActiveInScene: true } && PressedBy(_touch.Over) == press)
            Click(press);
    }

    /// <summary>Scrolls what lies there; false if nothing can be scrolled.</summary>
    public bool TurnWheel(SceneObject? front, float notches)
    {
        // A strip inside a list moves with the wheel only if the list cannot.
        return _isEnabled && (Turn(axis: 1) || Turn(axis: 0));

        bool Turn(int axis)
        {
            for (Transform? at = front?.Transform; at is not null; at = at.Parent)
            {
                if (at.Host.Get<ScrollView>() is not { IsOn: true } view || !view.CanScroll(axis))
                    continue;
                view.TurnWheel(axis, notches);
                Note("Scroll", view.Host);
                return true;
            }
            return false;
        }
    }

    /// <summary>An object that was switched off since gets no more events of this touch, even if it is switched on again.</summary>
    public void DropWhatIsOff()
    {
        _pressed.RemoveAll(static component => !component.IsOn);
        if (_press is { IsActiveInScene: false })
            _press = null;
        if (_drag is { IsOn: false })
            _drag = null;
    }

    /// <inheritdoc cref="PointerEvents.EndClickRun"/>
    public void EndClickRun() => _run.End();

    /// <summary>Ends what is held, without a click.</summary>
    public void Cancel()
    {
        if (_finger is not null)
            End();
    }

    /// <summary>The nearest object from here upwards that can be pressed or clicked.</summary>
    public static SceneObject? PressedBy(SceneObject? front)
    {
        for (Transform? at = front?.Transform; at is not null; at = at.Parent)
        {
            foreach (Component component in at.Host.Components)
            {
                if (component is IPointerPress or IPointerClick && component.IsOn)
                    return at.Host;
            }
        }
        return null;
    }

    /// <summary>With that of its window.</summary>
    private static string NameOf(SceneObject who)
    {
        Transform window = who.Transform;
        while (window.Parent is { } parent && parent.Host.Get<Canvas>() == null)
            window = parent;
        return window.Host == who ? who.Name : $"{who.Name} of {window.Name}";
    }

    /// <summary>Stops all that glides under a finger; true if one was fast.</summary>
    private static bool CatchScrollViews(SceneObject? front)
    {
        bool wasFast = false;
        for (Transform? at = front?.Transform; at is not null; at = at.Parent)
            wasFast |= at.Host.Get<ScrollView>() is { IsOn: true } view && view.Catch();
        return wasFast;
    }

    /// <summary>Looks for the object that takes this drag. The choice is made once, however the drag bends later.</summary>
    private void BeginDrag()
    {
        _mayDrag = false;
        Vector2 direction = _touch.Position - _touch.Start;
        // Also from a destroyed object upwards, because a list may make its rows anew while one is pressed.
        Component? taker = null;
        for (Transform? at = _front?.Transform; at is not null && taker is null; at = at.Parent)
            taker = at.Host.Components.FirstOrDefault(component => component is IPointerDrag drag && component.IsOn && drag.TakesDrag(direction));
        if (taker is null)
            return;

        ReleasePressed();
        if (_finger is null || !taker.IsOn)
            return;
        _drag = taker;
        Note("Drag", taker.Host);
        _touch.CountFromStart();
        Tell<IPointerDrag>(taker, static (handler, touch) => handler.OnDragBegin(touch));
    }

    /// <summary>Resets its state before it calls any handler, because a handler may switch touch off or destroy the window.</summary>
    private void End()
    {
        Component? drag = _drag;
        _finger = null;
        _front = null;
        _drag = null;
        ReleasePressed();
        if (drag is { IsOn: true })
            Tell<IPointerDrag>(drag, static (handler, touch) => handler.OnDragEnd(touch));
    }

    private void ReleasePressed()
    {
        Component[] pressed = [.. _pressed];
        _press = null;
        _pressed.Clear();
        foreach (Component component in pressed)
        {
            if (component.IsOn)
                Tell<IPointerPress>(component, static (handler, touch) => handler.OnPointerUp(touch));
        }
    }

    private void Click(SceneObject clicked)
    {
        double now = World.Current.Clock.RealNow;
        _touch.ClickCount = clicked == _clicked && now - _clickedAt < DoubleClickSeconds ? _touch.ClickCount + 1 : 1;
        _clicked = clicked;
        _clickedAt = now;
        Note("Click", clicked);
        foreach (Component component in clicked.Components.ToArray())
        {
            if (component is IPointerClick && component.IsOn)
                Tell<IPointerClick>(component, static (handler, touch) => handler.OnPointerClick(touch));
        }
    }

    private void Tell<T>(Component component, Action<T, Touch> tell)
        where T : class
    {
        try
        {
            tell((T)(object)component, _touch);
        }
        catch (Exception error) when (World.Current.Reports(error, component))
        {
        }
    }

    private void Note(string what, SceneObject who) => _lastTaker = (what, who);
}
