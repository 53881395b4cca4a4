/*
 * Tries toggles, a slider and a scrolling list with simulated input, and checks the state or the
 * object that took the click. Build only makes the template; each step then works on its own
 * widget.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere.Demos;

/// <summary>Everything that one can press, pull and choose.</summary>
public sealed class WidgetsDemo : Demo
{
    protected override void Build() => Templates.Make("Prefabs/Demos/Widgets");

    protected override void Steps()
    {
        Step("chooses", () =>
        {
            Stage.Click("Choice2");
            Stage.Click("Choice3");
            // Choosing one toggle must switch the other off.
            Assert.That(Stage.Find<Toggle>("Choice2").IsOn, Is.False);
            Assert.That(Stage.Find<Toggle>("Choice3").IsOn);
        });
        Step("pulls", () =>
        {
            Stage.Drag("Slider", Screen.Size with { Y = Screen.Size.Y / 2 });
            Assert.That(Stage.Find<Slider>("Slider").Value, Is.EqualTo(1));
        });
        Step("scrolls", () =>
        {
            // The list's position is converted to the screen, since the scroll is given a point
            // there.
            Vector2 list = Camera.Window.ToScreen(Stage.Find<ScrollView>("List").Transform.Position);
            Stage.Scroll(-20, list);
            // Gives the list time to move, so that Row20 can be clicked.
            Stage.Run(1);
            Stage.Click("Row20");
            Assert.That(PointerEvents.WhoTook, Does.StartWith("Click: Row20"));
        });
    }
}
