using System.Diagnostics;
using System.Reflection;
using Engine.Backends;

namespace Engine;

/// <summary>The program as a whole.</summary>
public static class App
{
    /// <summary>The window was minimised or is being closed, or the computer has slept; losing the focus alone is no pause. On Wayland also: nobody sees the window.</summary>
    public static Signal Paused => World.Current.Paused;

    public static Signal Resumed => World.Current.Resumed;

    /// <summary>The system asks for memory back. Not every system does that.</summary>
    public static Signal MemoryLow => World.Current.MemoryLow;

    /// <summary>The game's random numbers; tests give it a seed.</summary>
    public static Random Random => World.Current.Random;

    public static string Version { get; } =
        Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "1.0.0";

    /// <summary>For saved files.</summary>
    public static string DataFolder => World.Current.Folders.Data;

    public static string ContentFolder => World.Current.Folders.Content;

    /// <summary>The only one of its kind, made at first use. Null once it was destroyed.</summary>
    public static T? Manager<T>()
        where T : Component, new() => World.Current.Manager<T>();

    /// <summary>
    /// Whether a part of the game runs that speaks up by itself. A player has all such extras; tests, demos and benchmarks have
    /// only those that they ask for, so that nothing gets in their way.
    /// </summary>
    public static bool Has(string extra) => World.Current.Extras?.Contains(extra) ?? true;

    /// <summary>Runs an action in the next frame. May be called from any thread.</summary>
    public static void Post(Action action)
    {
        World world = World.CurrentOrOrigin
            ?? throw new InvalidOperationException("This thread was not started by the game, so nobody knows where the action belongs. Start it with Background.Run.");
        world.Post(action);
    }

    /// <summary>It begins with http or https, so <see cref="OpenUrl"/> would open it.</summary>
    public static bool IsWebAddress(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <summary>Opens a page in the player's browser; http and https only.</summary>
    public static void OpenUrl(string address)
    {
        if (!IsWebAddress(address))
        {
            Log.Warn("An address was not opened, because it begins neither with http nor with https.");
            return;
        }
        World.Current.UrlOpener(new Uri(address, UriKind.Absolute));
    }

    /// <summary>Puts a text onto the clipboard.</summary>
    public static void Copy(string text) => World.Current.Backend.Copy(text);

    /// <summary>As the button of the window does.</summary>
    public static void Minimise() => World.Current.Backend.Minimise();

    /// <summary>
    /// Hands what is free back to the system, if there is a window; a game without one is over before that counts. It takes
    /// some 30 ms, so call it while nothing moves that one watches.
    /// </summary>
    public static void GiveBackMemory() => (World.Current.Backend as DesktopBackend)?.GiveBackMemory();

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit() => World.Current.Ending = Ending.Quit;

    /// <summary>Ends the program after this frame and starts it anew.</summary>
    public static void Restart() => World.Current.Ending = Ending.Restart;

    internal static void OpenInBrowser(Uri address)
    {
        try
        {
            using Process? browser = Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true });
        }
        catch (Exception error)
        {
            Log.Warn($"The browser could not be opened: {error.Message}");
        }
    }
}
