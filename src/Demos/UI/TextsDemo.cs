using Engine.UI;

namespace Quillmere.Demos;

/// <summary>Every font of the game, in letters of all languages, and a field to write into.</summary>
public sealed class TextsDemo : Demo
{
    protected override void Build() => Templates.Make("Prefabs/Demos/Texts");

    protected override void Steps() => Step("writes", () =>
    {
        Stage.Click("Field");
        Stage.Type("Wilhelmina Plum");
        Assert.That(Stage.Find<InputField>("Field").Text, Is.EqualTo("Wilhelmina P"));
    });
}
