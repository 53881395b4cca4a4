namespace Quillmere;

/// <summary>Answers a player who cannot pay, and leads him to where he gets more.</summary>
public static class Shortage
{
    public static void OfEnergy() => GameManager.Instance.ShowTip(Tip.NotEnoughEnergy);

    /// <returns>The shop has opened, so the window that asked for the crystals closes.</returns>
    public static bool OfCrystals()
    {
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen == null || !screen.ShopIsActive() || !UIManager.Instance.IsBuilt(ModuleEnum.UIGemShopLogic))
        {
            GameManager.Instance.ShowTip(Tip.NotEnoughGems);
            return false;
        }
        UIManager.Instance.OpenUI(ModuleEnum.UIGemShopLogic, 2); // For lack of crystals.
        return true;
    }
}
