/*
 * Goes through the energy tab in the order a new player meets it: free basket, free scratch
 * ticket, an ad, then no ads left. Open writes the gift flags straight into the save and clears
 * the ticket and ad data, so that each run starts alike.
 */
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>The tab of energy, from a new player's two gifts to the day on which all ads are used up.</summary>
public sealed class ShopEnergyDemo : IslandDemo
{
    private const int MoreAdsThanADayHas = 20;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    protected override void Open()
    {
        (User.freebigEnergyPack, User.freeScratchEnergyPack, User.freeScratchArrow, User.coin) = (true, true, true, 120);
        DataUser.Instance.Save();
        DataShop.Instance.ClearEnergyActivityData();
        DataVideo.Instance.ResetData();
        Windows.Shop(ShopTab.Energy, FreeEnergyType.FreebigEnergyPack).Open();
    }

    protected override void Steps()
    {
        Step("takes the free basket", () => Stage.Click("Card1/BuyBtn"));
        // Opens the shop again, this time aimed at the other gift.
        Step("comes back for the free ticket", () => Windows.Shop(ShopTab.Energy, FreeEnergyType.FreeScratchEnergyPack).Open());
        Step("scratches it", () =>
        {
            Stage.Click("ClaimedBtn");
            Stage.Run(1);
            Stage.Click("Item1/Gift");
            Stage.Run(1);
            Stage.Click("UIEnergyActivity/CloseBtn");
        });
        Step("watches an ad", () =>
        {
            var ads = ScriptedAds.Install();
            Stage.Click("AdBtn");
            ads.Finish();
        });
        Step("has seen all of today's", () =>
        {
            for (int i = 0; i < MoreAdsThanADayHas; i++)
                ADManager.Instance.UpdateDataVideo(AdPlaces.EnergyShop);
            // The loop changes only the ad data, so the open tab has to be told to update.
            EventDefine.SHOP_UPDATE_ENERGY_ACTIVITY.Send();
        });
        Step("leaves", () => Stage.Click("CloseBtn"));
    }
}
