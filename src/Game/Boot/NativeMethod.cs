using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Opens pages outside the game.</summary>
public static class NativeMethod
{
    /// <summary>Copies the details that support needs to the clipboard, and opens the support page.</summary>
    public static void GotoEmail()
    {
        string account = DataUser.Instance.GetShortUserId();
        App.Copy($"""
            --------------------------------
            VERSION: {App.Version}
             dev:{TAEvent.GetDeviceId()}{(account.Length > 0 ? " fId:" + account : "")}
            These information is crucial, DO NOT DELETE THEM.
            """);
        if (Settings.SupportPage.Length > 0)
            App.OpenUrl(Settings.SupportPage);
        GameManager.Instance.ShowTipByKey("tips.support.copied");
    }
}
