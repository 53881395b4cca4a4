using Engine.Drawing;
using Engine.UI;

namespace Engine.Testing;

/// <summary>Shows a demo in a window, with a button for each step beside it.</summary>
public static class DemoWindow
{
    /// <summary>Returns once the window is closed.</summary>
    public static void Show(Demo demo, IBackend window, GameFolders folders)
    {
        using var stage = new Stage(window, folders);
        Log.Written.Listen(static line => Console.WriteLine($"{line.Severity}: {line.Text}"));
        DemoStep? chosen = null;
        IReadOnlyList<DemoStep> steps = demo.Begin(stage);
        SceneObject list = Templates.Make("Parts/DemoSteps");
        list.KeepAcrossScenes = true;
        Transform sample = list.Transform.FindBelow("Step")!; // The template has it.
        foreach (DemoStep step in steps)
        {
            SceneObject row = sample.Host.Copy(sample.Parent!.Host); // It stands in a column.
            row.Name = $"Step {step.Name}";
            row.Active = true;
            row.Get<Button>()!.Clicked = () => chosen = step;
            row.GetAll<Label>()[0].Text = step.Name;
        }
        while (!stage.IsOver)
        {
            stage.Frame();
            if (chosen is not { } step)
                continue;
            chosen = null;
            // Between two frames, because a step runs frames itself.
            Take(step);
        }
    }

    private static void Take(DemoStep step)
    {
        try
        {
            step.Take();
            Log.Info($"\"{step.Name}\" holds.");
        }
        catch (Exception error)
        {
            Log.Error($"\"{step.Name}\" failed: {error.Message}");
        }
    }
}
