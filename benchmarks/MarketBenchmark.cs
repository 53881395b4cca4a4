/*
 * Times two waits in the market window: opening it on the materials tab up to the first frame,
 * with a new window for every run, then switching tabs in one window that stays open. The player's
 * level is raised before the restart, so both are measured in the game entered afterwards.
 */
using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>How long a player of level 20 waits for the market and for its tabs.</summary>
internal static class MarketBenchmark
{
    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Island.Enter(stage);
        DataUser.Instance.UpdateExp(LevelManager.Instance.levelConfig.Take(19).Sum(row => row.exp) + 1, onlyData: true);
        DataUser.Instance.SetRewardedLevel(20);
        DataUser.Instance.UpdateFreebigEnergyPack();
        stage.Restart(isKilled: false);
        Island.Enter(stage);
        Measure.Time("the market, until its goods are there", aim: 0.05, times: 10, () =>
        {
            var market = UIShopLogic.Create(ShopTab.Materials);
            stage.Frame();
            market.Host.Destroy();
        });

        var window = UIShopLogic.Create(ShopTab.Materials);
        stage.Run(1);
        // The tab open at the start stands last, so the first run already switches to another one.
        Engine.UI.Toggle[] tabs = [window.m_SpecialToggle, window.m_BuildingToggle, window.m_EnergyToggle, window.m_CoinToggle, window.m_MaterialToggle];
        int changes = 0;
        Measure.Time("a change of its tab", aim: 0.02, times: 10, () =>
        {
            tabs[changes++ % tabs.Length].IsOn = true;
            stage.Frame();
        });
    }
}
