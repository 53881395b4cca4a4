using CorvellGame;
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>The languages of the game.</summary>
public sealed class SettingLanguageDemo : WindowDemo
{
    private UIBase? _window;

    protected override void Open()
    {
        DemoPlayer.Load();
        _window = UISettingLanguageLogic.Create();
    }

    protected override void Steps() => Step("keeps the language", () =>
    {
        Stage.Click(Texts.Language switch { "Simplified" => "SimpleChinese", "Taiwan" => "TraditionalChinese", var language => language });
        Assert.That(_window!.UIIsClose(), Is.False); // Opened before the first step.
    });
}
