using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>What every feature asks of the game as a whole: the island that is shown, tips, loot, payment. Each topic has a file of its own.</summary>
public sealed partial class GameManager : Singleton<GameManager>
{
    /// <summary>The main island has been shown; from now on windows may queue up.</summary>
    public bool enterGame { get; set; }

    /// <summary>"Main", or the name of an event island.</summary>
    public string currentLandName { get; set; } = "Main";

    /// <summary>False while a loading window covers the pieces that are being put onto the board.</summary>
    public bool CanUnlockCollection { get; set; }

    /// <summary>How many pieces the last merge took.</summary>
    public int mergeNums { get; set; }

    /// <summary>The name of the piece that they were dropped on.</summary>
    public string mergePieceId { get; set; } = "";

    /// <summary>A text in the player's language; empty if there is none.</summary>
    public string GetTranslation([ContentName(ContentKind.Text)] string key) => Texts.Find(key) ?? "";

    /// <summary>Shows a line of text for a moment.</summary>
    public void ShowTip(string text)
    {
        if (text.Length > 0)
            EventDefine.SHOW_TIP.Send(text);
    }

    public void ShowContentTip(string text) => ShowTip(text);

    /// <summary>Tells the player why he cannot do what he tried.</summary>
    public void ShowTip(Tip tip) => ShowTip((int)tip);

    /// <summary>For an id that comes from a table; code names its <see cref="Tip"/>.</summary>
    public void ShowTip(int id)
    {
        if (TipsManager.Instance.GetTipsObject(id) is { } tip)
            ShowTip(tip.LocalizationID.Length > 0 ? GetTranslation(tip.LocalizationID) : tip.Tips);
    }

    public void ShowTipByKey([ContentName(ContentKind.Text)] string key) => ShowTip(GetTranslation(key));

    /// <summary>The place in a window that lies under a point of the screen.</summary>
    public Vector2 ScreenPosToUI(Vector2 screenPos) => Camera.Window.ToWorld(screenPos);
}
