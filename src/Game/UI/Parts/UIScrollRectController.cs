using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.UI;

namespace CorvellGame;

/// <summary>
/// Pages side by side, each a list: a sideways drag turns the page, any other scrolls it. Strip and pages hang from their
/// upper left corner. Call <see cref="SetMaxPageNum"/> once, before anything else.
/// </summary>
public sealed partial class UIScrollRectController : Component
{
    /// <summary>For a template that does not say how high its items are.</summary>
    private const float UsualItemStep = 210;

    private readonly List<RectTransform> _pages = [];
    private readonly List<Label> _titles = [];
    private readonly List<SceneObject> _toggles = [];

    /// <summary>Shows the contents (the first child) only of those items that are in view.</summary>
    public bool containVerticalMove { get; set; }

    /// <summary>A sideways drag snaps to a page.</summary>
    public bool horizontalMovePage { get; set; } = true;

    public float pageSpace { get; set; }

    /// <summary>Before the first page and after the last.</summary>
    public float eageSpace { get; set; }

    /// <summary>Moves the strip or the current page, as the drag asks.</summary>
    public required ScrollView mScrollRect { get; set; }

    /// <inheritdoc cref="ScrollView.Deceleration"/>
    public float decelerationRate { get; set; } = 0.168f;

    public required RectTransform viewPort { get; set; }

    /// <summary>The strip that holds the pages.</summary>
    public required RectTransform horizontalScrollArea { get; set; }

    /// <summary>The first page, a <see cref="ColumnLayout"/>; the others are copies of it, as with title and dot.</summary>
    public required RectTransform pageSample { get; set; }

    public Label? titleSample { get; set; }

    public RowLayout? togglesLayout { get; set; }

    /// <summary>The dot of the first page. Its first child is seen while that page is.</summary>
    public SceneObject? toggleSample { get; set; }

    public float verticalItemHeight { get; set; }

    public float VerticalitemSpacing => pageSample.Host.Require<ColumnLayout>().Spacing;

    public int canShowVerticalItemNum => (int)(viewPort.Size.Y / ScanStep) + 2;

    /// <summary>How many pages are in use; the others wait behind them, hidden.</summary>
    public int pageNum { get; private set; }

    public int currentPageIndex { get; private set; }

    /// <summary>In the order of the pages.</summary>
    public IReadOnlyList<Label> titles => _titles;

    private float PageStep => pageSample.Size.X + pageSpace;

    private float ItemStep => verticalItemHeight + VerticalitemSpacing;

    private float ScanStep => ItemStep > 0 ? ItemStep : UsualItemStep;

    private RectTransform CurrentPage => currentPageIndex < _pages.Count ? _pages[currentPageIndex] : pageSample;

    public IReadOnlyList<RectTransform> GetPages() => _pages;

    public void SetMaxPageNum(int num)
    {
        if (_pages.Count > 0)
            throw new InvalidOperationException($"The pages of \"{Name}\" are built already. Change them with SetPageNum or AddPage.");
        _pages.Add(pageSample);
        if (titleSample != null)
            _titles.Add(titleSample);
        if (toggleSample != null)
            _toggles.Add(toggleSample);
        for (int i = 1; i < num; i++)
            InsertCopies(i);
        PlacePages();
        SetPageNum(num);
    }

    /// <summary>Uses the first so many of the pages that there are.</summary>
    public void SetPageNum(int num)
    {
        pageNum = Math.Clamp(num, 0, _pages.Count);
        for (int i = 0; i < _pages.Count; i++)
            _pages[i].Active = i < pageNum;
        horizontalScrollArea.Size = horizontalScrollArea.Size with { X = (PageStep * pageNum) + (2 * eageSpace) - pageSpace };
        UpdateTogglesLayout();
        if (horizontalMovePage || currentPageIndex >= pageNum)
            LocateTargetHorizontalItem(currentPageIndex, 0, playAnim: false, longer: false);
        else
            UpdateTitlesAndToggles();
        if (containVerticalMove)
            SetPageItemsVisible(default);
    }

    /// <summary>After the last page in use.</summary>
    public RectTransform AddPage() => AddPage(pageNum);

    public RectTransform AddPage(int index)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(index, pageNum);
        InsertCopies(index);
        PlacePages();
        SetPageNum(pageNum + 1);
        return _pages[index];
    }

    /// <summary>It waits behind the others with its title, and <see cref="SetPageNum"/> can bring it back.</summary>
    public void RemovePage(RectTransform page)
    {
        int index = _pages.IndexOf(page);
        if (index < 0 || index >= pageNum)
            return;
        MoveToEnd(_pages);
        if (_titles.Count > 0)
            MoveToEnd(_titles);
        PlacePages();
        SetPageNum(pageNum - 1);

        void MoveToEnd<T>(List<T> list)
        {
            list.Add(list[index]);
            list.RemoveAt(index);
        }
    }

    /// <summary>Shows the contents of the items that are in view on their page, and hides the others.</summary>
    /// <param name="position">Ignored; it makes this a listener of the scroll view.</param>
    public void SetPageItemsVisible(Vector2 position)
    {
        // Of all pages: those beside the current one can be set back to their top, and a drag shows them at once.
        foreach (RectTransform page in _pages)
        {
            int first = Math.Max(0, (int)(page.AnchoredPosition.Y / ScanStep));
            int end = first + canShowVerticalItemNum;
            for (int i = 0; i < page.Children.Count; i++)
            {
                if (page.Children[i].Children is [Transform contents, ..])
                    contents.Active = i >= first && i < end;
            }
        }
    }

    protected override void OnAdded()
    {
        mScrollRect.TakesDrags = false;
        if (containVerticalMove)
            mScrollRect.Changed += SetPageItemsVisible;
    }

    private static SceneObject CopyBeside(SceneObject sample) => sample.Copy(sample.Transform.Parent != null ? sample.Transform.Parent.Host : null);

    private void InsertCopies(int index)
    {
        _pages.Insert(index, CopyBeside(pageSample.Host).Require<RectTransform>());
        if (titleSample != null)
            _titles.Insert(index, CopyBeside(titleSample.Host).Require<Label>());
        // Dots are all alike, and the layout puts a new one last.
        if (toggleSample != null)
            _toggles.Add(CopyBeside(toggleSample));
    }

    private void PlacePages()
    {
        for (int i = 0; i < _pages.Count; i++)
            _pages[i].AnchoredPosition = new Vector2(eageSpace + (PageStep * i), 0);
    }

    private void UpdateTogglesLayout()
    {
        const float RoomOfDot = 1.5f;
        const float RoomBetweenDots = 0.2f;
        if (toggleSample == null || togglesLayout == null)
            return;
        float dot = toggleSample.Require<RectTransform>().Size.X;
        int pad = (int)(togglesLayout.RectTransform.Size.X - ((RoomOfDot * dot * pageNum) + (RoomBetweenDots * dot * (pageNum - 1)))) / 2;
        togglesLayout.Padding = togglesLayout.Padding with { Left = pad, Right = pad };
    }

    private void UpdateTitlesAndToggles()
    {
        for (int i = 0; i < _titles.Count; i++)
            _titles[i].Active = i == currentPageIndex && i < pageNum;
        for (int i = 0; i < _toggles.Count; i++)
        {
            _toggles[i].Active = i < pageNum;
            _toggles[i].Transform.Children[0].Active = i == currentPageIndex;
        }
    }
}
