using Engine;
using Engine.Testing;
using Engine.UI;
using Quillmere.Demos;

namespace Quillmere.Workbench;

/// <summary>The game as its makers start it: it can also show demos and single templates, and play by commands.</summary>
internal static class Program
{
    private static int Main(string[] arguments)
    {
        var options = new WorkbenchOptions();
        return Quillmere.Program.Run(arguments, options, () => Play(options));
    }

    /// <returns>As <see cref="Quillmere.Program.Run"/> wants it.</returns>
    private static int? Play(WorkbenchOptions options)
    {
        // Showing a template or a demo must not change the player's save.
        using TrialFolder? trial = options.Data is null && (options.Show ?? options.Demo) is not null ? new TrialFolder() : null;
        using var game = new RunningGame(options, trial?.Path);
        // Ends with the game.
        var stage = new Stage(game.Window, game.Host);
        Commands? commands = options.IsDriven ? new Commands(stage, game.Window) : null;
        DemoWindow? demo = null;
        if (options.Show is { } template)
            new SceneObject("Show").Add<TemplateShow>().Template = template;
        else if (options.Demo is { } name)
            demo = new DemoWindow(AllDemos.Make(name), stage);
        else
            game.Begin();

        while (true)
        {
            stage.Frame();
            if (stage.IsOver)
                break;
            if (Keys.WentDown(Key.F5))
                Templates.ForgetChanged();
            demo?.TakeChosenStep();
            commands?.Obey();
        }
        if (game.WantsRestart)
            return null;
        return commands is { HasFailed: true } ? Quillmere.Program.Failed : Quillmere.Program.Succeeded;
    }
}
