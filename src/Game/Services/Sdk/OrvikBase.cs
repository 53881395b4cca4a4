using System.Security.Cryptography;
using Engine;

namespace CorvellGame;

/// <summary>What the game asks of the computer that it runs on.</summary>
public sealed partial class OrvikBase : Singleton<OrvikBase>
{
    private const int BytesOfId = 16;

    private UIMessageBoxExLogic? _question;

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

    /// <summary>Asks whether the player wants to leave. A second call closes the question.</summary>
    public void exitGame()
    {
        if (_question == null || _question.UIIsClose())
            _question = UIMessageBoxExLogic.Create(Quillmere.GameManager.Instance.GetTranslation("window.leave.text"), MessageExType.CancelAndOk, ok: App.Quit);
        else
            _question.OnClose();
    }

    public void RestartApp() => App.Restart();
}
