using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>All that the game asks of a window, a graphics card and a loudspeaker.</summary>
public interface IBackend : IDisposable
{
    /// <summary>The size of the window in pixels.</summary>
    (int Width, int Height) Window { get; }

    /// <summary>The player's languages, the best one first, such as "de" or "zh-TW".</summary>
    IReadOnlyList<string> Locales => [];

    /// <summary>Adds what happened since the last call; false once the player has closed the window.</summary>
    /// <param name="events">What is added to.</param>
    /// <param name="meanwhile">Runs a frame after so many seconds, with what was added so far. Called while the system keeps the program in here, because the player moves or resizes the window.</param>
    bool Read(List<DeviceEvent> events, Action<float> meanwhile);

    /// <summary>A new, fully transparent texture. A texture that repeats can be drawn with coordinates beyond 1.</summary>
    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="repeat">Whether it does.</param>
    /// <param name="isMask">It will only hold white, more or less transparent, which takes a quarter of the memory.</param>
    int CreateTexture(int width, int height, bool repeat, bool isMask = false);

    /// <summary>Writes premultiplied colours, the upper row first.</summary>
    void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba);

    /// <summary>Fills a part of a texture in the background. What it shows until then is undefined. It replaces an earlier part at the same corner.</summary>
    void FillTexture(TexturePart part);

    /// <summary>The next frame shows this part, so it has to be filled before that is drawn.</summary>
    void Await(TexturePart part);

    /// <summary>Gives the memory of a texture back. Its number may come again for a new one.</summary>
    void DeleteTexture(int texture);

    /// <summary>True: nobody sees this frame, so it need not be put together. If somebody looks after all, the backend calls <paramref name="draw"/>.</summary>
    bool Skips(Action draw) => false;

    /// <summary>Draws one frame and shows it.</summary>
    void Draw(ReadOnlySpan<Corner> corners, ReadOnlySpan<Batch> batches);

    /// <summary>What the last frame shows.</summary>
    Picture TakePicture();

    /// <summary>Keeps what a picture of any size would show now. The result paints it, which takes seconds and may be done on any thread.</summary>
    Func<Picture> Paint(int width, int height, ReadOnlySpan<Corner> corners, ReadOnlySpan<Batch> batches);

    /// <summary>Typed text arrives only while the player edits a field (pixels of the window); null ends it.</summary>
    void TypeInto(Rect? field);

    /// <summary>Puts a text onto the clipboard. What the player pastes arrives as typed text.</summary>
    void Copy(string text);

    /// <summary>The pause comes as an event, like any other.</summary>
    void Minimise();

    /// <summary>Puts a notice onto the desktop and returns the desktop's number for it; 0: it shows none.</summary>
    int ShowNotice(string title, string message);

    void RemoveNotice(int number);

    /// <summary>Starts a sound and returns the number under which <see cref="SetSound"/> knows it.</summary>
    int Play(string soundFile, float volume, bool endless);

    /// <summary>A short sound will be wanted soon, so it is read as soon as there is nothing else to do.</summary>
    void PrepareSound(string soundFile);

    /// <summary>Changes a sound that is playing. Volume 0 and paused together end it.</summary>
    void SetSound(int playing, float volume, bool paused);
}

/// <summary>A rectangle of a texture, in multiples of eight pixels from its upper left corner, and where its pixels come from.</summary>
/// <param name="Texture">The number that <see cref="IBackend.CreateTexture"/> gave.</param>
/// <param name="X">Left edge.</param>
/// <param name="Y">Upper edge.</param>
/// <param name="Width">In pixels.</param>
/// <param name="Height">In pixels.</param>
/// <param name="Read">Writes all pixels, as <see cref="IBackend.UpdateTexture"/> wants them. Runs on another thread, or never if the part is never shown.</param>
public sealed record TexturePart(int Texture, int X, int Y, int Width, int Height, Action<Span<byte>> Read);

/// <summary>One corner of a quad; four make one, in the order lower left, lower right, upper right, upper left.</summary>
/// <param name="X">Pixels from the left edge of the window.</param>
/// <param name="Y">Pixels from its lower edge.</param>
/// <param name="U">Place in the texture, 0 to 1 from the left.</param>
/// <param name="V">Place in the texture, 0 to 1 from the upper row.</param>
/// <param name="Color">Premultiplied, red in the lowest byte; the texture is multiplied by it.</param>
/// <param name="Look">
/// The same for all four: added light (red, green, blue from the lowest byte) and greyness in the highest. The texture is
/// greyed first, then multiplied by the colour, and light is added last, as far as the picture covers what lies below it.
/// </param>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Corner(float X, float Y, float U, float V, uint Color, uint Look);

/// <summary>Quads that are drawn with one texture inside one rectangle of the window (pixels from the lower left).</summary>
/// <param name="Texture">The number that <see cref="IBackend.CreateTexture"/> gave.</param>
/// <param name="ClipX">Left edge of what may be drawn on.</param>
/// <param name="ClipY">Lower edge.</param>
/// <param name="ClipWidth">Width in pixels.</param>
/// <param name="ClipHeight">Height in pixels.</param>
/// <param name="First">Index of the first corner.</param>
/// <param name="Count">Number of corners, four for each quad.</param>
/// <param name="Hue">Degrees by which the colours of the texture are turned, before the look of a corner applies.</param>
/// <param name="IsPlain">It shows pictures as they were painted, without colours or looks, so the pixels need none of that work.</param>
/// <param name="Level">The copy of the texture that it reads: 0 is the largest, each next one has half the width and height. Masks choose for each pixel.</param>
public readonly record struct Batch(int Texture, int ClipX, int ClipY, int ClipWidth, int ClipHeight, int First, int Count, float Hue = 0, bool IsPlain = false, int Level = 0)
{
    /// <summary>The last copy has an eighth of the width. Smaller ones would mix the pictures that share a page.</summary>
    internal const int SmallestLevel = 3;

    /// <summary>
    /// A copy serves until a picture has half its size, so none is enlarged and all stay sharp. A little more than twice, because
    /// pictures at exactly half their size would flicker between two copies.
    /// </summary>
    internal const float MostShrunk = 2.085f;

    /// <param name="shrunk">How many times as wide the picture is as it is shown.</param>
    internal static int LevelFor(float shrunk)
    {
        int level = 0;
        for (; shrunk > MostShrunk && level < SmallestLevel; level++)
            shrunk /= 2;
        return level;
    }
}

/// <summary>What the player did to a device.</summary>
public enum DeviceEventKind
{
    FingerDown,
    FingerMove,
    FingerUp,

    /// <summary>The pointer moved without being pressed.</summary>
    Hover,
    Wheel,
    KeyDown,
    KeyUp,
    Text,

    /// <summary>The window was minimised or is being closed.</summary>
    Pause,
    Resume,

    /// <summary>A click on a notice of the desktop.</summary>
    Notice,

    /// <summary>The system runs out of memory and asks its programs to give some back.</summary>
    MemoryLow,
}

/// <summary>One thing that the player did.</summary>
/// <param name="Kind">What happened; it says which of the other values count.</param>
/// <param name="Finger">0 is the left mouse button, 1 and more are fingers.</param>
/// <param name="Position">Pixels from the lower left corner of the window.</param>
/// <param name="Notches">Of the wheel; positive away from the player.</param>
/// <param name="Key">The key.</param>
/// <param name="Text">What was typed.</param>
/// <param name="Notice">The number that <see cref="IBackend.ShowNotice"/> gave.</param>
public readonly record struct DeviceEvent(
    DeviceEventKind Kind,
    int Finger = 0,
    Vector2 Position = default,
    float Notches = 0,
    Key Key = Key.None,
    string Text = "",
    int Notice = 0);

/// <summary>The keys that the game knows.</summary>
public enum Key
{
    None,

    /// <summary>Also the back key.</summary>
    Escape,
    Enter,
    Space,
    Tab,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Shift,

    /// <summary>Control, or the command key of a Mac.</summary>
    Command,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12,
    A,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
}
