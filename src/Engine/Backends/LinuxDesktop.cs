using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Backends;

/// <summary>Settings of system libraries that only Linux needs. A library that is not installed is skipped.</summary>
internal static unsafe partial class LinuxDesktop
{
    /// <summary>What the window library looks for on a desktop with X11. It says nothing about a missing one, and its message box ends the program.</summary>
    private static readonly string[] Libraries = ["libX11.so.6", "libXext.so.6", "libXcursor.so.1", "libXfixes.so.3", "libXi.so.6", "libXrandr.so.2", "libGL.so.1"];

    /// <summary>Where a desktop tells the language of its texts, the strongest first.</summary>
    private static readonly string[] LanguageVariables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    private const int TrimThreshold = -1;
    private const int OneGigabyte = 1 << 30;

    private static volatile bool _isWindowLost;
    private static nint _window;

    /// <summary>The window was destroyed from outside, or the desktop has ended.</summary>
    public static bool IsWindowLost => _isWindowLost;

    /// <summary>"libGL.so.1, libXi.so.6": what has to be installed before a window can open; empty where nothing is missing.</summary>
    public static string MissingLibraries
    {
        get
        {
            // A desktop with Wayland has X11 too, and the message box needs it there as well.
            bool hasX11 = OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is not null;
            return hasX11 ? string.Join(", ", Libraries.Where(static library => !NativeLibrary.TryLoad(library, out _))) : "";
        }
    }

    /// <inheritdoc cref="IBackend.Locales"/>
    /// <param name="variable">Reads one of the environment.</param>
    public static IReadOnlyList<string> ReadLocales(Func<string, string?> variable)
    {
        string[] locales = [.. LanguageVariables.Select(name => variable(name) ?? "").Where(static locale => locale.Length > 0)];
        // Who wants texts as they were written gets them, whatever the desktop's list says. All its programs do so.
        return locales is ["C" or "POSIX", ..] ? [] : [.. (variable("LANGUAGE") ?? "").Split(':'), .. locales];
    }

    /// <summary>
    /// Software drivers allocate and free large blocks in every frame. The system's allocator would hand them back each
    /// time, and a frame would take twice as long. But what it keeps it would keep for each thread apart, and those that
    /// read pictures would gather some 20 MB within an hour; so they share what is free.
    /// </summary>
    public static void KeepLargeBlocks() => Try(static () =>
    {
        const int MostHeaps = -8;
        _ = SetMemoryOption(TrimThreshold, OneGigabyte);
        _ = SetMemoryOption(MostHeaps, 2);
    });

    /// <summary>Of what <see cref="KeepLargeBlocks"/> has kept. The driver needs the most while it compiles.</summary>
    public static void GiveBackFreeBlocks() => Task.Run(static () => Try(static () =>
    {
        _ = TrimMemory(0);
        TrimOtherHeaps();
    }));

    /// <summary>The sound library would write a page of complaints where a computer has no loudspeakers.</summary>
    public static void SilenceSoundLibrary() => Try(() => _ = SetSoundErrorHandler(&IgnoreSoundError));

    /// <summary>Without this a graphics driver that does not load would end the program without a word.</summary>
    public static void SurviveErrors() => Try(static () => _ = SetErrorHandler(&HearError));

    /// <summary>Without this a lost window would end the program on the spot, without the game's pause.</summary>
    /// <param name="display">The connection to the desktop; zero where it is not X11.</param>
    /// <param name="window">Its number there.</param>
    public static void SurviveLostWindow(nint display, nint window)
    {
        if (display == 0)
            return;
        _window = window;
        // An idle game sends no requests for its window, so no error would reveal that the window is gone.
        SDL_SetX11EventHook(&HearEvent, 0);
        Try(() =>
        {
            _ = SetConnectionLostHandler(&HearConnectionLost);
            // Both handlers are replaced, because either default one ends the program.
            SetExitHandler(display, &DoNotExit, 0);
        });
    }

    public static bool HasTouchScreen()
    {
        const string Devices = "/proc/bus/input/devices";
        const string TouchesWhereItShows = "B: PROP=2";
        try
        {
            return File.Exists(Devices) && File.ReadLines(Devices).Contains(TouchesWhereItShows);
        }
        catch (Exception error)
        {
            Log.Warn($"Nobody knows whether there is a touch screen: {error.Message}");
            return false;
        }
    }

    /// <summary>
    /// Threads that began before the program did have a heap each, and what is free at its end stays there until one of its
    /// threads frees a large block. New threads take these heaps in turn, as long as there are many at once.
    /// </summary>
    private static void TrimOtherHeaps()
    {
        const int LargeBlock = 100_000;
        var threads = new Thread[16];
        var areAllThere = new TaskCompletionSource();
        try
        {
            for (int i = 0; i < threads.Length; i++)
            {
                threads[i] = new Thread(() =>
                {
                    areAllThere.Task.Wait();
                    NativeMemory.Free(NativeMemory.Alloc(LargeBlock));
                });
                threads[i].Start();
            }
            _ = SetMemoryOption(TrimThreshold, 0);
        }
        finally
        {
            areAllThere.SetResult();
        }
        foreach (Thread thread in threads)
            thread.Join();
        _ = SetMemoryOption(TrimThreshold, OneGigabyte);
    }

    private static void Try(Action tell)
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            tell();
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void IgnoreSoundError(byte* file, int line, byte* function, int error, byte* format)
    {
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool HearEvent(nint data, nint happened)
    {
        const int Destroyed = 17;
        var change = (WindowEvent*)happened;
        if (change->Type == Destroyed && change->Window == _window)
            _isWindowLost = true;
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int HearError(nint display, ErrorEvent* error)
    {
        const byte BadWindow = 3;
        const byte BadDrawable = 9;
        // All others are harmless. Some are about windows of other programs, such as one that ended while something was dragged from it to here.
        if (_window != 0 && error->Resource == _window && error->Code is BadWindow or BadDrawable)
            _isWindowLost = true;
        return 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int HearConnectionLost(nint display)
    {
        _isWindowLost = true;
        return 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void DoNotExit(nint display, nint data)
    {
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetMemoryOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int TrimMemory(nuint kept);

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetSoundErrorHandler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint SetErrorHandler(delegate* unmanaged[Cdecl]<nint, ErrorEvent*, int> handler);

    [LibraryImport("libX11.so.6", EntryPoint = "XSetIOErrorHandler")]
    private static partial nint SetConnectionLostHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport("libX11.so.6", EntryPoint = "XSetIOErrorExitHandler")]
    private static partial void SetExitHandler(nint display, delegate* unmanaged[Cdecl]<nint, nint, void> handler, nint data);

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct WindowEvent
    {
        public readonly int Type;
        private readonly nuint _serial;
        private readonly int _wasSent;
        private readonly nint _display;
        private readonly nint _toldTo;
        public readonly nint Window;
    }

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct ErrorEvent
    {
        private readonly int _type;
        private readonly nint _display;
        public readonly nint Resource;
        private readonly nuint _serial;
        public readonly byte Code;
    }
}
