using System.Globalization;

namespace Engine.Assets;

/// <summary>
/// Texts by key that outlive the program. What was set within one frame is kept together or not at all: it is handed to
/// the system before the frame is drawn.
/// </summary>
public static class Preferences
{
    /// <summary>Sent before changes are written, so that records which delay their saving can join the same write.</summary>
    public static Signal Saving => Store.Saving;

    /// <summary>Told once when nothing more can be saved, mostly because the disk is full. The last good file stays, and the store goes on trying.</summary>
    public static Signal SavingFailed => Store.SavingFailed;

    /// <summary>The file could not be read at the start, so the last good copy took its place.</summary>
    public static bool WasRestored => Store.WasRestored;

    private static PreferenceStore Store => World.Current.Service<PreferenceStore>();

    public static string Get(string key, string otherwise = "") => Store.Values.GetValueOrDefault(key, otherwise);

    public static int GetInt(string key, int otherwise = 0) =>
        int.TryParse(Get(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : otherwise;

    public static void Set(string key, string value) => Store.Set(key, value);

    public static void Set(string key, int value) => Store.Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static bool Has(string key) => Store.Values.ContainsKey(key);

    public static void Delete(string key) => Store.Delete(key);

    public static void DeleteAll() => Store.DeleteAll();

    /// <summary>Writes at once and waits until the system has really put it on the disk; false if that failed.</summary>
    public static bool Flush() => Store.Flush();

    /// <summary>Remembers everything as it is now. The game does this when it could read all its records.</summary>
    public static void KeepAsGood() => Store.KeepAsGood();

    /// <summary>What stood under a key at the last <see cref="KeepAsGood"/>, for a record that can no longer be read.</summary>
    public static string GetGood(string key, string otherwise = "") => Store.GetGood(key, otherwise);
}
