using System.Numerics;
using SDL;
using Silk.NET.OpenGL;
using StbImageSharp;
using static SDL.SDL3;

namespace Engine.Backends;

/// <summary>The window on the player's desktop.</summary>
internal sealed unsafe class DesktopWindow : IDisposable
{
    private const int NeededMajor = 3;
    private const int NeededMinor = 3;
    private const float PartOfScreen = 0.85f;

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _context;
    private readonly WaylandFrames _frames;

    public DesktopWindow(string title, (int Width, int Height)? pixels)
    {
        // Otherwise each finger would also arrive as a mouse, and a pen as a mouse and a finger, which zoom instead of dragging.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        // The newer input system of X11 reports a very short click, as remote desktops send them, twice. But it is the only one that reports fingers.
        if (OperatingSystem.IsLinux() && !LinuxDesktop.HasTouchScreen())
            SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        // Who plays moves the mouse, and that keeps the screen on. Otherwise no computer would fall asleep while the game is open, even minimised.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        SDL_SetAppMetadata(title, App.Version, title.ToLowerInvariant());
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoWindowException(WhatIsMissing(title) ?? $"{title} needs a screen, and there is none here ({SDL_GetError()}).");

        LinuxDesktop.SurviveErrors();
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, NeededMajor);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, NeededMinor);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        (int width, int height) = pixels ?? SizeThatFits();
        _window = Open(title, width, height);
        _context = _window == null ? null : SDL_GL_CreateContext(_window);
        if (_context == null)
        {
            string problem = WhatIsMissing(title) ?? $"{title} needs a graphics driver with OpenGL {NeededMajor}.{NeededMinor}.\n{WhatIsThere(title)}";
            Dispose();
            throw new NoWindowException(problem);
        }

        if (pixels is not null && Density != 1)
            SDL_SetWindowSize(_window, (int)MathF.Round(width / Density), (int)MathF.Round(height / Density));
        SDL_GL_SetSwapInterval(1);
        SDL_PropertiesID properties = SDL_GetWindowProperties(_window);
        _frames = new WaylandFrames(SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_WAYLAND_SURFACE_POINTER, 0));
        LinuxDesktop.SurviveLostWindow(
            SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0),
            (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0));
    }

    /// <inheritdoc cref="IBackend.Locales"/>
    public static IReadOnlyList<string> Locales
    {
        get
        {
            // There the window library would put the language of dates and numbers first.
            if (OperatingSystem.IsLinux())
                return LinuxDesktop.ReadLocales(Environment.GetEnvironmentVariable);
            using SDLPointerArray<SDL_Locale>? liked = SDL_GetPreferredLocales();
            var locales = new List<string>();
            for (int i = 0; i < liked?.Count; i++)
            {
                string language = PtrToStringUTF8(liked[i].language) ?? "";
                locales.Add(PtrToStringUTF8(liked[i].country) is { } country ? $"{language}-{country}" : language);
            }
            return locales;
        }
    }

    public (int Width, int Height) Pixels
    {
        get
        {
            int width;
            int height;
            SDL_GetWindowSizeInPixels(_window, &width, &height);
            return (width, height);
        }
    }

    /// <summary>Frames that its screen shows in a second.</summary>
    public float RefreshRate
    {
        get
        {
            const float Usual = 60;
            SDL_DisplayMode* mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window));
            return mode == null || mode->refresh_rate < 1 ? Usual : mode->refresh_rate;
        }
    }

    /// <summary>The window was destroyed from outside, not closed by the player.</summary>
    public bool IsLost => LinuxDesktop.IsWindowLost;

    /// <summary>On a Wayland desktop: minimised, on another workspace or behind other windows. Elsewhere always false, because those tell of a minimised window.</summary>
    /// <remarks>Who has the focus is seen, or a desktop that fails to answer would hold up the game for ever.</remarks>
    public bool IsUnseen => _frames.AreUnseen && !SDL_GetWindowFlags(_window).HasFlag(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);

    /// <summary>Its content was lost, because it was covered, resized or moved to another screen.</summary>
    public bool NeedsPicture { get; set; } = true;

    /// <summary>Pixels for one unit of the desktop; above 1 on high-resolution screens.</summary>
    private float Density => SDL_GetWindowPixelDensity(_window);

    public GL LoadOpenGL() => GL.GetApi(name => SDL_GL_GetProcAddress(name));

    /// <summary>From the desktop's units, y downwards, to pixels from the lower left corner: the middle of the pixel that was hit.</summary>
    public Vector2 ToPixels(float x, float y) => new((x + 0.5f) * Density, Pixels.Height - ((y + 0.5f) * Density));

    /// <summary>Asked right before drawing, because the game may have worked for long, and software drivers crash when they draw into a lost window.</summary>
    public bool IsStillThere()
    {
        // Elsewhere the player may hold the window in this call, and the game would stand still.
        if (OperatingSystem.IsLinux())
            SDL_PumpEvents();
        return !IsLost;
    }

    public void Show()
    {
        NeedsPicture = false;
        _frames.Ask();
        SDL_GL_SwapWindow(_window);
        _frames.StartWaiting();
    }

    /// <summary>Gives the window an icon. On Windows it has that of the program file already, in all sizes.</summary>
    /// <param name="png">The icon as a PNG file.</param>
    public void ShowIcon(Stream png)
    {
        if (OperatingSystem.IsWindows())
            return;
        ImageResult image = ImageResult.FromStream(png, ColorComponents.RedGreenBlueAlpha);
        fixed (byte* pixels = image.Data)
        {
            SDL_Surface* surface = SDL_CreateSurfaceFrom(image.Width, image.Height, SDL_PIXELFORMAT_RGBA32, (nint)pixels, image.Width * sizeof(uint));
            SDL_SetWindowIcon(_window, surface);
            SDL_DestroySurface(surface);
        }
    }

    public void Minimise() => SDL_MinimizeWindow(_window);

    public void BringBack()
    {
        SDL_RestoreWindow(_window);
        SDL_RaiseWindow(_window);
    }

    public void ToggleFullScreen()
    {
        bool isFull = SDL_GetWindowFlags(_window).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        SDL_SetWindowFullscreen(_window, !isFull);
    }

    public void TypeInto(Rect? field)
    {
        if (field is not { } area)
        {
            SDL_StopTextInput(_window);
            return;
        }
        var place = new SDL_Rect
        {
            x = (int)(area.X / Density),
            y = (int)((Pixels.Height - area.Top) / Density),
            w = (int)(area.Width / Density),
            h = (int)(area.Height / Density),
        };
        SDL_SetTextInputArea(_window, &place, 0);
        SDL_StartTextInput(_window);
    }

    public void Copy(string text) => SDL_SetClipboardText(text);

    public void Dispose()
    {
        // Calls that need the window would end the program here and now; the system frees what is left.
        if (IsLost)
            return;
        _frames?.Dispose();
        if (_context != null)
            SDL_GL_DestroyContext(_context);
        if (_window != null)
            SDL_DestroyWindow(_window);
        SDL_Quit();
    }

    private static SDL_Window* Open(string title, int width, int height) => SDL_CreateWindow(
        title,
        width,
        height,
        SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);

    /// <summary>As large as the screen has room for, in the shape for which windows are laid out.</summary>
    private static (int Width, int Height) SizeThatFits()
    {
        const float Width = 16;
        const float Height = 9;
        SDL_Rect free;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free))
            return (1280, 720);
        float unit = MathF.Min(free.w / Width, free.h / Height) * PartOfScreen;
        return ((int)(unit * Width), (int)(unit * Height));
    }

    private static string? WhatIsMissing(string title) =>
        LinuxDesktop.MissingLibraries is { Length: > 0 } libraries ? $"{title} needs these libraries, and this computer lacks them: {libraries}." : null;

    /// <summary>Asks the driver for any version that it supports, to name it in the error.</summary>
    private static string WhatIsThere(string title)
    {
        string error = SDL_GetError() ?? "";
        SDL_GL_ResetAttributes();
        SDL_Window* window = Open(title, 64, 64);
        SDL_GLContextState* context = window == null ? null : SDL_GL_CreateContext(window);
        string found = $"None was found ({error}).";
        if (context != null)
        {
            using GL gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
            found = $"This computer has {gl.GetStringS(StringName.Version)} ({gl.GetStringS(StringName.Renderer)}).";
            SDL_GL_DestroyContext(context);
        }
        if (window != null)
            SDL_DestroyWindow(window);
        return found;
    }
}
