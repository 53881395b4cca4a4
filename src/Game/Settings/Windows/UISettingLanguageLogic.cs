using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.UI;

namespace Quillmere;

/// <summary>Lets the player choose the language of the game.</summary>
public sealed class UISettingLanguageLogic : UISettingLanguage
{
    /// <summary>The letters of another language have to be made first; the loading picture covers it.</summary>
    private const float SecondsOfLoading = 6;

    private (Button Button, string Language)[] Choices =>
    [
        (m_English, "English"),
        (m_French, "French"),
        (m_German, "German"),
        (m_Portuguese, "Portuguese"),
        (m_SimpleChinese, "Simplified"),
        (m_TraditionalChinese, "Taiwan"),
    ];

    public static UISettingLanguageLogic Create() => CreateUI<UISettingLanguageLogic>(CoreUILayer.Popup);

    protected override void OnCreate()
    {
        foreach ((Button button, string language) in Choices)
        {
            SetImageIcon(button, language == Texts.Language ? "btn_blue_long1" : "btn_green_long1");
            if (language == Texts.Language)
                m_Tick.Transform.SetParent(button.Transform, keepPlace: false);
            AddButtonClick(button, () => OnSwitchLanguage(language, SecondsOfLoading, EventDefine.ON_CLOSE_MAINLOADING));
        }
    }

    /// <param name="language">Nothing happens if it is the current one.</param>
    /// <param name="seconds">How long the loading picture covers it.</param>
    /// <param name="ending">What is sent then, to take the picture away.</param>
    internal static void OnSwitchLanguage(string language, float seconds, Message ending)
    {
        if (language == Texts.Language)
            return;
        UIMainLoadingLogic.Create();
        // The routine has no owner, because it closes this window and must go on afterwards.
        Routine.Run(OnWaitBroad(language, seconds, ending));
    }

    private static IEnumerator<Wait> OnWaitBroad(string language, float seconds, Message ending)
    {
        yield return Wait.Frame;
        Texts.Language = language;
        UIManager.Instance.CloseUI(ModuleEnum.UISettingLanguageLogic);
        UIManager.Instance.CloseUI(ModuleEnum.UISettingLogic);
        yield return Wait.RealSeconds(seconds);
        ending.Send();
    }
}
