/*
 * Empties SDL's event queue on each public Read and appends what matters to the caller's list as
 * DeviceEvents, while some events act directly on the window or the speakers instead. Mouse
 * buttons and fingers go out through the same FingerDown, FingerMove and FingerUp kinds, told
 * apart by number. Whether the game pauses is learned both from SDL's events and from polling the
 * window, and both ways meet in SetMinimised. Once the closed flag is set, Read returns false and
 * nothing here clears it.
 */
using System.Numerics;
using Engine.UI;
using SDL;
using static SDL.SDL3;

namespace Engine.Backends;

/// <summary>Tells the game what happens to the window, in the game's own words.</summary>
internal sealed unsafe class WindowEvents(DesktopWindow window, Speakers speakers) : IDisposable
{
    private const int Mouse = 0;

    // The system's numbers for fingers grow without end; the game counts those on the screen from 1.
    private readonly Dictionary<SDL_FingerID, int> _fingers = [];
    private readonly HeldWindow _held = new();
    /// <summary>
    /// Volatile, so that a Close from another thread is seen by Read.
    /// </summary>
    private volatile bool _isClosed;
    private bool _isMinimised;
    /// <summary>
    /// The last polled value of window.IsUnseen. It is kept apart from _isMinimised so that only a
    /// change counts; otherwise a polled false would undo a minimise event on the next Read.
    /// </summary>
    private bool _isUnseen;
    /// <summary>
    /// Number of the mouse button that is down, or null. It decides whether motion is a Hover or a
    /// FingerMove.
    /// </summary>
    private int? _button;

    /// <inheritdoc cref="IBackend.Read"/>
    /// <remarks>While the window is minimised this waits, so that the game costs nothing.</remarks>
    public bool Read(List<DeviceEvent> events, Action<float> meanwhile)
    {
        const int LongestWait = 200;
        SDL_Event next;
        // The wait takes its event out of the queue, so that event must be read here, before the
        // loop fetches the rest. After 200 ms without one the method goes on, so the polled window
        // state and a call to Close are still noticed while minimised.
        if (_isMinimised && !_isClosed && SDL_WaitEventTimeout(&next, LongestWait))
            Read(next, events);
        _held.Begin(meanwhile);
        while (SDL_PollEvent(&next))
            Read(next, events);
        _held.End();
        if (_isUnseen != window.IsUnseen)
        {
            // The two values differ here, so flipping takes over the new one without asking the
            // window again.
            _isUnseen = !_isUnseen;
            SetMinimised(_isUnseen, events);
        }
        // Checking _isClosed first lets the error be logged only once.
        if (window.IsLost && !_isClosed)
        {
            Log.Error("The window was lost, and the game ends. All that was saved is safe.");
            _isClosed = true;
        }
        return !_isClosed;
    }

    public void Close() => _isClosed = true;

    public void Dispose() => _held.Dispose();

    private void Read(in SDL_Event next, List<DeviceEvent> events)
    {
        switch (next.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                _isClosed = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                SetMinimised(true, events);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
                SetMinimised(false, events);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED or SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                window.NeedsPicture = true;
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED:
                speakers.FindDevice();
                break;
            case SDL_EventType.SDL_EVENT_LOW_MEMORY:
                events.Add(new DeviceEvent(DeviceEventKind.MemoryLow));
                break;
            case SDL_EventType.SDL_EVENT_NOTIFICATION_ACTION_INVOKED:
                events.Add(new DeviceEvent(DeviceEventKind.Notice, Notice: (int)next.notification.which));
                window.BringBack();
                break;

            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                // While a button is down, motion carries its number, so that down, move and up
                // form one gesture.
                events.Add(new DeviceEvent(_button is null ? DeviceEventKind.Hover : DeviceEventKind.FingerMove, _button ?? Mouse, window.ToPixels(next.motion.x, next.motion.y)));
                break;
            // One button at a time: the other is no second finger, which would zoom.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when NumberOf(next.button.Button) is { } pressed && (_button ?? pressed) == pressed:
                _button = pressed;
                events.Add(new DeviceEvent(DeviceEventKind.FingerDown, pressed, window.ToPixels(next.button.x, next.button.y)));
                break;
            // Only the button that began the gesture can end it. If left is held and right is
            // clicked, both the press and the release of right are dropped.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when _button is { } held && NumberOf(next.button.Button) == held:
                _button = null;
                events.Add(new DeviceEvent(DeviceEventKind.FingerUp, held, window.ToPixels(next.button.x, next.button.y)));
                break;
            // A wheel that moves only sideways has y = 0 and is left out.
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL when next.wheel.y != 0:
                events.Add(new DeviceEvent(DeviceEventKind.Wheel, Mouse, window.ToPixels(next.wheel.mouse_x, next.wheel.mouse_y), Notches: next.wheel.y));
                break;

            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                ReadFinger(DeviceEventKind.FingerDown, next.tfinger, events);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                ReadFinger(DeviceEventKind.FingerMove, next.tfinger, events);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                ReadFinger(DeviceEventKind.FingerUp, next.tfinger, events);
                // Must come after ReadFinger, which needs the entry for the number of the
                // FingerUp. Removed earlier, the finger would be entered anew and keep a number
                // for good.
                _fingers.Remove(next.tfinger.fingerID);
                break;

            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                ReadKeyDown(next.key, events);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                AddKey(DeviceEventKind.KeyUp, next.key, events);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                AddText(next.text.GetText(), events);
                break;
        }
    }

    /// <summary>
    /// Both sources may report the same change; the early return keeps that to one Pause or Resume,
    /// and the two alternate.
    /// </summary>
    private void SetMinimised(bool isMinimised, List<DeviceEvent> events)
    {
        if (_isMinimised == isMinimised)
            return;
        _isMinimised = isMinimised;
        // The setter only queues work for the sound thread, so this does not wait for the device.
        speakers.IsPaused = isMinimised;
        events.Add(new DeviceEvent(isMinimised ? DeviceEventKind.Pause : DeviceEventKind.Resume));
    }

    private void ReadFinger(DeviceEventKind kind, in SDL_TouchFingerEvent finger, List<DeviceEvent> events)
    {
        if (!_fingers.TryGetValue(finger.fingerID, out int number))
        {
            // Takes the smallest free number. With n fingers known, 1 to n + 1 holds at least one
            // that is free, so First finds it. If 1, 2 and 3 are down and 1 is lifted, the next
            // finger becomes 1 again.
            number = Enumerable.Range(Mouse + 1, _fingers.Count + 1).First(free => !_fingers.ContainsValue(free));
            _fingers[finger.fingerID] = number;
        }
        (int width, int height) = window.Pixels;
        // SDL gives finger places as fractions from the top left, while the game counts y upwards.
        // In a window 800 pixels high, y = 0.25 becomes 0.75 * 800 = 600.
        events.Add(new DeviceEvent(kind, number, new Vector2(finger.x * width, (1 - finger.y) * height)));
    }

    private void ReadKeyDown(in SDL_KeyboardEvent pressed, List<DeviceEvent> events)
    {
        bool isCommand = (pressed.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
        bool isAlt = (pressed.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        if (pressed.key == SDL_Keycode.SDLK_F11 || (pressed.key == SDL_Keycode.SDLK_RETURN && isAlt))
        {
            // The check for repeats stands inside the branch: a held key neither toggles again and
            // again nor falls through to AddKey.
            if (!pressed.repeat)
                window.ToggleFullScreen();
        }
        else if (pressed.key == SDL_Keycode.SDLK_V && isCommand)
        {
            // Pasting arrives as the same Text event as typing, and the V itself is not sent as a
            // KeyDown.
            AddText(SDL_GetClipboardText(), events);
        }
        else
        {
            AddKey(DeviceEventKind.KeyDown, pressed, events);
        }
    }

    /// <summary>A key that is held repeats itself only where one edits text: one Escape must not close every window.</summary>
    private static void AddKey(DeviceEventKind kind, in SDL_KeyboardEvent changed, List<DeviceEvent> events)
    {
        Key key = KeyOf(changed.key);
        if (key == Key.None || (changed.repeat && key is not (Key.Backspace or Key.Delete or Key.Left or Key.Right)))
            return;
        events.Add(new DeviceEvent(kind, Key: key));
    }

    private static void AddText(string? text, List<DeviceEvent> events)
    {
        if (!string.IsNullOrEmpty(text))
            events.Add(new DeviceEvent(DeviceEventKind.Text, Text: text));
    }

    /// <summary>
    /// Null for other buttons makes the pattern in the press case fail, so they are ignored.
    /// </summary>
    private static int? NumberOf(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_LEFT => Mouse,
        SDLButton.SDL_BUTTON_RIGHT => Finger.RightButton,
        _ => null,
    };

    /// <summary>
    /// The two ranges count on Key listing A to Z and F1 to F12 in SDL's order without gaps: SDLK_C
    /// lies 2 after SDLK_A and gives Key.A + 2. Keys that end as Key.None are dropped by AddKey.
    /// </summary>
    private static Key KeyOf(SDL_Keycode code) => code switch
    {
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => Key.A + (int)(code - SDL_Keycode.SDLK_A),
        >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F12 => Key.F1 + (int)(code - SDL_Keycode.SDLK_F1),
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_LSHIFT or SDL_Keycode.SDLK_RSHIFT => Key.Shift,
        SDL_Keycode.SDLK_LCTRL or SDL_Keycode.SDLK_RCTRL or SDL_Keycode.SDLK_LGUI or SDL_Keycode.SDLK_RGUI => Key.Command,
        _ => Key.None,
    };
}
