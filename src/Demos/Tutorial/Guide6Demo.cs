using System.Numerics;

namespace Quillmere.Demos;

/// <summary>Tamsin waits for a click, and the main screen stays hidden after it.</summary>
public sealed class Guide6Demo : LessonSceneDemo
{
    private int _calls;

    protected override void Open()
    {
        _calls = 0;
        Windows.Guide6(Vector2.Zero, () => _calls++).Open();
    }

    protected override void Steps() => Step("goes on", () =>
    {
        Stage.Click("NextBtn");
        Assert.That(_calls, Is.EqualTo(1));
        Assert.That(Stage.All<UIFrameLogic>(), Is.Empty);
    });
}
