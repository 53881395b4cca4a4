using CorvellGame;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Passes Escape on to a dialog that takes it, or else to <see cref="OrvikBase.exitGame"/>.</summary>
public sealed class ExitGame : Component
{
    protected override void OnFrame()
    {
        if (!Keys.WentDown(Key.Escape))
            return;
        if (LayerManager.Instance.GetMainCanvasTransform().Host.GetAll<ITakesEscape>().FindLast(dialog => dialog.TakesEscape) is { } front)
            front.OnEscape();
        else
            OrvikBase.Instance.exitGame();
    }
}
