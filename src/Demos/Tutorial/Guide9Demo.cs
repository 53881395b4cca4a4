using System.Numerics;

namespace Quillmere.Demos;

/// <summary>A line of a lesson over the bare island.</summary>
public sealed class Guide9Demo : LessonSceneDemo
{
    protected override void Open() => Windows.Guide9(Vector2.Zero, "guide.11").Open();

    protected override void Steps() => Step("the main screen is gone", () => Assert.That(Stage.All<UIFrameLogic>(), Is.Empty));
}
