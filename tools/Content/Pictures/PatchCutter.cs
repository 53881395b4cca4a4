using System.Runtime.InteropServices;
using Engine;
using Engine.Assets;
using SkiaSharp;

namespace Quillmere.Content.Pictures;

/// <summary>Cuts a finished picture into the patches that the game reads, each with its gutters.</summary>
internal static class PatchCutter
{
    private const int AlphaShift = 24;
    private const int Gutter = PatchEntry.Gutter;

    /// <summary>Ground is cut into squares, so that the game can hold only those near the view. With their gutters they fill a page exactly.</summary>
    private const int GroundSide = 256 - (2 * Gutter);

    /// <summary>The patches and their premultiplied colours, the upper row first.</summary>
    /// <param name="picture">Its measures.</param>
    /// <param name="file">The content of its file.</param>
    /// <param name="key">What the names of the patches' files begin with.</param>
    public static IEnumerable<(PatchEntry Patch, byte[] Pixels)> Cut(PictureRecord picture, byte[] file, string key)
    {
        using SKBitmap bitmap = SKBitmap.Decode(file, new SKImageInfo((int)picture.Size[0], (int)picture.Size[1], SKColorType.Rgba8888, SKAlphaType.Premul));
        var shown = new SKRectI((int)picture.Shown[0], (int)picture.Shown[1], (int)picture.Shown[2], (int)picture.Shown[3]);
        PageFamily family = PageFamilies.Of(picture);
        foreach (SKRectI part in family == PageFamily.Ground ? Squares(shown) : [shown])
        {
            var patch = new PatchEntry($"{key}-{part.Left}-{part.Top}", new Rect(part.Left, part.Top, part.Width, part.Height));
            if (Math.Max(patch.Width, patch.Height) > PicturePages.Side)
                throw new InvalidOperationException($"The picture \"{picture.Name}\" is larger than a page.");
            var bytes = new byte[patch.Width * patch.Height * 4];
            Span<uint> pixels = MemoryMarshal.Cast<byte, uint>(bytes.AsSpan());
            int upperLeft = (Gutter * patch.Width) + Gutter;
            if (family == PageFamily.Ground)
                CopyWithNeighbours(bitmap, part, pixels, patch.Width, repeats: picture.Folder == PageFamilies.Sea);
            else
                Copy(bitmap, part, pixels[upperLeft..], patch.Width);
            if (family is PageFamily.Interface or PageFamily.Title)
                RepeatCuts(bitmap.Info.Rect, part, pixels, patch.Width, upperLeft);
            if (family != PageFamily.Ground || pixels.ContainsAnyExcept(0u))
                yield return (patch with { Solid = SolidPart.Find(pixels[upperLeft..], patch.Width, part.Width, part.Height) }, bytes);
        }
    }

    private static IEnumerable<SKRectI> Squares(SKRectI shown)
    {
        for (int y = shown.Top; y < shown.Bottom; y += GroundSide)
        {
            for (int x = shown.Left; x < shown.Right; x += GroundSide)
                yield return SKRectI.Intersect(shown, SKRectI.Create(x, y, GroundSide, GroundSide));
        }
    }

    private static void Copy(SKBitmap from, SKRectI part, Span<uint> to, int width)
    {
        ReadOnlySpan<uint> source = MemoryMarshal.Cast<byte, uint>(from.GetPixelSpan());
        for (int row = 0; row < part.Height; row++)
            source.Slice(((part.Top + row) * from.Width) + part.Left, part.Width).CopyTo(to[(row * width)..]);
    }

    /// <summary>The gutters get what lies beside the part, so that patches side by side show no seam.</summary>
    private static void CopyWithNeighbours(SKBitmap from, SKRectI part, Span<uint> to, int width, bool repeats)
    {
        ReadOnlySpan<uint> source = MemoryMarshal.Cast<byte, uint>(from.GetPixelSpan());
        (int columns, int rows) = (from.Width, from.Height);
        for (int y = 0; y < to.Length / width; y++)
        {
            ReadOnlySpan<uint> row = source[(Inside(part.Top - Gutter + y, rows) * columns)..];
            for (int x = 0; x < width; x++)
                to[(y * width) + x] = row[Inside(part.Left - Gutter + x, columns)];
        }

        int Inside(int place, int size) => repeats ? (place + size) % size : Math.Clamp(place, 0, size - 1);
    }

    /// <summary>
    /// Where a picture ends in a straight cut, like a bar or a pane, its last pixels go on into the gutter. Otherwise the
    /// cut would turn soft when it is enlarged, and parts laid side by side would show a seam.
    /// </summary>
    private static void RepeatCuts(SKRectI whole, SKRectI part, Span<uint> pixels, int width, int upperLeft)
    {
        int upperRight = upperLeft + part.Width - 1;
        int lowerLeft = upperLeft + ((part.Height - 1) * width);
        bool isCutAtTop = part.Top == whole.Top && IsMostlySeen(pixels, upperLeft, 1, part.Width);
        bool isCutAtBottom = part.Bottom == whole.Bottom && IsMostlySeen(pixels, lowerLeft, 1, part.Width);
        if (part.Left == whole.Left && IsMostlySeen(pixels, upperLeft, width, part.Height))
            Repeat(pixels, upperLeft, width, part.Height, outwards: -1);
        if (part.Right == whole.Right && IsMostlySeen(pixels, upperRight, width, part.Height))
            Repeat(pixels, upperRight, width, part.Height, outwards: 1);

        // The rows include the pixels just added at both sides, so that the corners are filled too.
        int withGutters = part.Width + (2 * Gutter);
        if (isCutAtTop)
            Repeat(pixels, upperLeft - Gutter, 1, withGutters, outwards: -width);
        if (isCutAtBottom)
            Repeat(pixels, lowerLeft - Gutter, 1, withGutters, outwards: width);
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
            for (int distance = 1; distance <= Gutter; distance++)
                pixels[last + (distance * outwards)] = pixels[last];
        }
    }
}
