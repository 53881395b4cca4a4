using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Keeps the player's profile and wallet, and saves them after every change.</summary>
public sealed partial class DataUser() : Keeper<DataUser, DataUserSave>(DataUserSaveName)
{
    public const string DataUserSaveName = "DataUserSave";

    private const int LettersOfUserId = 6;

    /// <summary>Calls to other managers once the profile is loaded.</summary>
    private static readonly Step[] StepsOfArrival =
    [
        Step.Do("IAPManager.GetPrices", () => IAPManager.Instance.GetPrices()),
        Step.Do("RushManager.ReloadConfig", ReloadRushTables),
    ];

    public DataUserSave dataUserSave => IsLoaded ? _save : throw new InvalidOperationException("The profile is loaded last of all records. Who needs it earlier waits for \"game_start\".");

    /// <summary>Loads the profile of a player or begins one. All other records have been loaded before.</summary>
    public override void Init()
    {
        bool isKnown = Load();
        Log.Info($"Quillmere {App.Version}");
        _refill = null;
        if (isKnown)
            UpdateData();
        else
            NewUser();
        StartEnergy();
        Listen(EventDefine.GAME_START, LoginGame);
        Save();
        foreach (Step step in StepsOfArrival)
            step.Run("profile");
    }

    public override void Save()
    {
        Refill.Note();
        base.Save();
    }

    public DataUserSave GetDataUser() => dataUserSave;

    public int GetUserCrystal() => dataUserSave.crystal;

    public bool IsFirstDay() => dataUserSave.isFirstDay;

    public void SetNeedDeleteUserData() => Change(save => save.needDeleteUserData = true);

    public bool GetNeedDeleteUserData() => dataUserSave.needDeleteUserData;

    /// <summary>Prices of the store, by product.</summary>
    public void SetIAPkey(OrderedDictionary<string, string> prices) => Change(save => save.IAPkey = prices);

    public OrderedDictionary<string, string> GetIAPkey() => dataUserSave.IAPkey;

    /// <returns>How many were bought today.</returns>
    public int UpdateBigEnergyPackCount()
    {
        Change(save => save.bigEnergyPackCount++);
        return dataUserSave.bigEnergyPackCount;
    }

    public int GetBigEnergyPackCount() => dataUserSave.bigEnergyPackCount;

    public void ClearBigEnergyPackCount() => Change(save => save.bigEnergyPackCount = 0);

    public void UpdateFreebigEnergyPack() => Change(save => save.freebigEnergyPack = false);

    public bool FreebigEnergyPack() => dataUserSave.freebigEnergyPack;

    public void UpdateFreeScratchEnergyPack() => Change(save => save.freeScratchEnergyPack = false);

    public bool FreeScratchEnergyPack() => dataUserSave.freeScratchEnergyPack;

    /// <summary>The gift of a new player that is next. The shop's tab of energy shows it only to who comes for it.</summary>
    public FreeEnergyType FreeEnergy =>
        FreebigEnergyPack() ? FreeEnergyType.FreebigEnergyPack
        : FreeScratchEnergyPack() ? FreeEnergyType.FreeScratchEnergyPack
        : FreeEnergyType.None;

    public bool HoldsFreeEnergy => FreeEnergy is not FreeEnergyType.None;

    public void SetFreeEnergyPopupCount() => Change(save => save.freeEnergyPopupCount++);

    public int GetFreeEnergyPopupCount() => dataUserSave.freeEnergyPopupCount;

    public void UpdateFreeScratchArrow() => Change(save => save.freeScratchArrow = false);

    public bool FreeScratchArrow() => dataUserSave.freeScratchArrow;

    /// <summary>A stored profile, signed in to the test account, so that playing it never replaces its owner's copy on the server.</summary>
    public static string TestUserData(string profile)
    {
        DataUserSave save = Json.Read<DataUserSave>(profile);
        save.facebookUserId = Settings.TestAccount;
        return Json.Write(save);
    }

    /// <summary>Stores the account after signing in, which at once starts the choice between two islands.</summary>
    public void SetFacebookUserId(string id)
    {
        Change(save => save.facebookUserId = id);
        if (id.Length > 0)
            EventDefine.FACEBOOK_LOGIN_SUCCESS.Send();
    }

    /// <summary>Empty if the player is not signed in.</summary>
    public string GetFacebookUserId() => dataUserSave.facebookUserId;

    /// <summary>The first letters of the account's id: enough to tell accounts apart, too few to fetch a copy. Use this in logs, mails and windows.</summary>
    public string GetShortUserId() => GetFacebookUserId() is { Length: > LettersOfUserId } id ? id[..LettersOfUserId] : GetFacebookUserId();

    public void SetFacebookLoginRewarded() => Change(save => save.facebookLoginRewarded = true);

    public bool GetFacebookLoginRewarded() => dataUserSave.facebookLoginRewarded;

    public void SetFirstDropPlant() => Change(save => save.firstDropPlant = false);

    public bool GetFirstDropPlant() => dataUserSave.firstDropPlant;

    public void SetScaledScene() => Change(save => save.isScaledScene = true);

    public bool GetScaledScene() => dataUserSave.isScaledScene;

    public void SetSaveLevel(int level) => Change(save => save.saveLevel = level);

    public int GetSaveLevel() => dataUserSave.saveLevel;

    /// <summary>Notes an ad that ended without its reward, or that one such reward was made good.</summary>
    public void OnSetCrashVideoRewards(bool add) => Change(save =>
    {
        if (add)
            save.crashVideoRewards.Add(1);
        else if (save.crashVideoRewards.Count > 0)
            save.crashVideoRewards.RemoveAt(0);
    });

    public void OnClearCrashVideoCompensation() => Change(save => save.crashVideoRewards.Clear());

    public List<int> GetCrashVideoRewards() => dataUserSave.crashVideoRewards;

    public void SetShowRedWorker() => Change(save => save.showRedWorker++);

    public int GetShowRedWorker() => dataUserSave.showRedWorker;

    public void SetUserDataRecord(UserDataRecord record) => Change(save => save.userDataRecord = record);

    public UserDataRecord GetUserDataRecord() => dataUserSave.userDataRecord;

    public void SetShowMineMerge() => Change(save => save.showMineMerge = false);

    public bool GetShowMineMerge() => dataUserSave.showMineMerge;

    /// <summary>Adds to the time played.</summary>
    /// <param name="t">Seconds since the last report.</param>
    public void SetLoginHours(float t) => Change(save => save.loginHours += t);

    /// <summary>The time played, in seconds.</summary>
    public float GetLoginHours() => dataUserSave.loginHours;

    public void SetNewActivityRushOnline(bool isOnline)
    {
        if (dataUserSave.newRushActivityOnline != isOnline)
            Change(save => save.newRushActivityOnline = isOnline);
    }

    public bool GetNewActivityRushOnline() => dataUserSave.newRushActivityOnline;

    public void SetNewEventRushOnline(bool isOnline)
    {
        if (dataUserSave.newRushEventOnline != isOnline)
            Change(save => save.newRushEventOnline = isOnline);
    }

    public bool GetNewEventRushOnline() => dataUserSave.newRushEventOnline;

    public void OnSetOpenUrlActiveTodayShow(bool isShown) => Change(save => save.openUrlActiveTodayShow = isShown);

    public bool GetOpenUrlActiveTodayShow() => dataUserSave.openUrlActiveTodayShow;

    public void OnSetOpenUrlActiveNotiBool(bool isOn) => Change(save => save.openUrlActiveNotificationToggle = isOn);

    public bool GetOpenUrlActiveNotiBool() => dataUserSave.openUrlActiveNotificationToggle;

    public void OnSetOpenUrlActiveData(OpenUrlActiveUserData data) => Change(save => save.openUrlActiveData = data);

    public OpenUrlActiveUserData GetOpenUrlActiveData() => dataUserSave.openUrlActiveData;

    public void SetTodaysCompontentionADTimes() => Change(save => save.todaysCompontentADTimes++);

    public bool GetIfCompontentADShow() =>
        dataUserSave.todaysCompontentADTimes < ConstantsManager.Instance.GetNumber("CompontentionADTimes");

    /// <summary>The version with which the player began, as a number: 1.2.3 gives 102003.</summary>
    public int GetAppVersion()
    {
        const int Unreadable = 100;
        return dataUserSave.verName.Split('.') is [var a, var b, var c]
            ? (Utils.ParserInt(a, 0) * 100_000) + (Utils.ParserInt(b, 0) * 1000) + Utils.ParserInt(c, 0)
            : Unreadable;
    }

    /// <summary>The level that the experience reaches; 0 if it is more than all levels take.</summary>
    public int GetCurLevel() => LevelManager.Instance.GetLevelOf(dataUserSave.exp)?.level ?? 0;

    private void NewUser()
    {
        DataUserSave save = dataUserSave;
        save.lastLoginTime = save.firstLoginTime;
        save.freeScratchEnergyPack = true;
        save.version = VERSION;
        save.verName = App.Version;
        save.curEnergy = save.energy;
        save.curWorker = save.worker;
        save.isFirstDay = true;
        DataShop.Instance.ClearCapacity();
        ResetData();
        ResetWeek();
    }
}
