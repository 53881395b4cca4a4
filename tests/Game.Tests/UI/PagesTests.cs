/*
 * Drives a set of scrolling pages by drags, wheel, direct jumps and a timer, and checks where the
 * strip and each page come to rest. StripX and Scrolled give the sideways and upward positions,
 * while Contents and Signs turn visible rows, title and dots into short strings that can be
 * compared at a glance. Drag waits until movement has settled, so tests that need an unfinished
 * movement call the stage directly.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Testing;
using Engine.UI;

namespace Game.Tests.UI;

/// <summary>Three pages, 800 wide with eight rows each, in a view of 1000 × 520.</summary>
public sealed class PagesTests
{
    private Stage _stage = null!;
    private UIScrollRectController _pages = null!;

    private float StripX => _pages.horizontalScrollArea.AnchoredPosition.X;

    private IEnumerable<float> Scrolled => _pages.GetPages().Select(page => page.AnchoredPosition.Y);

    /// <summary>For each page the items whose contents are shown, from the top.</summary>
    private IEnumerable<string> Contents => _pages.GetPages().Select(page => string.Concat(page.Children.Select(row => row.Children[0].Active ? '#' : '.')));

    /// <summary>The title that is seen, and the dots from left to right.</summary>
    private string Signs => _stage.Text("Pages/Title") + " "
        + string.Concat(_stage.Find<RowLayout>("Dots").Transform.Children.Where(dot => dot.Active).Select(dot => dot.Children[0].Active ? 'O' : '.'));

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        _pages = Templates.Make("Prefabs/Demos/Pages").GetAll<UIScrollRectController>()[0];
        _pages.SetMaxPageNum(3);
        // The titles a, b and c let Signs tell which page is shown.
        for (int i = 0; i < 3; i++)
            _pages.titles[i].Text = "abc"[i..(i + 1)];
        _stage.Frame();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void PagesStandSideBySide()
    {
        Assert.That(_pages.GetPages().Select(page => page.AnchoredPosition.X), Is.EqualTo([60, 900, 1740]));
        // The strip is 60 + 3 × 800 + 2 × 40 + 60 = 2600 wide, with 40 between pages and 60 at
        // both ends.
        Assert.That(_pages.horizontalScrollArea.Size.X, Is.EqualTo(2600));
        Assert.That(_stage.Find<RowLayout>("Dots").Padding.Left, Is.EqualTo(441));
    }

    /// <summary>
    /// A page is centred in the view, but the strip stops at its ends. Page 1 gives 500 - (900 +
    /// 400) = -800; page 2 would give -1640 and is held at 1000 - 2600 = -1600. A drag of 60 is
    /// enough to turn the page, so it is not simply the nearest page that wins.
    /// </summary>
    [TestCase(0, 200, 0, "a O..", TestName = "before the first page there is none")]
    [TestCase(0, -60, -800, "b .O.", TestName = "a page in between snaps to the middle")]
    [TestCase(1, -450, -1600, "c ..O", TestName = "the last page ends with the strip")]
    [TestCase(2, -200, -1600, "c ..O", TestName = "after the last page there is none")]
    [TestCase(2, 450, -800, "b .O.", TestName = "a swing back turns one page")]
    public void ASidewaysDragSnaps(int from, float by, float x, string signs)
    {
        _pages.LocateTargetHorizontalItem(from, 0, playAnim: false, longer: false);
        Drag(by, 20);
        Assert.That((StripX, Signs), Is.EqualTo((x, signs)));
        Assert.That(Scrolled, Is.All.Zero);
    }

    [Test]
    public void DragAndWheelScrollOnlyThePageThatIsShown()
    {
        // The drag covers 300, and the page glides on to its end at 444 while Drag waits. The
        // later wheel turn must move page 1 and leave this one alone.
        Drag(20, 300);
        _pages.LocateTargetHorizontalItem(1, 0, playAnim: true, longer: false);
        _stage.Run(0.5f);
        _stage.Scroll(-1, "View");
        _stage.Run(1);
        Assert.That(Scrolled, Is.EqualTo([444, 120, 0]).Within(0.5f));
        Assert.That(StripX, Is.EqualTo(-800));
    }

    [Test]
    public void APageThatIsLeftBeyondItsEdgeOrIsShorterThanTheViewStaysAtTheTop()
    {
        foreach (Transform row in _pages.GetPages()[1].Children.Skip(2))
            row.Active = false;
        // Calls the stage directly, without the wait in Drag, so that page 0 is still pulled
        // beyond its top edge when the next drag turns the page.
        _stage.Drag("View", _stage.Where("View") - new Vector2(0, 200));
        Drag(-100, 0);
        Drag(0, -200);
        Assert.That(Scrolled, Is.All.EqualTo(0).Within(0.01f));
    }

    /// <summary>
    /// Rows are 122 apart, and space keeps that many rows above the item: index 2 with space 1
    /// gives (2 - 1) × 122 = 122. Results are held between 0 and 444, so index 7 does not reach
    /// 854. One row below the view is shown as well: at 0 the view ends at 520, yet row 5, which
    /// starts at 610, has its contents.
    /// </summary>
    [TestCase(2, 0, 244, "..######")]
    [TestCase(2, 1, 122, ".######.")]
    [TestCase(-1, 1, 0, "######..")]
    [TestCase(7, 0, 444, "...#####")]
    public void AnItemIsBroughtToTheTopAndOnlyThoseInViewShowTheirContents(int index, int space, float y, string shown)
    {
        _pages.LocateTargetVerticalItem(index, space, playAnim: true, longer: false);
        _stage.Run(0.1f);
        Assert.That((Scrolled.First(), Contents.First()), Is.EqualTo((y, shown)));
    }

    [Test]
    public void APageThatIsNewOrSetBackToItsTopShowsTheItemsThere()
    {
        // This leaves page 0 at 444 with its first three rows empty, so its contents must be
        // renewed when it returns to 0.
        _pages.LocateTargetVerticalItem(7, 0, playAnim: false, longer: false);
        _pages.LocateTargetHorizontalItem(1, 0, playAnim: false, longer: false);
        _pages.AddPage();
        Assert.That(Scrolled, Is.All.Zero);
        Assert.That(Contents, Is.All.EqualTo("######.."));
    }

    [Test]
    public void WhereAllContentsAreShownBringingAnItemToTheTopHidesNone()
    {
        _pages.containVerticalMove = false;
        foreach (Transform row in _pages.GetPages()[0].Children)
            row.Children[0].Active = true;
        _pages.LocateTargetVerticalItem(7, 0, playAnim: false, longer: false);
        Assert.That(Contents.First(), Is.EqualTo("########"));
    }

    /// <summary>
    /// The starting place is counted too, so 5 places mean 4 moves and 13 mean 12.
    /// </summary>
    [TestCase(false, 5)]
    [TestCase(true, 13)]
    public void ASlideCountsFrames(bool longer, int frames)
    {
        _pages.LocateTargetHorizontalItem(2, 0, playAnim: true, longer);
        HashSet<float> places = [StripX];
        for (int i = 0; i < 20; i++)
        {
            _stage.Frame();
            places.Add(StripX);
        }
        Assert.That(places, Has.Count.EqualTo(frames));
    }

    [Test]
    public void ItTurnsToAndFroOnceAtATimeUntilItIsStopped()
    {
        _pages.StartAutoScroll(2);
        // A second start must not add a second timer, which would turn two pages in each 2
        // seconds.
        _pages.StartAutoScroll(2);
        // Half a second's offset keeps the checks away from the moments when a page turns.
        _stage.Run(0.5f);
        Assert.That(Enumerable.Range(0, 5).Select(_ => PageAfter(2)), Is.EqualTo([1, 2, 1, 0, 1]));

        Drag(100, 0);
        // The page has not turned 1.5 seconds after the drag but has by 2.5, which fits a wait of
        // 2 seconds counted from the drag.
        Assert.That((_pages.currentPageIndex, PageAfter(1)), Is.EqualTo((0, 1)));

        _pages.StopAutoScroll();
        Drag(100, 0);
        Assert.That(PageAfter(1), Is.Zero);

        int PageAfter(float seconds)
        {
            _stage.Run(seconds);
            return _pages.currentPageIndex;
        }
    }

    [Test]
    public void TitlesAndDotsFollowPagesThatComeAndGo()
    {
        _pages.LocateTargetHorizontalItem(2, 0, playAnim: false, longer: false);
        _pages.RemovePage(_pages.GetPages()[2]);
        // Two pages make a strip of 1760, so page b is held at 1000 - 1760 = -760 instead of its
        // centred -800.
        Assert.That((StripX, Signs), Is.EqualTo((-760f, "b .O")));

        _pages.RemovePage(_pages.GetPages()[0]);
        Assert.That(Signs, Is.EqualTo("b O"));

        RectTransform last = _pages.AddPage();
        // Inserting in front moves the page added before from 900 to 1740, and the new first page
        // is the one shown.
        _pages.AddPage(0);
        _pages.titles[0].Text = "new";
        Assert.That((last.Active, last.AnchoredPosition.X, Signs), Is.EqualTo((true, 1740f, "new O..")));
    }

    private void Drag(float right, float up)
    {
        _stage.Drag("View", _stage.Where("View") + new Vector2(right, up));
        _stage.Run(1.5f);
    }
}
