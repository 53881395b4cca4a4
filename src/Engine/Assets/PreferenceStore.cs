using System.Diagnostics;
using Microsoft.Win32.SafeHandles;

namespace Engine.Assets;

/// <summary>
/// Holds the preferences and brings them to the disk. Each frame with changes hands the system one whole file, so a killed
/// program loses nothing. Flushing to the disk takes longer, so it is done only every few seconds, in the background.
/// </summary>
internal sealed class PreferenceStore : IDisposable
{
    private const double SecondsBetweenCopies = 10;

    /// <summary>A virus scanner or a backup program may hold a file for a moment, which is no trouble yet.</summary>
    private const double SecondsOfPatience = 3;
    private const double SecondsBetweenTries = 0.2;
    private const double SecondsBetweenTriesInTrouble = 2;

    private readonly World _world = World.Current;

    // The newest file, and what is copied to the disk meanwhile. Their room is used again and again.
    private readonly MemoryStream _composed = new();
    private byte[] _beside = [];

    private PreferenceTexts? _values;
    private PreferenceTexts? _good;
    private PreferencesFound _found;
    private bool _hasChanges;
    private double? _failingSince;
    private long? _gaveUpAt;
    private double _nextTry;
    private double _nextCopy = SecondsBetweenCopies;
    private Task _copying = Task.CompletedTask;

    // The numbers of the newest file that was written, and of the newest that was flushed and so survives a power cut.
    private long _written;
    private long _onDisk;

    public Signal TroubleChanged { get; } = new();

    public Signal Saving { get; } = new();

    public SavingTrouble Trouble
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = value;
            _world.Post(TroubleChanged.Send);
        }
    }

    public PreferencesFound Found
    {
        get
        {
            _values ??= Load();
            return _found;
        }
    }

    public bool HasGood => Found != PreferencesFound.Unreadable && _good is not null;

    public PreferenceTexts Values => _values ??= Load();

    private ReadOnlyMemory<byte> Composed => _composed.GetBuffer().AsMemory(0, (int)_composed.Length);

    private string CopyFile => Path.Combine(_world.Folders.Data, "preferences.copy");

    private string GoodFile => Path.Combine(_world.Folders.Data, "preferences.good");

    /// <summary>For a game that changes nothing here, because another one plays with these files.</summary>
    public void OnlyRead() => (_found, _values) = (PreferencesFound.Unreadable, ReadAny());

    public void ReadAgain()
    {
        if (_found == PreferencesFound.Unreadable)
            _values = Load();
    }

    public void Set(string key, string value)
    {
        ArgumentNullException.ThrowIfNull(value);
        NoteChange(Values.Set(key, value));
    }

    public void SetRecord(string key, object record) => NoteChange(Values.SetRecord(key, record));

    public void Delete(string key) => NoteChange(Values.Remove(key));

    public void DeleteAll()
    {
        NoteChange(Values.Count > 0);
        Values.Clear();
    }

    /// <summary>Runs in each frame, after all that can change something and before it is drawn.</summary>
    public void SaveChanges()
    {
        if (_found == PreferencesFound.Unreadable)
            return;
        if (_hasChanges)
            Saving.Send();
        double now = _world.Clock.RealNow;
        if (_hasChanges && now >= _nextTry)
            Write();
        if (_hasChanges || _written == Volatile.Read(ref _onDisk) || now < _nextCopy || !_copying.IsCompleted)
            return;
        _nextCopy = now + SecondsBetweenCopies;
        CopyBesideTheGame();
    }

    public bool Flush()
    {
        if (_found == PreferencesFound.Unreadable)
            return false;
        Saving.Send();
        bool isWritten = !_hasChanges || WritePatiently();
        _copying.Wait();
        if (isWritten && _written != _onDisk)
            CopyToDisk(Composed, _written);
        return isWritten && _written == _onDisk;
    }

    public void KeepAsGood()
    {
        if (Found == PreferencesFound.Unreadable)
            return;
        _good = Values.Copy();
        var buffer = new MemoryStream();
        PreferenceFile.Compose(buffer, _written, _good);
        ReadOnlyMemory<byte> file = buffer.GetBuffer().AsMemory(0, (int)buffer.Length);
        _copying = _copying.ContinueWith(_ => Replace(GoodFile, file), TaskScheduler.Default);
    }

    public string GetGood(string key, string otherwise) => HasGood ? _good?.Get(key, otherwise) ?? otherwise : otherwise;

    /// <summary>Writes what the last objects changed on their way out.</summary>
    public void Dispose()
    {
        if (_hasChanges && _found != PreferencesFound.Unreadable)
            WritePatiently(isLast: true);
        _copying.Wait();
        _composed.Dispose();
    }

    /// <summary>
    /// Called with what <see cref="Values"/> answers, so that they are loaded by now. "_hasChanges |= Values.Set(…)" would first
    /// read the old mark, and so forget that a restored save is still to be written.
    /// </summary>
    private void NoteChange(bool isChange) => _hasChanges |= isChange;

    /// <summary>
    /// Two files take turns, so one of them is always whole. Writing over an old file costs a tenth of a millisecond;
    /// renaming a new one into its place makes some systems put it on the disk at once, which can take a whole frame.
    /// </summary>
    private string FileFor(long number) => Path.Combine(_world.Folders.Data, number % 2 == 0 ? "preferences.2" : "preferences.1");

    /// <summary>A file that cannot be read may be the newest and whole, so nothing takes its place.</summary>
    private PreferenceTexts Load()
    {
        (_found, _hasChanges) = (PreferencesFound.Whole, false);
        try
        {
            return ReadNewest();
        }
        catch (Exception error)
        {
            _found = PreferencesFound.Unreadable;
            Log.Error($"The preferences cannot be read, so none will be written: {error.Message}");
            return ReadAny();
        }
    }

    private PreferenceTexts ReadNewest()
    {
        string[] paths = [FileFor(1), FileFor(2), CopyFile, GoodFile];
        var files = paths.Select(PreferenceFile.Read).ToArray();
        string[] damaged = [.. paths.Where((path, i) => files[i] is null && File.Exists(path))];
        foreach (string path in damaged)
            SetAside(path);

        var written = files[..^1].MaxBy(file => file?.Number ?? -1);
        var newest = written ?? files[^1];
        if (newest is null)
            _found = damaged.Length > 0 ? PreferencesFound.Lost : PreferencesFound.Whole;
        else if (written is null || damaged.Intersect(paths[..2]).Any())
            _found = PreferencesFound.Restored;
        if (_found != PreferencesFound.Whole)
            Log.Error($"The preferences were damaged. {(newest is null ? "No copy is whole." : "The last whole copy takes their place.")}");
        _good = files[^1]?.Values;
        _hasChanges = _found == PreferencesFound.Restored;
        _written = _onDisk = newest?.Number ?? 0;
        return written?.Values ?? _good?.Copy() ?? new PreferenceTexts();
    }

    /// <summary>The newest file that can be read, so that the player is told in the language that was chosen.</summary>
    private PreferenceTexts ReadAny()
    {
        (long Number, PreferenceTexts Values) newest = (0, new PreferenceTexts());
        foreach (string path in (string[])[FileFor(1), FileFor(2), CopyFile, GoodFile])
        {
            try
            {
                if (PreferenceFile.Read(path) is { } file && file.Number > newest.Number)
                    newest = file;
            }
            catch (Exception error)
            {
                Log.Warn($"{Path.GetFileName(path)} cannot be read: {error.Message}");
            }
        }
        return newest.Values;
    }

    /// <summary>Most of a damaged file is still there for somebody who mends it by hand. Only the newest is kept, or they would fill a small disk.</summary>
    private static void SetAside(string path) => File.Move(path, path + ".damaged", overwrite: true);

    /// <summary>Hands all texts to the system as one file; false if that failed, and then the last good file stays.</summary>
    private bool Write()
    {
        PreferenceFile.Compose(_composed, _written + 1, Values);
        try
        {
            Directory.CreateDirectory(_world.Folders.Data);
            using SafeFileHandle file = File.OpenHandle(FileFor(_written + 1), FileMode.OpenOrCreate, FileAccess.Write);
            RandomAccess.Write(file, Composed.Span, fileOffset: 0);
        }
        catch (Exception error)
        {
            NoteFailure(error);
            return false;
        }
        _written++;
        _hasChanges = false;
        _failingSince = null;
        Trouble = SavingTrouble.None;
        return true;
    }

    /// <summary>Tries for long, because no later frame may come that could write. In trouble only the last save of all is worth that.</summary>
    private bool WritePatiently(bool isLast = false)
    {
        bool hasJustWaited = _gaveUpAt is { } then && Stopwatch.GetElapsedTime(then).TotalSeconds < SecondsOfPatience;
        if (Trouble == SavingTrouble.None || (isLast && Trouble == SavingTrouble.Held && !hasJustWaited))
        {
            if (SpinWait.SpinUntil(Write, TimeSpan.FromSeconds(SecondsOfPatience)))
                return true;
            _gaveUpAt = Stopwatch.GetTimestamp();
        }
        // The clock of the frames stood still meanwhile. Without this, the next call would hold up the game as long again.
        _failingSince = double.NegativeInfinity;
        return Write();
    }

    private void NoteFailure(Exception error)
    {
        double now = _world.Clock.RealNow;
        _failingSince ??= now;
        bool isTrouble = now - _failingSince >= SecondsOfPatience;
        _nextTry = now + (isTrouble ? SecondsBetweenTriesInTrouble : SecondsBetweenTries);
        SavingTrouble trouble = CauseOf(error);
        if (!isTrouble || Trouble == trouble)
            return;
        Log.Error($"The preferences cannot be saved: {error.Message}");
        Trouble = trouble;
    }

    /// <summary>By the system's own numbers. A user's share of the disk that is used up counts as a full disk.</summary>
    private static SavingTrouble CauseOf(Exception error)
    {
        if (error is UnauthorizedAccessException)
            return SavingTrouble.Refused;
        (int[] full, int[] held) = OperatingSystem.IsWindows() ? ([39, 112, 1295], [32, 33, 1224])
            : OperatingSystem.IsLinux() ? ((int[])[28, 122], (int[])[11, 16])
            : ([28, 69], [35, 16]);
        int number = error.HResult & 0xFFFF;
        return full.Contains(number) ? SavingTrouble.DiskFull : held.Contains(number) ? SavingTrouble.Held : SavingTrouble.Unknown;
    }

    private void CopyBesideTheGame()
    {
        if (_beside.Length < Composed.Length)
            _beside = new byte[_composed.Capacity];
        Composed.CopyTo(_beside);
        Memory<byte> file = _beside.AsMemory(0, Composed.Length);
        long number = _written;
        _copying = Task.Run(() => CopyToDisk(file, number));
    }

    private void CopyToDisk(ReadOnlyMemory<byte> file, long number)
    {
        if (Replace(CopyFile, file))
            Volatile.Write(ref _onDisk, number);
    }

    /// <summary>Writes the file atomically. When it returns true, the file is on the disk.</summary>
    private static bool Replace(string path, ReadOnlyMemory<byte> content)
    {
        string beside = path + ".new";
        try
        {
            new FileInfo(path).Directory?.Create();
            using (SafeFileHandle file = File.OpenHandle(beside, FileMode.Create, FileAccess.Write))
            {
                RandomAccess.Write(file, content.Span, fileOffset: 0);
                RandomAccess.FlushToDisk(file);
            }
            File.Move(beside, path, overwrite: true);
            // Flushed once more, so that the new name is on the disk too.
            using SafeFileHandle renamed = File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite);
            RandomAccess.FlushToDisk(renamed);
            return true;
        }
        catch (Exception error)
        {
            Log.Warn($"{Path.GetFileName(path)} stays as it was: {error.Message}");
            return false;
        }
    }
}
