using System.Buffers.Binary;
using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Assets;

/// <summary>
/// The pixels of a patch on disk. They lie in strips, each compressed by itself, so that all cores read a patch together.
/// Each row is stored as its difference from the row above, which compresses better and costs next to nothing to undo.
/// </summary>
internal static class PatchFile
{
    private const int StripRows = 64;
    private const int BrotliQuality = 4;
    private const int BrotliWindow = 20;

    /// <param name="file">Gets the whole patch.</param>
    /// <param name="width">Of the patch, in pixels.</param>
    /// <param name="rgba">Premultiplied colours, the upper row first.</param>
    public static void Write(Stream file, int width, byte[] rgba)
    {
        int rowLength = width * 4;
        int stripLength = rowLength * StripRows;
        var strips = new byte[(rgba.Length + stripLength - 1) / stripLength][];
        Parallel.For(0, strips.Length, i =>
        {
            int start = i * stripLength;
            strips[i] = Compress(rgba.AsSpan(start, Math.Min(stripLength, rgba.Length - start)), rowLength);
        });

        Span<byte> length = stackalloc byte[sizeof(int)];
        foreach (byte[] strip in strips)
        {
            BinaryPrimitives.WriteInt32LittleEndian(length, strip.Length);
            file.Write(length);
            file.Write(strip);
        }
    }

    /// <param name="path">A file that <see cref="Write"/> made.</param>
    /// <param name="width">Of the patch, in pixels.</param>
    /// <param name="rgba">Is filled; as long as the patch.</param>
    public static unsafe void Read(string path, int width, Span<byte> rgba)
    {
        using FileStream stream = File.OpenRead(path);
        // Not from the managed heap: a large picture would leave a hole there that little else fits into.
        var length = (int)stream.Length;
        byte* file = (byte*)NativeMemory.Alloc((nuint)length);
        try
        {
            stream.ReadExactly(new Span<byte>(file, length));
            if (!TryUnpack(file, length, width * 4, rgba))
                throw new ContentException($"{path} is damaged. Pack the content anew.");
        }
        finally
        {
            NativeMemory.Free(file);
        }
    }

    private static unsafe bool TryUnpack(byte* file, int length, int rowLength, Span<byte> rgba)
    {
        int stripLength = rowLength * StripRows;
        int wholeLength = rgba.Length;
        List<Range> strips = FindStrips(new ReadOnlySpan<byte>(file, length));
        if (strips.Count != (wholeLength + stripLength - 1) / stripLength)
            return false;
        bool isWhole = true;
        fixed (byte* pixels = rgba)
        {
            // A span cannot be passed to other threads, but a pointer can; it stays pinned until they are done.
            nint address = (nint)pixels;
            Parallel.For(0, strips.Count, i =>
            {
                int start = i * stripLength;
                var strip = new Span<byte>((byte*)address + start, Math.Min(stripLength, wholeLength - start));
                if (BrotliDecoder.TryDecompress(new ReadOnlySpan<byte>(file, length)[strips[i]], strip, out int written) && written == strip.Length)
                    AddRowsAbove(strip, rowLength);
                else
                    Volatile.Write(ref isWhole, false);
            });
        }
        return isWhole;
    }

    private static List<Range> FindStrips(ReadOnlySpan<byte> file)
    {
        List<Range> strips = [];
        for (int at = 0; at + sizeof(int) <= file.Length;)
        {
            int start = at + sizeof(int);
            at = start + BinaryPrimitives.ReadInt32LittleEndian(file[at..]);
            if (at < start || at > file.Length)
                return [];
            strips.Add(start..at);
        }
        return strips;
    }

    private static byte[] Compress(ReadOnlySpan<byte> strip, int rowLength)
    {
        byte[] differences = strip.ToArray();
        for (int i = rowLength; i < strip.Length; i++)
            differences[i] = (byte)(strip[i] - strip[i - rowLength]);
        var compressed = new byte[BrotliEncoder.GetMaxCompressedLength(differences.Length)];
        if (!BrotliEncoder.TryCompress(differences, compressed, out int length, BrotliQuality, BrotliWindow))
            throw new InvalidOperationException("A strip of a patch could not be compressed.");
        return compressed[..length];
    }

    private static void AddRowsAbove(Span<byte> strip, int rowLength)
    {
        for (int start = rowLength; start < strip.Length; start += rowLength)
        {
            ReadOnlySpan<byte> above = strip.Slice(start - rowLength, rowLength);
            Span<byte> row = strip.Slice(start, rowLength);
            int i = 0;
            for (; i <= rowLength - Vector<byte>.Count; i += Vector<byte>.Count)
                (new Vector<byte>(row[i..]) + new Vector<byte>(above[i..])).CopyTo(row[i..]);
            for (; i < rowLength; i++)
                row[i] += above[i];
        }
    }
}
