using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Deletes the copy of the island on the server and signs the player out. The island on this computer stays.</summary>
public sealed class UIConfirmDeleteAccountLogic : UIConfirmDeleteAccount
{
    public static UIConfirmDeleteAccountLogic Create() => CreateUI<UIConfirmDeleteAccountLogic>(CoreUILayer.Popup);

    protected override void OnClick(string name)
    {
        if (name == Buttons.NoBtn)
        {
            OnClose();
            return;
        }
        EventDefine.OPEN_WAIT_LOADING.Send();
        // Not as a routine of the window, because he may close it before a slow server has answered.
        Routine.Run(NetStorgae.Instance.DeleteArchive(
            () => FacebookManager.Instance.Logout(Finish),
            error =>
            {
                Log.Warn($"The copy of the island was not deleted: {error}");
                EventDefine.CLOSE_WAIT_LOADING.Send();
            }));
    }

    private void Finish()
    {
        DataUser.Instance.SetFacebookUserId("");
        // First the message, because a login makes the player choose between two islands, and here nothing is left to choose.
        EventDefine.FACEBOOK_LOGIN_SUCCESS.Send();
        DataStorage.Instance.SetWaitingResumeStorage(false, false);
        DataStorage.Instance.SetWaitingUploadStorage(false, false);
        if (!IsDestroyed)
            OnClose();
        EventDefine.CLOSE_WAIT_LOADING.Send();
    }
}
