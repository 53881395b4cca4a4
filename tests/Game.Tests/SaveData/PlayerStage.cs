using CorvellGame;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.SaveData;

/// <summary>A game whose player has a wallet and an island, but no board yet.</summary>
internal static class PlayerStage
{
    /// <summary>Loads what the start loads, in its order, and lets the player arrive.</summary>
    public static void Load(bool arrives = true)
    {
        foreach (Step step in StartupList.Managers.Concat(StartupList.Records))
            step.Call();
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
