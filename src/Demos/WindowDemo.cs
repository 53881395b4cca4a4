using CorvellGame;

namespace Quillmere.Demos;

/// <summary>A demo of a window, in a game that has got as far as to open some.</summary>
public abstract class WindowDemo : Demo
{
    private const float SecondsToClose = 1;

    private readonly HashSet<UIBase> _before = [];

    public override void Leave()
    {
        foreach (UIBase window in Stage.All<UIBase>().Except(_before))
            window.OnClose();
        Stage.Run(SecondsToClose);
        base.Leave();
    }

    protected override void Arrive()
    {
        TimerManager.Instance.Init();
        GameManager.Instance.enterGame = true;
    }

    protected sealed override void Build()
    {
        _before.UnionWith(Stage.All<UIBase>());
        Open();
    }

    /// <summary>Opens the window.</summary>
    protected abstract void Open();

    /// <summary>The data of a piece that stands nowhere.</summary>
    protected static MergeObject Unplaced(string obid) => PieceFactory.Create(obid) ?? throw new ArgumentException($"There is no piece \"{obid}\".", nameof(obid));
}
