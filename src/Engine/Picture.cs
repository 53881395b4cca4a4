/*
 * Turns raw RGBA pixels into a PNG stream or file. Saving writes a temporary neighbour first and
 * then moves it over the target, so a half-written picture never stands under the final name. The
 * pixels go through row differences and zlib into a single data chunk, and each chunk is framed
 * with its length and checksum. The pixel array must hold at least Width * Height * 4 bytes, or
 * slicing a row throws.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.IO.Hashing;
using System.Numerics;

namespace Engine;

/// <summary>What the window showed.</summary>
/// <param name="Width">Pixels.</param>
/// <param name="Height">Pixels.</param>
/// <param name="Rgba">Four bytes a pixel, the upper row first.</param>
public sealed record Picture(int Width, int Height, byte[] Rgba)
{
    private const int BytesOfPixel = 4;
    private const byte BitsOfColour = 8;
    private const byte RedGreenBlueAlpha = 6;

    /// <summary>Each byte of a row is stored as its difference from the one above.</summary>
    private const byte FromRowAbove = 2;

    /// <summary>Writes a PNG file; its folder is made if need be. Of several programs that save the same file at once the last one wins.</summary>
    public void Save(string file)
    {
        new FileInfo(file).Directory?.Create();
        string beside = Path.Combine(Path.GetDirectoryName(file) ?? "", Path.GetRandomFileName());
        using (FileStream stream = File.Create(beside))
            WritePng(stream);
        // The stream is closed by now, so all bytes are handed over before the name changes.
        File.Move(beside, file, overwrite: true);
    }

    public void WritePng(Stream to)
    {
        to.Write([0x89, (byte)'P', (byte)'N', (byte)'G', (byte)'\r', (byte)'\n', 0x1a, (byte)'\n']);
        // Width fills bytes 0 to 3 and height 4 to 7; the last three zeros mean deflate, standard
        // filters and no interlacing.
        Span<byte> head = [0, 0, 0, 0, 0, 0, 0, 0, BitsOfColour, RedGreenBlueAlpha, 0, 0, 0];
        BinaryPrimitives.WriteInt32BigEndian(head, Width);
        BinaryPrimitives.WriteInt32BigEndian(head[sizeof(int)..], Height);
        WriteChunk(to, "IHDR"u8, head);
        WriteChunk(to, "IDAT"u8, Compress());
        WriteChunk(to, "IEND"u8, []);
    }

    private ReadOnlySpan<byte> Compress()
    {
        var compressed = new MemoryStream();
        using (var writer = new ZLibStream(compressed, CompressionLevel.Fastest, leaveOpen: true))
        {
            int length = Width * BytesOfPixel;
            var line = new byte[1 + length];
            line[0] = FromRowAbove;
            // The first row has none above it, so it is subtracted from zeros and stored
            // unchanged.
            ReadOnlySpan<byte> above = new byte[length];
            for (int y = 0; y < Height; y++)
            {
                ReadOnlySpan<byte> row = Rgba.AsSpan(y * length, length);
                Subtract(row, above, line.AsSpan(1));
                writer.Write(line);
                above = row;
            }
        }
        // Only disposing the writer completes the zlib data, and the buffer may be longer than
        // what was written.
        return compressed.GetBuffer().AsSpan(0, (int)compressed.Length);
    }

    /// <summary>
    /// Differences wrap at 256: 3 below 250 gives 9, and a reader's 250 + 9 wraps back to 3.
    /// </summary>
    private static void Subtract(ReadOnlySpan<byte> row, ReadOnlySpan<byte> above, Span<byte> difference)
    {
        int i = 0;
        // Whole vectors first, then single bytes: with 32-byte vectors, a 40-byte row takes one
        // vector and eight bytes.
        for (; i <= row.Length - Vector<byte>.Count; i += Vector<byte>.Count)
            (new Vector<byte>(row[i..]) - new Vector<byte>(above[i..])).CopyTo(difference[i..]);
        for (; i < row.Length; i++)
            difference[i] = (byte)(row[i] - above[i]);
    }

    private static void WriteChunk(Stream to, ReadOnlySpan<byte> name, ReadOnlySpan<byte> data)
    {
        Span<byte> number = stackalloc byte[sizeof(int)];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        to.Write(number);
        to.Write(name);
        to.Write(data);
        // The checksum covers name and data but not the length.
        var sum = new Crc32();
        sum.Append(name);
        sum.Append(data);
        BinaryPrimitives.WriteUInt32BigEndian(number, sum.GetCurrentHashAsUInt32());
        to.Write(number);
    }
}
