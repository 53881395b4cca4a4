namespace Quillmere;

/// <summary>Keeps one saved record for the whole run. Whoever changes the record saves it in the same frame.</summary>
/// <param name="name">Under which the record is saved.</param>
/// <param name="isCopied">The copy of the island holds it too. Otherwise it stays on this computer.</param>
public abstract class Keeper<T, TRecord>(string name, bool isCopied = true) : Singleton<T>, IKeeper
    where T : Keeper<T, TRecord>, new()
    where TRecord : class, new()
{
    /// <summary>The record; before <see cref="Load"/> an empty one.</summary>
    private protected TRecord _save = new();

    string IKeeper.RecordName => name;

    object IKeeper.Record => _save;

    protected bool IsLoaded { get; private set; }

    /// <summary>Runs once, at the start of the game. Keepers that listen or count begin with it here.</summary>
    public virtual void Init() => InitData();

    /// <summary>Reads the record, or begins one. Keepers that hold it against the tables do so here, before they save.</summary>
    public virtual void InitData()
    {
        Load();
        Save();
    }

    public virtual void Save() => GameSaveData.Instance.Save(name, _save);

    /// <returns>There was a record. Otherwise it is new.</returns>
    protected bool Load()
    {
        TRecord? stored = GameSaveData.Instance.Load<TRecord>(name);
        _save = stored ?? new TRecord();
        IsLoaded = true;
        GameSaveData.Instance.Enlist(this);
        if (isCopied)
            StorageManager.Instance.RegDataClass(name);
        return stored is not null;
    }

    protected void Change(Action<TRecord> change) => Change(() => change(_save));

    /// <summary>The same for a change that has its part of the record at hand.</summary>
    protected void Change(Action change)
    {
        change();
        Save();
    }
}
