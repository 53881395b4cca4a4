using Pelmor;
using Quillmere;

namespace CorvellGame;

/// <summary>Starts the assets of the game, once its time is known. The island comes by itself, so the game names no scene.</summary>
public sealed class Initializer : Pelmor.Initializer
{
    /// <summary>The assets are ready. It runs before a scene is loaded.</summary>
    public Action? onInitComplete { get; set; }

    public void Init() => Begin();

    /// <summary>It waits for <see cref="Init"/>.</summary>
    protected override void OnFirstFrame()
    {
    }

    protected override void Fail(string error) => StartFailure.Show(new BrokenAssetException(Assets.Versions, error));

    protected override void Launch()
    {
        onInitComplete?.Invoke();
        base.Launch();
    }
}
