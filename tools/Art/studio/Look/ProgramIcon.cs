using SkiaSharp;
using static Quillmere.Art.Brush;
using static Quillmere.Art.Colour;

namespace Quillmere.Art;

/// <summary>The icon of the program: the golden quill, and the mist that it writes away.</summary>
static class ProgramIcon
{
    const int Whole = 256;

    static readonly int[] Sizes = [16, 24, 32, 48, 64, 128, Whole];

    public static SKImage Draw(int size) => Pixels.Draw(size, size, canvas =>
        {
            canvas.Scale((float)size / Whole);
            using var tile = Round(Rect(6, 6, 244, 244), 58);
            canvas.Fill(tile, Fade(0, Whole, Ink(0xa27bff), Ink(0x4a1fa8)));
            canvas.Save();
            canvas.ClipPath(tile, antialias: true);
            foreach (var (x, y, radius) in new[] { (20f, 236f, 52f), (84f, 252f, 46f), (150f, 250f, 50f), (218f, 236f, 54f) })
                canvas.Fill(Circle(x, y, radius), Ink(0xf4edff));
            canvas.Icon(Sculptures.Make("quill").Draw(Sculpture.View.Board, 6, 0), 130, 122, 248, .34f, 12);
            canvas.Restore();
        });

    /// <summary>The form in which Windows wants it: each size as a picture of its own.</summary>
    public static void Save(string file)
    {
        const int head = 6,
            entry = 16;
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write([0, 0, 1, 0, (byte)Sizes.Length, 0]);
        var pictures = Sizes.Select(size => Draw(size).Encode(SKEncodedImageFormat.Png, 100).ToArray()).ToList();
        int at = head + entry * Sizes.Length;
        foreach (var (size, picture) in Sizes.Zip(pictures))
        {
            // The largest is written as 0. One plane, 32 bits.
            writer.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);
            writer.Write(picture.Length);
            writer.Write(at);
            at += picture.Length;
        }
        pictures.ForEach(writer.Write);
    }
}
