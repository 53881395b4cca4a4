using Engine;
using Quillmere;

namespace CorvellGame;

/// <summary>The bridge of the desktop. Its store is the <see cref="TestStore"/>.</summary>
public sealed class OrvikBaseEditor : OrvikBase
{
    private const int LengthOfId = 32;

    public override IStoreService StoreService => TestStore.Instance;

    public override bool IsTestStore => true;

    private static string AccountFile => Path.Combine(App.DataFolder, "account");

    public override string getPrivacyPolicyUrl() => Settings.PrivacyPage;

    /// <summary>Closes the front window if the player could; else asks whether he wants to leave. That question is such a window too.</summary>
    public override void exitGame()
    {
        UIBase? front = LayerManager.Instance.GetFrontWindow();
        if (front == null || !front.PressClose())
            UIMessageBoxExLogic.Create(GameManager.Instance.GetTranslation("window.leave.text"), MessageExType.CancelAndOk, ok: App.Quit);
    }

    public override void login(Action<string>? loginSuccess, Action<string>? loginFail)
    {
        base.login(loginSuccess, loginFail);
        SignIn();
    }

    public override void guestLogin(Action<string>? loginSuccess, Action<string>? loginFail)
    {
        base.guestLogin(loginSuccess, loginFail);
        SignIn();
    }

    public override void bindAccount(Action<string>? success, Action<string>? fail)
    {
        base.bindAccount(success, fail);
        SignIn();
    }

    /// <summary>The account's id is kept, so that signing in again finds the same copy.</summary>
    public override void logout(Action? callback)
    {
        base.logout(callback);
        Listener.onLogout();
    }

    public override void pay(int price, int productId, string productName, string productDesc)
    {
        if (TestStore.Instance.IsBusy)
            return;
        base.pay(price, productId, productName, productDesc);
        TestStore.Instance.Pay(productId, Listener);
    }

    public override void reportOrderComplete(string? kalderOrderId, string? channelOrderId, string? productId, bool isReOrder) =>
        TestStore.Instance.Complete(kalderOrderId);

    public override void queryPayOrderInfo() => TestStore.Instance.Query(Listener);

    public override string getChannelName() => "desktop";

    public override void RestartApp() => App.Restart();

    /// <summary>The one account belongs to this installation: a long random text that nobody can guess.</summary>
    private void SignIn()
    {
        string id;
        try
        {
            id = File.Exists(AccountFile) ? File.ReadAllText(AccountFile) : "";
            // A power failure may have left the id half written.
            if (id.Length < LengthOfId)
            {
                id = Guid.NewGuid().ToString("N");
                File.WriteAllText(AccountFile, id);
            }
        }
        catch (Exception error)
        {
            Listener.onLoginFailed(error.HResult, error.Message);
            return;
        }
        Listener.onLoginSuccess(id);
    }
}
