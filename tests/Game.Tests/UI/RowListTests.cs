/*
 * Checks that rows of a reused list do not keep click handlers they should have lost. Begin opens
 * a probe window, shows one card and clicks it once, so both tests start with _clicks at 1 and
 * expect it to stay there.
 */
using Engine.Testing;
using Engine.UI;
using Quillmere;

namespace Game.Tests.UI;

public sealed class RowListTests
{
    private Stage _stage = null!;
    private ProbeWindow _window = null!;
    private RowList<Card> _cards = null!;
    private int _clicks;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        TimerManager.Instance.Init();
        _window = ProbeWindow.Create("Probe");
        _cards = new RowList<Card>(Templates.Make("Prefabs/Demos/RowList", _window.Host).GetAll<Card>()[0]);
        _clicks = 0;
        _cards.Show([1], (card, _) => card.Clicked = () => _clicks++);
        _stage.Run(1);
        _stage.Click("Card1/BuyBtn");
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void ARowForgetsTheClickOfItsLastItem()
    {
        // The same row is filled again without setting Clicked, so the old handler would show
        // itself here.
        _cards.Show([2], (_, _) => { });
        _stage.Click("Card1/BuyBtn");
        Assert.That(_clicks, Is.EqualTo(1));
    }

    [Test]
    public void ARowIsDeafOnceItsWindowCloses()
    {
        _window.OnClose();
        _cards[0].Price.Clicked?.Invoke();
        Assert.That(_clicks, Is.EqualTo(1));
    }
}
