using System.Globalization;
using System.IO.Hashing;
using System.Security.Cryptography;
using System.Text;

namespace Pelmor;

/// <summary>Checksums: CRC-32 in 8 hexadecimal digits, MD5 in 32.</summary>
public static class Utility
{
    public static uint GetCrc(ReadOnlySpan<byte> input) => Crc32.HashToUInt32(input);

    public static string GetCRC32Hash(ReadOnlySpan<byte> input) => Write(GetCrc(input));

    public static string GetCRC32Hash(string input) => GetCRC32Hash(Encoding.UTF8.GetBytes(input));

    public static string GetCRC32Hash(Stream input)
    {
        var sum = new Crc32();
        sum.Append(input);
        return Write(sum.GetCurrentHashAsUInt32());
    }

    /// <summary>Small and large digits are the same.</summary>
    public static bool VerifyCrc32Hash(string input, string hash) => IsSame(GetCRC32Hash(input), hash);

    // It only names downloads, and protects nothing. What works without a server may not ask for it: on a Linux without OpenSSL 3 it ends the game.
#pragma warning disable CA5351
    public static string GetMD5Hash(string input) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(input)));

    public static string GetMD5Hash(Stream input) => Convert.ToHexStringLower(MD5.HashData(input));
#pragma warning restore CA5351

    /// <inheritdoc cref="VerifyCrc32Hash"/>
    public static bool VerifyMd5Hash(string input, string hash) => IsSame(GetMD5Hash(input), hash);

    internal static bool IsSame(string hash, string other) => string.Equals(hash, other, StringComparison.OrdinalIgnoreCase);

    private static string Write(uint sum) => sum.ToString("x8", CultureInfo.InvariantCulture);
}
