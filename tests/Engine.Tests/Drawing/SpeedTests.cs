/*
 * Measures the cost of a frame on a board of 500 pieces, 25 in a row. FillTheBoard builds it
 * before each test, and GarbageOf repeats a small change and a frame to count what they allocate.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Testing;

namespace Engine.Tests.Drawing;

public sealed class SpeedTests : DrawingTests
{
    private readonly List<Image> _pieces = [];

    [SetUp]
    public void FillTheBoard()
    {
        // Pieces of an earlier test must not stay in the list, as the tests pick theirs by index
        // up to 500.
        _pieces.Clear();
        for (int i = 0; i < 500; i++)
        {
            var piece = new SceneObject("Piece");
            piece.Transform.LocalPosition = new Vector2(i % 25, i / 25) * 100;
            piece.Transform.Order = i % 7;
            if (i % 25 == 0)
                piece.Add<CanvasGroup>();
            _pieces.Add(Square("Image", piece, 100));
        }
    }

    [Test]
    public void A_frame_leaves_no_garbage_whatever_moves_or_changes_its_colour()
    {
        int turn = 0;
        Assert.That(GarbageOf(() => { }), Is.Zero, "a quiet frame");
        Assert.That(GarbageOf(Move), Is.Zero, "movement and colours");
        // Flipping the lowest bit gives a different Order at every call, such as 6 to 7, so there
        // is a new order to sort each time.
        Assert.That(GarbageOf(() => _pieces[++turn % 500].Transform.Parent!.Order ^= 1), Is.Zero, "a new order");

        void Move()
        {
            Image piece = _pieces[++turn % 500];
            piece.Transform.LocalPosition += Vector2.One;
            piece.Color = piece.Color.WithAlpha(turn % 2);
        }
    }

    [Test]
    public void What_is_out_of_view_is_not_drawn_and_one_texture_is_one_batch()
    {
        Stage.Frame();
        (int quads, int batches) = Stage.Backend.Drawn;
        // The pieces differ in Order and some have a CanvasGroup, yet neither may split the batch.
        Assert.That(batches, Is.EqualTo(1));
        // Ten and a half columns and six rows of the board lie in view.
        Assert.That(quads, Is.EqualTo(11 * 6));
    }

    /// <summary>
    /// Runs the change and a frame 40 times and counts only the last 20.
    /// </summary>
    private long GarbageOf(Action change)
    {
        // Lists grow and code is compiled in the first frames.
        for (int i = 0; i < 20; i++)
            Change();
        return Garbage.Of(() =>
        {
            for (int i = 0; i < 20; i++)
                Change();
        });

        void Change()
        {
            change();
            Stage.Frame();
        }
    }
}
