using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Backends;

/// <summary>The real thing: a window of the desktop, the graphics card and the loudspeakers.</summary>
public sealed unsafe partial class DesktopBackend : IBackend
{
    private readonly DesktopWindow _window;
    private readonly QuadRenderer _renderer;
    private readonly TextureFiller _filler;
    private readonly Speakers _speakers;
    private readonly WindowEvents _events;
    private readonly FramePacer _pacer;
    private readonly DesktopNotices _notices = new();

    /// <param name="title">Of the window.</param>
    /// <param name="size">Pixels; without it the window is as large as the screen has room for.</param>
    /// <exception cref="NoWindowException">There is no screen, or its driver is too old.</exception>
    public DesktopBackend(string title, (int Width, int Height)? size = null)
    {
        PrepareMemory();
        _window = new DesktopWindow(title, size);
        _renderer = new QuadRenderer(_window.LoadOpenGL());
        _filler = new TextureFiller(_renderer);
        _speakers = new Speakers();
        _events = new WindowEvents(_window, _speakers);
        _pacer = new FramePacer(_window);
    }

    public (int Width, int Height) Window => _window.Pixels;

    /// <summary>Draws as many frames as it can, to measure what they cost.</summary>
    internal bool IsInHurry { get; init; }

    /// <summary>How much the last frame drew, and how often it painted each pixel of the window.</summary>
    internal (int Quads, int Batches, double Layers) Drawn => _renderer.Drawn;

    public IReadOnlyList<string> Locales => DesktopWindow.Locales;

    /// <summary>A program that starts threads before it opens its window calls this first, or each of them keeps free memory for itself.</summary>
    public static void PrepareMemory() => LinuxDesktop.KeepLargeBlocks();

    /// <summary>Shows a sentence in a box of the system, which needs no game. Returns when the player has closed it.</summary>
    public static void ShowBox(string title, string sentence)
    {
        const uint WithErrorSign = 0x10;
        if (LinuxDesktop.MissingLibraries.Length > 0)
            return;
        try
        {
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, sentence, null);
        }
        catch (DllNotFoundException)
        {
            // The program was unpacked alone, without its window library.
            if (OperatingSystem.IsWindows())
                _ = ShowWindowsBox(0, sentence, title, WithErrorSign);
        }
    }

    /// <inheritdoc cref="DesktopWindow.ShowIcon"/>
    public void ShowIcon(Stream png) => _window.ShowIcon(png);

    public bool Read(List<DeviceEvent> events, Action<float> meanwhile) => _events.Read(events, meanwhile);

    /// <summary>Ends the game as if the player had closed the window. May be called from any thread.</summary>
    public void Close() => _events.Close();

    public int CreateTexture(int width, int height, bool repeat, bool isMask = false) => _renderer.CreateTexture(width, height, repeat, isMask);

    public void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba) =>
        _renderer.UpdateTexture(texture, x, y, width, height, rgba);

    public void FillTexture(TexturePart part) => _filler.Add(part);

    public void Await(TexturePart part) => _filler.Await(part);

    public void DeleteTexture(int texture)
    {
        _filler.Forget(part => part.Texture == texture);
        _renderer.DeleteTexture(texture);
    }

    public void Draw(ReadOnlySpan<Corner> corners, ReadOnlySpan<Batch> batches)
    {
        _filler.HandOver();
        if ((_renderer.Record(corners, batches, Window) | _window.NeedsPicture) && _window.IsStillThere())
        {
            _renderer.Draw();
            _window.Show();
        }
        // Only after the first frame, which needs all cores for itself.
        _filler.ReadAhead();
        if (!IsInHurry)
            _pacer.Wait();
    }

    public Picture TakePicture()
    {
        _renderer.Draw();
        return _renderer.ReadPixels();
    }

    /// <summary>Not with the graphics card, which would hold up the game as long.</summary>
    public Func<Picture> Paint(int width, int height, ReadOnlySpan<Corner> corners, ReadOnlySpan<Batch> batches)
    {
        _filler.HandOver();
        (Corner[] drawn, Batch[] inTurn) = (corners.ToArray(), batches.ToArray());
        Dictionary<int, MemoryTexture> textures = _renderer.CopyTextures(inTurn.Select(static batch => batch.Texture));
        return () => QuadPainter.Paint(width, height, drawn, inTurn, textures);
    }

    public int Play(string soundFile, float volume, bool endless) => _speakers.Play(soundFile, volume, endless);

    public void PrepareSound(string soundFile) => _speakers.Prepare(soundFile);

    public void SetSound(int playing, float volume, bool paused) => _speakers.Set(playing, volume, paused);

    public void TypeInto(Rect? field) => _window.TypeInto(field);

    public void Copy(string text) => _window.Copy(text);

    public void Minimise() => _window.Minimise();

    /// <inheritdoc cref="App.GiveBackMemory"/>
    public void GiveBackMemory()
    {
        _speakers.Forget();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        LinuxDesktop.GiveBackFreeBlocks();
    }

    public int ShowNotice(string title, string message) => _notices.Show(title, message);

    public void RemoveNotice(int number) => DesktopNotices.Remove(number);

    public void Dispose()
    {
        _events.Dispose();
        _speakers.Dispose();
        _filler.Dispose();
        _renderer.Dispose();
        _window.Dispose();
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowWindowsBox(nint owner, string text, string title, uint kind);
}
