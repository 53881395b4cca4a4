using Engine.Assets;
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>Sound, music, language, and how the game helps the player.</summary>
public sealed class SettingDemo : WindowDemo
{
    protected override void Open()
    {
        // With all buttons that it can have.
        File.WriteAllText(Path.Combine(App.DataFolder, Settings.FileName), """{"PrivacyPage":"https://localhost/","SupportPage":"https://localhost/"}""");
        DemoPlayer.Load();
        UISettingLogic.Create();
    }

    protected override void Steps()
    {
        bool had = DataSetting.Instance.GetMusic();
        Step("no music", () =>
        {
            // A finger, which brings the switch that only a touch screen needs.
            Stage.Tap("MusicBtn");
            Assert.That(DataSetting.Instance.GetMusic(), Is.Not.EqualTo(had));
        });
        Step("pieces stay down", () =>
        {
            Stage.Click("DragModeBtn");
            Assert.That(Stage.Find<Image>("DragModeBtn/Slider").Sprite?.Name, Is.EqualTo(DataSetting.Instance.GetDragOffset() ? "toggle_on" : "toggle_off"));
        });
        Step("asks nobody to sign in", () => Assert.That(Stage.All<Label>().Select(label => label.Text), Has.None.EqualTo(Texts.Get("window.setting.cloud.data.text"))));
        Step("music again", () =>
        {
            Stage.Click("MusicBtn");
            Assert.That(DataSetting.Instance.GetMusic(), Is.EqualTo(had));
        });
    }
}
