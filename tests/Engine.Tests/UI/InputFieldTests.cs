/*
 * Checks InputField through a Stage that each test creates and disposes. The window holds two
 * fields, so that the focus can pass from one to the other. _told takes both the changes and the
 * ends of the first field in one list, which fixes their order as well, while the backend shows
 * whether the device is asked for text and what was copied.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;

namespace Engine.Tests.UI;

public sealed class InputFieldTests
{
    private readonly List<string> _told = [];
    private Stage _stage = null!; // Set before each test.
    private InputField _field = null!; // Set before each test.

    [SetUp]
    public void Begin()
    {
        _told.Clear();
        _stage = new Stage();
        var window = new SceneObject("Window");
        window.Add<Canvas>();
        _field = Make("Field", window, 0);
        _field.Changed = text => _told.Add(text);
        _field.Ended = text => _told.Add("end " + text);
        // Nothing listens to this field, so _told speaks of the first one only.
        Make("Other", window, 200);
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void Keys_and_texts_go_to_the_field_until_one_leaves_it()
    {
        _stage.Type("lost");
        _stage.Click("Field");
        Assert.That(_stage.Backend.TypesInto, Is.Not.Null);
        // Text that looks like markup must be kept letter by letter; Backspace then takes only the
        // last bracket.
        _stage.Type("<size=9>");
        _stage.Press(Key.Backspace);
        _stage.Press(Key.Escape);
        // Escape ends the editing and is used up by it, so the rest of the game does not see it.
        Assert.That(Keys.WentDown(Key.Escape), Is.False, "no window closes with it");
        _stage.Type("lost");
        Assert.That(_told, Is.EqualTo(new[] { "<size=9>", "<size=9", "end <size=9" }));
        Assert.That(_stage.Backend.TypesInto, Is.Null);
    }

    [TestCase("Other", TestName = "another field")]
    [TestCase("", TestName = "the board")]
    public void A_click_elsewhere_ends_it(string elsewhere)
    {
        _stage.Click("Field");
        // An empty name stands for a press at a bare point beside both fields.
        if (elsewhere.Length > 0)
            _stage.Click(elsewhere);
        else
            _stage.Press(new Vector2(5, 5));
        _stage.Type("a");
        // The end is told with the unchanged, empty text, and the letter typed afterwards does not
        // arrive.
        Assert.That(_told, Is.EqualTo(new[] { "end " }));
    }

    [Test]
    public void A_field_that_goes_while_it_is_edited_tells_its_end_and_frees_the_keys()
    {
        _stage.Click("Field");
        _field.Host.Destroy();
        _stage.Press(Key.F);
        // Single also fails if the end is told twice or the later key still reaches the field.
        Assert.That((_told.Single(), _stage.Backend.TypesInto), Is.EqualTo(("end ", (Rect?)null)));
    }

    [Test]
    public void What_the_mouse_selects_is_copied_and_replaced()
    {
        _field.Text = "plum jam";
        RectTransform letters = _stage.Find<Label>("Field/Text").RectTransform;
        // Stage presses take screen points, so the left edge of the letters goes from local to
        // world to screen.
        Vector2 left = Camera.Window.ToScreen(letters.ToWorld(new Vector2(letters.Area.X, 0)));
        _stage.Press(left + new Vector2(2, 0));
        // Far enough to the right to pass the last letter, so that everything is selected.
        _stage.MoveTo(left + new Vector2(300, 0));
        _stage.Release();
        Hold(Key.Command, Key.C);
        Assert.That(_stage.Backend.Clipboard, Is.EqualTo("plum jam"));
        _stage.Type("tea");
        Assert.That(_field.Text, Is.EqualTo("tea"));
    }

    [Test]
    public void The_caret_of_a_long_text_stays_in_view()
    {
        _stage.Click("Field");
        // Sixty letters are wider than the field. The caret is then at the right end, and Home
        // takes it to the left one, so both edges are tried.
        _stage.Type(new string('m', 60));
        Assert.That(CaretIsInside());
        _stage.Press(Key.Home);
        Assert.That(CaretIsInside());

        bool CaretIsInside()
        {
            Rect caret = _stage.Find<Image>("Caret").RectTransform.BoundsIn(_field.Transform);
            return caret.X > _field.RectTransform.Area.X && caret.Right < _field.RectTransform.Area.Right;
        }
    }

    private static InputField Make(string name, SceneObject window, float y)
    {
        InputField field = new SceneObject(name, window).Add<InputField>();
        field.RectTransform.Size = new Vector2(400, 64);
        field.RectTransform.AnchoredPosition = new Vector2(0, y);
        return field;
    }

    /// <summary>
    /// The held key goes down in the queue before the other is pressed. Its release is only queued,
    /// and arrives with the next frame that something else runs.
    /// </summary>
    private void Hold(Key held, Key pressed)
    {
        _stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.KeyDown, Key: held));
        _stage.Press(pressed);
        _stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.KeyUp, Key: held));
    }
}
