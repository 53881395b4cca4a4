using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Engine.Assets;

/// <summary>
/// The form of a preferences file: its length, a running number, the texts by key, and a sum that shows whether all of it
/// is there. What follows is left from a longer file that was written over.
/// </summary>
internal static class PreferenceFile
{
    private const int SumLength = sizeof(uint);

    /// <summary>Puts a file together in <paramref name="buffer"/>, which is reused for each.</summary>
    /// <param name="buffer">Where it is put.</param>
    /// <param name="number">Tells which of two files is newer.</param>
    /// <param name="values">The texts by key.</param>
    public static void Compose(MemoryStream buffer, long number, PreferenceTexts values)
    {
        buffer.SetLength(0);
        using var writer = new BinaryWriter(buffer, Encoding.UTF8, leaveOpen: true);
        writer.Write(0); // Its length, once it is known.
        writer.Write(number);
        writer.Write(values.Count);
        foreach (string key in values.Keys)
        {
            ReadOnlySpan<byte> text = values.BytesOf(key);
            writer.Write(key);
            writer.Write7BitEncodedInt(text.Length);
            writer.Write(text);
        }
        writer.Flush();
        int length = (int)buffer.Length;
        BinaryPrimitives.WriteInt32LittleEndian(buffer.GetBuffer(), length);
        writer.Write(SumOf(buffer.GetBuffer().AsSpan(0, length)));
    }

    /// <summary>Null if there is no such file, or if it is not whole. One that cannot be read throws.</summary>
    public static (long Number, PreferenceTexts Values)? Read(string path)
    {
        if (BytesOf(path) is not { Length: >= sizeof(int) } file)
            return null;
        int length = BinaryPrimitives.ReadInt32LittleEndian(file);
        if (length < sizeof(int) || length > file.Length - SumLength
            || SumOf(file.AsSpan(0, length)) != BinaryPrimitives.ReadUInt32LittleEndian(file.AsSpan(length)))
        {
            return null;
        }

        using var reader = new BinaryReader(new MemoryStream(file), Encoding.UTF8);
        _ = reader.ReadInt32();
        long number = reader.ReadInt64();
        int count = reader.ReadInt32();
        var values = new PreferenceTexts();
        for (int i = 0; i < count; i++)
            values.Set(reader.ReadString(), reader.ReadBytes(reader.Read7BitEncodedInt()));
        return (number, values);
    }

    /// <summary>Not <see cref="File.Exists"/>, which also denies a file in a folder that may not be looked into.</summary>
    private static byte[]? BytesOf(string path)
    {
        try
        {
            return File.ReadAllBytes(path);
        }
        catch (IOException error) when (error is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
    }

    private static uint SumOf(ReadOnlySpan<byte> bytes)
    {
        uint sum = uint.MaxValue;
        for (; bytes.Length >= sizeof(ulong); bytes = bytes[sizeof(ulong)..])
            sum = BitOperations.Crc32C(sum, BinaryPrimitives.ReadUInt64LittleEndian(bytes));
        foreach (byte rest in bytes)
            sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }
}
