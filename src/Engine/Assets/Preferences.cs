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

    /// <summary>Told when <see cref="Trouble"/> begins, has another cause, or is over.</summary>
    public static Signal TroubleChanged => Store.TroubleChanged;

    /// <summary>Why nothing can be saved just now. The last good file stays, and the store goes on trying.</summary>
    public static SavingTrouble Trouble => Store.Trouble;

    /// <summary>How the files were at the start.</summary>
    public static PreferencesFound Found => Store.Found;

    /// <summary>There is a copy from <see cref="KeepAsGood"/>.</summary>
    public static bool HasGood => Store.HasGood;

    public static IReadOnlyCollection<string> Keys => Store.Values.Keys;

    private static PreferenceStore Store => World.Current.Service<PreferenceStore>();

    public static string Get(string key, string otherwise = "") => Store.Values.Get(key, otherwise);

    public static int GetInt(string key, int otherwise = 0) =>
        int.TryParse(Get(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : otherwise;

    public static void Set(string key, string value) => Store.Set(key, value);

    public static void Set(string key, int value) => Store.Set(key, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>Sets a record as JSON. For a long one that takes less memory than to write the text first.</summary>
    public static void SetRecord(string key, object record) => Store.SetRecord(key, record);

    public static bool Has(string key) => Store.Values.Has(key);

    public static void Delete(string key) => Store.Delete(key);

    public static void DeleteAll() => Store.DeleteAll();

    /// <summary>Tries once more if the files were unreadable. What was set meanwhile is forgotten.</summary>
    public static void ReadAgain() => Store.ReadAgain();

    /// <summary>Writes at once and waits until the system has really put it on the disk; false if that failed.</summary>
    public static bool Flush() => Store.Flush();

    /// <summary>Remembers everything as it is now. The game does this when its records have proved themselves.</summary>
    public static void KeepAsGood() => Store.KeepAsGood();

    /// <summary>What stood under a key at the last <see cref="KeepAsGood"/>, for a record that can no longer be read.</summary>
    public static string GetGood(string key, string otherwise = "") => Store.GetGood(key, otherwise);
}

/// <summary>How the files of the preferences were at the start. Damaged ones are set aside, never written over.</summary>
public enum PreferencesFound
{
    /// <summary>Also when there were none.</summary>
    Whole,

    /// <summary>An older file took the place of a damaged one.</summary>
    Restored,

    /// <summary>All were damaged, so the preferences begin empty.</summary>
    Lost,

    /// <summary>One could not be opened. Nothing is written until <see cref="Preferences.ReadAgain"/> succeeds.</summary>
    Unreadable,
}

/// <summary>What keeps the preferences from being written.</summary>
public enum SavingTrouble
{
    None,
    DiskFull,

    /// <summary>The rights are lacking.</summary>
    Refused,

    /// <summary>Another program, such as a backup, uses the files.</summary>
    Held,

    /// <summary>The disk is broken, for instance, or no longer there.</summary>
    Unknown,
}
