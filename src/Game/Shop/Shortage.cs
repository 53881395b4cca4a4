using CorvellGame;

namespace Quillmere;

/// <summary>Answers a player who cannot pay, and leads him to where he gets more.</summary>
public static class Shortage
{
    private static bool HasShopButton => UIFrameLogic.instance != null && UIFrameLogic.instance.ShopIsActive();

    public static void OfEnergy()
    {
        GameManager.Instance.ShowTip(Tip.NotEnoughEnergy);
        if (!OfferManager.Instance.IsOpenEnergyPack() || !OfferManager.Instance.CallForOffer("Energy"))
            Windows.Shop(ShopTab.Energy, DataUser.Instance.FreeEnergy).Open();
    }

    public static void OfEventEnergy()
    {
        GameManager.Instance.ShowTip(Tip.NotEnoughEnergy);
        OfferManager.Instance.ShowEventEnergyPack();
    }

    /// <summary>Beginners cut obstacles too: they only get the tip, until they have the shop and both of its gifts.</summary>
    public static void OfEnergyForCut()
    {
        if (HasShopButton && !DataUser.Instance.HoldsFreeEnergy)
            OfEnergy();
        else
            GameManager.Instance.ShowTip(Tip.NotEnoughEnergy);
    }

    /// <summary>Has the main screen point out a new player's free energy, if he has less than this.</summary>
    public static void HintAtFreeEnergy(int cost)
    {
        if (DataUser.Instance.dataUserSave.curEnergy < cost && DataUser.Instance.HoldsFreeEnergy)
            EventDefine.FIRST_SHOW_ENERGY.Send();
    }

    public static void OfCoins()
    {
        if (HasShopButton)
            Windows.Shop(ShopTab.Coins).Open();
        else
            GameManager.Instance.ShowTip(Tip.NotEnoughCoins);
    }

    /// <param name="waitsForShopButton">Only a tip is shown as long as the main screen has no shop button.</param>
    /// <returns>The shop has opened, so the window that asked for the crystals closes.</returns>
    public static bool OfCrystals(bool waitsForShopButton = true)
    {
        if (waitsForShopButton && !HasShopButton)
        {
            GameManager.Instance.ShowTip(Tip.NotEnoughGems);
            return false;
        }
        Windows.GemShop(UIGemShopLogic.ForLack).Open();
        return true;
    }
}
