using Engine;
using Quillmere;

namespace CorvellGame;

/// <summary>
/// What the game asks of the platform that it runs on: accounts, payment, leaving. A platform overrides what it can do, and
/// answers through <see cref="Listener"/>.
/// </summary>
public abstract class OrvikBase : Component
{
    private OrvikListener? _listener;

    /// <summary>The bridge of this platform.</summary>
    public static OrvikBase Instance => App.Manager<OrvikBaseEditor>() is { } bridge ? bridge : throw new InvalidOperationException("The bridge is gone, because the game has ended.");

    /// <summary>The number of the product that was last asked to be paid; 0 before the first.</summary>
    public int PayingProductId { get; private set; }

    public Action? LogoutCallback { get; private set; }

    /// <summary>Gets the account's id.</summary>
    public Action<string>? LoginSuccess { get; private set; }

    /// <summary>Gets the platform's message.</summary>
    public Action<string>? LoginFail { get; private set; }

    /// <summary>Hears all answers of the platform. It is made by <see cref="init"/>, on the main thread.</summary>
    public OrvikListener Listener => _listener ??= new OrvikListener(this, OrvikHandler.Instance);

    /// <summary>Knows the prices; null if the platform has no store.</summary>
    public virtual IStoreService? StoreService => null;

    /// <summary>The store takes no money, and every button with a price says so.</summary>
    public virtual bool IsTestStore => false;

    public virtual void init()
    {
        _ = (Listener, OrvikPayManager.Instance.producs);
        setIsCustomLogin();
    }

    public virtual void setIsCustomPolicy()
    {
    }

    public virtual void showPrivacyPolicyEvent()
    {
    }

    public virtual void setAgreePolicy()
    {
    }

    public virtual bool isAgreePolicy() => true;

    public virtual string getUserProtocolUrl() => "";

    /// <summary>Empty if there is no such page.</summary>
    public virtual string getPrivacyPolicyUrl() => "";

    public virtual void setIsCustomRealName()
    {
    }

    public virtual void realNameCertification()
    {
    }

    public virtual bool isRealNameCertification() => true;

    /// <summary>The player has pressed Escape.</summary>
    public virtual void exitGame()
    {
    }

    public virtual void login(Action<string>? loginSuccess, Action<string>? loginFail) => (LoginSuccess, LoginFail) = (loginSuccess, loginFail);

    public virtual void setIsCustomLogin()
    {
    }

    public virtual void guestLogin(Action<string>? loginSuccess, Action<string>? loginFail) => (LoginSuccess, LoginFail) = (loginSuccess, loginFail);

    public virtual void autoLogin()
    {
    }

    public virtual void showUserCenter()
    {
    }

    public virtual bool isSupportBindAccount() => true;

    public virtual void bindAccount(Action<string>? success, Action<string>? fail) => (LoginSuccess, LoginFail) = (success, fail);

    public virtual void logout(Action? callback) => LogoutCallback = callback;

    public virtual void startPlayingGame()
    {
    }

    /// <summary>Asks the player to pay for a product of <see cref="OrvikProducts"/>.</summary>
    public virtual void pay(int price, int productId, string productName, string productDesc) => PayingProductId = productId;

    /// <summary>The goods of an order are safely the player's, so the store may forget it.</summary>
    public virtual void reportOrderComplete(string? kalderOrderId, string? channelOrderId, string? productId, bool isReOrder)
    {
    }

    /// <summary>Asks for the orders that were paid and not reported complete.</summary>
    public virtual void queryPayOrderInfo()
    {
    }

    /// <summary>Where the player got the game from.</summary>
    public virtual string getChannelName() => "";

    /// <summary>What systems call the game.</summary>
    public virtual string getPackageName() => "quillmere";

    /// <summary>The programs of this computer. A desktop has no such list, and nobody's computer is searched.</summary>
    public IReadOnlyList<string> InstalledPackages { get; set; } = [];

    public virtual void RestartApp()
    {
    }
}
