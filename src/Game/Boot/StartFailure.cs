using CorvellGame;
using Engine;
using Engine.Assets;
using Pelmor;

namespace Quillmere;

/// <summary>The game cannot start. The player reads which file it is and can leave; nothing that was saved is touched.</summary>
public static class StartFailure
{
    private const string Key = "window.start.fail";
    private const string English = "A page of the game is torn: {0}. Please install it again.";

    /// <summary>Does something without which the game cannot start. False if it failed; the player knows it then.</summary>
    /// <param name="action">What to do.</param>
    /// <param name="page">What to call the torn page if the error names none.</param>
    public static bool Tries(Action action, string page)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception error)
        {
            Show(error, page);
            return false;
        }
    }

    /// <inheritdoc cref="Tries"/>
    public static void Show(Exception error, string page = "")
    {
        Log.Error($"The game cannot start. {error}");
        GameSaveData.Instance.Lock();
        UIMessageBoxExLogic.Create(Sentence(error is BrokenAssetException broken ? broken.Asset : page), MessageExType.Ok, ok: App.Quit);
    }

    /// <summary>The torn page may be the one with the texts.</summary>
    private static string Sentence(string page)
    {
        try
        {
            if (Texts.Find(Key) is { Length: > 0 })
                return Texts.Get(Key, page);
        }
        catch (Exception error) when (error is IOException or FormatException or InvalidOperationException)
        {
            Log.Error($"The texts cannot be read either: {error.Message}");
        }
        return English.Replace("{0}", page, StringComparison.Ordinal);
    }
}
