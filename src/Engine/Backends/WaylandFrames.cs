using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Backends;

/// <summary>
/// Knows whether a Wayland desktop shows the window. Nobody tells that it was minimised, but a desktop answers each
/// frame as soon as the next one is wanted, and that is never as long as nobody would see it.
/// </summary>
internal sealed unsafe partial class WaylandFrames(nint surface) : IDisposable
{
    private const string Library = "libwayland-client.so.0";

    /// <summary>In seconds. A quick look at another workspace is no pause, and a busy desktop may be slow to answer.</summary>
    private const double Patience = 3;

    private static readonly nint* Listener = MakeListener();

    /// <summary>There is one window.</summary>
    private static nint _question;

    private readonly nint _answer = surface == 0 ? 0 : NativeLibrary.GetExport(NativeLibrary.Load(Library), "wl_callback_interface");

    /// <summary>0 until the question is on its way.</summary>
    private long _waitingSince;

    /// <summary>False where the desktop is another than Wayland.</summary>
    public bool AreUnseen => _question != 0 && Stopwatch.GetElapsedTime(_waitingSince).TotalSeconds > Patience;

    /// <summary>Goes out with the frame that is shown next.</summary>
    public void Ask()
    {
        const uint Frame = 3;
        if (surface == 0 || _question != 0)
            return;
        nint number = 0;
        _question = MakeRequest(surface, Frame, &number, _answer);
        _ = AddListener(_question, Listener, 0);
        _waitingSince = 0;
    }

    /// <summary>The frame is on its way. Time counts only from here, because a driver may need seconds for the first one.</summary>
    public void StartWaiting()
    {
        if (_waitingSince == 0)
            _waitingSince = Stopwatch.GetTimestamp();
    }

    public void Dispose() => Forget();

    private static nint* MakeListener()
    {
        var listener = (nint*)NativeMemory.Alloc((nuint)sizeof(nint));
        *listener = (nint)(delegate* unmanaged[Cdecl]<nint, nint, uint, void>)&HearAnswer;
        return listener;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void HearAnswer(nint data, nint question, uint time) => Forget();

    private static void Forget()
    {
        if (_question != 0)
            Destroy(_question);
        _question = 0;
    }

    [LibraryImport(Library, EntryPoint = "wl_proxy_marshal_array_constructor")]
    private static partial nint MakeRequest(nint receiver, uint request, nint* arguments, nint kindOfAnswer);

    [LibraryImport(Library, EntryPoint = "wl_proxy_add_listener")]
    private static partial int AddListener(nint proxy, nint* listener, nint data);

    [LibraryImport(Library, EntryPoint = "wl_proxy_destroy")]
    private static partial void Destroy(nint proxy);
}
