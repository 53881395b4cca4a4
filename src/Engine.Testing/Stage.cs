using System.Runtime.ExceptionServices;
using Engine.Backends;

namespace Engine.Testing;

/// <summary>A whole game without window, sound or wall clock.</summary>
public sealed class Stage : IDisposable
{
    private const int FramesPerSecond = 60;
    private const float FrameLength = 1f / FramesPerSecond;

    private readonly GameHost _host;
    private readonly string _dataFolder = Directory.CreateTempSubdirectory("quillmere-test-").FullName;
    private long _frames;
    private double _skipped;

    public Stage(int width = 1920, int height = 1080)
    {
        Backend = new HeadlessBackend(width, height);
        _host = new GameHost(Backend, GameFolders.Find(_dataFolder, AppContext.BaseDirectory), seed: 1);
        _host.World.Computer.Uptime = () => _skipped + ((double)_frames / FramesPerSecond);
        Zone = TimeZoneInfo.Utc;
        _host.Now = new DateTime(2026, 6, 1, 12, 0, 0);
    }

    /// <summary>What stands for the window.</summary>
    public HeadlessBackend Backend { get; }

    /// <summary>The player's local time, at first noon of 1 June 2026, a Monday. Moves on with the frames.</summary>
    public DateTime Now
    {
        get => _host.World.Computer.Now;
        set => _host.World.Computer.Now = value;
    }

    /// <summary>The player's time zone, at first that of world time.</summary>
    public TimeZoneInfo Zone
    {
        get => _host.World.Computer.Zone;
        set => _host.World.Computer.Zone = value;
    }

    /// <summary>Whether the game asks the network for the time, as it does for a player. Otherwise it believes <see cref="Now"/>.</summary>
    public bool AsksForTime
    {
        get => !_host.World.Computer.IsChosen;
        set => _host.World.Computer.IsChosen = !value;
    }

    /// <summary>Runs a sixtieth of a second. The first error of the frame is thrown.</summary>
    public void Frame()
    {
        _frames++;
        _host.Frame(FrameLength);
        ThrowFirstError();
    }

    public void Run(float seconds)
    {
        for (int frames = (int)MathF.Round(seconds / FrameLength); frames > 0; frames--)
            Frame();
    }

    /// <summary>Lets time pass in which no frame runs, as if the computer had slept.</summary>
    public void Sleep(TimeSpan time) => _skipped += time.TotalSeconds;

    /// <summary>Saves what the last frame shows as a PNG file below artifacts/pictures. The name may begin with folders.</summary>
    public void Picture(string name)
    {
        string artifacts = Path.GetDirectoryName(_host.World.Folders.Content)!;
        Backend.TakePicture().Save(Path.Combine(artifacts, "pictures", name + ".png"));
    }

    public void Dispose()
    {
        _host.Dispose();
        Directory.Delete(_dataFolder, recursive: true);
        // What goes wrong in the last hooks fails the test too.
        ThrowFirstError();
    }

    private void ThrowFirstError()
    {
        if (_host.World.Errors is not [Exception error, ..])
            return;
        _host.World.Errors.Clear();
        ExceptionDispatchInfo.Throw(error);
    }
}
