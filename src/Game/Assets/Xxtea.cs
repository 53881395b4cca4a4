using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Text;

namespace Quillmere;

/// <summary>
/// The cipher of the tables: the Corrected Block TEA of Wheeler and Needham over little-endian words. The last word is
/// the length of what was enciphered.
/// </summary>
public static class Xxtea
{
    private const int WordLength = sizeof(uint);
    private const int KeyWords = 4;
    private const uint Delta = 0x9E3779B9;

    /// <param name="plain">May be empty, which gives an empty result.</param>
    /// <param name="key">Its first 16 bytes count; a shorter one is filled with zeros.</param>
    public static byte[] Encrypt(ReadOnlySpan<byte> plain, string key)
    {
        if (plain.IsEmpty)
            return [];
        var words = new uint[((plain.Length + WordLength - 1) / WordLength) + 1];
        ReadWords(plain, words);
        words[^1] = (uint)plain.Length;
        Encipher(words, KeyOf(key));
        return ToBytes(words);
    }

    /// <summary>Null if it was enciphered with another key, or is damaged.</summary>
    public static byte[]? Decrypt(ReadOnlySpan<byte> enciphered, string key)
    {
        var words = new uint[(enciphered.Length + WordLength - 1) / WordLength];
        ReadWords(enciphered, words);
        if (words.Length < 2)
            return words is [] or [0] ? [] : null;
        Decipher(words, KeyOf(key));
        int room = (words.Length - 1) * WordLength;
        uint length = words[^1];
        return length > room || length <= room - WordLength ? null : ToBytes(words)[..(int)length];
    }

    // Optimised from the first call: each table passes only once, at the start, before the runtime would optimise these loops.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static void Encipher(Span<uint> words, ReadOnlySpan<uint> key)
    {
        uint sum = 0;
        uint last = words[^1];
        for (int cycles = Cycles(words); cycles > 0; cycles--)
        {
            sum += Delta;
            for (int i = 0; i < words.Length; i++)
            {
                uint next = words[i + 1 < words.Length ? i + 1 : 0];
                last = words[i] += Mix(sum, next, last, key[(i & 3) ^ (int)((sum >> 2) & 3)]);
            }
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static void Decipher(Span<uint> words, ReadOnlySpan<uint> key)
    {
        uint sum = (uint)Cycles(words) * Delta;
        uint next = words[0];
        for (; sum != 0; sum -= Delta)
        {
            for (int i = words.Length - 1; i >= 0; i--)
            {
                uint last = words[i > 0 ? i - 1 : words.Length - 1];
                next = words[i] -= Mix(sum, next, last, key[(i & 3) ^ (int)((sum >> 2) & 3)]);
            }
        }
    }

    private static int Cycles(Span<uint> words) => 6 + (52 / words.Length);

    private static uint Mix(uint sum, uint next, uint last, uint key) =>
        (((last >> 5) ^ (next << 2)) + ((next >> 3) ^ (last << 4))) ^ ((sum ^ next) + (key ^ last));

    private static uint[] KeyOf(string key)
    {
        Span<byte> bytes = stackalloc byte[KeyWords * WordLength];
        byte[] all = Encoding.UTF8.GetBytes(key);
        all.AsSpan(0, Math.Min(all.Length, bytes.Length)).CopyTo(bytes);
        var words = new uint[KeyWords];
        ReadWords(bytes, words);
        return words;
    }

    /// <summary>What is missing of the last word counts as zeros.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void ReadWords(ReadOnlySpan<byte> bytes, Span<uint> words)
    {
        int whole = bytes.Length / WordLength;
        for (int i = 0; i < whole; i++)
            words[i] = BinaryPrimitives.ReadUInt32LittleEndian(bytes[(i * WordLength)..]);
        for (int i = whole * WordLength; i < bytes.Length; i++)
            words[whole] |= (uint)bytes[i] << (i % WordLength * 8);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static byte[] ToBytes(ReadOnlySpan<uint> words)
    {
        var bytes = new byte[words.Length * WordLength];
        for (int i = 0; i < words.Length; i++)
            BinaryPrimitives.WriteUInt32LittleEndian(bytes.AsSpan(i * WordLength), words[i]);
        return bytes;
    }
}
