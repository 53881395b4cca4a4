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

    public static void Show(Exception error)
    {
        string page = error is BrokenAssetException broken ? broken.Asset : error.GetType().Name;
        Log.Error($"The game cannot start. {error}");
        GameSaveData.Instance.Lock();
        UIMessageBoxExLogic.Create(Sentence(page), MessageExType.Ok, ok: App.Quit);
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
