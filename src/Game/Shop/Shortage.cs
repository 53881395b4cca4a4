namespace Quillmere;

/// <summary>Answers a player who cannot pay, and leads him to where he gets more.</summary>
public static class Shortage
{
    private static bool HasShopButton => UIFrameLogic.instance != null && UIFrameLogic.instance.ShopIsActive();

    public static void OfEnergy() => GameManager.Instance.ShowTip(Tip.NotEnoughEnergy);

    public static void OfCoins()
    {
        if (HasShopButton)
            UIManager.Instance.OpenUI(ModuleEnum.UIShopLogic, 1);
        else
            GameManager.Instance.ShowTip(Tip.NotEnoughCoins);
    }

    /// <param name="waitsForShopButton">Only a tip is shown as long as the main screen has no shop button.</param>
    /// <returns>The shop has opened, so the window that asked for the crystals closes.</returns>
    public static bool OfCrystals(bool waitsForShopButton = true)
    {
        if ((waitsForShopButton && !HasShopButton) || !UIManager.Instance.IsBuilt(ModuleEnum.UIGemShopLogic))
        {
            GameManager.Instance.ShowTip(Tip.NotEnoughGems);
            return false;
        }
        UIManager.Instance.OpenUI(ModuleEnum.UIGemShopLogic, 2); // For lack of crystals.
        return true;
    }
}
