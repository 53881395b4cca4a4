using CorvellGame;
using Engine;
using Pelmor;

namespace Quillmere;

/// <summary>Tells the player if an error keeps the island from being built. The building runs in the background, so no caller would notice.</summary>
public sealed class IslandWatch : Component
{
    private const string Scene = "MainScene";

    /// <summary>Seconds that building the island may still take after an error was logged.</summary>
    private const float SecondsAfterError = 10;

    /// <summary>Seconds that it may take if no error was logged.</summary>
    private const float SecondsWithoutError = 60;

    private string _mistake = "";

    protected override void OnAdded()
    {
        Listen(Log.Written, line =>
        {
            if (_mistake.Length > 0 || line.Severity != "Error")
                return;
            _mistake = line.Text;
            After(SecondsAfterError, Complain);
        });
        After(SecondsWithoutError, Complain);
        Listen(EventDefine.GAME_START, Destroy);
    }

    private void Complain()
    {
        // A computer that is merely slow must not cost the player the newest records.
        if (!Log.HasCaughtError || !StartFailure.FallsBack(_mistake))
            StartFailure.Show(new BrokenAssetException(Scene, _mistake.Length > 0 ? _mistake : "never stood"));
        Destroy();
    }
}
