using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Sound, music, language, and how the game helps the player.</summary>
public sealed class UISettingLogic : UISetting
{
    private const int LettersOfDeviceId = 25;
    private const int FirstLevelWithAccount = 6;

    private static DataSetting Setting => DataSetting.Instance;

    public static UISettingLogic Create() => CreateUI<UISettingLogic>("Prefabs/UI/UISetting", CoreUILayer.Popup);

    protected override void OnCreate() => RefreshState();

    protected override void OnClick(string name)
    {
        switch (name)
        {
            case "MusicBtn":
                Setting.SetMusic(!Setting.GetMusic());
                Note("click_music", Setting.GetMusic());
                break;
            case "SoundBtn":
                Setting.SetGameSound(!Setting.GetGameSound());
                Note("click_sound", Setting.GetGameSound());
                break;
            case "AutoCollectBtn":
                Setting.SetAutoCollect(!Setting.GetAutoCollect());
                Note("click_autocollect", Setting.GetAutoCollect());
                break;
            case "DragModeBtn":
                Setting.SetDragOffset(!Setting.GetDragOffset());
                Note("click_drag", Setting.GetDragOffset());
                break;
            case "ConnectBtn":
                FacebookManager.Instance.Login(FacebookManager.FromSettings);
                Note("click_connect", true);
                break;
            case "LogOutBtn":
                AskForLogout();
                Note("click_logout", true);
                break;
            case "ContactBtn":
                NativeMethod.GotoEmail();
                Note("click_contact", true);
                break;
            case "Terms" or "Policy":
                App.OpenUrl(Settings.PrivacyPage);
                break;
            case "LanguageBtn":
                Windows.SettingLanguage().Open();
                break;
        }
        RefreshState();
    }

    private static void Note(string action, bool value) => TAEvent.SendEvent(
        TAEvent.SETTING_PROCESS,
        new OrderedDictionary<string, object?> { ["change_type"] = action, ["change_detail"] = value ? 1 : 0 });

    private static string Text([ContentName(ContentKind.Text)] string key) => GameManager.Instance.GetTranslation(key);

    private void RefreshState()
    {
        ShowSwitch(m_MusicBtn, Setting.GetMusic(), "MusicOn", "icon_music", "window.setting.music");
        ShowSwitch(m_SoundBtn, Setting.GetGameSound(), "SoundOn", "icon_voice", "window.setting.sound");
        SetImageIcon(m_AutoCollectBtn, Setting.GetAutoCollect() ? "btn_green_long1" : "btn_red_long1");
        SetImageIcon(m_DragModeBtn, Setting.GetDragOffset() ? "btn_green_long1" : "btn_red_long1");

        m_UserId.Text = Texts.Get("window.setting.user.id", TAEvent.GetDeviceId()[..LettersOfDeviceId]);
        m_VersionText.Text = "V" + App.Version;
        m_Desc.Text = AboutCopy();

        bool mayConnect = LevelManager.Instance.GetUserLevel() >= FirstLevelWithAccount;
        m_ConnectBtn.Interactable = m_LogOutBtn.Interactable = mayConnect;
        SetImageIcon(m_ConnectBtn, mayConnect ? "btn_blue_medium" : "btn_gray_medium");

        // There is no account to sign in to on a desktop, and nothing to restore or delete.
        m_ConnectBtn.Active = m_LogOutBtn.Active = m_RestoreBtn.Active = m_DeleteAccountBtn.Active = m_UserCenterBtn.Active = false;
        m_Terms.Active = m_Policy.Active = Settings.PrivacyPage.Length > 0;
    }

    private void ShowSwitch(UITarget button, bool isOn, string iconName, string icon, string key)
    {
        SetImageIcon(button, isOn ? "btn_green_small" : "btn_red_small");
        // Its place is that of the template; the table of icons is for cells.
        if (GetImageControl(button, iconName) is { } picture)
            picture.Sprite = SpritesManager.Instance.GetSpriteById(icon + (isOn ? "_on" : "_off"));
        SetTextMesh(button, Text(key + (isOn ? ".on" : ".off")), "Text");
    }

    private static string AboutCopy()
    {
        string id = DataUser.Instance.GetShortUserId();
        if (id.Length > 0)
            return Texts.Get("window.setting.cloud.data.saved.text", id + "…");
        return Text(DataUser.Instance.GetFacebookLoginRewarded() ? "window.setting.cloud.data.text2" : "window.setting.cloud.data.text");
    }

    private void AskForLogout() =>
        UIMessageBoxExLogic.Create(Text("window.cloud.data.logout.text"), MessageExType.CancelAndOk, ok: () => FacebookManager.Instance.Logout(() =>
        {
            DataUser.Instance.SetFacebookUserId("");
            DataStorage.Instance.SetWaitingResumeStorage(false, false);
            DataStorage.Instance.SetWaitingUploadStorage(false, false);
            if (!IsDestroyed)
                RefreshState();
        }));
}
