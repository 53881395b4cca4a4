using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Lets the player choose the language of the game.</summary>
public sealed class UISettingLanguageLogic : UISettingLanguage
{
    /// <summary>The letters of another language have to be made first; the loading picture covers it.</summary>
    private const float SecondsOfLoading = 6;

    private static readonly (string Button, string Language)[] Languages =
    [
        ("English", "English"),
        ("French", "French"),
        ("German", "German"),
        ("Portuguese", "Portuguese"),
        ("SimpleChinese", "Simplified"),
        ("TraditionalChinese", "Taiwan"),
    ];

    public static UISettingLanguageLogic Create() => CreateUI<UISettingLanguageLogic>("Prefabs/UI/UISettingLanguage", CoreUILayer.Popup);

    protected override void OnCreate()
    {
        for (int i = 0; i < Languages.Length; i++)
            SetImageIcon(FirstLanguageInView + i, Languages[i].Language == Texts.Language ? "btn_blue_long1" : "btn_green_long1");
    }

    protected override void OnClick(string name)
    {
        string? language = Array.Find(Languages, choice => choice.Button == name).Language;
        if (language is null || language == Texts.Language)
            return;
        UIMainLoadingLogic.Create();
        // Nobody's: this window closes on the way.
        Routine.Run(Switch(language));
    }

    /// <summary>After "Mask" and "CloseBtn".</summary>
    private const int FirstLanguageInView = 2;

    private static IEnumerator<Wait> Switch(string language)
    {
        yield return Wait.Frame;
        Texts.Language = language;
        UIManager.Instance.CloseUI(ModuleEnum.UISettingLanguageLogic);
        UIManager.Instance.CloseUI(ModuleEnum.UISettingLogic);
        yield return Wait.RealSeconds(SecondsOfLoading);
        EventDefine.ON_CLOSE_MAINLOADING.Send();
    }
}
