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

    /// <summary>Set by a start that failed, for the next one: it tries the same records once more.</summary>
    private const string SecondTryKey = "save_second_try";

    /// <summary>Set by a second try that failed too.</summary>
    private const string FallBackKey = "save_falls_back";

    /// <summary>Set with the mended records and until the player was told, because the game may end before the island stands.</summary>
    private const string MendedKey = "save_was_mended";

    /// <summary>The same if something is gone.</summary>
    private const string LostKey = "save_has_lost";

    /// <summary>Set while the records are of another island than the good copy, so that the two are never mixed.</summary>
    private const string ReplacedKey = "save_replaced";

    /// <summary>Long enough for every timer of the second to have run.</summary>
    private const float SecondsUntilProved = 1.5f;

    private readonly List<string> _damaged = [];
    private readonly HashSet<IKeeper> _keepers = [];

    // What a start from the good copy saves. It is written only once the island stands: if that start fails too, the
    // records were not to blame, and the newer ones must stay.
    private OrderedDictionary<string, string>? _onTrial;
    private UIMessageBoxExLogic? _troubleBox;
    private bool _hasLoaded;
    private bool _isSecondTry;
    private bool _hasIsland;

    /// <summary>Records that were damaged at this start.</summary>
    public IReadOnlyList<string> Damaged => _damaged;

    /// <summary>All that have loaded their records.</summary>
    internal IReadOnlyCollection<IKeeper> Keepers => _keepers;

    /// <summary>Saving is off until the program ends, because the records in memory must not overwrite those on the disk.</summary>
    public bool IsLocked { get; private set; }

    public void Save<T>(string name, T data)
        where T : notnull
    {
        if (IsLocked)
            return;
        if (_onTrial is null)
            Preferences.SetRecord(name, data);
        else
            _onTrial[name] = Json.Write(data);
    }

    /// <summary>Here it is the same, because what one frame saves is written together at its end.</summary>
    public void DefaultSave<T>(string name, T data)
        where T : notnull => Save(name, data);

    /// <summary>The record; null if there is none. Damage is mended as <see cref="RecordMender"/> says, and the player is told.</summary>
    public T? Load<T>(string name)
        where T : class
    {
        if (!_hasLoaded && Preferences.Found is PreferencesFound.Restored or PreferencesFound.Lost)
            NoteDamage(hasLost: Preferences.Found == PreferencesFound.Lost);
        _hasLoaded = true;
        string stored = GetData(name);
        string good = _onTrial is null && Preferences.Has(ReplacedKey) ? "" : Preferences.GetGood(name);
        MendedRecord record = RecordMender.Mend(typeof(T), _onTrial is null ? stored : good, good);
        if (record.Damage.Count > 0 || (_onTrial is not null && stored != good))
        {
            Log.Error($"The saved record \"{name}\" is damaged ({string.Join(", ", record.Damage.Take(5))}). It is kept as \"{name}{DamagedEnding}\".");
            _damaged.Add(name);
            NoteDamage(record.HasLost);
            if (stored.Length > 0)
                Put(name + DamagedEnding, stored);
            Put(name, record.Text);
        }
        return record.Text.Length > 0 ? Json.Read<T>(record.Text) : null;
    }

    internal void Enlist(IKeeper keeper) => _keepers.Add(keeper);

    /// <summary>The text of a record; empty if there is none.</summary>
    public string GetData(string name) => _onTrial?.GetValueOrDefault(name) ?? Preferences.Get(name);

    public bool Exist(string name) => _onTrial?.ContainsKey(name) == true || Preferences.Has(name);

    /// <summary>Something of the player's had to be left out of a record while the game started. The player is told when the island stands.</summary>
    /// <param name="what">For the log.</param>
    public void NoteLoss(string what)
    {
        Log.Warn(what);
        NoteDamage(hasLost: true);
    }

    /// <summary>The start has failed, perhaps for what the records hold. Saving is switched off.</summary>
    /// <returns>True if the next start will try again, or try the good copy; false if there is none, or if this start was that try.</returns>
    public bool FallBack()
    {
        IsLocked = true;
        if (_onTrial is not null || !_hasLoaded || !Preferences.HasGood)
            return false;
        // The good copy is as old as the last start, so an error that comes only once must not lead to it.
        string next = _isSecondTry ? FallBackKey : SecondTryKey;
        Preferences.Set(next, 1);
        if (Preferences.Flush())
            return true;
        Preferences.Delete(next);
        return false;
    }

    /// <summary>Switches saving off, because not all records could be loaded.</summary>
    public void Lock() => IsLocked = true;

    /// <summary>Replaces the player's records, all together, and switches saving off.</summary>
    /// <returns>False if they did not reach the disk. Then everything is as before.</returns>
    /// <param name="texts">By key.</param>
    /// <param name="isWhole">What is not among them goes. Otherwise it stays.</param>
    public bool ReplaceAndLock(IReadOnlyCollection<KeyValuePair<string, string>> texts, bool isWhole = false)
    {
        var old = new List<KeyValuePair<string, string>>();
        bool wasReplaced = Preferences.Has(ReplacedKey);
        if (isWhole)
        {
            foreach (string name in Preferences.Keys.Except(texts.Select(text => text.Key)).ToArray())
            {
                old.Add(new(name, GetData(name)));
                Preferences.Delete(name);
            }
        }
        Preferences.Set(ReplacedKey, 1);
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
        if (!wasReplaced)
            Preferences.Delete(ReplacedKey);
        IsLocked = false;
        return false;
    }

    /// <summary>Waits until these records and the copy of them say the same, and then starts the game anew.</summary>
    public IEnumerator<Wait> ResumeUserData(IReadOnlyList<string> saveName)
    {
        Log.Info("恢复用户数据");
        do
            yield return Wait.Frame;
        while (SaveCopy.Read(SaveCopy.Path) is not { } copy || saveName.Any(name => copy.GetValueOrDefault(name) != GetData(name)));
        Log.Info("比较结束，可以重启");
        App.Restart();
        Log.Info($"datausersave login: {Load<DataUserSave>(DataUser.DataUserSaveName)?.exp}");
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
        // Otherwise the next start would miss the records and bring them back.
        Preferences.KeepAsGood();
        Preferences.Flush();
    }

    protected override void OnAdded()
    {
        _isSecondTry = Take(SecondTryKey);
        if (Take(FallBackKey) && Preferences.HasGood)
            _onTrial = [];
        Listen(EventDefine.GAME_START, OnIslandStands);
        Listen(Preferences.TroubleChanged, TellOfTrouble);
    }

    private static UIMessageBoxExLogic Tell([ContentName(ContentKind.Text)] string key) => UIMessageBoxExLogic.Create(Texts.Get(key), MessageExType.Ok);

    /// <summary>Whether a mark was set. It no longer is.</summary>
    private static bool Take(string mark)
    {
        bool wasSet = Preferences.Has(mark);
        Preferences.Delete(mark);
        return wasSet;
    }

    private void NoteDamage(bool hasLost) => Put(hasLost ? LostKey : MendedKey, "1");

    private void Put(string name, string text)
    {
        if (_onTrial is null)
            Preferences.Set(name, text);
        else
            _onTrial[name] = text;
    }

    private void OnIslandStands()
    {
        if (_hasIsland || IsLocked)
            return;
        _hasIsland = true;
        foreach ((string name, string text) in _onTrial ?? [])
            Preferences.Set(name, text);
        _onTrial = null;

        bool wasMended = Take(MendedKey);
        if (Take(LostKey))
            Tell("window.save.lost");
        else if (wasMended)
            Tell("window.save.damaged");
        TellOfTrouble();
        After(SecondsUntilProved, KeepIfProved);
    }

    private void KeepIfProved()
    {
        if (IsLocked || Log.HasCaughtError)
            return;
        Preferences.Delete(ReplacedKey);
        // Records that gather their changes join, so that wallet and island of the copy fit together.
        Preferences.Saving.Send();
        Preferences.KeepAsGood();
    }

    /// <summary>Says why nothing can be saved, for as long as that is true.</summary>
    private void TellOfTrouble()
    {
        if (!_hasIsland)
            return;
        if (!_troubleBox.IsNullOrDestroyed())
            _troubleBox.OnClose();
        _troubleBox = Preferences.Trouble switch
        {
            SavingTrouble.None => null,
            SavingTrouble.DiskFull => Tell("window.save.full"),
            SavingTrouble.Refused => Tell("window.save.refused"),
            SavingTrouble.Held => Tell("window.save.held"),
            _ => Tell("window.save.failed"),
        };
    }
}
