/*
 * Opens the window over the mask of step 1, and checks that one click calls back once and removes
 * the window.
 */
namespace Quillmere.Demos;

/// <summary>Vessa lands.</summary>
public sealed class Guide3Demo : LessonSceneDemo
{
    private int _calls;

    protected override void Open()
    {
        // Starts from zero at each opening, so that exactly one call is right each time.
        _calls = 0;
        Mask(1);
        Windows.Guide3(() => _calls++).Open();
        Stage.Run(1);
    }

    protected override void Steps() => Step("goes ashore", () =>
    {
        Stage.Click("NextBtn");
        Assert.That(_calls, Is.EqualTo(1));
        Assert.That(Stage.All<UIGuide3Logic>(), Is.Empty);
    });
}
