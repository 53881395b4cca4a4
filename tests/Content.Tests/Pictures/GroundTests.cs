using Quillmere.Content.Pictures;
using SkiaSharp;

namespace Content.Tests.Pictures;

/// <summary>The baked ground of the islands, as it lies on the sea.</summary>
public sealed class GroundTests
{
    [TestCase("Island")]
    [TestCase("Holm")]
    public void The_shallows_fade_out_before_the_ground_ends(string island)
    {
        PictureRecord[] ground = [.. PictureList.Load(TemporaryCheckout.Original.Pictures).Where(picture => picture.Folder == island)];
        float left = ground.Min(picture => Place(picture, side: 0));
        float right = ground.Max(picture => Place(picture, side: 2));

        Assert.That(ground.Where(picture => Place(picture, side: 0) == left).Select(picture => Strongest(picture, picture.Shown[0])), Is.All.LessThan(3));
        Assert.That(ground.Where(picture => Place(picture, side: 2) == right).Select(picture => Strongest(picture, picture.Shown[2] - 1)), Is.All.LessThan(3));
    }

    /// <summary>Where a side of the shown part lies, from the island's middle.</summary>
    private static float Place(PictureRecord picture, int side) => picture.Shown[side] - picture.Foot![0];

    /// <summary>The opacity of the least transparent pixel in a column.</summary>
    private static int Strongest(PictureRecord picture, float column)
    {
        using SKBitmap bitmap = SKBitmap.Decode(PictureList.FileOf(TemporaryCheckout.Original.Pictures, picture));
        return Enumerable.Range(0, bitmap.Height).Max(row => bitmap.GetPixel((int)column, row).Alpha);
    }
}
