using System.Text.Json;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>A file that holds the player's records by their keys, as it travels to the server and back.</summary>
public static class SaveCopy
{
    /// <summary>The file that goes to the server.</summary>
    public static string Path => System.IO.Path.Combine(App.DataFolder, "copy.json");

    /// <summary>Where one from the server arrives.</summary>
    public static string ArrivingPath => Path + ".bac";

    /// <summary>The island that the last one from the server replaced.</summary>
    public static string ReplacedPath => System.IO.Path.Combine(App.DataFolder, "before-restore.json");

    /// <summary>Null if the file is missing or damaged.</summary>
    public static OrderedDictionary<string, string>? Read(string path)
    {
        try
        {
            return File.Exists(path) ? Json.Read<OrderedDictionary<string, string>>(File.ReadAllText(path)) : null;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{System.IO.Path.GetFileName(path)} cannot be read: {error.Message}");
            return null;
        }
    }

    /// <summary>Replaces the file; at no moment is there half of it.</summary>
    public static void Write(string path, OrderedDictionary<string, string> texts)
    {
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!); // It lies in the data folder.
        File.WriteAllText(path + ".new", Json.Write(texts));
        File.Move(path + ".new", path, overwrite: true);
    }

    /// <summary>Changes one entry and leaves the others alone; null removes it.</summary>
    public static void Set(string key, string? text)
    {
        OrderedDictionary<string, string> texts = Read(Path) ?? [];
        if (text is null)
            texts.Remove(key);
        else
            texts[key] = text;
        Write(Path, texts);
    }
}
