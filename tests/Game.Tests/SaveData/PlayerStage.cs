using CorvellGame;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.SaveData;

/// <summary>A game whose player has a purse and an island, but no board yet.</summary>
internal static class PlayerStage
{
    /// <summary>Loads what the start loads, in its order, and lets the player arrive.</summary>
    public static void Load(bool arrives = true)
    {
        TimerManager.Instance.Init();
        LevelManager.Instance.LoadLevelData();
        ConstantsManager.Instance.LoadData();
        UIManager.Instance.Init();
        StorageManager.Instance.Init();
        DataMap.Instance.Init();
        DataMapFull.Instance.Init();
        DataSetting.Instance.Init();
        DataStorage.Instance.Init();
        DataCompensation.Instance.Init();
        DataUser.Instance.Init();
        EventDefine.GAME_DATA_READY.Send();
        if (arrives)
            EventDefine.GAME_START.Send();
    }

    public static void Restart(this Stage stage, bool isKilled, TimeSpan away)
    {
        stage.Restart(isKilled);
        stage.Now += away;
        Load();
    }
}
