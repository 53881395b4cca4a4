/*
 * Shows the settings window and turns its clicks into changes of DataSetting, account actions or
 * other windows. OnClick flips a choice, reports most clicks through TAEvent, and ends in
 * RefreshState, which draws everything anew from the stored values. The window keeps no copy of
 * the choices itself. Login and logout finish later, so they bring about their own refresh, by a
 * message and by a callback.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>Sound, music, language, and how the game helps the player.</summary>
public sealed class UISettingLogic : UISetting
{
    private const int LettersOfDeviceId = 25;
    /// <summary>
    /// This level is included: at 5 the account buttons cannot be pressed, at 6 they can, as far as
    /// they are shown.
    /// </summary>
    private const int FirstLevelWithAccount = 6;

    private static DataSetting Setting => DataSetting.Instance;

    public static UISettingLogic Create() => CreateUI<UISettingLogic>(CoreUILayer.Popup);

    protected override void OnCreate()
    {
        // Login only starts in OnClick, whose refresh may come before the outcome; this message
        // redraws the window when the login has succeeded.
        Listen(EventDefine.FACEBOOK_LOGIN_SUCCESS, RefreshState);
        RefreshState();
    }

    protected override void OnClick(string name)
    {
        switch (name)
        {
            case Buttons.MusicBtn:
                // Flipped first and read back for the report, so change_detail holds the new
                // state: switching music off reports 0.
                Setting.SetMusic(!Setting.GetMusic());
                Note("click_music", Setting.GetMusic());
                break;
            case Buttons.SoundBtn:
                Setting.SetGameSound(!Setting.GetGameSound());
                Note("click_sound", Setting.GetGameSound());
                break;
            case Buttons.AutoCollectBtn:
                Setting.SetAutoCollect(!Setting.GetAutoCollect());
                Note("click_autocollect", Setting.GetAutoCollect());
                break;
            case Buttons.DragModeBtn:
                Setting.SetDragOffset(!Setting.GetDragOffset());
                Note("click_drag", Setting.GetDragOffset());
                break;
            case Buttons.ConnectBtn:
                FacebookManager.Instance.Login(FacebookManager.FromSettings);
                Note("click_connect", true);
                break;
            case Buttons.LogOutBtn:
                // Reported when the question is opened, whatever the player then answers.
                AskForLogout();
                Note("click_logout", true);
                break;
            case Buttons.ContactBtn:
                NativeMethod.GotoEmail();
                Note("click_contact", true);
                break;
            // Both buttons lead to the same address, and neither click is reported.
            case Buttons.Terms or Buttons.Policy:
                App.OpenUrl(OrvikBase.Instance.getPrivacyPolicyUrl());
                break;
            case Buttons.LanguageBtn:
                Windows.SettingLanguage().Open();
                break;
        }
        // Runs after every click, even one that only opened something, so a new case needs no
        // drawing of its own.
        RefreshState();
    }

    /// <summary>
    /// Clicks that switch nothing, such as contact or logout, pass true and are reported as 1.
    /// </summary>
    private static void Note(string action, bool value) => TAEvent.SendEvent(
        TAEvent.SETTING_PROCESS,
        new OrderedDictionary<string, object?> { ["change_type"] = action, ["change_detail"] = value ? 1 : 0 });

    private static string Text([ContentName(ContentKind.Text)] string key) => GameManager.Instance.GetTranslation(key);

    /// <summary>The slider too, because colour alone must not tell on from off; the outline of the words follows their button.</summary>
    private static void Slide(Label words, Image slider, bool isOn)
    {
        words.Font = isOn ? "caption" : "caption.red";
        slider.Sprite = Sprites.Get(isOn ? "toggle_on" : "toggle_off");
    }

    /// <summary>
    /// Can be called at any time, as it sets each control from the stores and adds nothing to what
    /// was there. The order counts in one place: whether the description is shown depends on
    /// m_ConnectBtn.Active, so that has to be set before.
    /// </summary>
    private void RefreshState()
    {
        ShowMusic(Setting.GetMusic());
        ShowSound(Setting.GetGameSound());
        ShowSwitch(m_AutoCollectBtn, m_AutoCollectText, m_AutoCollectSlider, Setting.GetAutoCollect());
        ShowSwitch(m_DragModeBtn, m_DragModeText, m_DragModeSlider, Setting.GetDragOffset());

        // A mouse holds a piece where it took it, so the switch would change nothing.
        m_DragModeBtn.Active = Fingers.HaveTouched;
        // Without a page there is nobody to write to.
        m_ContactBtn.Active = Settings.SupportPage.Length > 0;

        string device = TAEvent.GetDeviceId();
        // An id of 30 letters is cut to its first 25. The length is tested because the range would
        // throw on a shorter id, which is shown whole.
        m_UserId.Text = Texts.Get("window.setting.user.id", device.Length > LettersOfDeviceId ? device[..LettersOfDeviceId] : device);
        m_VersionText.Text = "V" + App.Version;
        m_Desc.Text = AboutCopy();

        bool mayConnect = LevelManager.Instance.GetUserLevel() >= FirstLevelWithAccount;
        m_ConnectBtn.Interactable = m_LogOutBtn.Interactable = mayConnect;
        SetImageIcon(m_ConnectBtn, mayConnect ? "btn_blue_medium" : "btn_gray_medium");

        // There is no account to sign in to on a desktop, and nothing to restore or delete.
        m_ConnectBtn.Active = m_LogOutBtn.Active = m_RestoreBtn.Active = m_DeleteAccountBtn.Active = m_UserCenterBtn.Active = false;
        // Hidden when there is no address, so that OnClick is not led to open an empty one.
        m_Terms.Active = m_Policy.Active = m_Account.Active = OrvikBase.Instance.getPrivacyPolicyUrl().Length > 0;
        // Without an account the sentence asks the player to sign in.
        m_Desc.Active = m_ConnectBtn.Active || DataUser.Instance.GetShortUserId().Length > 0;
    }

    /// <summary>
    /// For switches whose words stay the same. Music and sound have methods of their own because
    /// their icon and text change as well.
    /// </summary>
    private void ShowSwitch(Button button, Label words, Image slider, bool isOn)
    {
        SetImageIcon(button, isOn ? "btn_green_long1" : "btn_red_long1");
        Slide(words, slider, isOn);
    }

    private void ShowMusic(bool isOn)
    {
        SetImageIcon(m_MusicBtn, isOn ? "btn_green_small" : "btn_red_small");
        // Not SetImageIcon, which would move the icon to its place in a cell.
        m_MusicOn.Sprite = Sprites.Get(isOn ? "icon_music_on" : "icon_music_off");
        Slide(m_MusicText, m_MusicSlider, isOn);
        m_MusicText.Text = Text(isOn ? "window.setting.music.on" : "window.setting.music.off");
    }

    private void ShowSound(bool isOn)
    {
        SetImageIcon(m_SoundBtn, isOn ? "btn_green_small" : "btn_red_small");
        m_SoundOn.Sprite = Sprites.Get(isOn ? "icon_voice_on" : "icon_voice_off");
        Slide(m_SoundText, m_SoundSlider, isOn);
        m_SoundText.Text = Text(isOn ? "window.setting.sound.on" : "window.setting.sound.off");
    }

    /// <summary>
    /// A user id goes before everything else: "ab12" is put into the sentence as "ab12…". Only
    /// without one does the login reward decide between the two other texts.
    /// </summary>
    private static string AboutCopy()
    {
        string id = DataUser.Instance.GetShortUserId();
        if (id.Length > 0)
            return Texts.Get("window.setting.cloud.data.saved.text", id + "…");
        return Text(DataUser.Instance.GetFacebookLoginRewarded() ? "window.setting.cloud.data.text2" : "window.setting.cloud.data.text");
    }

    /// <summary>
    /// Nothing is changed until the player confirms and Logout calls back; only then are the
    /// Facebook id and both waiting marks of the storage cleared.
    /// </summary>
    private void AskForLogout() =>
        UIMessageBoxExLogic.Create(Text("window.cloud.data.logout.text"), MessageExType.CancelAndOk, ok: () => FacebookManager.Instance.Logout(() =>
        {
            DataUser.Instance.SetFacebookUserId("");
            DataStorage.Instance.SetWaitingResumeStorage(false, false);
            DataStorage.Instance.SetWaitingUploadStorage(false, false);
            // The window may have been closed before the logout was done. The data above is
            // cleared all the same; only the redrawing needs a living window.
            if (!IsDestroyed)
                RefreshState();
        }));
}
