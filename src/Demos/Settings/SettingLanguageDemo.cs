using Engine.Assets;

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
        Stage.Click(Texts.Language switch { "Simplified" => "SimpleChinese", "Taiwan" => "TraditionalChinese", var language => language });
        Assert.That(Stage.All<UISettingLanguageLogic>().Single().UIIsClose(), Is.False);
    });
}
