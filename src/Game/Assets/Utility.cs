using System.Globalization;
using System.IO.Hashing;

namespace Pelmor;

/// <summary>Checksums of files.</summary>
public static class Utility
{
    /// <summary>CRC-32 in 8 hexadecimal digits.</summary>
    public static string GetCRC32Hash(ReadOnlySpan<byte> input) => Crc32.HashToUInt32(input).ToString("x8", CultureInfo.InvariantCulture);
}
