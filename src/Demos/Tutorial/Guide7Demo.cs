namespace Quillmere.Demos;

/// <summary>Tamsin waits for a click, which brings the main screen back.</summary>
public sealed class Guide7Demo : LessonSceneDemo
{
    private int _calls;

    protected override void Open()
    {
        _calls = 0;
        Windows.Guide7(() => _calls++).Open();
    }

    protected override void Steps() => Step("goes on", () =>
    {
        Assert.That(Stage.All<UIFrameLogic>(), Is.Empty);
        Stage.Click("NextBtn");
        Assert.That(_calls, Is.EqualTo(1));
        Assert.That(Stage.All<UIFrameLogic>(), Is.Not.Empty);
    });
}
