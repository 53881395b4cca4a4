namespace Quillmere.Demos;

/// <summary>A player with a purse and settings, for windows that show them.</summary>
internal static class DemoPlayer
{
    /// <summary>Loads all that a start loads. A demo that is played again finds it.</summary>
    public static void Load()
    {
        if (LevelManager.Instance.levelConfig.Count > 0)
            return;
        foreach (Step step in StartupList.Managers.Concat(StartupList.Records))
            step.Call();
        DataUserSave user = DataUser.Instance.dataUserSave;
        user.exp = 3120;
        LevelManager.Instance.SetLevelData();
        // After the gifts for his levels.
        (user.coin, user.crystal) = (24850, 148);
        DataUser.Instance.Save();
    }
}
