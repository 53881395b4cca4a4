/*
 * Tries toggles, a slider, a dropdown and a scrolling list by acting on the stage as a player
 * would. Build fills the dropdown's options, which a later step chooses from. Some steps need the
 * one before: the dropdown must be open before an option is clicked, and the list is scrolled away
 * before it returns.
 */
using Engine.Drawing;
using Engine.UI;

namespace Quillmere.Demos;

/// <summary>Everything that one can press, pull and choose.</summary>
public sealed class WidgetsDemo : Demo
{
    protected override void Build()
    {
        Templates.Make("Prefabs/Demos/Widgets");
        Stage.Find<Dropdown>("Dropdown").Options = ["Apple pie", "Shortcake", "Pumpkin soup", "Jam"];
    }

    protected override void Steps()
    {
        Step("ticks", () =>
        {
            Stage.Click("Choice2");
            Stage.Click("Choice3");
            Assert.That(Stage.Find<Toggle>("Choice2").IsOn, Is.False);
            Assert.That(Stage.Find<Toggle>("Choice3").IsOn);
        });
        Step("pulls", () =>
        {
            // The drag ends at the right edge of the screen, and the value must be exactly 1.
            Stage.Drag("Slider", Screen.Size with { Y = Screen.Size.Y / 2 });
            Assert.That(Stage.Find<Slider>("Slider").Value, Is.EqualTo(1));
        });
        Step("opens", () => Stage.Click("Dropdown"));
        Step("chooses", () =>
        {
            // Options count from 0, so Option2 is the third text.
            Stage.Click("Option2");
            Assert.That(Stage.Text("Dropdown/Text"), Is.EqualTo("Pumpkin soup"));
        });
        Step("scrolls", () =>
        {
            Stage.Scroll(-40, "List");
            // Lets the scrolling run on before the row is clicked.
            Stage.Run(1);
            Stage.Click("Row30/Take");
            Assert.That(PointerEvents.WhoTook, Does.StartWith("Click: Take"));
        });
        Step("returns", () =>
        {
            Stage.Drag("Bar/Handle", Screen.Size);
            Assert.That(Stage.Find<ScrollView>("List").Position.Y, Is.EqualTo(1));
        });
    }
}
