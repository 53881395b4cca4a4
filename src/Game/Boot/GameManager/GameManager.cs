using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Knows where the player is and whether he has begun to play, and has a word for him.</summary>
public sealed partial class GameManager : Singleton<GameManager>
{
    /// <summary>The main island has been shown; from now on windows may queue up.</summary>
    public bool enterGame { get; set; }

    /// <summary>"Main", or the name of an event island.</summary>
    public string currentLandName { get; set; } = "Main";

    /// <summary>False while a loading window covers the pieces that are being put onto the board.</summary>
    public bool CanUnlockCollection { get; set; }

    /// <summary>A text in the player's language; empty if there is none.</summary>
    public string GetTranslation(string key) => Texts.Find(key) ?? "";

    /// <summary>Shows a line of text for a moment.</summary>
    public void ShowTip(string text)
    {
        if (text.Length > 0)
            EventDefine.SHOW_TIP.Send(text);
    }

    /// <summary>A tip of the table "Tips".</summary>
    public void ShowTip(int id) => ShowTipByKey($"tips.{id}");

    public void ShowTipByKey(string key) => ShowTip(GetTranslation(key));
}
