using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>A file that holds the player's records by their keys, as it travels to the server and back.</summary>
public static class SaveCopy
{
    /// <summary>The file that goes to the server.</summary>
    public static string Path => System.IO.Path.Combine(App.DataFolder, "copy.json");

    /// <summary>Where a copy from the server is downloaded to.</summary>
    public static string ArrivingPath => Path + ".bac";

    /// <summary>The backup of the save that the last download replaced.</summary>
    public static string ReplacedPath => System.IO.Path.Combine(App.DataFolder, "before-restore.json");

    /// <summary>Null if the file is missing or damaged.</summary>
    public static OrderedDictionary<string, string>? Read(string path)
    {
        try
        {
            return File.Exists(path) ? Json.Read<OrderedDictionary<string, string>>(File.ReadAllText(path)) : null;
        }
        catch (Exception error)
        {
            Log.Warn($"{System.IO.Path.GetFileName(path)} cannot be read: {error.Message}");
            return null;
        }
    }

    /// <summary>Replaces the file atomically.</summary>
    /// <returns>False if that failed, mostly because the disk is full. Then the old file stays.</returns>
    public static bool Write(string path, OrderedDictionary<string, string> texts)
    {
        try
        {
            Directory.CreateDirectory(App.DataFolder);
            File.WriteAllText(path + ".new", Json.Write(texts));
            File.Move(path + ".new", path, overwrite: true);
            return true;
        }
        catch (Exception error)
        {
            Log.Warn($"{System.IO.Path.GetFileName(path)} cannot be written: {error.Message}");
            return false;
        }
    }

    /// <summary>Changes one entry and leaves the others alone; null removes it.</summary>
    /// <inheritdoc cref="Write"/>
    public static bool Set(string key, string? text)
    {
        OrderedDictionary<string, string> texts = Read(Path) ?? [];
        if (text is null)
            texts.Remove(key);
        else
            texts[key] = text;
        return Write(Path, texts);
    }
}
