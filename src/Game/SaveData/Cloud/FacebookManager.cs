using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Signs the player in, so that a copy of the save can be kept under the account.</summary>
public sealed class FacebookManager : Singleton<FacebookManager>
{
    public const int FromRecovery = 1;
    public const int FromSettings = 2;

    /// <summary>Kept for whoever starts the sign-in himself. A login is told by <see cref="EventDefine.FACEBOOK_LOGIN_SUCCESS"/> alone.</summary>
    public Action? onLoginEvent { get; private set; }

    public void InitSdk(Action onLoginEvent) => this.onLoginEvent = onLoginEvent;

    public void OnInitComplete() => Log.Info("FacebookManager InitComplete");

    /// <param name="loginSource"><see cref="FromRecovery"/> or <see cref="FromSettings"/>.</param>
    public void Login(int loginSource) => OrvikBase.Instance.guestLogin(
        uid =>
        {
            DataUser.Instance.SetFacebookUserId(uid);
            TAEvent.SendUserProps(TAEventType.ONCE, TAEvent.FACEBOOK_USER_ID, DataUser.Instance.GetShortUserId());
            DataStorage.Instance.SetResumeSource(loginSource);
        },
        message =>
        {
            Log.Info($"FacebookManager User cancelled login {message}");
            GameManager.Instance.ShowTipByKey("tips.connect.fail");
        });

    public void Logout(Action? onComplete) => OrvikBase.Instance.logout(() => onComplete?.Invoke());
}
