using System.Numerics;

namespace Quillmere.Demos;

/// <summary>A line of a lesson over the bare island.</summary>
public sealed class Guide5Demo : LessonSceneDemo
{
    protected override void Open() => Windows.Guide5(Vector2.Zero, "guide.13").Open();

    protected override void Steps() => Step("the main screen is gone", () => Assert.That(Stage.All<UIFrameLogic>(), Is.Empty));
}
