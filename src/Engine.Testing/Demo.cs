namespace Engine.Testing;

/// <summary>
/// Shows something of the game and names the steps that one can take with it. The test runner goes through all steps;
/// in a window each has a button.
/// </summary>
public abstract class Demo
{
    /// <summary>What has just been built or clicked needs so long to open, fall or fly.</summary>
    private const float SecondsToSettle = 1;

    private readonly List<DemoStep> _steps = [];
    private readonly HashSet<Transform> _before = [];
    private Stage? _stage;

    /// <summary>For the steps: what a player does and sees.</summary>
    protected Stage Stage => _stage ?? throw new InvalidOperationException("A demo has its stage once it is played.");

    /// <summary>Goes through all steps.</summary>
    /// <param name="stage">Where it is played.</param>
    /// <param name="look">Runs at the beginning and after each step.</param>
    public void Play(Stage stage, Action look)
    {
        IReadOnlyList<DemoStep> steps = Begin(stage);
        look();
        foreach (DemoStep step in steps)
        {
            // Printed first, so that the last line of a failed test names its step.
            Console.WriteLine($"Step: {step.Name}");
            step.Take();
            stage.Run(SecondsToSettle);
            look();
        }
    }

    /// <summary>Takes away what was shown. Another demo, or the same once more, can follow on this stage.</summary>
    public virtual void Leave()
    {
        foreach (Transform made in World.Current.Root.Transform.Children.Where(made => !_before.Contains(made) && !made.Host.KeepAcrossScenes).ToArray())
            made.Host.Destroy();
        Stage.Frame();
    }

    /// <summary>Builds the demo and returns its steps.</summary>
    internal IReadOnlyList<DemoStep> Begin(Stage stage)
    {
        _stage = stage;
        Arrive();
        KeepScene();
        Build();
        stage.Run(SecondsToSettle);
        _steps.Clear();
        Steps();
        return _steps;
    }

    /// <summary>What is there now outlasts the demo. One that loads a scene calls it again.</summary>
    protected void KeepScene() => _before.UnionWith(World.Current.Root.Transform.Children);

    /// <summary>Brings the game to where this can be shown, if it is not there yet.</summary>
    protected virtual void Arrive()
    {
    }

    /// <summary>Makes what is shown, such as an open window. A second later the steps begin.</summary>
    protected abstract void Build();

    /// <summary>Calls <see cref="Step"/> for each step, in the order in which the tests take them.</summary>
    protected abstract void Steps();

    /// <param name="name">Says what happens: "digs".</param>
    /// <param name="take">Does something and checks what came of it. The next step follows a second later.</param>
    protected void Step(string name, Action take) => _steps.Add(new DemoStep(name, take));
}

internal sealed record DemoStep(string Name, Action Take);
