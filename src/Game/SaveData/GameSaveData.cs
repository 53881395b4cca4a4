using System.Text.Json;
using CorvellGame;
using Engine;
using Engine.Assets;
using Quillmere;

/// <summary>
/// Where the records of the player lie: one text for each, by its key. What is saved within one frame is kept together or
/// not at all, so code that takes and gives does both in the same frame, and animates it afterwards.
/// </summary>
public sealed class GameSaveData : Singleton<GameSaveData>
{
    private const string DamagedEnding = ".damaged";

    private readonly List<string> _damaged = [];
    private bool _hasTold;

    /// <summary>Records that could not be read at this start.</summary>
    public IReadOnlyList<string> Damaged => _damaged;

    /// <summary>Saving is off until the program ends, because the records in memory must not overwrite those on the disk.</summary>
    public bool IsLocked { get; private set; }

    public void Save<T>(string name, T data)
        where T : notnull
    {
        if (!IsLocked)
            Preferences.Set(name, Json.Write(data));
    }

    /// <summary>The record; null if there is none. In place of a damaged one comes its last good copy.</summary>
    public T? Load<T>(string name)
        where T : class
    {
        string text = GetData(name);
        if (text.Length == 0)
            return null;
        if (Read<T>(text) is { } record)
            return record;

        Log.Error($"The saved record \"{name}\" ({text.Length} letters) is damaged. It is kept as \"{name}{DamagedEnding}\".");
        Preferences.Set(name + DamagedEnding, text);
        _damaged.Add(name);
        string good = Preferences.GetGood(name);
        T? last = Read<T>(good);
        Preferences.Set(name, last is null ? "" : good);
        return last;
    }

    /// <summary>The text of a record; empty if there is none.</summary>
    public string GetData(string name) => Preferences.Get(name);

    public bool Exist(string name) => Preferences.Has(name);

    /// <summary>Switches saving off, because not all records could be loaded.</summary>
    public void Lock() => IsLocked = true;

    /// <summary>Replaces the player's records, all together, and switches saving off.</summary>
    /// <returns>False if they did not reach the disk. Then everything is as before.</returns>
    /// <param name="texts">By key. Records that are not among them stay.</param>
    public bool ReplaceAndLock(IEnumerable<KeyValuePair<string, string>> texts)
    {
        var old = new List<KeyValuePair<string, string>>();
        foreach ((string name, string text) in texts)
        {
            old.Add(new(name, GetData(name)));
            Preferences.Set(name, text);
        }
        // Locked before writing, because writing asks for the records that wait to be saved, and those would overwrite the new texts.
        IsLocked = true;
        if (Preferences.Flush())
            return true;
        foreach ((string name, string text) in old)
            Preferences.Set(name, text);
        IsLocked = false;
        return false;
    }

    /// <summary>Removes everything that was saved, all together, and switches saving off.</summary>
    /// <param name="kept">What stays.</param>
    public void DeleteAndLock(IEnumerable<string> kept)
    {
        KeyValuePair<string, string>[] texts = [.. kept.Where(Exist).Select(name => KeyValuePair.Create(name, GetData(name)))];
        IsLocked = true;
        Preferences.DeleteAll();
        foreach ((string name, string text) in texts)
            Preferences.Set(name, text);
        Preferences.Flush();
    }

    protected override void OnAdded()
    {
        Listen(EventDefine.GAME_DATA_READY, KeepIfWhole);
        Listen(EventDefine.GAME_START, TellOfDamage);
        Preferences.SavingFailed.Listen(() => Tell("window.save.full"));
    }

    private static T? Read<T>(string text)
        where T : class
    {
        if (text.Length == 0)
            return null;
        try
        {
            return Json.Read<T>(text);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException)
        {
            return null;
        }
    }

    private static void Tell([ContentName(ContentKind.Text)] string key) =>
        UIMessageBoxExLogic.Create(GameManager.Instance.GetTranslation(key), MessageExType.Ok);

    private void KeepIfWhole()
    {
        if (_damaged.Count == 0)
            Preferences.KeepAsGood();
    }

    private void TellOfDamage()
    {
        if (_hasTold || (_damaged.Count == 0 && !Preferences.WasRestored))
            return;
        _hasTold = true;
        Tell("window.save.damaged");
    }
}
