/*
 * Turns PNG or JPEG data into sprites in two steps: Decode checks, unpacks and pads the picture on
 * a background thread, then Upload makes the texture back on the main one. Load keeps its sprites
 * in _byFile, which the background work does not touch, so there is no lock and Load belongs on
 * the main thread. Make keeps nothing, so its caller holds the sprite until Destroy. A picture
 * that cannot be used reaches the callback as null; only when memory runs out does the callback
 * not run.
 */
using System.Numerics;
using StbImageSharp;

namespace Engine.Assets;

/// <summary>Pictures that came from outside, each on a texture of its own for the rest of the run.</summary>
internal sealed class FileSprites
{
    private const int LargestFile = 8 * 1024 * 1024;
    private const int LongestSide = 4096;

    /// <summary>A texture's smaller copies want sides that can be halved a few times.</summary>
    private const int SideStep = 16;

    private readonly Dictionary<string, Sprite> _byFile = [];

    private static ReadOnlySpan<byte> PngMark => [0x89, 0x50, 0x4E, 0x47];

    private static ReadOnlySpan<byte> JpegMark => [0xFF, 0xD8, 0xFF];

    public void Load(string file, Action<Sprite?> then)
    {
        if (_byFile.TryGetValue(file, out Sprite? known))
        {
            // A known file answers before Load returns, a new one in a later frame; callers must
            // cope with both.
            then(known);
            return;
        }
        Background.Run(() => Decode(file), read =>
        {
            // A failure is not remembered, so the next Load reads the file again. Two loads of one
            // file may overlap; the second then finds the first one's sprite and uploads nothing.
            if (read is null)
                Log.Warn($"{Path.GetFileName(file)} is no PNG or JPEG picture of at most {LongestSide} pixels a side.");
            else if (!_byFile.ContainsKey(file))
                _byFile[file] = Upload(Path.GetFileName(file), read);
            then(_byFile.GetValueOrDefault(file));
        });
    }

    /// <summary>As <see cref="Load"/>, but each call makes a sprite of its own.</summary>
    public static void Make(string name, byte[] file, Action<Sprite?> then) =>
        Background.Run(() => Decode(() => file), read => then(read is null ? null : Upload(name, read)));

    /// <summary>
    /// Only for sprites from Make: one from Load would stay in _byFile without its texture.
    /// </summary>
    public static void Destroy(Sprite made) => World.Current.Backend.DeleteTexture(made.Patches[0].Place().Texture);

    /// <summary>
    /// The length is asked first, so that a huge file is never read; the empty array then fails the
    /// test for the marks.
    /// </summary>
    private static Decoded? Decode(string file) => Decode(() => new FileInfo(file).Length > LargestFile ? [] : File.ReadAllBytes(file));

    private static Decoded? Decode(Func<byte[]> read)
    {
        try
        {
            byte[] bytes = read();
            if (bytes.Length > LargestFile)
                return null;
            // Measured first, because a small file can claim gigabytes of pixels.
            bool isPicture = bytes.AsSpan().StartsWith(PngMark) || bytes.AsSpan().StartsWith(JpegMark);
            if (!isPicture || ImageInfo.FromStream(new MemoryStream(bytes)) is not { Width: > 0 and <= LongestSide, Height: > 0 and <= LongestSide })
                return null;
            return Pad(ImageResult.FromMemory(bytes, ColorComponents.RedGreenBlueAlpha));
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            // The decoder reports a broken file with exceptions of all kinds.
            return null;
        }
    }

    private static Decoded Pad(ImageResult image)
    {
        (int width, int height) = (RoundUp(image.Width), RoundUp(image.Height));
        byte[] rgba = new byte[4 * width * height];
        for (int y = 0; y < image.Height; y++)
        {
            for (int x = 0; x < image.Width; x++)
            {
                (int from, int to) = (4 * ((y * image.Width) + x), 4 * ((y * width) + x));
                // Colours are multiplied by alpha: 200 at alpha 128 becomes 100. The padding stays
                // 0, thus transparent.
                byte alpha = rgba[to + 3] = image.Data[from + 3];
                for (int colour = 0; colour < 3; colour++)
                    rgba[to + colour] = (byte)(image.Data[from + colour] * alpha / byte.MaxValue);
            }
        }
        return new Decoded(new Vector2(image.Width, image.Height), new Picture(width, height, rgba));

        // 100 becomes 112, while 96 stays 96.
        static int RoundUp(int side) => (side + SideStep - 1) / SideStep * SideStep;
    }

    private static Sprite Upload(string name, Decoded read)
    {
        (Vector2 size, Picture padded) = read;
        IBackend backend = World.Current.Backend;
        int texture = backend.CreateTexture(padded.Width, padded.Height, repeat: false);
        backend.UpdateTexture(texture, 0, 0, padded.Width, padded.Height, padded.Rgba);
        var whole = new Rect(0, 0, size.X, size.Y);
        // The last rectangle leaves out the padding: 100 of 112 pixels end at about 0.89.
        return new Sprite(name, size, whole, new Rect(0, 0, size.X / padded.Width, size.Y / padded.Height), new OwnPage(texture)) { Body = whole };
    }

    private sealed record Decoded(Vector2 Size, Picture Padded);

    private sealed class OwnPage(int texture) : Page
    {
        public override int Texture => texture;
    }
}
