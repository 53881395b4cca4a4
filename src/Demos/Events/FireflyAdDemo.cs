using System.Numerics;
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>A wave of each kind of fireflies, and the window of the one with an ad.</summary>
public sealed class FireflyAdDemo : IslandDemo
{
    /// <summary>Brings all fireflies into view, in rows of six.</summary>
    public static IReadOnlyList<UIFireflySprite> Gather(Stage stage)
    {
        UIFireflySprite[] flying = [.. stage.All<UIFireflySprite>().Where(sprite => sprite.IsFlying)];
        for (int i = 0; i < flying.Length; i++)
            flying[i].Transform.Position = Camera.Main.Transform.Position + new Vector2(((i % 6) - 2.5f) * 150, (1 - (i / 6)) * 180);
        return flying;
    }

    /// <summary>Lets all of them reach their aim, where they leave.</summary>
    public static void Land(Stage stage)
    {
        foreach (UIFireflySprite sprite in stage.All<UIFireflySprite>())
            (sprite.delaySpawn, sprite.Transform.LocalPosition) = (0, sprite.targetPos);
        stage.Run(1);
    }

    protected override void Open()
    {
        ScriptedAds.Install();
        BoostDayDemo.Begin(BoostDay.EnergyFirefly);
        FireflyManager.Instance.CreatetFirefly(0);
        FireflyManager.Instance.CreatetEnergyFirefly(0);
        BoostDayDemo.Begin(null);
        Gather(Stage);
    }

    protected override void Steps()
    {
        Step("offers an ad", () => Stage.Click("effects_UIiconvideo_fly/FireflyBtn"));
        Step("explains", () => Stage.Click("Item2/Quest"));
        Step("is understood", () => Stage.Click("UIExplain/CloseBtn"));
        Step("flies off", () =>
        {
            Stage.Click("CloseBtn");
            Land(Stage);
            Assert.That(Stage.All<UIFireflySprite>(), Is.Empty);
            foreach (string effect in (string[])["effects_magicspirit", "effects_magicspirit3"])
                EffectPool.Instance.RemoveLoopEffect(effect);
        });
    }
}
