/*
 * Checks the column, row and grid layouts together with FitToContent and LayoutItem. Most tests
 * change a tree of boxes and read Size or BoundsIn in the next line, so a read must bring pending
 * layout up to date by itself; Stage.Frame and Layout.Settle do the same work at a chosen moment.
 * Paragraph stands in for text with sizes that can be worked out by hand, and counts how often it
 * is measured. Bounds have their origin at the pivot, with y pointing up.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;

namespace Engine.Tests.UI;

public sealed class LayoutTests : StageTests
{
    private RectTransform _column = null!;

    [SetUp]
    public void MakeColumn()
    {
        _column = Box("column", null, 400, 0);
        var layout = _column.Host.Add<ColumnLayout>();
        layout.Spacing = 10;
        // The sides are left 10, top 20, right 30 and bottom 40, which leaves 360 of the 400 for
        // children.
        layout.Padding = new Sides(10, 20, 30, 40);
        // The box is made with height 0 and gets its height from its children.
        _column.Host.Add<FitToContent>().Height = true;
    }

    [Test]
    public void Sizes_are_right_in_the_line_after_a_change()
    {
        RectTransform first = Box("first", _column, 100, 30);
        RectTransform second = Box("second", _column, 50, 60);
        Assert.That(_column.Size, Is.EqualTo(new Vector2(400, 20 + 30 + 10 + 60 + 40)));
        // The column is 160 high, so its top is at 80; below the padding of 20 the child's lower
        // edge lies at 30. Across, (360 - 100) / 2 = 130 centres it in the room inside the
        // padding.
        Assert.That(first.BoundsIn(_column), Is.EqualTo(new Rect(-200 + 10 + 130, 80 - 20 - 30, 100, 30)));

        first.Host.Active = false;
        // A hidden child takes neither its height nor the spacing beside it.
        Assert.That(_column.Size.Y, Is.EqualTo(20 + 60 + 40));
        Assert.That(second.BoundsIn(_column).Top, Is.EqualTo(60 - 20));

        first.Host.Active = true;
        first.ToLast();
        // The last child lies lowest, so its top is below the lower edge of the other.
        Assert.That(first.BoundsIn(_column).Top, Is.LessThan(second.BoundsIn(_column).Y));

        // One child is destroyed and the other moved away; either way of leaving must give the
        // room back, down to the bare padding.
        second.Host.Destroy();
        first.SetParent(null, keepPlace: false);
        Assert.That(_column.Size.Y, Is.EqualTo(20 + 40));
    }

    [Test]
    public void A_child_that_is_switched_while_its_layout_is_hidden_gets_its_room()
    {
        Box("first", _column, 100, 30);
        RectTransform second = Box("second", _column, 50, 60);
        second.Host.Active = false;
        _column.Host.Active = false;
        // Works off what is pending while the column is hidden, so the switches below must ask for
        // a new layout themselves.
        Layout.Settle();

        second.Host.Active = true;
        _column.Host.Active = true;

        Assert.That(_column.Size.Y, Is.EqualTo(20 + 30 + 10 + 60 + 40));
    }

    [Test]
    public void A_text_that_wraps_makes_its_column_higher()
    {
        var text = Box("text", _column, 0, 0).Host.Add<Paragraph>();
        text.Letters = 100;
        // 100 letters wish for 1000, but only 360 is there: 1000 / 360 is rounded up to 3 lines.
        Assert.That(text.RectTransform.Size, Is.EqualTo(new Vector2(360, 3 * 20)));
        Assert.That(_column.Size.Y, Is.EqualTo(20 + 60 + 40));

        text.Letters = 20;
        // 20 letters need 200, so the text does not fill the width it could have.
        Assert.That(text.RectTransform.Size, Is.EqualTo(new Vector2(200, 20)));

        _column.SizeDelta = new Vector2(140, 0);
        // 140 less the sides leaves 100, where the 200 of text takes two lines.
        Assert.That(_column.Size.Y, Is.EqualTo(20 + 40 + 40));
    }

    [TestCase(200, 60, 40, 100, TestName = "what is left over goes to whoever stretches")]
    [TestCase(100, 60, 40, 0, TestName = "enough room for all")]
    [TestCase(80, 40, 40, 0, TestName = "short room is taken from whoever gives way")]
    [TestCase(50, 30, 40, 0, TestName = "nobody shrinks below his least size")]
    public void A_row_shares_its_width(float width, float giving, float firm, float stretching)
    {
        RectTransform row = Box("row", null, width, 50);
        row.Host.Add<RowLayout>();
        RectTransform[] items = [Box("giving", row, 60, 10), Box("firm", row, 40, 10), Box("stretching", row, 0, 10)];
        // A least width below the wished 60 lets this item shrink to 30. The firm one has none and
        // keeps its 40.
        items[0].Host.Add<LayoutItem>().Min = new Vector2(30, -1);
        items[2].Host.Add<LayoutItem>().Stretch = new Vector2(2, 0);

        // The items wish for 100 in all. At 200 the spare 100 goes to the only one that stretches,
        // whatever its weight; at 80 the missing 20 comes off the giving one, 60 - 20 = 40.
        Assert.That(items.Select(item => item.Size.X), Is.EqualTo(new[] { giving, firm, stretching }));
        // The row starts at its left edge even when the items do not fit: at width 50 they take 70
        // and reach out on the right.
        Assert.That(items.Select(item => item.BoundsIn(row).X), Is.EqualTo(new[] { -width / 2, (-width / 2) + giving, (-width / 2) + giving + firm }));
    }

    [Test]
    public void A_stretched_child_goes_back_when_the_room_does()
    {
        RectTransform wide = Box("wide", _column, 100, 30);
        // Anchors at both sides make the child follow the column's inner width, without a
        // LayoutItem.
        wide.AnchorMin = new Vector2(0, 0.5f);
        wide.AnchorMax = new Vector2(1, 0.5f);
        RectTransform high = Box("high", _column, 100, 30);
        high.Host.Add<LayoutItem>().Stretch = new Vector2(0, 1);
        // The height is set by hand below, which fitting to the content would overrule.
        _column.Host.Get<FitToContent>()!.Enabled = false;

        _column.SizeDelta = new Vector2(600, 400);
        // 400 less 60 of padding, 10 of spacing and the 30 of the other child leaves 300.
        Assert.That((wide.Size, high.Size), Is.EqualTo((new Vector2(560, 30), new Vector2(100, 300))));
        _column.SizeDelta = new Vector2(400, 200);
        // Sizes shrink again because they are worked out from the child's own wish, not from the
        // last result.
        Assert.That((wide.Size, high.Size), Is.EqualTo((new Vector2(360, 30), new Vector2(100, 100))));

        high.Host.Get<LayoutItem>()!.Destroy();
        // Without the item the height set at the start counts again.
        Assert.That(high.Size.Y, Is.EqualTo(30));
    }

    [TestCase(0, 4, 3, TestName = "as many columns as fit")]
    [TestCase(2, 2, 5, TestName = "two columns")]
    public void A_grid_fills_its_rows(int columns, int across, int rows)
    {
        RectTransform grid = Box("grid", null, 500, 0);
        var layout = grid.Host.Add<GridLayout>();
        layout.Cell = new Vector2(100, 50);
        layout.Gap = new Vector2(10, 20);
        layout.Columns = columns;
        grid.Host.Add<FitToContent>().Height = true;
        // The cells are made 7 by 7 to show that the layout's Cell decides their size.
        List<RectTransform> cells = [.. Enumerable.Range(0, 9).Select(i => Box($"{i}", grid, 7, 7))];

        // Each row takes 50 and a gap of 20, with no gap after the last: three rows give 190. Four
        // columns take 430 of the 500, and a fifth would need 540.
        float height = (rows * 70) - 20;
        float left = -((across * 110) - 10) / 2f;
        Assert.That(grid.Size.Y, Is.EqualTo(height));
        Assert.That(cells[0].BoundsIn(grid), Is.EqualTo(new Rect(left, (height / 2) - 50, 100, 50)));
        // This is the second cell of the second row, so it lies one column to the right and 70
        // lower than the first cell.
        Assert.That(cells[across + 1].BoundsIn(grid), Is.EqualTo(new Rect(left + 110, (height / 2) - 120, 100, 50)));
    }

    [Test]
    public void A_bubble_is_as_wide_as_its_text_up_to_a_limit()
    {
        RectTransform bubble = Box("bubble", null, 0, 0);
        bubble.Host.Add<RowLayout>().Padding = new Sides(5, 5, 5, 5);
        var fit = bubble.Host.Add<FitToContent>();
        fit.Width = true;
        fit.Height = true;
        fit.MaxWidth = 110;
        var text = Box("text", bubble, 0, 0).Host.Add<Paragraph>();

        text.Letters = 5;
        // 5 letters are 50 wide and 20 high, and the padding adds 10 each way.
        Assert.That(bubble.Size, Is.EqualTo(new Vector2(60, 30)));
        text.Letters = 15;
        // 160 would be needed, so the limit of 110 holds and leaves 100 for the text, which then
        // takes two lines. The width has to be known before the height.
        Assert.That(bubble.Size, Is.EqualTo(new Vector2(110, 50)));
    }

    [Test]
    public void Layouts_inside_each_other_are_worked_out_once()
    {
        RectTransform row = Box("row", _column, 0, 0);
        row.Host.Add<RowLayout>();
        var text = Box("text", row, 0, 0).Host.Add<Paragraph>();
        // A layout of its own, which only hangs on the size of the row.
        RectTransform picture = Box("picture", row, 100, 50);
        RectTransform hanging = Box("hanging", picture, 0, 0);
        // Filling the picture ties this inner layout to a size that the row hands out, so it can
        // only be worked out after the row.
        hanging.Fill();
        hanging.Host.Add<RowLayout>();
        var caption = Box("caption", hanging, 0, 0).Host.Add<Paragraph>();
        Stage.Frame();
        (text.Asked, caption.Asked) = (0, 0);

        // The caption is touched twice, by the width of the picture and by its own letters, yet it
        // may be measured only once.
        picture.SizeDelta = new Vector2(200, 50);
        text.Letters = 50;
        caption.Letters = 5;
        Stage.Frame();
        Assert.That((text.Asked, caption.Asked), Is.EqualTo((1, 1)));

        // Moving a child that the layout places, or reading a size when nothing is pending, must
        // not measure any text again.
        text.RectTransform.AnchoredPosition = default;
        Stage.Frame();
        _ = _column.Size;
        Assert.That((text.Asked, caption.Asked), Is.EqualTo((1, 1)));
    }

    [Test]
    public void A_hidden_list_is_right_before_it_is_shown()
    {
        RectTransform row = Box("row", _column, 0, 0);
        row.Host.Active = false;
        row.Host.Add<RowLayout>();
        row.Host.Add<FitToContent>().Width = true;
        Box("a", row, 30, 30);
        Assert.That(row.Size.X, Is.EqualTo(30));

        Box("b", row, 30, 30);
        // A hidden row still works out its own width when it is read.
        Assert.That(row.Size.X, Is.EqualTo(60));
        // For the column around it the hidden row counts as nothing, so only the padding remains.
        Assert.That(_column.Size.Y, Is.EqualTo(20 + 40));
    }

    [Test]
    public void A_layout_that_is_switched_off_leaves_its_children_where_they_are()
    {
        RectTransform child = Box("child", _column, 100, 30);
        Rect before = child.BoundsIn(_column);

        _column.Host.Get<ColumnLayout>()!.Enabled = false;
        _column.Host.Get<FitToContent>()!.Enabled = false;
        // With both components off a new child neither moves the first one nor makes the column
        // grow.
        Box("second", _column, 100, 30);
        Assert.That(child.BoundsIn(_column), Is.EqualTo(before));

        child.LocalPosition = new Vector2(7, 7);
        Assert.That(child.LocalPosition, Is.EqualTo(new Vector2(7, 7)));
    }

    [Test]
    public void A_place_set_after_a_change_holds_when_the_layout_has_run()
    {
        // With the pivot at the top left, growing moves the middle and the lower edge of the
        // column away from it.
        _column.Pivot = new Vector2(0, 1);
        RectTransform badge = Box("badge", _column, 10, 10);
        // Keeps the badge out of the column's order, so that its place may be set by hand.
        badge.Host.Add<LayoutItem>().Ignore = true;
        Box("child", _column, 100, 300);

        // The child of 300 has just been added and the column has yet to grow. A place worked out
        // against the old height would shift when the frame runs.
        badge.LocalPosition = new Vector2(20, -20);
        Stage.Frame();
        Assert.That(badge.LocalPosition, Is.EqualTo(new Vector2(20, -20)));
    }

    [Test]
    public void What_cannot_be_laid_out_is_named_and_the_rest_goes_on()
    {
        // The column now stretches in height with its parent while FitToContent also sets that
        // height, which contradicts itself.
        _column.AnchorMax = new Vector2(0.5f, 1);
        RectTransform other = Box("other", null, 0, 0);
        other.Host.Add<RowLayout>();
        other.Host.Add<FitToContent>().Width = true;
        Box("child", other, 70, 10);

        Assert.That(Stage.Frame, Throws.InvalidOperationException.With.Message.EqualTo(
            "\"column\" fits its height to its content and also stretches with \"Scene\". Take one of the two away."));
        // The frame throws, but the layout beside the faulty one must still have been worked out.
        Assert.That(other.Size.X, Is.EqualTo(70));
    }

    [Test]
    public void A_quiet_frame_makes_no_garbage()
    {
        for (int i = 0; i < 20; i++)
            Box("child", _column, 100, 30).Host.Add<RowLayout>();
        RectTransform changing = Box("changing", _column, 100, 30);
        // A first round lets lists grow and code be compiled, so that only steady work is
        // measured.
        Work(100);

        Assert.That(Garbage.Of(() => Work(100)), Is.Zero);

        void Work(int times)
        {
            for (int i = 0; i < times; i++)
            {
                // The height differs from the one before in each round, so Settle has real work to
                // do.
                changing.SizeDelta = new Vector2(100, i);
                Layout.Settle();
            }
        }
    }

    private static RectTransform Box(string name, RectTransform? parent, float width, float height)
    {
        // The cast throws at once if the object was not given a RectTransform.
        var rectangle = (RectTransform)new SceneObject(name, parent == null ? null : parent.Host).Transform;
        rectangle.SizeDelta = new Vector2(width, height);
        return rectangle;
    }

    /// <summary>Stands for a text: each letter is 10 wide, each line 20 high.</summary>
    private sealed class Paragraph : Component, IMeasured
    {
        private int _letters;

        public int Letters
        {
            get => _letters;
            set
            {
                _letters = value;
                // Layouts ask for the size only when they run, so a change of letters has to be
                // announced.
                World.Current.LayoutChanged(RectTransform);
            }
        }

        /// <summary>How often its height was worked out.</summary>
        public int Asked { get; set; }

        /// <summary>
        /// Lets a row or column make the text narrower than it wishes, which is what causes
        /// wrapping.
        /// </summary>
        bool IMeasured.GivesWay => true;

        float IMeasured.WishedWidth => _letters * 10;

        float IMeasured.WishedHeight(float width)
        {
            Asked++;
            // The first case keeps an empty text at width 0 from dividing zero by zero.
            return _letters == 0 ? 0 : 20 * MathF.Ceiling(_letters * 10 / width);
        }
    }
}
