using CorvellGame;
using Engine;
using Pelmor;

namespace Quillmere;

/// <summary>Speaks up if a mistake keeps the island from being built, which happens beside everything else: nobody waits for it.</summary>
public sealed class IslandWatch : Component
{
    private const string Scene = "MainScene";

    /// <summary>Seconds that an island may take after something went wrong.</summary>
    private const float Patience = 10;

    private string _mistake = "";

    protected override void OnAdded()
    {
        Listen(Log.Written, line =>
        {
            if (_mistake.Length > 0 || line.Severity != "Error")
                return;
            _mistake = line.Text;
            After(Patience, () => StartFailure.Show(new BrokenAssetException(Scene, _mistake)));
        });
        Listen(EventDefine.GAME_START, Destroy);
    }
}
