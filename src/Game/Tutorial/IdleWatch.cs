using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Lets the idle hints of the main island wait while the player does something: a press anywhere or the wheel, but no mere move of the mouse.</summary>
public sealed class IdleWatch : Component
{
    protected override void OnFirstFrame()
    {
        Listen(Fingers.Down, _ => GuideManager.Instance.ClearWaitTime());
        Listen(Fingers.Up, _ => WaitAnew());
        GuideManager.Instance.StartUpdateTimer();
    }

    protected override void OnFrame()
    {
        if (Fingers.Pinch is not null)
            WaitAnew();
    }

    private static void WaitAnew()
    {
        GuideManager.Instance.StartUpdateTimer();
        ObstacleManager.Instance.StartWaiting();
    }
}
