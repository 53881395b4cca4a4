using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Backends;

/// <summary>
/// While the player moves or resizes the window, Windows and macOS keep the program in its call for events. They only ask for
/// pictures then, and the game answers each time with a frame.
/// </summary>
internal sealed unsafe class HeldWindow : IDisposable
{
    private static HeldWindow? _current;

    private Action<float>? _frame;
    private long _lastFrame;

    public HeldWindow()
    {
        _current = this;
        SDL_AddEventWatch(&Hear, 0);
    }

    /// <summary>The program calls for events. At other times a system may ask in the middle of a frame, which is not answered.</summary>
    /// <param name="frame">Runs a frame. Wants to know how many seconds have passed.</param>
    public void Begin(Action<float> frame) => (_frame, _lastFrame) = (frame, Stopwatch.GetTimestamp());

    public void End() => _frame = null;

    public void Dispose()
    {
        SDL_RemoveEventWatch(&Hear, 0);
        _current = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Hear(nint data, SDL_Event* happened)
    {
        const int Held = 1;
        if (happened->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && happened->window.data1 == Held)
            _current?.RunFrame();
        return true;
    }

    private void RunFrame()
    {
        if (_frame is not { } frame)
            return;
        // A frame that takes long is not asked for another before it has ended.
        _frame = null;
        long now = Stopwatch.GetTimestamp();
        frame((float)Stopwatch.GetElapsedTime(_lastFrame, now).TotalSeconds);
        (_frame, _lastFrame) = (frame, now);
    }
}
