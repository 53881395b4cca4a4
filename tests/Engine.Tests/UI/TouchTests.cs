using System.Numerics;
using Engine.Drawing;

namespace Engine.Tests.UI;

/// <summary>A window of 1920 × 1080 with fingers. Its middle is 0, 0 for objects and 960, 540 for fingers.</summary>
public abstract class TouchTests : StageTests
{
    protected static readonly Vector2 Middle = new(960, 540);

    protected SceneObject Window { get; private set; } = null!;

    [SetUp]
    public void MakeWindow()
    {
        Window = new SceneObject("Window");
        Window.Add<Canvas>();
    }

    protected static RectTransform Box(string name, SceneObject parent, float x, float y, float width, float height)
    {
        var rectangle = (RectTransform)new SceneObject(name, parent).Transform;
        rectangle.SizeDelta = new Vector2(width, height);
        rectangle.AnchoredPosition = new Vector2(x, y);
        return rectangle;
    }

    /// <summary>Runs a frame after a finger went down, counted from the middle of the window.</summary>
    protected void Press(float x, float y, int finger = 0) => Happen(DeviceEventKind.FingerDown, x, y, finger);

    protected void MoveTo(float x, float y, int finger = 0) => Happen(DeviceEventKind.FingerMove, x, y, finger);

    protected void Release(float x, float y, int finger = 0) => Happen(DeviceEventKind.FingerUp, x, y, finger);

    /// <summary>Down and up within one frame.</summary>
    protected void Click(float x, float y)
    {
        Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.FingerDown, 0, Middle + new Vector2(x, y)));
        Release(x, y);
    }

    /// <summary>From one place to another in five frames, and up in a sixth.</summary>
    protected void Drag(Vector2 from, Vector2 to)
    {
        Press(from.X, from.Y);
        for (int i = 1; i <= 5; i++)
        {
            Vector2 at = Vector2.Lerp(from, to, i / 5f);
            MoveTo(at.X, at.Y);
        }
        Release(to.X, to.Y);
    }

    protected void TurnWheel(float notches, float x, float y)
    {
        Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.Wheel, 0, Middle + new Vector2(x, y), notches));
        Stage.Frame();
    }

    private void Happen(DeviceEventKind what, float x, float y, int finger)
    {
        Stage.Backend.Events.Add(new DeviceEvent(what, finger, Middle + new Vector2(x, y)));
        Stage.Frame();
    }
}
