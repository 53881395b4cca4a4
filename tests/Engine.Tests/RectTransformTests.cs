/*
 * Checks how a RectTransform gets its rectangle from anchors, pivot, place and size within its
 * parent. MakeTwo sets up a parent of 1000 x 600 whose middle is the origin, with y upwards, and
 * one child that the tests arrange. Results are read with BoundsIn(_parent), in the parent's own
 * space.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class RectTransformTests : StageTests
{
    private RectTransform _parent = null!;
    private RectTransform _child = null!;

    [SetUp]
    public void MakeTwo()
    {
        _parent = (RectTransform)new SceneObject("parent").Transform;
        _parent.SizeDelta = new Vector2(1000, 600);
        _child = (RectTransform)new SceneObject("child", _parent.Host).Transform;
    }

    /// <summary>
    /// In the corner case the anchor is (500, 300) and the pivot stands at (480, 270), so the
    /// rectangle begins at (380, 220). Along the lower edge the anchors span 1000, and a size of
    /// -60 leaves 940.
    /// </summary>
    [TestCase("1 1", "1 1", "1 1", "-20 -30", "100 50", "380 220 100 50", "880 220 100 50", TestName = "in a corner")]
    [TestCase("0.5 0.5", "0.5 0.5", "0.5 0.5", "10 0", "100 50", "-40 -25 100 50", "-40 -25 100 50", TestName = "in the middle")]
    [TestCase("0 0", "1 0", "0.5 0", "0 10", "-60 40", "-470 -290 940 40", "-970 -290 1940 40", TestName = "along the lower edge")]
    [TestCase("0.25 0", "0.75 1", "0 1", "0 0", "0 0", "-250 -300 500 600", "-500 -300 1000 600", TestName = "the middle half")]
    public void Anchors_hold_a_rectangle_while_its_parent_grows(
        string anchorMin, string anchorMax, string pivot, string place, string size, string before, string after)
    {
        _child.AnchorMin = Two(anchorMin);
        _child.AnchorMax = Two(anchorMax);
        _child.Pivot = Two(pivot);
        _child.AnchoredPosition = Two(place);
        _child.SizeDelta = Two(size);
        Assert.That(_child.BoundsIn(_parent), Is.EqualTo(Four(before)));

        // Only the width grows, so the anchors move sideways while y and height must stay.
        _parent.SizeDelta = new Vector2(2000, 600);
        Assert.That(_child.BoundsIn(_parent), Is.EqualTo(Four(after)));
    }

    [Test]
    public void Margins_move_one_edge_each()
    {
        // A pivot off the middle shows that a margin moves its own edge whatever the pivot is.
        _child.Pivot = new Vector2(0.2f, 1);
        _child.Fill();
        _child.OffsetMin = new Vector2(50, 0);
        Assert.That(_child.BoundsIn(_parent), Is.EqualTo(new Rect(-450, -300, 950, 600)));

        _child.OffsetMax = new Vector2(-10, -20);
        Assert.That(_child.BoundsIn(_parent), Is.EqualTo(new Rect(-450, -300, 940, 580)));
        Assert.That((_child.OffsetMin, _child.OffsetMax), Is.EqualTo((new Vector2(50, 0), new Vector2(-10, -20))));
    }

    [Test]
    public void A_size_and_a_place_are_what_they_were_set_to_whatever_the_anchors()
    {
        _child.AnchorMin = new Vector2(0.1f, 0);
        _child.AnchorMax = new Vector2(0.7f, 0.3f);
        // The anchors span 600 x 180 here, so SizeDelta has to become (-477, -135) for the size to
        // be 123 x 45.
        _child.Size = new Vector2(123, 45);
        _child.LocalPosition = new Vector2(0.1f, -33.3f);
        Assert.That(_child.Size, Is.EqualTo(new Vector2(123, 45)));
        Assert.That(_child.LocalPosition, Is.EqualTo(new Vector2(0.1f, -33.3f)));
    }

    [Test]
    public void Bounds_hold_a_turned_rectangle()
    {
        _child.SizeDelta = new Vector2(100, 20);
        _child.LocalRotation = 90;
        Rect bounds = _child.BoundsIn(_parent);
        // A quarter turn swaps width and height; the tolerance takes up the rounding of sine and
        // cosine.
        Assert.That(Vector2.Distance(bounds.Size, new Vector2(20, 100)), Is.LessThan(1e-3f));
        Assert.That(bounds.Center.Length(), Is.LessThan(1e-3f));
    }

    private static Vector2 Two(string numbers)
    {
        float[] read = Read(numbers);
        return new Vector2(read[0], read[1]);
    }

    /// <summary>
    /// The numbers are left edge, lower edge, width and height.
    /// </summary>
    private static Rect Four(string numbers)
    {
        float[] read = Read(numbers);
        return new Rect(read[0], read[1], read[2], read[3]);
    }

    private static float[] Read(string numbers) => [.. numbers.Split(' ').Select(float.Parse)];
}
