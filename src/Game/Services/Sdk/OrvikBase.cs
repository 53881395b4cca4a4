using System.Security.Cryptography;
using Engine;
using Quillmere;

namespace CorvellGame;

/// <summary>What the game asks of the computer that it runs on.</summary>
public sealed partial class OrvikBase : Singleton<OrvikBase>
{
    private const int BytesOfId = 16;

    private static string AccountFile => Path.Combine(App.DataFolder, "account");

    /// <summary>An account that belongs to this installation: a long random text that nobody can guess.</summary>
    public void guestLogin(Action<string> success, Action<string> fail)
    {
        string id;
        try
        {
            id = File.Exists(AccountFile) ? File.ReadAllText(AccountFile) : "";
            // A power failure may have left the id half written.
            if (id.Length < 2 * BytesOfId)
            {
                id = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(BytesOfId));
                File.WriteAllText(AccountFile, id);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            fail(error.Message);
            return;
        }
        success(id);
    }

    /// <summary>The account's id is kept, so that signing in again finds the same copy.</summary>
    public void logout(Action success) => success();

    /// <summary>Where the player got the game from.</summary>
    public string getChannelName() => "desktop";

    /// <summary>What systems call the game.</summary>
    public string getPackageName() => "quillmere";

    /// <summary>Closes the front window if the player could; else asks whether he wants to leave. That question is such a window too.</summary>
    public void exitGame()
    {
        UIBase? front = LayerManager.Instance.GetFrontWindow();
        if (front == null || !front.PressClose())
            UIMessageBoxExLogic.Create(GameManager.Instance.GetTranslation("window.leave.text"), MessageExType.CancelAndOk, ok: App.Quit);
    }

    public void RestartApp() => App.Restart();
}
