/*
 * Checks buttons, toggles and sliders through the clicks and drags of TouchTests. The handlers
 * write into one list of words, and the tests compare that list to see what was called and in
 * which order. Looks and positions are read from the widgets directly, with the stage run for a
 * moment where a press needs time to show.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Drawing;
using Engine.Tests.Drawing;
using Engine.UI;

namespace Engine.Tests.UI;

public sealed class WidgetTests : TouchTests
{
    private readonly List<string> _heard = [];

    /// <summary>
    /// NUnit uses one instance for all tests of a class by default, so the words of one test would
    /// otherwise turn up in the next.
    /// </summary>
    [SetUp]
    public void Forget() => _heard.Clear();

    [Test]
    public void A_new_handler_replaces_the_old_one_and_may_destroy_the_button()
    {
        var button = Box("button", Window, 0, 0, 200, 80).Host.Add<Button>();
        button.Clicked = () => _heard.Add("old");
        button.Clicked = () => _heard.Add("new");
        // Assigning replaces the handler, while += appends to it: the first click adds "new" and
        // then destroys the button from within its own click. The second click finds nothing.
        button.Clicked += button.Host.Destroy;
        Click(0, 0);
        Click(0, 0);
        Assert.That(_heard, Is.EqualTo(new[] { "new" }));
    }

    [Test]
    public void A_click_on_the_panel_of_a_window_does_not_reach_the_mask_behind_it()
    {
        var mask = Box("Mask", Window, 0, 0, 0, 0).Host.Add<Button>();
        mask.RectTransform.Fill();
        mask.Clicked = () => _heard.Add("mask");
        Box("Panel", Window, 0, 0, 800, 400).Host.Add<Image>().Touchable = true;

        Click(0, 0);
        Assert.That(_heard, Is.Empty);
        // The panel ends at -400, so here the mask lies open. In the middle the panel keeps the
        // click, although it has no handler for it.
        Click(-900, 0);
        Assert.That(_heard, Is.EqualTo(new[] { "mask" }));
    }

    [Test]
    public void A_pressed_button_shrinks_with_its_text_and_still_counts_to_its_edge()
    {
        RectTransform box = Box("button", Window, 0, 0, 100, 100);
        RectTransform text = Box("text", box.Host, 40, 0, 10, 10);
        box.Host.Add<Button>().Clicked = () => _heard.Add("click");

        // One unit inside the edge at 50. The pressed button is drawn at 0.95 of its size, up to
        // 47.5, so the finger is then outside the picture, yet the release must still click.
        Press(49, 0);
        // Game time stands still, and the button must shrink nevertheless.
        Time.Scale = 0;
        Stage.Run(0.1f);
        Assert.That(text.BoundsIn(Window.Transform).Center.X, Is.EqualTo(38).Within(1e-3f));
        // The text is seen at 40 × 0.95 = 38, but the scale and position set by others stay as
        // they were. The shrinking never shows in these properties.
        Assert.That((box.LocalScale, text.AnchoredPosition), Is.EqualTo((Vector2.One, new Vector2(40, 0))));

        Release(49, 0);
        Assert.That(_heard, Is.EqualTo(new[] { "click" }));
        Assert.That(text.BoundsIn(Window.Transform).Center.X, Is.EqualTo(40));
    }

    [Test]
    public void A_button_with_a_pressed_picture_shows_it_and_sinks_its_text()
    {
        var button = Box("button", Window, 0, 0, 100, 100).Host.Add<Button>();
        RectTransform text = Box("text", button.Host, 40, 0, 10, 10);
        // No Image was added here: the button has brought its own.
        var face = button.Host.Get<Image>()!;
        Sprite released = PaintedSprite.Make(["g"]);
        face.Sprite = released;
        released.Pressed = PaintedSprite.Make(["r"]);

        Press(0, 0);
        Stage.Run(0.1f);
        // With a picture for the pressed state the button does not shrink: the text stays at 40
        // across and sinks by 4.
        Assert.That((face.Sprite, text.BoundsIn(Window.Transform).Center), Is.EqualTo((released.Pressed, new Vector2(40, -4))));
        // Switched off while still held, the button has to restore picture and text at once, since
        // no release will do it.
        button.Active = false;
        Assert.That((face.Sprite, text.BoundsIn(Window.Transform).Center), Is.EqualTo((released, new Vector2(40, 0))));
    }

    [Test]
    public void A_disabled_button_does_nothing_and_looks_like_it()
    {
        var button = Box("button", Window, 0, 0, 200, 80).Host.Add<Button>();
        button.Clicked = () => _heard.Add("click");
        var icon = Box("icon", button.Host, 0, 0, 20, 20).Host.Add<Image>();
        var grey = Box("grey", button.Host, 0, 0, 20, 20).Host.Add<Image>();
        // Has a look of its own, which disabling must neither replace nor clear afterwards. The
        // icon has none, so it gets "Disabled" and returns to null.
        grey.Look = Look.Named("Gray");

        button.Interactable = false;
        Click(0, 0);
        Assert.That(_heard, Is.Empty);
        Assert.That((icon.Look, grey.Look), Is.EqualTo((Look.Named("Disabled"), Look.Named("Gray"))));

        button.Interactable = true;
        Click(0, 0);
        Assert.That(_heard, Is.EqualTo(new[] { "click" }));
        Assert.That((icon.Look, grey.Look), Is.EqualTo(((Look?)null, Look.Named("Gray"))));
    }

    [Test]
    public void In_a_group_the_old_toggle_goes_off_before_the_new_one_goes_on()
    {
        // The toggles find the group by standing below it in the window. They are not told of it.
        var group = Window.Add<ToggleGroup>();
        Toggle first = Tab("a", -200);
        Toggle second = Tab("b", 200);
        Assert.That(first.IsOn || second.IsOn, Is.False);

        first.IsOn = true;
        Click(200, 0);
        // It is on already, so neither this nor the next click is heard. As long as AllowNone is
        // off, a click cannot switch off the only one that is on.
        second.IsOn = true;
        Click(200, 0);
        Assert.That(_heard, Is.EqualTo(new[] { "a on", "a off", "b on" }));
        Assert.That((first.Mark!.Active, second.Mark!.Active), Is.EqualTo((false, true)));

        // Code may do what a click may not: leave the group with none on.
        second.IsOn = false;
        Assert.That(_heard[^1], Is.EqualTo("b off"));

        group.AllowNone = true;
        Click(200, 0);
        Click(200, 0);
        Assert.That(_heard.TakeLast(2), Is.EqualTo(new[] { "b on", "b off" }));
    }

    [Test]
    public void A_toggle_without_group_changes_with_each_click()
    {
        Toggle toggle = Tab("a", 0);
        Click(0, 0);
        Click(0, 0);
        toggle.Interactable = false;
        Click(0, 0);
        Assert.That(_heard, Is.EqualTo(new[] { "a on", "a off" }));
    }

    [Test]
    public void A_slider_follows_clicks_and_sideways_drags()
    {
        // The bar reaches from -200 to 200, so a finger at x gives (x + 200) / 400 of Max: 100
        // gives 75, -100 gives 25. The fill then runs from the left end to the finger, 300 wide.
        RectTransform bar = Box("bar", Window, 0, 0, 400, 40);
        var slider = bar.Host.Add<Slider>();
        slider.Handle = Box("handle", bar.Host, 0, 0, 60, 60);
        slider.Fill = Box("fill", bar.Host, 0, 0, 0, 20);
        slider.Changed = value => _heard.Add($"{value}");
        slider.Max = 100;

        Click(100, 0);
        Assert.That(slider.Handle.BoundsIn(bar).Center.X, Is.EqualTo(100));
        Assert.That(slider.Fill.BoundsIn(bar), Is.EqualTo(new Rect(-200, -10, 300, 20)));

        // The value is 75 already, so this press is not heard.
        Press(100, 0);
        MoveTo(-100, 5);
        // Far beyond the left end the value stops at 0, and the height of the finger does not
        // matter.
        MoveTo(-900, 300);
        Release(-900, 300);
        // 15 upwards is too far for a tremble, but the slider takes only sideways drags. The press
        // therefore lives on and ends as a click in the middle, which gives 50.
        Drag(Vector2.Zero, new Vector2(0, 15));
        Assert.That(_heard, Is.EqualTo(new[] { "75", "25", "0", "50" }), "an upright drag that nobody takes is a click");

        // Cut to Max and heard as 100. The next line changes nothing and stays silent, and the
        // lower Max then pulls the value down to 60.
        slider.Value = 300;
        slider.Value = 100;
        slider.Max = 60;
        Assert.That(_heard.Skip(4), Is.EqualTo(new[] { "100", "60" }));

        slider.Interactable = false;
        Click(0, 0);
        Assert.That(slider.Value, Is.EqualTo(60));
    }

    /// <summary>
    /// Makes a toggle of 100 × 100 that logs its name with each change, such as "a on".
    /// </summary>
    private Toggle Tab(string name, float x)
    {
        var toggle = Box(name, Window, x, 0, 100, 100).Host.Add<Toggle>();
        toggle.Mark = Box("mark", toggle.Host, 0, 0, 10, 10).Host;
        toggle.Changed = isOn => _heard.Add($"{name} {(isOn ? "on" : "off")}");
        return toggle;
    }
}
