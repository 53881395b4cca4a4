using Engine.Assets;
using SkiaSharp;

namespace Quillmere.Content.Pictures;

/// <summary>The file in which a painted picture is kept.</summary>
internal static class FinishedFile
{
    private const int Quality = 92;
    private const int Effort = 75;

    private const int AlphaByte = 3;

    /// <summary>Pixels with less alpha than this count as empty.</summary>
    private const int LeastAlpha = 3;

    /// <summary>Writes the file; the record then knows size and shown part.</summary>
    public static PictureRecord Write(PaintedPicture painted, string folder)
    {
        using SKBitmap bitmap = SKBitmap.Decode(painted.File) ?? throw new InvalidDataException($"{painted.File} is no picture.");
        using SKPixmap pixels = bitmap.PeekPixels();
        using SKData data = pixels.Encode(OptionsFor(painted.Record)) ?? throw new InvalidDataException($"{painted.File} could not be written as WebP.");
        PictureRecord record = painted.Record with
        {
            Size = [bitmap.Width, bitmap.Height],
            Shown = painted.Record.Shown is { Length: > 0 } shown ? shown : ShownPart(bitmap),
        };
        string path = PictureList.FileOf(folder, record);
        PackedFile.CreateFolderOf(path);
        File.WriteAllBytes(path, data.Span);
        return record;
    }

    /// <summary>The whole file, still compressed. It is an error if it is not the picture that the list describes.</summary>
    public static byte[] Read(PictureRecord record, string folder)
    {
        string path = PictureList.FileOf(folder, record);
        byte[] file = File.Exists(path) ? File.ReadAllBytes(path) : [];
        SKImageInfo found = SKBitmap.DecodeBounds(file);
        if (found.Width != record.Size[0] || found.Height != record.Size[1])
            throw new ContentException($"{path}(1,1): error: This is no picture of {record.Size[0]} x {record.Size[1]} pixels, as the list says. Paint it anew with \"content paint {record.Name}\".");
        return file;
    }

    /// <summary>Lossless for flat colours, white that gets tinted and edges that meet, where flaws would show; lossy for painted figures.</summary>
    private static SKWebpEncoderOptions OptionsFor(PictureRecord record) =>
        record.Folder is "UI" or "Tiles" or "Effects" or PageFamilies.Sea
            ? new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, Effort)
            : new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, Quality);

    private static float[] ShownPart(SKBitmap bitmap)
    {
        ReadOnlySpan<byte> pixels = bitmap.GetPixelSpan();
        int left = bitmap.Width;
        int top = bitmap.Height;
        int right = 0;
        int bottom = 0;
        for (int y = 0; y < bitmap.Height; y++)
        {
            for (int x = 0; x < bitmap.Width; x++)
            {
                if (pixels[(y * bitmap.RowBytes) + (x * 4) + AlphaByte] < LeastAlpha)
                    continue;
                left = Math.Min(left, x);
                top = Math.Min(top, y);
                right = Math.Max(right, x + 1);
                bottom = Math.Max(bottom, y + 1);
            }
        }
        return [left, top, right, bottom];
    }
}
