using System.Text.Json;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Reads one entry of the remote configuration. The same text comes at each return to the game, so its mistakes are logged only once.</summary>
/// <param name="key">The entry, for the log.</param>
public sealed class RemoteReader(string key)
{
    private readonly HashSet<string> _logged = [];

    /// <returns>Null for a text that is empty or cannot be read.</returns>
    public T? Read<T>(string? text)
        where T : class
    {
        if (string.IsNullOrEmpty(text))
            return null;
        try
        {
            return Json.Read<T>(text);
        }
        catch (JsonException error)
        {
            Warn($"cannot be read: {error.Message}");
            return null;
        }
    }

    /// <param name="mistake">The rest of a sentence that begins with the entry.</param>
    public void Warn(string mistake)
    {
        if (_logged.Add(mistake))
            Log.Warn($"The remote entry \"{key}\" {mistake}");
    }
}
