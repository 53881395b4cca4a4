namespace Quillmere.Demos;

/// <summary>A level that brings two recipes, then one that brings a single one.</summary>
public sealed class NewRecipeUnlockedDemo : IslandDemo
{
    protected override void Open() => ShowLevelWith(recipes: 2);

    protected override void Steps()
    {
        Step("goes on", () => Stage.Click("ContinueBtn"));
        Step("shows one dish", () => ShowLevelWith(recipes: 1));
        Step("goes on again", () => Stage.Click("ContinueBtn"));
    }

    private void ShowLevelWith(int recipes)
    {
        LevelManager levels = LevelManager.Instance;
        int level = levels.levelConfig.First(row => row.level > 1 && row.NewOrders.Count() == recipes).level;
        DataUser.Instance.dataUserSave.exp = levels.levelConfig.Take(level - 1).Sum(row => row.exp) + 1;
        levels.SetLevelData();
        // The window of the level comes first.
        Stage.Run(1);
        UIManager.Instance.CloseUI(ModuleEnum.UILevelUpLogic);
        Stage.Run(1);
        Windows.NewRecipeUnlocked().Open();
    }
}
