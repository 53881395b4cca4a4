using System.Diagnostics;
using Engine;
using Engine.Assets;
using Engine.Backends;

namespace Quillmere;

/// <summary>The game in its window, from its start to its end.</summary>
internal sealed class RunningGame : IDisposable
{
    public const string Title = "Quillmere";

    private readonly FolderLock? _folderLock;
    private long _lastFrame;

    /// <param name="options">What the player wishes.</param>
    /// <param name="data">The folder of saved games, if it is another than his.</param>
    public RunningGame(Options options, string? data = null)
    {
        // Not verified, because a folder that is still to be made would come back as an empty path.
        data ??= options.Data ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), Title);
        GameFolders folders = options.Content is { } content ? new GameFolders(data, content) : GameFolders.Find(data, AppContext.BaseDirectory);
        // Whoever double-clicks the program inside an archive gets it alone.
        if (!Directory.Exists(folders.Content))
            throw new ContentException($"{Title} cannot find its content. Please unpack its whole folder, and start it there.");

        DesktopBackend.PrepareMemory();
        WarmUp.Begin();
        Window = new DesktopBackend(Title, options.Window);
        using (Stream? icon = typeof(RunningGame).Assembly.GetManifestResourceStream("icon"))
            Window.ShowIcon(icon ?? throw new InvalidOperationException("The program was built without its icon."));
        _folderLock = FolderLock.Take(data);
        Host = new GameHost(Window, folders, Environment.TickCount);
        if (_folderLock is null)
            World.Current.Service<PreferenceStore>().OnlyRead();
        Log.Written.Listen(static line => Console.Error.WriteLine($"{line.Severity}: {line.Text}"));
        if (options.Now is { } now)
            Host.Now = now;
        if (options.Language is { } language)
            Texts.Language = language;
        _lastFrame = Stopwatch.GetTimestamp();
    }

    public DesktopBackend Window { get; }

    public GameHost Host { get; }

    /// <summary>Has ended only to start anew.</summary>
    public bool WantsRestart => World.Current.Ending == Ending.Restart;

    /// <summary>Lets the player in, or tells him that he plays already.</summary>
    public void Begin()
    {
        if (_folderLock is null)
            AlreadyOpen.Show();
        else
            Init.Start();
    }

    /// <summary>Runs the next frame; false once the game is over.</summary>
    public bool Frame()
    {
        long now = Stopwatch.GetTimestamp();
        var seconds = (float)Stopwatch.GetElapsedTime(_lastFrame, now).TotalSeconds;
        _lastFrame = now;
        return Host.Frame(seconds);
    }

    public void Dispose()
    {
        Host.Dispose();
        _folderLock?.Dispose();
    }
}
