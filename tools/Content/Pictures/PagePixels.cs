using System.Runtime.InteropServices;
using SkiaSharp;

namespace Quillmere.Content.Pictures;

/// <summary>Puts the pixels of a page together from the finished pictures.</summary>
internal static class PagePixels
{
    private const int AlphaShift = 24;

    /// <summary>Premultiplied colours, the upper row first.</summary>
    /// <param name="page">What it holds.</param>
    /// <param name="files">The content of each picture's file.</param>
    public static byte[] Of(PageLayout page, IReadOnlyDictionary<string, byte[]> files)
    {
        var pixels = new byte[page.Width * page.Height * 4];
        Parallel.ForEach(page.Pictures, placed =>
        {
            PictureRecord picture = placed.Picture;
            using SKBitmap bitmap = SKBitmap.Decode(files[picture.Name], new SKImageInfo((int)picture.Size[0], (int)picture.Size[1], SKColorType.Rgba8888, SKAlphaType.Premul));
            // A whole texture keeps its outermost pixels, although they are never drawn, because its edges blend with them.
            SKRectI part = page.Family == PageFamily.Whole ? bitmap.Info.Rect : ShownPart(picture);
            int x = placed.X - (ShownPart(picture).Left - part.Left);
            int y = placed.Y - (ShownPart(picture).Top - part.Top);
            Copy(bitmap, part, pixels, page.Width, x, y);
            if (page.Family is PageFamily.Interface or PageFamily.Title)
                RepeatCuts(bitmap.Info.Rect, part, MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()), page.Width, (y * page.Width) + x);
        });
        return pixels;
    }

    private static SKRectI ShownPart(PictureRecord picture) =>
        new((int)picture.Shown[0], (int)picture.Shown[1], (int)picture.Shown[2], (int)picture.Shown[3]);

    private static void Copy(SKBitmap from, SKRectI part, byte[] to, int width, int x, int y)
    {
        ReadOnlySpan<byte> source = from.GetPixelSpan();
        for (int row = 0; row < part.Height; row++)
        {
            source.Slice(((part.Top + row) * from.RowBytes) + (part.Left * 4), part.Width * 4)
                .CopyTo(to.AsSpan((((y + row) * width) + x) * 4));
        }
    }

    /// <summary>
    /// Where a picture ends in a straight cut, like a bar or a pane, its last pixels go on into the gutter. Otherwise the
    /// cut would turn soft when it is enlarged, and parts laid side by side would show a seam.
    /// </summary>
    private static void RepeatCuts(SKRectI whole, SKRectI part, Span<uint> pixels, int pageWidth, int upperLeft)
    {
        int upperRight = upperLeft + part.Width - 1;
        int lowerLeft = upperLeft + ((part.Height - 1) * pageWidth);
        bool isCutAtTop = part.Top == whole.Top && IsMostlySeen(pixels, upperLeft, 1, part.Width);
        bool isCutAtBottom = part.Bottom == whole.Bottom && IsMostlySeen(pixels, lowerLeft, 1, part.Width);
        if (part.Left == whole.Left && IsMostlySeen(pixels, upperLeft, pageWidth, part.Height))
            Repeat(pixels, upperLeft, pageWidth, part.Height, outwards: -1);
        if (part.Right == whole.Right && IsMostlySeen(pixels, upperRight, pageWidth, part.Height))
            Repeat(pixels, upperRight, pageWidth, part.Height, outwards: 1);

        // The rows include the pixels just added at both sides, so that the corners are filled too.
        int withGutters = part.Width + (2 * PageLayout.Gutter);
        if (isCutAtTop)
            Repeat(pixels, upperLeft - PageLayout.Gutter, 1, withGutters, outwards: -pageWidth);
        if (isCutAtBottom)
            Repeat(pixels, lowerLeft - PageLayout.Gutter, 1, withGutters, outwards: pageWidth);
    }

    private static bool IsMostlySeen(ReadOnlySpan<uint> pixels, int start, int step, int count)
    {
        int seen = 0;
        for (int i = 0; i < count; i++)
        {
            if (pixels[start + (i * step)] >> AlphaShift > 0)
                seen++;
        }
        return seen * 2 > count;
    }

    private static void Repeat(Span<uint> pixels, int start, int step, int count, int outwards)
    {
        for (int i = 0; i < count; i++)
        {
            int last = start + (i * step);
            for (int distance = 1; distance <= PageLayout.Gutter; distance++)
                pixels[last + (distance * outwards)] = pixels[last];
        }
    }
}
