/*
 * Checks the order in which dialogs call back around their clips, and that the queue of actions
 * carries on past steps that fail, vanish or never end. The helper Dialog makes a dialog whose
 * four callbacks write to _heard, so most tests run the stage for a while and compare that list
 * with the expected order. Steps are appended to the one UIActionManager and begin with RunQueue.
 * The times are chosen to fall just before or after the end of a clip, so a clip of another length
 * needs other times here.
 */
using System.Globalization;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.Testing;
using Engine.UI;
using Quillmere;
using static CorvellGame.UIAction.ActionType;

namespace Game.Tests.UI;

/// <summary>Dialogs outside the window manager, and the queue that plays them.</summary>
public sealed class DialogTests
{
    private readonly List<string> _heard = [];
    private Stage _stage = null!;

    private static UIActionManager Queue => UIActionManager.Instance;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        // NUnit uses one instance of the class for all its tests by default, so the list would
        // keep the lines of the test before.
        _heard.Clear();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void CallbacksComeAroundTheClips()
    {
        UIDialog a = Dialog<UIDialog>("A");
        a.Show(playAnim: true);
        _stage.Run(0.3f);
        Assert.That(_heard, Is.EqualTo(["A shows"]));
        _stage.Run(0.1f);
        // Replaces the line that Dialog set up, to see that the dialog is already inactive when
        // the callback comes.
        a.afterCloseCallback = () => _heard.Add($"active: {a.GetDialogActiveSelf()}");
        a.Close(playAnim: true);
        _stage.Run(0.25f);
        Assert.That(_heard, Is.EqualTo(["A shows", "A shown", "A closes"]));
        _stage.Run(0.1f);
        Assert.That(_heard[^1], Is.EqualTo("active: False"));
    }

    [Test]
    public void ShownWithoutItsClipItIsSeenAtOnceAndTheClosingIsDropped()
    {
        UIDialog a = Dialog<UIDialog>("A");
        a.Show(playAnim: false);
        a.Close(playAnim: true);
        // The closing clip still runs after 0.25 seconds. Showing the dialog again has to drop it,
        // which is why "A closed" is missing from the list.
        _stage.Run(0.25f);
        a.Show(playAnim: false);
        Assert.That((a.Host.Require<CanvasGroup>().Alpha, a.Transform.LocalScale.X), Is.EqualTo((1f, 1f)));
        _stage.Run(1);
        Assert.That(_heard, Is.EqualTo(["A shows", "A shown", "A closes", "A shows", "A shown"]));
    }

    [Test]
    public void EscapeClosesTheFrontDialogThatTakesItAndOneAnnouncementCanBeSilenced()
    {
        new SceneObject("Keys").Add<ExitGame>();
        EventDefine.FLOAT_DIALOG_SHOW.Listen(() => _heard.Add("show"));
        EventDefine.FLOAT_DIALOG_HIDE.Listen(() => _heard.Add("hide"));
        (UIFloatDialog back, UIFloatDialog front) = (Dialog<UIFloatDialog>("Back"), Dialog<UIFloatDialog>("Front"));
        (back.dialogMsg, front.escape) = (false, false);
        back.Show(playAnim: false);
        front.Show(playAnim: false);

        _stage.Press(Key.Escape);
        _stage.Run(0.1f);
        // A second press while Back is closing must not close it twice.
        _stage.Press(Key.Escape);
        _stage.Run(1);
        Assert.That(_heard, Is.EqualTo(["Back shows", "Back shown", "Front shows", "show", "Front shown", "Back closes", "hide", "Back closed"]));
        Assert.That(_stage.All<UIBase>(), Is.Empty);
    }

    [Test]
    public void EachStepTakesAFrameAlsoWhenAClickBeginsTheFirst()
    {
        UIDialog[] dialogs = [.. "ABC".Select(name => Dialog<UIDialog>($"{name}"))];
        List<int> frames = [];
        foreach (UIDialog dialog in dialogs)
        {
            dialog.afterShowCallback = () => frames.Add(Time.Frame);
            Queue.AppendQueue(dialog, DIALOG_OPEN, anim: false);
        }
        // Starts the queue from a posted action, as a click would. The first step must not share
        // its frame with the second.
        App.Post(() => Queue.RunQueue());
        _stage.Run(0.2f);
        Assert.That(frames.Select(frame => frame - frames[0]), Is.EqualTo([0, 1, 2]));
    }

    [Test]
    public void AWaitLastsItsSecondsInEveryLanguage()
    {
        // In this culture the point groups digits, so "0.5" read by its rules would be 5 and the
        // wait ten times too long.
        var commas = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        (commas.NumberFormat.NumberDecimalSeparator, commas.NumberFormat.NumberGroupSeparator) = (",", ".");
        CultureInfo.CurrentCulture = commas;
        UIActionQueue steps = new SceneObject("Steps").Add<UIActionQueue>();
        UIActionConfig wait = new SceneObject("Wait", steps.Host).Add<UIActionConfig>();
        (wait.type, wait.arg) = (WAIT_FOR_SECONDS, "0.5");
        steps.Play();
        // The ANIMATOR_PLAY step has no figure and must take no time of its own. A is therefore
        // due after the 0.5 seconds, between the two checks at 0.48 and 0.52.
        Queue.AppendQueue(ANIMATOR_PLAY, 2f).AppendQueue(Dialog<UIDialog>("A"), DIALOG_OPEN, anim: true);

        _stage.Run(0.48f);
        Assert.That(_heard, Is.Empty);
        _stage.Run(0.04f);
        Assert.That(_heard, Is.EqualTo(["A shows"]));
    }

    [Test]
    public void TheCompletionCallbackRunsOnceAndWhatItAddsIsForgotten()
    {
        Queue.OnQueueComplete(() =>
        {
            _heard.Add("complete");
            Queue.AppendQueue(Dialog<UIDialog>("A"), DIALOG_OPEN, anim: false).RunQueue();
        });
        // The second call must not bring the callback again. The dialog that the callback appends
        // is never heard, although it asks for another run.
        Queue.RunQueue().RunQueue();
        _stage.Run(0.1f);
        Assert.That(_heard, Is.EqualTo(["complete"]));
    }

    [Test]
    public void AButtonThatIsPressedTwicePlaysItsSwapTwiceInOrder()
    {
        UIDialog a = Dialog<UIDialog>("A");
        a.Show(playAnim: false);
        UIActiveButton button = a.Host.Add<UIActiveButton>();
        (button.from, button.loading, button.to) = ([a], Dialog<UIDialog>("L"), [Dialog<UIDialog>("B")]);
        _heard.Clear();
        button.Press();
        // Pressed while the first swap is still under way, so its steps have to wait behind those
        // of the first.
        button.Press();
        _stage.Run(4);
        // Both swaps are over by now and A is closed. This press must add nothing.
        button.Press();

        string[] swap = ["A closes", "A closed", "L shows", "L shown", "L closes", "L closed", "B shows", "B shown"];
        Assert.That(_heard, Is.EqualTo(swap.Concat(swap)));
        Assert.That(Queue.IsQueueRunning(), Is.False);
    }

    /// <summary>
    /// Each case gives a name, an action that appends the odd step, and the warning expected for
    /// it. Without a text no warning may be written at all.
    /// </summary>
    private static IEnumerable<TestCaseData> OddSteps()
    {
        yield return Case("a status that there is not", a => Queue.AppendQueue(a.Host.Add<UIStatusController>(), STATUS_CHANGE, 7), "has no status 7");
        yield return Case("an unknown type", a => Queue.AppendQueue(a, (UIAction.ActionType)6, anim: true), "no step of the type 6");
        yield return Case("no dialog", _ => Queue.AppendQueue(null, DIALOG_CLOSE, anim: true));
        yield return Case("a dialog that is destroyed while it opens", a =>
        {
            Queue.AppendQueue(a, DIALOG_OPEN, anim: true);
            // Destroyed after 0.1 seconds, while the opening clip still plays, so the end of that
            // clip never comes.
            a.Host.Destroy(after: 0.1f);
        });
        yield return Case("a dialog that is hidden while it opens", a =>
        {
            Queue.AppendQueue(a, DIALOG_OPEN, anim: true);
            Tween.Pause(a, 0.1f).Done(() => a.Active = false);
        });
        // A looping clip has no end to wait for, yet the queue must get past it within the 3.5
        // seconds of the test.
        yield return Case("a clip that loops", _ =>
            Queue.AppendQueue(Templates.Make("Parts/Character").Require<Animator>(), ANIMATOR_PLAY, "effects_UIcharacter_loop"));
        yield return Case("a step that is removed while it plays", a =>
        {
            UIAction opening = new UIAction().SetActionObject(a, DIALOG_OPEN);
            // The only case that runs the queue itself, because the step must be playing when it
            // is removed.
            Queue.AppendQueue(opening, anim: true).RunQueue().RemoveQueue(opening);
        });

        static TestCaseData Case(string name, Action<UIDialog> queue, string? warning = null) => new TestCaseData(queue, warning).SetName($"The queue goes on after {name}");
    }

    [TestCaseSource(nameof(OddSteps))]
    public void TheQueueGoesOn(Action<UIDialog> queue, string? warning)
    {
        queue(Dialog<UIDialog>("A"));
        List<string> warnings = [];
        Log.Written.Listen(line => warnings.AddRange(line.Severity == "Warn" ? [line.Text] : []));
        // B comes behind the odd step, so "B shown" as the last line proves that the queue got
        // past it.
        Queue.AppendQueue(Dialog<UIDialog>("B"), DIALOG_OPEN, anim: false).RunQueue();
        _stage.Run(3.5f);

        Assert.That((_heard[^1], Queue.IsQueueRunning()), Is.EqualTo(("B shown", false)));
        Assert.That(warnings, warning is null ? Is.Empty : Has.One.Contains(warning));
    }

    [Test]
    public void ACallbackThatThrowsHoldsUpNeitherItsDialogNorTheQueue()
    {
        UIDialog a = Dialog<UIDialog>("A");
        // These take the place of the callbacks that write "A shows" and "A closes", so both lines
        // are missing below.
        a.beforeShowCallback = a.beforeCloseCallback = () => throw new InvalidOperationException("Oh");
        Queue.AppendQueue(a, DIALOG_OPEN, anim: true).AppendQueue(Dialog<UIDialog>("B"), DIALOG_OPEN, anim: false);
        // The exception reaches the caller, but the dialog has to open and the queue to go on all
        // the same.
        Assert.That(() => Queue.RunQueue(), Throws.InvalidOperationException);
        _stage.Run(0.5f);
        Assert.That(() => a.Close(playAnim: true), Throws.InvalidOperationException);
        _stage.Run(0.5f);
        Assert.That(_heard, Is.EqualTo(["A shown", "B shows", "B shown", "A closed"]));
    }

    [Test]
    public void AClipIsWaitedForAndStoppingItHoldsItStill()
    {
        Animator figure = Templates.Make("Parts/Character").Require<Animator>();
        // Switched off on purpose: the step that plays the clip has to switch the figure on, and
        // the stop step has to switch it off again.
        figure.Enabled = false;
        Queue.AppendQueue(figure, ANIMATOR_PLAY, "effects_UIcharacter_out").AppendQueue(figure, ANIMATOR_STOP, "").RunQueue();
        _stage.Run(0.35f);
        Assert.That((figure.Enabled, figure.State), Is.EqualTo((true, "effects_UIcharacter_out")));
        _stage.Run(0.1f);
        Assert.That((figure.Enabled, Queue.IsQueueRunning()), Is.EqualTo((false, false)));
    }

    [Test]
    public void AListNumbersItsItemsAndOneBeyondItsStatesIgnoresClicks()
    {
        Templates.Make("Prefabs/Demos/Dialogs", LayerManager.Instance.GetLayer(CoreUILayer.Popup));
        _stage.Run(1);
        IReadOnlyList<UIStatusController> items = _stage.All<UIStatusController>();
        // Number, state and picture of each item in one text. The first image is skipped, and
        // Single fails if more than one other is found.
        Assert.That(
            items.Select(item => $"{_stage.Text($"{item.Name}/Number")} {item.currentStatus} {item.Host.GetAll<Image>()[1..].Single().Name}"),
            Is.EqualTo(["1 2 Farm", "2 0 Hut", "3 1 Cottage"]));

        // A state that the item does not have. The click must then start nothing.
        items[0].currentStatus = 3;
        _stage.Click("House1");
        Assert.That(Queue.IsQueueRunning(), Is.False);
    }

    [Test]
    public void OneThatIsMadeByNameHasNoMarginsOfItsOwn()
    {
        Transform layer = LayerManager.Instance.GetTransformLayer(CoreUILayer.Popup);
        UIDialog made = UIDialog.Create<UIDialog>(layer, "Demos/WaitingCard");
        // A SizeDelta of length 0 means that the dialog adds nothing to the area its anchors span.
        Assert.That((made.Transform.Parent, made.RectTransform.SizeDelta.Length()), Is.EqualTo((layer, 0f)));
    }

    private T Dialog<T>(string name)
        where T : UIDialog, new()
    {
        T dialog = Templates.Make("Parts/Dialog", LayerManager.Instance.GetLayer(CoreUILayer.Popup)).Add<T>();
        (dialog.Name, dialog.anim) = (name, dialog.Host.Require<Animator>());
        // The callbacks are set here, after the dialog exists, and a test may replace them later.
        // They keep the given name even if the dialog is renamed.
        dialog.beforeShowCallback = () => _heard.Add($"{name} shows");
        dialog.afterShowCallback = () => _heard.Add($"{name} shown");
        dialog.beforeCloseCallback = () => _heard.Add($"{name} closes");
        dialog.afterCloseCallback = () => _heard.Add($"{name} closed");
        return dialog;
    }
}
