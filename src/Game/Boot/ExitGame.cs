using CorvellGame;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Passes Escape on to <see cref="OrvikBase.exitGame"/>.</summary>
public sealed class ExitGame : Component
{
    protected override void OnFrame()
    {
        if (Keys.WentDown(Key.Escape))
            OrvikBase.Instance.exitGame();
    }
}
