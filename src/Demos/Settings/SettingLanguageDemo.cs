/*
 * Opens the language window and checks that the tick sits on the current language, and that
 * choosing the same one again leaves the window open.
 */
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>The languages of the game.</summary>
public sealed class SettingLanguageDemo : WindowDemo
{
    protected override void Open()
    {
        DemoPlayer.Load();
        UISettingLanguageLogic.Create();
    }

    protected override void Steps() => Step("keeps the language", () =>
    {
        // Two languages have buttons under other names, such as "SimpleChinese" for "Simplified";
        // the rest match.
        string chosen = Texts.Language switch { "Simplified" => "SimpleChinese", "Taiwan" => "TraditionalChinese", var language => language };
        Assert.That(Stage.Find<Image>("Tick").Transform.Parent, Is.SameAs(Stage.Find<Image>(chosen).Transform), "Colour alone does not show which one it is.");
        Stage.Click(chosen);
        Assert.That(Stage.All<UISettingLanguageLogic>().Single().UIIsClose(), Is.False);
    });
}
