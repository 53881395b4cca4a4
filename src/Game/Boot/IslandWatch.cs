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

    /// <summary>The same if nobody complained.</summary>
    private const float LongPatience = 60;

    private string _mistake = "";

    protected override void OnAdded()
    {
        Listen(Log.Written, line =>
        {
            if (_mistake.Length > 0 || line.Severity != "Error")
                return;
            _mistake = line.Text;
            After(Patience, Complain);
        });
        After(LongPatience, Complain);
        Listen(EventDefine.GAME_START, Destroy);
    }

    private void Complain()
    {
        StartFailure.Show(new BrokenAssetException(Scene, _mistake.Length > 0 ? _mistake : "never stood"));
        Destroy();
    }
}
