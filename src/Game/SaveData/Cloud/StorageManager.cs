using System.Globalization;
using CorvellGame;
using Engine;
using Engine.Assets;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Keeps a copy of the player's island on a server and brings it back. Without an account or a server it does nothing.</summary>
public sealed partial class StorageManager : Singleton<StorageManager>
{
    /// <summary>Below this level nothing is uploaded automatically.</summary>
    private const int FirstLevelToCopy = 6;

    private readonly List<string> _saveNames = [];
    private List<CloudSaveSwitchObject> _switches = [];
    private bool _isRestoring;

    private static DataStorage State => DataStorage.Instance;

    private static int Level => LevelManager.Instance.GetUserLevel();

    private static bool HasAccount => NetStorgae.GetUrl().Length > 0 && DataUser.Instance.GetFacebookUserId().Length > 0;

    private static bool IsReachable => WebRequest.IsReachable(NetStorgae.GetUrl());

    public void Init()
    {
        _switches = GameTables.CloudSaveSwitch.Rows();
        LoadForceUploadDataList();
        Listen(EventDefine.STORE_USER_DATA, StoreUserData);
        Listen(EventDefine.FACEBOOK_LOGIN_SUCCESS, FacebookLoginSuccess);
        Listen(EventDefine.CLOUD_SAVE_SWITCH, CloudSaveWwitch);
        Listen(EventDefine.GAME_START, OnGameStart);
    }

    /// <summary>Includes a record in the copy.</summary>
    public void RegDataClass(string saveName)
    {
        if (!_saveNames.Contains(saveName))
            _saveNames.Add(saveName);
    }

    /// <summary>The records that a copy holds.</summary>
    public IReadOnlyList<string> GetDataClasss() => _saveNames;

    /// <summary>A copy is on its way here, to take the place of this island.</summary>
    public bool IsResumeing() => _isRestoring;

    /// <summary>The name under which the support keeps the island of an account.</summary>
    public static string GetUserDataPath(string uid) => $"user_game_data/fb_{uid}.bin";

    /// <summary>May this event send a copy?</summary>
    public bool IsActive(string uid) => _switches.Find(row => row.Name == uid)?.Switch == 1;

    /// <summary>Uploads a copy automatically, unless the one on the server is of a higher level.</summary>
    public void StoreUserData(StorageType storageType)
    {
        int level = Level;
        if (!IsActive(storageType.ToString()) || level < FirstLevelToCopy || State.GetWaitingResumeStorage() || !HasAccount)
            return;
        int copied = DataUser.Instance.GetSaveLevel();
        if (copied == 0)
            CheckUserLevel(storageType, level);
        else if (level >= copied)
            UpdateSaveProgress(storageType, level);
    }

    /// <summary>Sends a copy because the player wants it; it replaces any other.</summary>
    public void ForceStoreUserData()
    {
        if (!IsActive(nameof(StorageType.Force)) || !HasAccount)
            return;
        State.SetWaitingResumeStorage(false, false);
        UpdateSaveProgress(StorageType.Force, Level);
    }

    /// <summary>Asks for the figures of the copy on the server. If there is none, the first one is sent.</summary>
    public void LoadUserBaseData(Action<OrderedDictionary<string, string>> onComleteEvent)
    {
        if (!HasAccount)
            return;
        if (!IsReachable)
        {
            FailToRestore("download_matedata", error: null);
            return;
        }
        Run(NetStorgae.Instance.GetMteaData(SaveCopy.Path, Show, Fail));

        void Show(OrderedDictionary<string, string> figures)
        {
            onComleteEvent(figures);
            Report("download_matedata", "success");
        }

        void Fail(string error, int code)
        {
            if (code != NetStorgae.NoCopy)
            {
                FailToRestore("download_matedata", error);
                return;
            }
            State.SetWaitingResumeStorage(false, false);
            if (Level >= FirstLevelToCopy)
                ForceStoreUserData();
        }
    }

    /// <summary>Puts the copy of the server in the place of this island and starts the game anew.</summary>
    public void ResumeUserData()
    {
        if (!HasAccount)
            return;
        if (!IsReachable)
        {
            FailToRestore("download", "NotReachable");
            return;
        }
        _isRestoring = true;
        Run(NetStorgae.Instance.GetFile(SaveCopy.Path, SaveCopy.ArrivingPath, Restore, Fail));

        void Fail(string error)
        {
            _isRestoring = false;
            FailToRestore("download", error);
        }

        void Restore()
        {
            if (ReadWhole(SaveCopy.ArrivingPath) is not { } texts)
            {
                Fail("The copy is damaged.");
                return;
            }
            State.SetWaitingResumeStorage(false, false);
            if (!Replace(texts, isWhole: false, () => Report("download", "success")))
                Fail("There is no room for it.");
        }
    }

    /// <summary>Checks for the top bar whether the server can be reached; if not, the bar offers another try.</summary>
    public void GetSaveLevelAsync()
    {
        if (HasAccount && !IsReachable)
            State.SetWaitingResumeStorage(true, true);
    }

    /// <summary>Puts the copy that has arrived in the place of this island and starts the game anew.</summary>
    /// <returns>False if there is no room for it. Then everything is as before.</returns>
    /// <param name="texts">What it holds.</param>
    /// <param name="isWhole">Nothing else that was saved stays.</param>
    /// <param name="replaced">Runs before the restart.</param>
    private bool Replace(OrderedDictionary<string, string> texts, bool isWhole, Action? replaced = null)
    {
        KeyValuePair<string, string>[] records = [.. texts.Where(text => _saveNames.Contains(text.Key))];
        if (!KeepReplaced() || !GameSaveData.Instance.ReplaceAndLock(records, isWhole))
            return false;
        foreach ((string name, _) in records)
            Log.Info($"StorageManager ResumeUserData {name}.");
        RestartAfter(() =>
        {
            replaced?.Invoke();
            File.Move(SaveCopy.ArrivingPath, SaveCopy.Path, overwrite: true);
        });
        return true;
    }

    /// <summary>Null if the copy is too damaged or incomplete to play with.</summary>
    private static OrderedDictionary<string, string>? ReadWhole(string path)
    {
        OrderedDictionary<string, string>? texts = SaveCopy.Read(path);
        try
        {
            if (texts is null || texts.Values.Any(static text => text is null) || !texts.TryGetValue(DataUser.DataUserSaveName, out string? profile))
                return null;
            _ = Json.Read<DataUserSave>(profile);
            _ = Json.Read<DataMapSave>(texts.GetValueOrDefault(DataMap.DataMapSaveName, "{}"));
            return texts;
        }
        catch (Exception error)
        {
            Log.Warn($"{Path.GetFileName(path)} cannot be played: {error.Message}");
            return null;
        }
    }

    /// <summary>Restarts whatever becomes of the last steps, because saving is locked by now.</summary>
    private static void RestartAfter(Action lastSteps)
    {
        try
        {
            lastSteps();
        }
        catch (Exception error)
        {
            Log.Warn($"A file of the copy was left behind: {error.Message}");
        }
        finally
        {
            App.Restart();
        }
    }

    private static void TellOfFailure() =>
        UIMessageBoxExLogic.Create(GameManager.Instance.GetTranslation("window.cloud.data.fail.desc"), MessageExType.Ok);

    /// <param name="operation">What was tried.</param>
    /// <param name="error">Null: the failure is not reported to the analytics.</param>
    private static void FailToRestore(string operation, string? error)
    {
        Log.Warn($"The copy of the island did not come ({operation}): {error ?? "no network"}");
        State.SetWaitingResumeStorage(true, true);
        TellOfFailure();
        if (error is not null)
            Report(operation, "fail_" + error);
    }

    private static void Report(string operation, string result, string? trigger = null)
    {
        var properties = new OrderedDictionary<string, object?>
        {
            ["cloud_enter"] = trigger ?? (State.GetResumeSource() == FacebookManager.FromRecovery ? "progress" : "setting"),
            ["cloud_operation"] = operation,
            ["cloud_result"] = result,
        };
        WalletAnalytics.AddPlace(properties);
        TAEvent.SendEvent(TAEvent.CLOUD_SAVE, properties);
    }

    /// <summary>Asks for the level of the server's copy before the first upload, so that a better island is not overwritten.</summary>
    private void CheckUserLevel(StorageType storageType, int level)
    {
        if (!IsReachable)
        {
            FailToRestore("download_matedata", error: null);
            return;
        }
        Run(NetStorgae.Instance.GetMteaData(SaveCopy.Path, Compare, (_, code) =>
        {
            // The server has no copy yet, so nothing can be overwritten.
            if (code == NetStorgae.NoCopy)
                UpdateSaveProgress(storageType, level);
        }));

        void Compare(OrderedDictionary<string, string> figures)
        {
            int copied = Utils.ParserInt(figures.GetValueOrDefault("level"), -1);
            if (copied < 0)
                return;
            DataUser.Instance.SetSaveLevel(copied);
            if (level >= copied)
                UpdateSaveProgress(storageType, level);
        }
    }

    private void UpdateSaveProgress(StorageType storageType, int level)
    {
        bool isForced = storageType == StorageType.Force;
        State.SetWaitingUploadStorage(true, false);
        if (!IsReachable)
        {
            Fail("NotReachable");
            return;
        }
        if (_isRestoring && !isForced)
            return;
        if (CopyRecords())
            Run(NetStorgae.Instance.PutFile(SaveCopy.Path, Figures(level), Succeed, Fail));
        else
            Fail("There is no room for the copy.");

        void Succeed()
        {
            State.SetWaitingUploadStorage(false, false);
            DataUser.Instance.SetSaveLevel(level);
            Report("upload", "success", storageType.ToString());
        }

        void Fail(string error)
        {
            State.SetWaitingUploadStorage(true, true);
            // A missing network is shown after automatic uploads too, because it explains the retry button.
            if (isForced || error == "NotReachable")
                TellOfFailure();
            Report("upload", "fail_" + error, storageType.ToString());
        }
    }

    /// <summary>The figures that are shown when the player chooses between two islands.</summary>
    private static OrderedDictionary<string, string> Figures(int level)
    {
        DataUserSave user = DataUser.Instance.dataUserSave;
        return new OrderedDictionary<string, string>
        {
            ["coin"] = Text(user.coin),
            ["crystal"] = Text(user.crystal),
            ["exp"] = Text(user.exp),
            ["level"] = Text(level),
            ["time"] = Text(Utils.GetTimeStamp()),
        };

        static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Writes all records into the copy. Other entries of the file stay and are uploaded too.</summary>
    /// <returns>False if the disk is full.</returns>
    private bool CopyRecords()
    {
        OrderedDictionary<string, string> texts = SaveCopy.Read(SaveCopy.Path) ?? [];
        foreach ((string name, string text) in Records())
            texts[name] = text;
        return SaveCopy.Write(SaveCopy.Path, texts);
    }

    private bool KeepReplaced() => SaveCopy.Write(SaveCopy.ReplacedPath, new OrderedDictionary<string, string>(Records()));

    private IEnumerable<KeyValuePair<string, string>> Records()
    {
        // Records that delay their saving are written first, or the copy would be a step behind.
        Preferences.Saving.Send();
        return _saveNames.Select(name => KeyValuePair.Create(name, GameSaveData.Instance.GetData(name))).Where(record => record.Value.Length > 0);
    }

    private void CloudSaveWwitch(string config)
    {
        if (config.Length > 0)
            _switches = Json.Read<List<CloudSaveSwitchObject>>(config);
    }

    /// <summary>After signing in, the player chooses between this island and the account's copy.</summary>
    private void FacebookLoginSuccess()
    {
        UIManager.Instance.CloseUI(ModuleEnum.UIRecoveryDataLogic);
        if (!HasAccount)
            return;
        State.SetWaitingResumeStorage(true, false);
        LoadUserBaseData(figures => Windows.StorageDiff(figures).Open());
    }
}
