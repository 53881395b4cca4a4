using System.Buffers.Binary;
using System.IO.Compression;

namespace Engine;

/// <summary>What the window showed.</summary>
/// <param name="Width">Pixels.</param>
/// <param name="Height">Pixels.</param>
/// <param name="Rgba">Four bytes a pixel, the upper row first.</param>
public sealed record Picture(int Width, int Height, byte[] Rgba)
{
    private static readonly uint[] Checks = MakeChecks();

    /// <summary>Writes a PNG file; its folder is made if need be.</summary>
    public void Save(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using FileStream stream = File.Create(file);
        WritePng(stream);
    }

    public void WritePng(Stream to)
    {
        const byte EightBits = 8;
        const byte ColorWithAlpha = 6;
        Span<byte> header = stackalloc byte[13];
        header.Clear();
        BinaryPrimitives.WriteInt32BigEndian(header, Width);
        BinaryPrimitives.WriteInt32BigEndian(header[4..], Height);
        header[8] = EightBits;
        header[9] = ColorWithAlpha;

        to.Write([137, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10]);
        WriteChunk(to, "IHDR"u8, header);
        WriteChunk(to, "IDAT"u8, Compressed());
        WriteChunk(to, "IEND"u8, []);
    }

    private ReadOnlySpan<byte> Compressed()
    {
        const byte DifferenceFromLeft = 1;
        const int PixelSize = 4;
        int rowLength = Width * PixelSize;
        byte[] line = new byte[1 + rowLength];
        line[0] = DifferenceFromLeft;
        var compressed = new MemoryStream();
        using (var deflating = new ZLibStream(compressed, CompressionLevel.Fastest, leaveOpen: true))
        {
            for (int y = 0; y < Height; y++)
            {
                ReadOnlySpan<byte> row = Rgba.AsSpan(y * rowLength, rowLength);
                row[..PixelSize].CopyTo(line.AsSpan(1));
                for (int i = PixelSize; i < rowLength; i++)
                    line[1 + i] = (byte)(row[i] - row[i - PixelSize]);
                deflating.Write(line);
            }
        }
        return compressed.GetBuffer().AsSpan(0, (int)compressed.Length);
    }

    private static void WriteChunk(Stream to, ReadOnlySpan<byte> name, ReadOnlySpan<byte> data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        to.Write(number);
        to.Write(name);
        to.Write(data);
        BinaryPrimitives.WriteUInt32BigEndian(number, ~Check(Check(uint.MaxValue, name), data));
        to.Write(number);
    }

    /// <summary>The checksum that ends each chunk (CRC-32).</summary>
    private static uint Check(uint check, ReadOnlySpan<byte> data)
    {
        foreach (byte value in data)
            check = Checks[(byte)(check ^ value)] ^ (check >> 8);
        return check;
    }

    private static uint[] MakeChecks()
    {
        const uint Polynomial = 0xedb88320;
        uint[] checks = new uint[256];
        for (uint i = 0; i < checks.Length; i++)
        {
            uint check = i;
            for (int bit = 0; bit < 8; bit++)
                check = (check & 1) == 0 ? check >> 1 : (check >> 1) ^ Polynomial;
            checks[i] = check;
        }
        return checks;
    }
}
