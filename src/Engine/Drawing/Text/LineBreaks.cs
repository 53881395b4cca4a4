namespace Engine.Drawing.Text;

/// <summary>Where a line may end: at spaces, and beside Chinese characters.</summary>
internal static class LineBreaks
{
    private const string NeverFirst = "，。！？、；：）」』》〉】…–—～％,.!?;:)]}%”’»";
    private const string NeverLast = "（「『《〈【([{“‘";

    /// <summary>Whether a new line may begin between two neighbours.</summary>
    public static bool IsBetween(in Sign left, in Sign right)
    {
        if (left.IsSpace)
            return !right.IsSpace && !Contains(NeverFirst, right.Letter); // French has a space before "!" and "?".
        if (right.IsSpace || (!IsChinese(left.Letter) && !IsChinese(right.Letter)))
            return false;
        return !Contains(NeverFirst, right.Letter) && !Contains(NeverLast, left.Letter);
    }

    private static bool Contains(string letters, int letter) => letter <= char.MaxValue && letters.Contains((char)letter);

    /// <summary>Characters, their punctuation and wide forms.</summary>
    private static bool IsChinese(int letter) => letter is (>= 0x2e80 and <= 0x9fff) or (>= 0xf900 and <= 0xfaff) or (>= 0xfe30 and <= 0xfe4f) or (>= 0xff00 and <= 0xffef) or >= 0x20000;
}
