/*
 * Checks which object lies in front as siblings, Order, parents and canvases change. Make builds
 * white squares from a short text and keeps them by name in _squares; Front then works out their
 * order twice, from Picker and from the drawn pixels, and demands that both agree. A test
 * therefore compares just one string, front first, after each change.
 */
using System.Numerics;
using Engine.Drawing;

namespace Engine.Tests.Drawing;

public sealed class OrderTests : DrawingTests
{
    private readonly Dictionary<string, Image> _squares = [];

    // Each object with its parent before it, and its Order behind it.
    [TestCase("a b", "b a", TestName = "later siblings lie in front")]
    [TestCase("a a/b c", "c b a", TestName = "children lie on their parent and below its next sibling")]
    [TestCase("a a/b:2 a/c:-1 a/d a/e:2", "e b d c a", TestName = "Order counts before Index, but not beyond the parent")]
    public void Siblings(string objects, string front)
    {
        Make(objects);
        Assert.That(Front(), Is.EqualTo(front));
    }

    [Test]
    public void Each_change_of_place_shows_at_once()
    {
        Make("a b c");
        Assert.That(Front(), Is.EqualTo("c b a"));

        // The first sibling is drawn first and so lies at the back.
        _squares["c"].Transform.ToFirst();
        Assert.That(Front(), Is.EqualTo("b a c"));

        _squares["a"].Transform.Order = 1;
        Assert.That(Front(), Is.EqualTo("a b c"));

        // Under c, the Order of a counts only among the children of c, and a lies over its new
        // parent.
        _squares["a"].Transform.SetParent(_squares["c"].Transform, keepPlace: true);
        _squares["b"].Active = false;
        Assert.That(Front(), Is.EqualTo("a c"));

        // This takes the child a along. Both stay in _squares, which is why Front has to skip
        // destroyed squares.
        _squares["c"].Host.Destroy();
        _squares["b"].Active = true;
        Assert.That(Front(), Is.EqualTo("b"));
    }

    [Test]
    public void A_canvas_of_its_own_lifts_an_object_over_all_others_until_it_is_taken_away()
    {
        Make("a a/b c d");
        var canvas = _squares["b"].Host.Add<Canvas>();
        Assert.That(Front(), Is.EqualTo("d c b a"), "without a sorting of its own");

        canvas.OwnSorting = true;
        canvas.SortingLayer = "UI2";
        Assert.That(Front(), Is.EqualTo("b d c a"));

        // The canvas of b is not bound by that of its parent a: within the same layer the higher
        // Order puts a over its own child.
        var higher = _squares["a"].Host.Add<Canvas>();
        (higher.OwnSorting, higher.SortingLayer, higher.Order) = (true, "UI2", 5);
        Assert.That(Front(), Is.EqualTo("a b d c"), "by order within a layer");

        // EF3 lies over UI2, so the 5 of the other canvas no longer helps.
        canvas.SortingLayer = "EF3";
        Assert.That(Front(), Is.EqualTo("b a d c"), "by layer first");

        // One canvas is destroyed and the other only disabled; both ways must give the plain order
        // back.
        canvas.Destroy();
        higher.Enabled = false;
        Assert.That(Front(), Is.EqualTo("d c b a"));
        Assert.That(() => higher.SortingLayer = "UI3", Throws.ArgumentException.With.Message.Contains("UI2"));
    }

    [Test]
    public void What_changed_below_a_hidden_canvas_shows_when_it_is_back()
    {
        Make("a b");
        var canvas = _squares["b"].Host.Add<Canvas>();
        Assert.That(Front(), Is.EqualTo("b a"));

        canvas.Active = false;
        // The square is added while its canvas is inactive, so the order has to be brought up to
        // date when the canvas returns.
        _squares["c"] = Square("c", canvas.Host);
        Assert.That(Front(), Is.EqualTo("a"));
        canvas.Active = true;
        Assert.That(Front(), Is.EqualTo("c b a"));
    }

    [Test]
    public void What_is_made_in_a_frame_is_ready_before_it_is_seen()
    {
        new SceneObject("Maker").Add<Probe>().When("Frame", () =>
        {
            Image made = Square("Made", UI);
            // The white square turns green in its FirstFrame. Seeing white would mean that it was
            // drawn before that call.
            made.Host.Add<Probe>().When("FirstFrame", () => made.Color = new Color(0, 1, 0));
        });
        Assert.That(Seen(), Is.EqualTo("#00ff00"));
    }

    /// <summary>
    /// Takes entries such as "a/b:2": the square b below a with Order 2. The parent must come
    /// earlier in the text, and only one level of parents is read.
    /// </summary>
    private void Make(string objects)
    {
        foreach (string entry in objects.Split(' '))
        {
            string[] parts = entry.Split(':');
            string[] path = parts[0].Split('/');
            Image square = Square(path[^1], path.Length == 1 ? UI : _squares[path[0]].Host);
            square.Transform.Order = parts.Length == 1 ? 0 : int.Parse(parts[1]);
            _squares[square.Name] = square;
        }
    }

    /// <summary>Everything in the middle of the window, the front one first: as it takes touches, and as it is seen.</summary>
    private string Front()
    {
        Stage.Frame();
        Vector2 middle = Camera.Window.ToScreen(Vector2.Zero);
        string touched = string.Join(' ', Picker.Under(middle).Select(graphic => graphic.Name));

        // Each one is seen once those before it are clear.
        List<string> seen = [];
        // Needs opaque white squares that overlap in the middle. The front one is cleared after
        // each round, which uncovers the next, until no square shows its red.
        while (_squares.Values.FirstOrDefault(IsSeen) is { } front)
        {
            seen.Add(front.Name);
            front.Color = Color.Clear;
        }
        // White is put back so that Front can be called again in the same test.
        foreach (Image square in _squares.Values.Where(square => !square.IsDestroyed))
            square.Color = Color.White;
        Assert.That(string.Join(' ', seen), Is.EqualTo(touched));
        return touched;

        bool IsSeen(Image square)
        {
            if (square.IsDestroyed || square.Color == Color.Clear)
                return false;
            // Red reaches the screen only if no other square covers this one.
            square.Color = new Color(1, 0, 0);
            string color = Seen();
            square.Color = Color.White;
            return color == "#ff0000";
        }
    }
}
