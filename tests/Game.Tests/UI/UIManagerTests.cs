/*
 * Tests the shared UIManager: OpenUI opens at once, while PushUI puts a window in a queue where
 * priority, delay and isDue decide when and whether it comes. Begin makes a new stage and
 * registers ProbeWindow for the module numbers used here, so no real window is needed. A fake
 * board and a fake main screen write the calls they get into _asked, and the tests compare that
 * list in order.
 */
using CorvellGame;
using Engine;
using Engine.Testing;
using Engine.UI;
using Quillmere;

namespace Game.Tests.UI;

public sealed class UIManagerTests
{
    private const ModuleEnum First = (ModuleEnum)201;
    private const ModuleEnum Second = (ModuleEnum)202;
    private const ModuleEnum Third = (ModuleEnum)203;
    /// <summary>
    /// Left out of the registration in Begin on purpose, so that opening it must fail.
    /// </summary>
    private const ModuleEnum Unknown = (ModuleEnum)204;

    // No constant: the build would check the arguments against the real main screen, and here a probe has its number.
    private static readonly ModuleEnum Uncounted = ModuleEnum.UIFrameLogic;

    /// <summary>
    /// Shared by the board and the main screen of a test, so it also shows in which order they were
    /// asked. Begin empties it.
    /// </summary>
    private readonly List<string> _asked = [];
    private Stage _stage = null!;

    private static UIManager Manager => UIManager.Instance;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        _asked.Clear();
        TimerManager.Instance.Init();
        GameManager.Instance.enterGame = true;
        foreach (ModuleEnum module in new[] { First, Second, Third, ModuleEnum.UIFrameLogic, ModuleEnum.UIConfirmPopupLogic })
            Manager.Register(module, typeof(ProbeWindow));
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void WindowsTakeTurnsWithoutAGap()
    {
        Manager.OpenUI(Uncounted, "Main screen");
        Manager.PushUI(First, "first");
        Manager.PushUI(Second, "second");
        // Pushed last, but its priority of 0 brings it before First and Second, which keep the
        // order in which they were pushed.
        Manager.PushUI(Third, UIArgs.Value(priority: 0), "third");
        _stage.Run(0.95f);
        Assert.That(Open(), Is.Empty, "they wait for a second");

        // 0.95 and 0.1 make 1.05 seconds, just past the wait of one second. The main screen is
        // open all this time and holds nobody back.
        _stage.Run(0.1f);
        foreach (ModuleEnum module in new[] { Third, First, Second })
        {
            Assert.That(Open(), Is.EqualTo([module]));
            _stage.Run(0.5f);
            Manager.GetOpenedUI(module)!.OnClose();
            // Steps frame by frame until the window no longer counts as open. The next one must be
            // open at that same frame, or the assertion at the top of the loop fails.
            while (Manager.IsExistAndOpenedUI(module))
                _stage.Frame();
        }
        Assert.That(Open(), Is.Empty);
    }

    [Test]
    public void AShortHoldOfTheQueueCutsNoLongOne()
    {
        Manager.HoldQueue(3);
        // The longer hold wins: at 2.9 seconds the queue is still held, at 3.1 it is free. Had the
        // second call replaced the first, the window would have come after 0.5. Its delay of 0
        // keeps its own wait out of the count.
        Manager.HoldQueue(0.5f);
        Manager.PushUI(First, UIArgs.Value(delay: 0), "waits");
        _stage.Run(2.9f);
        Assert.That(Open(), Is.Empty);
        _stage.Run(0.2f);
        Assert.That(Open(), Is.EqualTo([First]));
    }

    [Test]
    public void AWindowMayComeBackWhileItStillCloses()
    {
        UIBase old = Manager.OpenUI(First, "old")!;
        _stage.Run(1);
        Manager.CloseUI(First);
        // A closing window no longer exists for the manager, though its object lives on for a
        // while. So the module can be opened again at once, but a third call gets null because the
        // young window is there.
        Assert.That(Manager.IsExistUI(First), Is.False);
        UIBase young = Manager.OpenUI(First, "young")!;
        Assert.That(Manager.OpenUI(First, "too much"), Is.Null);

        _stage.Run(1.2f);
        Assert.That(old.IsDestroyed);
        // The end of the old window must not take the young one out of the manager, though both
        // have the same module.
        Assert.That(Manager.GetOpenedUI(First), Is.SameAs(young));
        Manager.CloseUI(First);
        Assert.That(young.UIIsClose());
    }

    /// <summary>
    /// The cases are an error from within Create, an argument of the wrong type, missing arguments
    /// and a module nobody registered. Each gives one log line that ends with the module's number.
    /// </summary>
    [TestCase(First, new object[] { "Probe", -1 }, "fewer than none module = 201")]
    [TestCase(First, new object[] { "Probe", "three" }, "'System.Int32'. module = 201")]
    [TestCase(First, new object[0], "ProbeWindow.Create takes (title, count), but there are 0 arguments. module = 201")]
    [TestCase(Unknown, new object[] { "Probe" }, "There is no such window. module = 204")]
    public void WhatCannotBeOpenedIsSaidInOneLine(ModuleEnum module, object[] args, string reason)
    {
        var log = new List<string>();
        Log.Written.Listen(line => log.Add(line.Text));
        // Touches are switched off beforehand, so finding them on again shows that the failed
        // opening gave them back.
        Manager.SetUIEventSystem(false);

        Assert.That(Manager.OpenUI(module, args), Is.Null);
        Assert.That(log, Has.Count.EqualTo(1));
        Assert.That(log[0], Does.Contain(reason));
        Assert.That((PointerEvents.Enabled, Fingers.Enabled), Is.EqualTo((true, true)));
        Assert.That(Manager.IsExistUI(module), Is.False);
        Assert.That(UIBase.GetLayer(CoreUILayer.Normal)!.Children, Is.Empty, "no half window stays behind");
        // An unregistered module is only logged. The other failures are also thrown by the next
        // frame.
        if (module != Unknown)
            Assert.That(_stage.Frame, Throws.Exception, "the game goes on, but a test fails");
    }

    [Test]
    public void TouchesComeBackIfNoWindowDoes()
    {
        // With the scale at 0 game time stands still and the pushed window does not come. PushUI
        // has switched touches off, and they must return after three seconds all the same, so that
        // limit cannot depend on scaled time.
        Time.Scale = 0;
        Manager.PushUI(First, "Probe");
        Assert.That((PointerEvents.Enabled, Fingers.Enabled), Is.EqualTo((false, false)));
        _stage.Run(2.9f);
        Assert.That(PointerEvents.Enabled, Is.False);
        _stage.Run(0.2f);
        Assert.That((PointerEvents.Enabled, Fingers.Enabled), Is.EqualTo((true, true)));
    }

    /// <summary>
    /// Which window takes the piece depends on the land: the confirm popup does so in Holm but not
    /// in Main, and the main screen's window does not in Holm. Where it is taken, the board is
    /// reset before the operation is closed.
    /// </summary>
    [TestCase("Main", First, true)]
    [TestCase("Main", ModuleEnum.UIConfirmPopupLogic, false)]
    [TestCase("Holm", ModuleEnum.UIConfirmPopupLogic, true)]
    [TestCase("Holm", ModuleEnum.UIFrameLogic, false)]
    public void AWindowTakesThePieceOutOfThePlayersHand(string land, ModuleEnum module, bool takes)
    {
        GameManager.Instance.currentLandName = land;
        Engine.UI.Templates.Make("Scenes/MainScene").Require<UIControl>().Board = new Board(_asked);
        Manager.OpenUI(module, "Probe");
        Assert.That(_asked, Is.EqualTo(takes ? ["reset", "close"] : Array.Empty<string>()));
    }

    [Test]
    public void TheMainScreenMakesRoom()
    {
        Manager.MainScreen = new MainScreen(_asked);
        Manager.PushUI(First, UIArgs.Value(delay: 0), "hides it");
        Manager.PushUI(Second, UIArgs.Value(isHideUI: false, delay: 0), "leaves it");
        _stage.Frame();
        // Both windows are due in this frame, but only First asks for room. A call caused by
        // Second, pushed with isHideUI false, would make the list longer.
        Assert.That(_asked, Is.EqualTo(["bottom False", "center False"]));
        Manager.CloseUI(First);
        _stage.Frame();
        Assert.That(_asked[2..], Is.EqualTo(["bottom True", "center True"]));
    }

    [Test]
    public void WhatIsNoLongerDueWhenItsTurnComesIsDropped()
    {
        Manager.MainScreen = new MainScreen(_asked);
        bool isDue = true;
        // Third keeps the queue waiting, so isDue can change while First stands in it.
        Manager.OpenUI(Third, "in front");
        Manager.PushUI(First, UIArgs.Value(delay: 0, isDue: () => isDue), "about something that ends");
        Manager.PushUI(Second, UIArgs.Value(delay: 2), "about something that stays");
        _stage.Run(1);
        isDue = false;
        Manager.CloseUI(Third);
        _stage.Run(0.5f);
        // First is dropped and not opened, Second still waits, and the main screen was never asked
        // to hide.
        Assert.That((Open().Length, Manager.WaitOpenUICount(), _asked.Count), Is.EqualTo((0, 1, 0)), "and the main screen need not make room");
        _stage.Run(1);
        // 1.5 seconds after Third was closed Second is open, although its delay is 2. The delay
        // therefore also ran while Third was in front.
        Assert.That(Open(), Is.EqualTo([Second]));
    }

    /// <summary>
    /// Looks at the three queued modules alone, so an open main screen or popup does not show up
    /// here.
    /// </summary>
    private static ModuleEnum[] Open() => [.. new[] { First, Second, Third }.Where(Manager.IsExistAndOpenedUI)];

    private sealed class Board(List<string> asked) : IBoard
    {
        public void ResetPieceAndCamera() => asked.Add("reset");

        public void CloseOperation() => asked.Add("close");

        /// <summary>
        /// Recorded although no test expects it, so that an unwanted call spoils the comparison.
        /// </summary>
        public void CalCameraPosWithUI(System.Numerics.Vector2 uiSize, System.Numerics.Vector2 uiPos) => asked.Add("slide");
    }

    private sealed class MainScreen(List<string> asked) : IMainScreen
    {
        public Rect ClearView => default;

        public void HideOrShowBottom(bool isShown) => asked.Add($"bottom {isShown}");

        public void HideOrShowCeneter(bool isShown) => asked.Add($"center {isShown}");

        public void HideOrStorageNormalBtn(bool isShown) => asked.Add($"copy {isShown}");
    }
}
