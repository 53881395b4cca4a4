/*
 * Drives a Dropdown with simulated clicks, inside a window and a clipping object that is only as
 * large as the closed control. Each test starts from a fresh dropdown with three options, and
 * _heard collects the values given to Changed, so that both missing and surplus reports show.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.UI;

namespace Engine.Tests.UI;

public sealed class DropdownTests : StageTests
{
    private readonly List<int> _heard = [];
    private SceneObject _window = null!;
    private Dropdown _dropdown = null!;

    [SetUp]
    public void MakeDropdown()
    {
        _heard.Clear();
        _window = new SceneObject("Window");
        _window.Add<Canvas>();
        var list = new SceneObject("Around", _window);
        ((RectTransform)list.Transform).Size = new(400, 64);
        list.Add<ClipArea>();
        _dropdown = Templates.Make("Parts/Dropdown", list).Get<Dropdown>()!;
        _dropdown.Options = ["Hay", "Eggs", "Milk"];
        // Set after the options, so _heard holds only what the test itself causes.
        _dropdown.Changed = _heard.Add;
    }

    [Test]
    public void Options_can_be_clicked_though_the_list_reaches_beyond_what_is_around_it()
    {
        Stage.Click("Dropdown");
        Stage.Click("Option2");
        Stage.Click("Dropdown");
        // Choosing the option that is already chosen closes the list but reports nothing, so 2 is
        // heard once. Options count from zero.
        Stage.Click("Option2");
        Assert.That(_heard, Is.EqualTo(new[] { 2 }));
        Assert.That(_dropdown.Caption!.Text, Is.EqualTo("Milk"));
    }

    [Test]
    public void The_open_list_goes_with_a_click_beside_it_and_with_its_window()
    {
        Stage.Frame();
        string closed = Stage.Left;
        Stage.Click("Dropdown");
        // A point away from the dropdown: the list must close without choosing anything.
        Stage.Press(new Vector2(5, 5));
        Stage.Release();
        Assert.That((Stage.Left, _heard.Count), Is.EqualTo((closed, 0)));

        Stage.Click("Dropdown");
        _window.Active = false;
        Assert.That(Stage.All<Button>(), Is.Empty);
        // Showing the window again must not bring the open list back.
        _window.Active = true;
        Assert.That(Stage.Left, Is.EqualTo(closed));
    }

    [Test]
    public void Fewer_options_take_the_choice_along()
    {
        _dropdown.Value = 2;
        // Value 2 no longer exists, so it falls to the last index, 1, and that change is reported
        // like the one before.
        _dropdown.Options = ["Hay", "Eggs"];
        Assert.That((_dropdown.Value, _dropdown.Caption!.Text), Is.EqualTo((1, "Eggs")));
        Assert.That(_heard, Is.EqualTo(new[] { 2, 1 }));
    }

    [Test]
    public void At_the_lower_edge_the_list_opens_where_it_is_seen_whole()
    {
        _dropdown.Transform.Parent!.LocalPosition = new(0, -500); // It was made below another object.
        Stage.Click("Dropdown");
        Stage.Run(0.6f); // The option lies where the list was opened, and a double click would not mean it.
        Stage.Click("Option2");
        Assert.That(_heard, Is.EqualTo(new[] { 2 }));
    }
}
