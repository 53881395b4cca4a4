using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;
using Pelmor;

namespace Quillmere;

/// <summary>The game cannot start. The player reads which file it is and can leave; nothing that was saved is touched.</summary>
public static class StartFailure
{
    private const string Key = "window.start.fail";
    private const string English = "A page of the game is torn: {0}. Please install it again.";

    /// <summary>Runs something without which the game cannot start. If it fails, tells the player and returns false.</summary>
    /// <param name="action">What to do.</param>
    /// <param name="page">The file to name to the player if the error names none.</param>
    public static bool Tries(Action action, string page)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception error)
        {
            if (error is BrokenAssetException || !FallsBack(error.ToString()))
                Show(error, page);
            return false;
        }
    }

    /// <summary>Tells the player, unless fetched tables may be to blame: then the game starts anew without them.</summary>
    public static void Show(Exception error, string page = "")
    {
        if (DropsUpdate(error.Message))
            return;
        Log.Error($"The game cannot start. {error}");
        Say(Sentence(error is BrokenAssetException broken ? broken.Asset : page));
    }

    /// <summary>For an error that fetched tables or saved records may have caused: starts the game anew without the update, or else, the second time, from the good copy of the records.</summary>
    /// <returns>False if there is neither, or if it was tried already.</returns>
    public static bool FallsBack(string error)
    {
        if (DropsUpdate(error))
            return true;
        if (!GameSaveData.Instance.FallBack())
            return false;
        Log.Error($"The game cannot start, and begins anew. {error}");
        App.Restart();
        return true;
    }

    /// <summary>Tells the player why the game cannot start, and ends it.</summary>
    public static void Say(string sentence)
    {
        GameSaveData.Instance.Lock();
        // Where nothing can be shown, a game that ends is better than a black window.
        if (!Shows(() => TellAndQuit(sentence)) && !Shows(() => ShowPlain(sentence)))
            App.Quit();
    }

    /// <summary>Shows a box and quits however it is closed, because there is no game behind it.</summary>
    internal static void TellAndQuit(string sentence) => Routine.Run(QuitAfter(UIMessageBoxExLogic.Create(sentence, MessageExType.Ok)));

    private static IEnumerator<Wait> QuitAfter(UIMessageBoxExLogic box)
    {
        yield return Wait.Until(() => box == null || box.UIIsClose());
        App.Quit();
    }

    /// <summary>Starts the game anew as it was packed, if it runs with newer tables.</summary>
    private static bool DropsUpdate(string error)
    {
        // This start is given up either way: nothing that it holds may be saved any more.
        GameSaveData.Instance.Lock();
        if (!Assets.Instance.DropUpdate(error))
            return false;
        App.Restart();
        return true;
    }

    private static bool Shows(Action page)
    {
        try
        {
            page();
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"Nor can it say so: {error.Message}");
            return false;
        }
    }

    /// <summary>Needs no template. A click anywhere closes the game.</summary>
    private static void ShowPlain(string sentence)
    {
        var page = new SceneObject("Torn page");
        page.Add<Canvas>();
        Button everywhere = new SceneObject("Close", page).Add<Button>();
        everywhere.RectTransform.Fill();
        everywhere.Clicked = App.Quit;
        Label text = new SceneObject("Content", everywhere.Host).Add<Label>();
        text.RectTransform.Fill();
        text.Align = new Vector2(0.5f, 0.5f);
        text.Wrap = true;
        text.Color = Color.White;
        text.Text = sentence;
    }

    /// <summary>Has a fallback, because the damaged file may be the one with the texts.</summary>
    private static string Sentence(string page)
    {
        try
        {
            if (Texts.Find(Key) is { Length: > 0 })
                return Texts.Get(Key, page);
        }
        catch (Exception error)
        {
            Log.Error($"The texts cannot be read either: {error.Message}");
        }
        return English.Replace("{0}", page, StringComparison.Ordinal);
    }
}
