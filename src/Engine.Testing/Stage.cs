using System.Runtime.ExceptionServices;
using Engine.Backends;

namespace Engine.Testing;

/// <summary>A whole game without window, sound or wall clock.</summary>
public sealed class Stage : IDisposable
{
    private const float FrameLength = 1 / 60f;

    private readonly GameHost _host;
    private readonly string _dataFolder = Directory.CreateTempSubdirectory("quillmere-test-").FullName;

    public Stage(int width = 1920, int height = 1080)
    {
        Backend = new HeadlessBackend(width, height);
        _host = new GameHost(Backend, GameFolders.Find(_dataFolder, AppContext.BaseDirectory), seed: 1);
    }

    /// <summary>What stands for the window.</summary>
    public HeadlessBackend Backend { get; }

    /// <summary>Runs a sixtieth of a second. The first error of the frame is thrown.</summary>
    public void Frame()
    {
        _host.Frame(FrameLength);
        ThrowFirstError();
    }

    public void Run(float seconds)
    {
        for (int frames = (int)MathF.Round(seconds / FrameLength); frames > 0; frames--)
            Frame();
    }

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
