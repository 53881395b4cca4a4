namespace Engine.Assets;

/// <summary>Where a patch is fully opaque: for each band of rows, from the top down, the longest stretch of such columns.</summary>
internal sealed class SolidPart((short Left, short Right)[] bands)
{
    public const int RowsInBand = 4;

    /// <summary>Narrower figures hide too little to pay for looking.</summary>
    private const int LeastWidth = 48;

    public (short Left, short Right)[] Bands { get; } = bands;

    /// <summary>Null if nothing worth knowing is opaque.</summary>
    /// <param name="pixels">From the patch's upper left pixel on, alpha in the highest byte.</param>
    /// <param name="stride">Pixels from one row to the next.</param>
    /// <param name="width">Of the patch.</param>
    /// <param name="height">Of the patch.</param>
    public static SolidPart? Find(ReadOnlySpan<uint> pixels, int stride, int width, int height)
    {
        const uint Opaque = 0xff000000;
        var bands = new (short Left, short Right)[(height + RowsInBand - 1) / RowsInBand];
        for (int band = 0; band < bands.Length; band++)
        {
            int left = 0;
            for (int x = 0; x < width; x++)
            {
                uint column = Opaque;
                for (int y = band * RowsInBand; y < Math.Min(height, (band + 1) * RowsInBand); y++)
                    column &= pixels[(y * stride) + x];
                if (column != Opaque)
                    left = x + 1;
                else if (x + 1 - left > bands[band].Right - bands[band].Left)
                    bands[band] = ((short)left, (short)(x + 1));
            }
        }
        return bands.Any(static band => band.Right - band.Left >= LeastWidth) ? new SolidPart(bands) : null;
    }

    /// <summary>The columns that are opaque in all rows from one to another, which lie in the patch. None if right is not beyond left.</summary>
    public (int Left, int Right) Between(float top, float bottom)
    {
        (int left, int right) = (0, int.MaxValue);
        int last = Math.Min((int)bottom / RowsInBand, Bands.Length - 1);
        for (int band = Math.Clamp((int)top / RowsInBand, 0, last); band <= last; band++)
        {
            left = Math.Max(left, Bands[band].Left);
            right = Math.Min(right, Bands[band].Right);
        }
        return (left, right);
    }
}
