using Engine;
using Engine.Assets;
using Engine.Backends;
using Engine.Testing;
using Engine.UI;
using Quillmere.Demos;

namespace Quillmere;

/// <summary>The game in its window, from its start to its end.</summary>
internal sealed class RunningGame : IDisposable
{
    private const string Title = "Quillmere";

    private readonly Stage _stage;
    private readonly Commands? _commands;
    private readonly DemoWindow? _demo;
    private readonly string? _trialFolder;
    private readonly FolderLock? _folderLock;

    public RunningGame(Options options)
    {
        WarmUp.Begin();
        var window = new DesktopBackend(Title, options.Window);
        // Not verified, because a folder that is still to be made would come back as an empty path.
        string data = options.Data ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), Title);
        // Showing a template or a demo must not change the player's save.
        bool isTrial = options.Data is null && (options.Show ?? options.Demo) is not null;
        _folderLock = isTrial ? null : FolderLock.Take(data);
        bool isOpenAlready = !isTrial && _folderLock is null;
        if (isTrial)
            data = _trialFolder = Directory.CreateTempSubdirectory("quillmere-trial-").FullName;
        GameFolders folders = options.Content is { } content ? new GameFolders(data, content) : GameFolders.Find(data, AppContext.BaseDirectory);

        _stage = new Stage(window, folders);
        if (isOpenAlready)
            World.Current.Service<PreferenceStore>().OnlyRead();
        Log.Written.Listen(static line => Console.Error.WriteLine($"{line.Severity}: {line.Text}"));
        if (options.Now is { } now)
            (_stage.Now, _stage.AsksForTime) = (now, false);
        if (options.Language is { } language)
            Texts.Language = language;
        if (options.IsDriven)
            _commands = new Commands(_stage, window);

        if (isOpenAlready)
            AlreadyOpen.Show();
        else if (options.Show is { } template)
            new SceneObject("Show").Add<TemplateShow>().Template = template;
        else if (options.Demo is { } demo)
            _demo = new DemoWindow(AllDemos.Make(demo), _stage);
        else
            Init.Start();
    }

    /// <summary>A command from the standard input has failed.</summary>
    public bool HasFailed => _commands is { HasFailed: true };

    /// <summary>Returns when the game is over; true if it wants to start anew.</summary>
    public bool Play()
    {
        while (true)
        {
            _stage.Frame();
            if (_stage.IsOver)
                break;
            if (Keys.WentDown(Key.F5))
                Templates.ForgetChanged();
            _demo?.TakeChosenStep();
            _commands?.Obey();
        }
        return World.Current.Ending == Ending.Restart;
    }

    public void Dispose()
    {
        _stage.Dispose();
        _folderLock?.Dispose();
        if (_trialFolder is not null)
            Directory.Delete(_trialFolder, recursive: true);
    }
}
