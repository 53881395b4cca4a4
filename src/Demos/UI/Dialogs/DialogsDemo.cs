/*
 * Makes a set of cards from one template, clicks from card to card, and checks the order in which
 * they are seen. Watch runs the stage frame by frame while the UIActionManager has a queue, and
 * notes each change. Leave destroys the whole set.
 */
using System.Numerics;
using CorvellGame;
using Engine.UI;

namespace Quillmere.Demos;

/// <summary>Three cards that lead to each other by their template alone.</summary>
public sealed class DialogsDemo : WindowDemo
{
    private SceneObject? _cards;

    /// <summary>
    /// Looks again at each read, so Watch sees the cards of the current frame.
    /// </summary>
    private IEnumerable<string> Shown => Stage.All<UIDialog>().Select(card => card.Name);

    public override void Leave()
    {
        if (_cards != null)
            _cards.Destroy();
        base.Leave();
    }

    protected override void Open()
    {
        _cards = Templates.Make("Prefabs/Demos/Dialogs", LayerManager.Instance.GetLayer(CoreUILayer.Popup));
        // One ExitGame is enough. One that is added here goes with the cards.
        if (Stage.All<ExitGame>().Count == 0)
            _cards.Add<ExitGame>();
    }

    protected override void Steps()
    {
        Step("chooses a house", () =>
        {
            Stage.Click("House1");
            Assert.That(Watch(), Is.EqualTo(["A", "Waiting", "B"]));
            Assert.That(Stage.Find<UIStatusController>("B").currentStatus, Is.EqualTo(2));
        });
        Step("goes back", () =>
        {
            Stage.Click("BackBtn");
            Assert.That(Watch(), Is.EqualTo(["B", "A"]));
        });
        Step("clicks wildly", () =>
        {
            // The place is taken once, so all four presses land there even if the button's card
            // has gone.
            Vector2 button = Stage.Where("AnyBtn");
            for (int i = 0; i < 4; i++)
            {
                Stage.Press(button);
                Stage.Release();
                Stage.Run(0.03f);
            }
            // The clicks take about 0.12 seconds, so A may or may not still be seen. After it,
            // Waiting and B must each come once.
            Assert.That(Watch().SkipWhile(shown => shown == "A"), Is.EqualTo(["Waiting", "B"]));
        });
        Step("closes by Escape", () =>
        {
            Stage.Press(Key.Escape);
            Stage.Run(1);
            Assert.That(Shown, Is.Empty);
            Assert.That(Stage.All<UIBase>(), Is.Empty);
        });
        Step("begins again", () =>
        {
            Stage.Click("AgainBtn");
            Assert.That(Watch(), Is.EqualTo(["A"]));
        });
    }

    /// <summary>What is seen until the queue is empty; two cards at once would be one entry.</summary>
    private List<string> Watch()
    {
        // Ends the loop if the queue never becomes empty.
        const int MostFrames = 600;
        List<string> seen = [];
        for (int i = 0; i < MostFrames && UIActionManager.Instance.IsQueueRunning(); i++)
        {
            // Frames without a card and repeats of the last entry are left out: A, A, nothing, A,
            // B gives A, B. Two cards together read "A+B" and fail the comparison.
            if (string.Join('+', Shown) is { Length: > 0 } now && now != seen.LastOrDefault())
                seen.Add(now);
            Stage.Frame();
        }
        return seen;
    }
}
