/*
 * Tests what a window gets from its base class: opening and closing, timers, access to widgets,
 * change handlers, icons and guide arrows. The tests make a ProbeWindow, whose Heard list keeps
 * the callbacks in the order they came. Time passes when a test runs the stage, so the seconds
 * given to Run decide which phase of opening or closing a window is in. Several mistakes do not
 * throw where they are made but from the next frame, which is why some tests assert on
 * _stage.Frame.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;
using Game.Tests.Assets;
using Quillmere;

namespace Game.Tests.UI;

public sealed class UIBaseTests
{
    private Stage _stage = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        // The timer manager is one shared instance, so it is set up again for each test, once the
        // new stage stands.
        TimerManager.Instance.Init();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void AWindowHearsOfEverythingOnce()
    {
        ProbeWindow window = ProbeWindow.Create("Probe");
        _stage.Run(1);
        _stage.Click("Yes");
        _stage.Run(0.1f);
        _stage.Click("CloseBtn");
        // From here on the window is closing: the second click on CloseBtn, the click on Yes and
        // the direct OnClose must neither be heard nor make a sound. The two button_click sounds
        // belong to the first Yes and the first CloseBtn.
        _stage.Click("CloseBtn");
        _stage.Click("Yes");
        window.OnClose();
        Assert.That(window.uiState, Is.EqualTo(UIState.Closing));

        _stage.Run(0.6f);
        Assert.That(window.Heard, Is.EqualTo(["created Probe", "opened", "clicked Yes", "closed by the player", "closed"]));
        // Closing has two steps. After 0.6 seconds the window has said "closed" and is inactive,
        // and by 1.2 seconds it is destroyed.
        Assert.That(window.Active, Is.False);
        _stage.Run(0.6f);
        Assert.That(window.IsDestroyed);
        Assert.That(_stage.Backend.Sounds.Select(sound => Path.GetFileNameWithoutExtension(sound.File)),
            Is.EqualTo(["window_open", "button_click", "button_click", "window_close"]));
    }

    [Test]
    public void AWindowThatClosesWhileItOpensWasNeverOpen()
    {
        ProbeWindow window = ProbeWindow.Create("Probe");
        // 0.3 seconds end within the opening, so "opened" has not been heard yet and must not
        // follow once the window is closing.
        _stage.Run(0.3f);
        window.OnClose();
        _stage.Run(1);
        Assert.That(window.Heard, Is.EqualTo(["created Probe", "closed"]));
    }

    /// <summary>
    /// Closed before its first frame, a window hears "closed" but not even "created Probe".
    /// Destroyed through its host after 0.2 seconds, it has heard of its creation and gets no
    /// "closed", since nobody called OnClose.
    /// </summary>
    [TestCase(0, false, "closed", TestName = "closed by whoever made it")]
    [TestCase(0.2f, true, "created Probe", TestName = "destroyed while it opens")]
    public void AWindowThatIsGoneNeverOpens(float secondsBefore, bool isDestroyed, string heard)
    {
        ProbeWindow window = ProbeWindow.Create("Probe");
        _stage.Run(secondsBefore);
        if (isDestroyed)
            window.Host.Destroy();
        else
            window.OnClose();
        _stage.Run(1.5f);
        Assert.That(window.Heard, Is.EqualTo([heard]));
        Assert.That(window.IsDestroyed);
    }

    [Test]
    public void TimersEndWithTheirWindow()
    {
        var rang = new List<string>();
        ProbeWindow window = ProbeWindow.Create("Probe");
        window.AddTimer(0.1f, _ => rang.Add("one"));
        window.AddTimer(0.1f, _ => rang.Add("another"));
        // Timers without a name stand side by side, so "one" and "another" both ring. Two with the
        // same name do not: "newer" takes the place of "replaced", which never rings.
        window.AddTimer(0.1f, _ => rang.Add("replaced"), "task_1");
        window.AddTimer(0.2f, _ => rang.Add("newer"), "task_1");
        window.AddLoopTimer(0.6f, 0.2f, _ =>
        {
            rang.Add("again");
            return true;
        });
        _stage.Run(1);
        // The loop has rung twice by now. The second that follows adds nothing, because closing
        // ends the loop although its callback returned true.
        window.OnClose();
        // A closed window takes no new timer: it answers -1 and the callback never runs, not even
        // with a delay of 0.
        Assert.That(window.AddTimer(0, _ => rang.Add("too late")), Is.EqualTo(-1));
        _stage.Run(1);
        Assert.That(rang, Is.EqualTo(["one", "another", "newer", "again", "again"]));
    }

    [Test]
    public void CountdownsLearnHowLongTheGameWasAway()
    {
        ProbeWindow window = ProbeWindow.Create("Probe");
        _stage.Run(1);
        EventDefine.APPLICATION_PAUSE.Send();
        // The sleep must lie between pause and focus, as the time away is what passes between
        // these two events.
        _stage.Sleep(TimeSpan.FromSeconds(125));
        _stage.Frame();
        EventDefine.APPLICATION_FOCUS.Send();
        Assert.That(window.Heard[^1], Is.EqualTo("away for 125"));
    }

    [Test]
    public void WidgetsAreReachedInFourWays()
    {
        ProbeWindow window = ProbeWindow.Create("Probe");
        // A component, its scene object, a path from the window and a number all convert to
        // UITarget, and here they must lead to the same widget.
        UITarget[] ways = [window.m_Yes, window.m_Yes.Host, "Window/Buttons/Yes", 2];
        foreach (UITarget yes in ways)
        {
            // The text is emptied first. Otherwise the text left by the previous way would let a
            // way that writes nothing pass.
            window.SetTextMesh(yes, "", "Text");
            window.SetTextMesh(yes, "Of course", "Text");
            Assert.That(window.GetTextMeshControl("Window/Buttons/Yes/Text")!.Text, Is.EqualTo("Of course"));
        }
    }

    /// <summary>
    /// Three mistakes with three messages: a path that leads nowhere, a wrong name below a widget
    /// that exists, and a widget that exists but is of another kind. Each message also names what
    /// lies near.
    /// </summary>
    [TestCase("Window/Butons/Yes", null, "has nothing at \"Window/Butons/Yes\" from \"Probe\"; near it: Window/Buttons/Yes")]
    [TestCase("Window/Buttons/Yes", "Txet", "has nothing at \"Txet\" from \"Yes\"; near it: Text")]
    [TestCase("Window/Buttons/Yes", null, "\"Yes\" in Probe is no Label; near it: Yes/Text")]
    public void AWrongWidgetIsAnErrorButTheWindowGoesOn(string path, string? below, string error)
    {
        // The call itself returns, so the window's code would go on after it. The error is thrown
        // by the next frame.
        ProbeWindow.Create("Probe").SetTextMesh(path, "Of course", below);
        Assert.That(_stage.Frame, Throws.InvalidOperationException.With.Message.Contains(error));
    }

    [Test]
    public void ChangesReachAWindowUntilItCloses()
    {
        var heard = new List<string>();
        ProbeWindow window = ProbeWindow.Create("Probe");
        Toggle toggle = Add<Toggle>();
        Slider slider = Add<Slider>();
        Dropdown dropdown = Add<Dropdown>();
        dropdown.Options = ["English", "German"];
        InputField field = Add<InputField>();
        window.AddToggleChanged(toggle, isOn => heard.Add($"on {isOn}"));
        window.AddSliderChanged(slider, value => heard.Add($"at {value}"));
        window.AddDropdownChanged(dropdown, option => heard.Add($"option {option}"));
        window.AddInputFieldChanged(field, (text, isEnd) => heard.Add($"{text} {isEnd}"));

        // Each handler hears its change once. The input field's handler gets False while the text
        // changes and True when the input ends, which the next line brings about by calling Ended
        // itself.
        Change(isOn: true, at: 1, option: 1, "Nib");
        field.Ended!("Nib");
        Assert.That(heard, Is.EqualTo(["on True", "at 1", "option 1", "Nib False", "Nib True"]));
        window.OnClose();
        // All four values differ from the ones before, so an attached handler would have something
        // to report. The count stays at five, as OnClose has cut them off.
        Change(isOn: false, at: 0, option: 0, "");
        Assert.That(heard, Has.Count.EqualTo(5));

        // The object is named after the widget's type and hangs under the window's host.
        T Add<T>()
            where T : Widget, new() => new SceneObject(typeof(T).Name, window.Host).Add<T>();

        void Change(bool isOn, float at, int option, string text)
        {
            toggle.IsOn = isOn;
            slider.Value = at;
            dropdown.Value = option;
            field.Text = text;
        }
    }

    [Test]
    public void WhatIsMissingIsSaidOnceAndDoesNoHarm()
    {
        var log = new List<string>();
        Log.Written.Listen(line => log.Add(line.Text));
        ProbeWindow window = ProbeWindow.Create("Probe");
        Image gone = window.GetImageControl("Window/Picture")!;
        // The variable still holds the image, but its object is gone. This is the case of a widget
        // destroyed while a window keeps a reference to it, which differs from null.
        gone.Host.Destroy();

        // None of the five calls may throw on the spot, and together they write two log lines. The
        // same wrong path used twice is reported once, and its error comes with the next frame.
        window.SetActive("Window/Bottons", false);
        window.SetActive("Window/Bottons", false);
        window.SetActive(gone, false);
        window.AddButtonClick(gone, () => { });
        window.SetActive(window.m_Yes.Host, false, "Icon");
        Assert.That(log, Has.Count.EqualTo(2));
        Assert.That(_stage.Frame, Throws.InvalidOperationException.With.Message.Contains("Window/Bottons"));
    }

    [Test]
    public void IconsFitTheirCells()
    {
        using var tables = new PackedTables(("Icon", """[{ "SpriteName": "img_coin", "X": 10, "Y": 20, "Scale": 1.5 }]"""));
        IconsManager.Instance.Init();
        ProbeWindow window = ProbeWindow.Create("Probe");
        ((RectTransform)window.m_Content.Transform).Size = new(560, 560);
        Image icon = new SceneObject("Icon", window.m_Content.Host).Add<Image>();

        window.SetImageIcon(icon, "img_coin");
        // In this cell of 560 the row's scale of 1.5 becomes 3 and its Y of 20 becomes 40, so both
        // double. SetImageIcon leaves X at 10, whereas SetLandImageIcon doubles it to 20.
        Assert.That((icon.Transform.LocalPosition, icon.Transform.LocalScale), Is.EqualTo((new Vector2(10, 40), new Vector2(3, 3))));
        window.SetLandImageIcon(icon, "img_coin");
        Assert.That((icon.Transform.LocalPosition, icon.Transform.LocalScale), Is.EqualTo((new Vector2(20, 40), new Vector2(3, 3))));
    }

    [Test]
    public void AnArrowGoesWithItsWindow()
    {
        ProbeWindow window = ProbeWindow.Create("Probe");
        // The second ShowGuideArrow takes the first arrow away, which was attached to the Yes
        // button, so one short arrow is left at 30. ShowGuideArrowLongTime replaces nothing and
        // adds its own at 50.
        window.ShowGuideArrow(new(10, 20), window.m_Yes.Transform, 90);
        window.ShowGuideArrow(new(30, 40), null, 0);
        window.ShowGuideArrowLongTime(new(50, 60), null, 0);
        Transform lessons = UIBase.GetLayer(CoreUILayer.Guide)!;
        Assert.That(lessons.Children.Select(arrow => ((RectTransform)arrow).AnchoredPosition.X), Is.EqualTo([30, 50]));
        Assert.That(window.m_Yes.Transform.Child("effects_UI_Arrowtip"), Is.Null);

        window.OnClose();
        // Closing removes the window's short arrow from the guide layer, but the long one outlives
        // the window.
        Assert.That(lessons.Children.Select(arrow => ((RectTransform)arrow).AnchoredPosition.X), Is.EqualTo([50]));
    }

    [Test]
    public void EachAccessorKnowsItsKind()
    {
        ProbeWindow window = ProbeWindow.Create("Probe");
        // Pairs each widget with the accessor that must find it. Add names the object after its
        // type, so the name alone serves as the path, and SameAs demands the very same component
        // and not one like it.
        IReadOnlyList<(Component Widget, Func<UITarget, string?, Component?> Get)> all =
        [
            (Add<Label>(), window.GetTextControl),
            (Add<Image>(), window.GetRawImageControl),
            (Add<Toggle>(), window.GetToggleControl),
            (Add<ToggleGroup>(), window.GetToggleGroupControl),
            (Add<Slider>(), window.GetSliderControl),
            (Add<Dropdown>(), window.GetDropdownControl),
            (Add<InputField>(), window.GetInputFieldControl),
            (Add<ScrollView>(), window.GetScrollRectControl),
            (Add<Scrollbar>(), window.GetScrollbarControl),
            (Add<CanvasGroup>(), window.GetCanvasGroupControl),
            (Add<RowLayout>(), window.GetHorizontalLayoutGroupControl),
            (Add<ColumnLayout>(), window.GetVerticalLayoutGroupControl),
            (Add<GridLayout>(), window.GetGridLayoutGroupControl),
            (Add<LayoutItem>(), window.GetLayoutElementControl),
            (Add<FitToContent>(), window.GetContentSizeFitterControl),
        ];
        foreach ((Component widget, Func<UITarget, string?, Component?> get) in all)
            Assert.That(get(widget.Name, null), Is.SameAs(widget));
        window.SetText(nameof(Label), "Nib");
        Assert.That(((Label)all[0].Widget).Text, Is.EqualTo("Nib"));

        T Add<T>()
            where T : Component, new() => new SceneObject(typeof(T).Name, window.Host).Add<T>();
    }

    [Test]
    public void AWindowHearsOfWhatIsAddedToItsView()
    {
        ProbeWindow window = ProbeWindow.Create("Probe");
        UIView view = window.Host.Get<UIView>()!;
        Button late = new SceneObject("Late", window.m_Content.Host).Add<Button>();
        // The view's list is replaced before the window has had a frame. Afterwards Late is heard
        // and Yes is not, although Yes is still in the window: the list decides whose clicks
        // arrive. The clicks are invoked directly, with a null check because a button without a
        // listener has no delegate.
        view.ClearComponent();
        view.Add(late);
        Assert.That(view.GetAll(), Is.EqualTo([late]));
        _stage.Frame();
        window.m_Yes.Clicked?.Invoke();
        late.Clicked?.Invoke();
        Assert.That(window.Heard, Has.Member("clicked Late").And.Not.Member("clicked Yes"));

        // Unbinding sets the window's widget fields back to null, so they must not be used after
        // it.
        window.UnBindUI();
        Assert.That((window.m_Yes, window.m_Content), Is.EqualTo((default(Button), default(Label))));
    }
}
