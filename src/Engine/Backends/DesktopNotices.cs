using System.Runtime.InteropServices;

namespace Engine.Backends;

/// <summary>The desktop's own notices. The window library has them, but its binding does not declare the calls.</summary>
internal sealed partial class DesktopNotices
{
    private const string Library = "SDL3";

    private bool _hasAsked;

    /// <returns>The desktop's number for it; 0: it shows none.</returns>
    public int Show(string title, string message)
    {
        // Not before the first notice, so that no system puts a question to somebody who only wants to play.
        if (!_hasAsked)
            RequestPermission();
        _hasAsked = true;
        return ShowNotification(title, message, image: 0, actions: 0, count: 0);
    }

    public static void Remove(int number) => RemoveNotification(number);

    [LibraryImport(Library, EntryPoint = "SDL_RequestNotificationPermission")]
    private static partial void RequestPermission();

    [LibraryImport(Library, EntryPoint = "SDL_ShowNotification", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int ShowNotification(string title, string message, nint image, nint actions, int count);

    [LibraryImport(Library, EntryPoint = "SDL_RemoveNotification")]
    private static partial void RemoveNotification(int number);
}
