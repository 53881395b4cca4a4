/*
 * Clicks the third star, checks that three sparkles show and the rating is noted, and then that
 * the tip for few stars appears.
 */
using CorvellSDK;
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>Vessa asks for one to five stars.</summary>
public sealed class RatedDemo : IslandDemo
{
    protected override void Open()
    {
        // Cleared first, so that a later true comes from this demo's click.
        RateController.Instance.SetIsRated(false);
        Windows.Rated().Open();
    }

    protected override void Steps()
    {
        Step("gives three", () =>
        {
            Stage.Click("star3");
            Stage.Run(0.55f);
            Assert.That((Stage.All<Engine.Drawing.Image>().Count(image => image.Host.Name == "Sparkle"), RateController.Instance.rated), Is.EqualTo((3, true)));
            Stage.Run(0.5f);
            Assert.That(Stage.Text("UITips/Content"), Is.EqualTo(Texts.Get("common.tips.rate.low.star")));
        });
    }
}
