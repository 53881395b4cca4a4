/*
 * Checks the pictures that the headless backend draws, pixel by pixel, and how a picture is saved.
 * Most tests make a texture with Texture, cover a part of the 8 by 8 target with a Quad, and ask
 * At for single pixels. Positions count from the lower left, while the rows of textures and
 * pictures run from the top, so Quad and At both turn the vertical direction round. Colours are
 * numbers with alpha in the top byte and red in the lowest, and are already multiplied by their
 * alpha.
 */
using Engine.Backends;
using StbImageSharp;

namespace Engine.Tests.Backends;

public sealed class HeadlessPictureTests
{
    private const uint White = 0xffffffff;
    /// <summary>
    /// White at half strength: the colour parts are halved along with the alpha.
    /// </summary>
    private const uint HalfWhite = 0x80808080;
    private const uint Red = 0xff0000ff;
    private const uint Green = 0xff00ff00;
    private const uint Blue = 0xffff0000;
    private const uint Black = 0xff000000;

    private readonly HeadlessBackend _backend = new(8, 8);

    [Test]
    public void Places_count_from_the_lower_left_and_textures_from_their_upper_row()
    {
        // Red and green are the upper row, blue and white the lower. Drawn at two pixels a side,
        // red must land at (2, 3), the upper left.
        int texture = Texture(2, 2, false, Red, Green, Blue, White);

        Draw(texture, Quad(2, 2, 2, 2));

        Assert.That(new[] { At(2, 3), At(3, 3), At(2, 2), At(3, 2), At(4, 2), At(2, 4) }, Is.EqualTo(new[] { Red, Green, Blue, White, Black, Black }));
    }

    [Test]
    public void Tests_that_run_side_by_side_may_save_the_same_picture()
    {
        string folder = Directory.CreateTempSubdirectory("quillmere-pictures-").FullName;
        string file = Path.Combine(folder, "island.png");
        Picture picture = _backend.TakePicture();

        // Fifty saves at once must neither fail nor leave any file but the one asked for.
        Parallel.For(0, 50, _ => picture.Save(file));

        Assert.That(Directory.GetFiles(folder), Is.EqualTo(new[] { file }));
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void Nothing_is_drawn_outside_the_clip()
    {
        int texture = Texture(1, 1, false, Red);

        // The clip starts at (1, 2) and is 3 wide and 4 high, so 12 pixels from (1, 2) to (3, 5)
        // turn red though the quad covers everything.
        _backend.Draw(Quad(0, 0, 8, 8), [new Batch(texture, 1, 2, 3, 4, 0, 4)]);

        int inside = 0;
        for (int y = 0; y < 8; y++)
        {
            for (int x = 0; x < 8; x++)
                inside += At(x, y) == Red ? 1 : 0;
        }
        Assert.That((inside, At(1, 2), At(3, 5)), Is.EqualTo((12, Red, Red)));
    }

    // Worked out by hand from the order of the three steps: grey, colour, light.
    [TestCase(Red, White, 0x00000000u, Red, TestName = "as painted")]
    [TestCase(Red, White, 0xff000000u, 0xff4c4c4cu, TestName = "greyed")]
    [TestCase(Red, 0xff0000ffu, 0xff000000u, 0xff00004cu, TestName = "greyed, then tinted")]
    [TestCase(Red, White, 0x00004000u, 0xff0040ffu, TestName = "lit, but no brighter than white")]
    [TestCase(HalfWhite, White, 0x00ffffffu, HalfWhite, TestName = "light falls only as far as the picture covers")]
    [TestCase(Red, 0x000000ffu, 0x00000000u, Red, TestName = "a colour without alpha glows")]
    public void Looks(uint painted, uint color, uint look, uint expected)
    {
        // In look, the top byte greys and the other three add light. Red greyed is 0x4c in all
        // three parts, about 0.3 of 255. A red tint after that leaves 0x4c in red alone; tinting
        // first would give grey again.
        int texture = Texture(1, 1, false, painted);

        Draw(texture, Quad(0, 0, 8, 8, color, look));

        // On black the covered part is all that one sees.
        Assert.That(At(4, 4).ToString("x8"), Is.EqualTo((expected | Black).ToString("x8")));
    }

    [Test]
    public void Half_transparent_colours_let_half_through()
    {
        int texture = Texture(1, 1, false, White);

        // Red is drawn first and half transparent blue over it: red keeps 127 of 255, which is
        // 0x7f, and blue adds 0x80.
        Draw(texture, [.. Quad(0, 0, 8, 8, Red), .. Quad(0, 0, 8, 8, 0x80800000)]);

        Assert.That(At(4, 4), Is.EqualTo(0xff80007f));
    }

    [Test]
    public void A_fine_pattern_turns_even_when_it_shrinks()
    {
        // The width is even, so the colours make upright stripes one pixel wide. Drawn at an
        // eighth of the size, a single sample per pixel would hit pure black or white; the average
        // is about 127.
        uint[] stripes = [.. Enumerable.Range(0, 64 * 64).Select(i => i % 2 == 0 ? Black : White)];
        int texture = Texture(64, 64, false, stripes);

        Draw(texture, Quad(0, 0, 8, 8));

        Assert.That(Enumerable.Range(0, 8).Select(x => At(x, 3) & 255), Is.All.InRange(126, 129));
    }

    [Test]
    public void A_texture_repeats_only_if_it_was_made_so([Values] bool repeats)
    {
        int texture = Texture(2, 1, repeats, Red, Blue);
        Corner[] quad = Quad(0, 0, 8, 8);
        // U now runs from 0 to 4 over 8 pixels. The middle of pixel 6 is at 3.25: repeated, that
        // is 0.25, in the red half; held at the edge, it is blue.
        for (int i = 0; i < quad.Length; i++)
            quad[i] = quad[i] with { U = quad[i].U * 4 };

        Draw(texture, quad);

        Assert.That(At(6, 4), Is.EqualTo(repeats ? Red : Blue));
    }

    [Test]
    public void Turned_neighbours_cover_each_pixel_once()
    {
        var backend = new HeadlessBackend(64, 64);
        int texture = backend.CreateTexture(1, 1, false);
        backend.UpdateTexture(texture, 0, 0, 1, 1, [255, 255, 255, 255]);
        // Two stripes side by side, at an angle: what is covered twice is brighter, what is left out is black.
        Corner[] corners =
        [
            new(-20.3f, -31.1f, 0, 0, HalfWhite, 0), new(31.7f, -40.9f, 0, 0, HalfWhite, 0), new(50.2f, 96.4f, 0, 0, HalfWhite, 0), new(-1.8f, 106.2f, 0, 0, HalfWhite, 0),
            new(31.7f, -40.9f, 0, 0, HalfWhite, 0), new(90.1f, -50.3f, 0, 0, HalfWhite, 0), new(108.6f, 87, 0, 0, HalfWhite, 0), new(50.2f, 96.4f, 0, 0, HalfWhite, 0),
        ];

        // The two quads share a slanted edge and together reach past the target on all sides, so
        // each pixel must belong to exactly one of them.
        backend.Draw(corners, [new Batch(texture, 0, 0, 64, 64, 0, 8)]);

        // Half white on black gives 128. A pixel covered twice would be about 192, and one left
        // out 0.
        Assert.That(backend.TakePicture().Rgba.Chunk(4).Select(pixel => pixel[0]), Is.All.EqualTo(128));
    }

    [Test]
    public void A_saved_picture_reads_back()
    {
        // The squares wrap at 256, which gives varied bytes, among them alphas below 255, so a
        // change of colour by alpha would show.
        byte[] pixels = [.. Enumerable.Range(0, 5 * 3 * 4).Select(i => (byte)(i * i))];
        var file = new MemoryStream();

        new Picture(5, 3, pixels).WritePng(file);

        // Writing left the stream at its end, and the reader starts from the current position.
        file.Position = 0;
        ImageResult read = ImageResult.FromStream(file, ColorComponents.RedGreenBlueAlpha);
        Assert.That((read.Width, read.Height), Is.EqualTo((5, 3)));
        Assert.That(read.Data, Is.EqualTo(pixels));
    }

    /// <summary>
    /// Corners go round from the lower left. V is 1 at the bottom and 0 at the top, which puts the
    /// first row of a texture at the top.
    /// </summary>
    private static Corner[] Quad(float x, float y, float width, float height, uint color = White, uint look = 0) =>
    [
        new(x, y, 0, 1, color, look),
        new(x + width, y, 1, 1, color, look),
        new(x + width, y + height, 1, 0, color, look),
        new(x, y + height, 0, 0, color, look),
    ];

    /// <summary>
    /// The pixels come row by row from the top. On a little-endian machine GetBytes gives red,
    /// green, blue, alpha, the order of the texture's bytes.
    /// </summary>
    private int Texture(int width, int height, bool repeats, params uint[] pixels)
    {
        int texture = _backend.CreateTexture(width, height, repeats);
        _backend.UpdateTexture(texture, 0, 0, width, height, [.. pixels.SelectMany(BitConverter.GetBytes)]);
        return texture;
    }

    /// <summary>
    /// One batch takes in all corners, so several quads can be passed at once and are drawn in
    /// their order. The clip is the whole target.
    /// </summary>
    private void Draw(int texture, Corner[] corners) => _backend.Draw(corners, [new Batch(texture, 0, 0, 8, 8, 0, corners.Length)]);

    /// <summary>
    /// The rows of the picture start at the top, so y is turned round: (2, 3) is in row 4 and
    /// begins at byte 4 * 32 + 8 = 136.
    /// </summary>
    private uint At(int x, int y) => BitConverter.ToUInt32(_backend.TakePicture().Rgba, ((7 - y) * 8 * 4) + (x * 4));
}
