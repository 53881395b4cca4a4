using CorvellGame;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Escape asks whether the player wants to go.</summary>
public sealed class ExitGame : Component
{
    protected override void OnFrame()
    {
        if (Keys.WentDown(Key.Escape))
            OrvikBase.Instance.exitGame();
    }
}
