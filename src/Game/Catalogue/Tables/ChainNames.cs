using System.Text.RegularExpressions;

namespace Quillmere;

/// <summary>Counts along a chain by the names of its pieces: after "OB2_A" comes "OB3_A".</summary>
internal static partial class ChainNames
{
    private const int MostLevels = 99;

    /// <summary>The piece that comes after this one; null if it is the last.</summary>
    public static string? Next(string obid) => Known(Move(obid, 1));

    /// <summary>For a name beyond the end of its chain: where that is, and who says so. Empty for any other unknown name.</summary>
    public static string EndBelow(string unknown)
    {
        if (Enumerable.Range(1, MostLevels).Select(levels => Known(Move(unknown, -levels))).FirstOrDefault(below => below is not null) is not { } last)
            return "";
        PieceInfo piece = PieceGrammar.GetPieceInfo(unknown);
        string who = (piece.level > ChainTops.Of(piece), PieceTypeRows.All().Any(row => row.obid == unknown)) switch
        {
            (true, true) => nameof(ChainTops),
            (true, false) => $"{nameof(ChainTops)} and {nameof(PieceTypeRows)}",
            _ => nameof(PieceTypeRows),
        };
        return $"; its chain ends with \"{last}\" in {who}";
    }

    private static string? Known(string name) => PieceTypeRows.PieceNames.Contains(name) ? name : null;

    private static string Move(string name, int levels) => Level().Replace(name, level => $"{int.Parse(level.ValueSpan) + levels}");

    /// <summary>The last number in a name.</summary>
    [GeneratedRegex(@"(?<!\d)\d{1,2}(?=\D*$)")]
    private static partial Regex Level();
}
