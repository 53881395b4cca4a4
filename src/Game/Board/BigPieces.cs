namespace Quillmere;

/// <summary>Castles and mines: each covers four tiles and has one area where it stands.</summary>
public static class BigPieces
{
    public static IReadOnlyDictionary<string, string> MineOfArea { get; } = new Dictionary<string, string>
    {
        ["Fog 6_1"] = "MN_A",
        ["Fog 8_1"] = "MN_B",
        ["Fog 10_1"] = "MN_C",
        ["Fog 14_1"] = "MN_D",
        ["Fog 15_1"] = "MN_E",
        ["Fog 19_1"] = "MN_F",
        ["Fog 20_1"] = "MN_G",
        ["Fog 24_1"] = "MN_H",
        ["Fog 25_1"] = "MN_I",
        ["Fog 28_1"] = "MN_J",
        ["Fog 29_1"] = "MN_K",
        ["Fog 31_1"] = "MN_L",
        ["Fog 32_1"] = "MN_M",
    };

    public static IReadOnlyDictionary<string, string> CastleOfArea { get; } = new Dictionary<string, string>
    {
        ["Fog 4_1"] = "AM",
        ["Fog 9_1"] = "BM",
        ["Fog 11_1"] = "CM",
        ["Fog 13_1"] = "DM",
        ["Fog 16_1"] = "EM",
        ["Fog 18_1"] = "FM",
        ["Fog 21_1"] = "GM",
        ["Fog 23_1"] = "HM",
        ["Fog 26_1"] = "IM",
        ["Fog 27_1"] = "JM",
        ["Fog 29_1"] = "KM",
        ["Fog 30_1"] = "LM",
        ["Fog 32_1"] = "MM",
    };

    /// <summary>The four cells below a piece that stands on this one: the lower right of them.</summary>
    public static IEnumerable<PositionObject> CellsOf(PositionObject anchor) =>
    [
        anchor,
        anchor with { Y = anchor.Y + 1 },
        anchor with { X = anchor.X - 1 },
        new PositionObject(anchor.X - 1, anchor.Y + 1),
    ];
}
