using Engine.Drawing;
using Engine.UI;

namespace Engine.Testing;

/// <summary>Shows a demo, with a button for each step beside it.</summary>
public sealed class DemoWindow
{
    private DemoStep? _chosen;

    public DemoWindow(Demo demo, Stage stage)
    {
        IReadOnlyList<DemoStep> steps = demo.Begin(stage);
        SceneObject list = Templates.Make("Parts/DemoSteps");
        list.KeepAcrossScenes = true;
        Transform sample = list.Transform.FindBelow("Step")!; // The template has it.
        foreach (DemoStep step in steps)
        {
            SceneObject row = sample.Host.Copy(sample.Parent!.Host); // It stands in a column.
            row.Name = $"Step {step.Name}";
            row.Active = true;
            row.Require<Button>().Clicked = () => _chosen = step;
            row.GetAll<Label>()[0].Text = step.Name;
        }
    }

    /// <summary>Takes the step whose button was clicked. Belongs between two frames, because a step runs frames itself.</summary>
    public void TakeChosenStep()
    {
        if (_chosen is not { } step)
            return;
        _chosen = null;
        Take(step);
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
