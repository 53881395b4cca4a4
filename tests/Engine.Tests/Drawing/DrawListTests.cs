/*
 * Checks that DrawList joins quads into few batches without changing the picture, and that each
 * batch tells how its texture is read. A test calls Begin, adds quads and then calls Send, which
 * draws them on a HeadlessBackend. The tests read back its counts, its batches or its picture. The
 * backend and the list are shared by the helpers Add and Texture.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Backends;
using Engine.Drawing;

namespace Engine.Tests.Drawing;

public sealed class DrawListTests
{
    private const int Width = 320;
    private const int Height = 180;

    private const uint White = 0xffffffff;
    /// <summary>
    /// Colour and alpha are halved together.
    /// </summary>
    private const uint HalfWhite = 0x80808080;

    /// <summary>The look of a quad that is lit.</summary>
    private const uint Light = 0x402010;

    private readonly HeadlessBackend _backend = new(Width, Height);
    private readonly DrawList _list = new();

    [Test]
    public void Buttons_with_their_texts_are_two_batches()
    {
        int frames = Texture(255);
        int letters = Texture(128);
        _list.Begin(Width, Height);
        for (int i = 0; i < 12; i++)
        {
            // The buttons stand 80 by 64 pixels apart and are at most 50 by 20, so none touches
            // another. All frames can thus be drawn before all texts, which makes two batches of
            // the 24 quads.
            Matrix3x2 place = Matrix3x2.CreateTranslation(i % 4 * 80, i / 4 * 64);
            Add(frames, place, 50, 20);
            Add(letters, place, 40, 10);
        }
        _list.Send(_backend);
        Assert.That(_backend.Drawn, Is.EqualTo((24, 2)));
    }

    [TestCase(1)]
    [TestCase(2)]
    [TestCase(3)]
    public void Fewer_batches_show_the_same_picture(int seed)
    {
        var random = new Random(seed);
        int[] textures = [Texture(60), Texture(120), Texture(180), Texture(240)];
        List<Corner> corners = [];
        List<Batch> batches = [];
        _list.Begin(Width, Height);
        for (int i = 0; i < 400; i++)
        {
            int texture = textures[random.Next(textures.Length)];
            bool isHalf = random.Next(3) == 0;
            // A third of the quads is cut to the right half of the window. Quads with different
            // clips cannot share a batch, so this tests the joining harder.
            _list.Clip(isHalf ? Width / 2 : 0, 0, isHalf ? Width / 2 : Width, Height);
            // The left matrix applies first: the quad turns around its own corner and is then
            // moved. Some begin up to 20 pixels outside the window.
            Matrix3x2 place = Matrix3x2.CreateRotation(random.NextSingle()) * Matrix3x2.CreateTranslation(random.Next(-20, Width), random.Next(-20, Height));
            (int width, int height) = (random.Next(1, 60), random.Next(1, 40));
            uint look = random.Next(3) == 0 ? Light : 0;
            Add(texture, place, width, height, look);
            Vector2[] around = [new(0, 0), new(width, 0), new(width, height), new(0, height)];
            // The same quad by hand, as four corners in window pixels. The texture coordinates can
            // stay zero because the textures have a single pixel.
            corners.AddRange(around.Select(corner => Vector2.Transform(corner, place)).Select(pixel => new Corner(pixel.X, pixel.Y, 0, 0, White, look)));
            batches.Add(new Batch(texture, isHalf ? Width / 2 : 0, 0, isHalf ? Width / 2 : Width, Height, i * 4, 4));
        }
        // One batch for each quad, in the order of adding, is the picture to compare with. It is
        // taken before Send, which draws on the same backend.
        _backend.Draw([.. corners], [.. batches]);
        Picture oneByOne = _backend.TakePicture();

        _list.Send(_backend);
        // Of 400 quads at least 151 must have joined another's batch, or equal pictures would
        // prove nothing.
        Assert.That(_backend.Drawn.Batches, Is.LessThan(250));
        Assert.That(_backend.TakePicture().Rgba, Is.EqualTo(oneByOne.Rgba));
    }

    // Only plain pictures, read from a copy of about their size, are cheap to fill without a graphics card.
    [TestCase(128, White, 0u, true, 0, TestName = "A picture as it was painted is plain")]
    [TestCase(64, White, 0u, true, 0, TestName = "At half its size it still comes from the largest copy")]
    [TestCase(60, White, 0u, true, 1, TestName = "Below that it comes from a smaller one")]
    [TestCase(3, White, 0u, true, 3, TestName = "There is nothing smaller than the last copy")]
    [TestCase(128, HalfWhite, 0u, false, 0, TestName = "A fading picture is not plain")]
    [TestCase(128, White, Light, false, 0, TestName = "A lit picture is not plain")]
    public void Batches_tell_how_pictures_are_read(float shownWidth, uint color, uint look, bool isPlain, int level)
    {
        var whole = new Rect(0, 0, 128, 128);
        var patch = new PaintedPatch(whole, new Rect(0, 0, 1, 1), new OnePage(Texture(255)));
        // The turned quad must give the same level, so the scale has to come from the lengths of
        // the matrix's axes and not from single entries.
        foreach (float turn in new[] { 0, 0.7f })
        {
            _list.Begin(Width, Height);
            // The scale decides the level: 64 / 128 is just half and stays at 0, 60 / 128 is less
            // and gives 1, and 3 / 128 stops at the last copy, 3.
            _list.Quad(patch, Matrix3x2.CreateScale(shownWidth / whole.Width) * Matrix3x2.CreateRotation(turn) * Matrix3x2.CreateTranslation(120, 20), whole, color, look);
            _list.Send(_backend);
            Assert.That((_backend.Batches[0].IsPlain, _backend.Batches[0].Level), Is.EqualTo((isPlain, level)));
        }
    }

    private void Add(int texture, Matrix3x2 place, float width, float height, uint look = 0) =>
        _list.Quad(texture, place, new Rect(0, 0, width, height), new Rect(0, 0, 1, 1), White, look);

    /// <summary>
    /// An alpha of 200 lets what lies below shine through, so overlapping quads drawn in the wrong
    /// order would show.
    /// </summary>
    private int Texture(byte brightness)
    {
        int texture = _backend.CreateTexture(1, 1, repeat: false);
        _backend.UpdateTexture(texture, 0, 0, 1, 1, [brightness, brightness, brightness, 200]);
        return texture;
    }

    private sealed class OnePage(int texture) : Page
    {
        public override int Texture => texture;
    }
}
