/*
 * Turns presses, moves, lifts and wheel turns into a list of fingers, two signals and a pinch. A
 * finger is found by its number and stays in the list from Press to Lift; Take ends one early but
 * goes through Lift, so Up is sent then too. BeginFrame has to run before the input of a frame,
 * because it sets what movement and pinch are measured from.
 */
using System.Numerics;
using Engine.Drawing;

namespace Engine.UI;

/// <summary>Keeps the list behind <see cref="Fingers"/>.</summary>
internal sealed class FingerStates
{
    private const float PixelsPerNotch = 60;

    // How far apart the two fingers are that the wheel stands for; so one notch zooms by a tenth.
    private const float WheelDistance = 600;

    private readonly List<Finger> _all = [];
    private bool _isEnabled = true;
    private Pinch? _wheel;
    private float _notches;

    public bool IsEnabled
    {
        get => _isEnabled;
        set
        {
            // Set before the fingers go, so that a press caused by a listener of Up cannot fill
            // the list again.
            _isEnabled = value;
            if (!value)
                TakeAll();
        }
    }

    public IReadOnlyList<Finger> All => _all;

    public bool HaveTouched { get; private set; }

    public Signal<Finger> Down { get; } = new();

    public Signal<Finger> Up { get; } = new();

    public Pinch? Pinch
    {
        get
        {
            Finger? first = null;
            foreach (Finger finger in _all)
            {
                if (finger.StartedOverWindow)
                    continue;
                // The two earliest fingers that count decide; a third changes nothing, and the
                // wheel matters only when there are fewer than two.
                if (first is not null)
                    return new Pinch((first.Position + finger.Position) / 2, Vector2.Distance(first.Last, finger.Last), Vector2.Distance(first.Position, finger.Position));
                first = finger;
            }
            return _wheel;
        }
    }

    public void BeginFrame()
    {
        _wheel = null;
        _notches = 0;
        foreach (Finger finger in _all)
            finger.Last = finger.Position;
    }

    public void Press(int number, Vector2 position, SceneObject? over)
    {
        // A number that is still down is ended first, so no two fingers in the list share one.
        Take(number);
        var finger = new Finger(number, position, over, BelongsToWindow(over));
        HaveTouched |= !finger.IsMouse;
        if (!_isEnabled)
            return;
        _all.Add(finger);
        Tell(Down, finger);
    }

    public void Move(int number, Vector2 position)
    {
        if (Find(number) is { } finger)
            finger.Position = position;
    }

    public void Lift(int number, Vector2 position)
    {
        if (Find(number) is not { } finger)
            return;
        finger.Position = position;
        // Leaves the list before Up is sent, so listeners no longer find it in All.
        _all.Remove(finger);
        Tell(Up, finger);
    }

    public void TurnWheel(float notches, Vector2 position, SceneObject? over)
    {
        if (!_isEnabled || BelongsToWindow(over))
            return;
        // A touchpad turns it several times a frame.
        _notches += notches;
        // One notch up gives 600 to 660, which is 1.1 times; one notch down gives 660 to 600.
        // Turns that cancel out give 600 to 600.
        float apart = WheelDistance + (PixelsPerNotch * MathF.Abs(_notches));
        _wheel = _notches > 0 ? new Pinch(position, WheelDistance, apart) : new Pinch(position, apart, WheelDistance);
    }

    public void TakeAll()
    {
        while (_all is [Finger first, ..])
            Take(first.Number);
    }

    private static bool BelongsToWindow(SceneObject? over) => over != null && Camera.Of(over) == Camera.Window;

    private static void Tell(Signal<Finger> signal, Finger finger)
    {
        try
        {
            signal.Send(finger);
        }
        catch (Exception error) when (World.Current.Reports(error, null))
        {
        }
    }

    private Finger? Find(int number) => _all.Find(finger => finger.Number == number);

    private void Take(int number)
    {
        if (Find(number) is not { } finger)
            return;
        finger.WasTakenAway = true;
        Lift(number, finger.Position);
    }
}
