using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Ways out of the game.</summary>
public static class NativeMethod
{
    /// <summary>Copies what we need to know for an answer, and opens the page on which players write to us.</summary>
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
