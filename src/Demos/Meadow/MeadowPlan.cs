namespace Quillmere.Demos.Meadow;

/// <summary>What stands where on the demo island: sixteen quarters with paths between them, and clouds all around.</summary>
internal static class MeadowPlan
{
    public const int Pieces = 1000;

    private const int Clouds = 2;
    private const int Quarter = 9;

    /// <summary>Four quarters a row.</summary>
    private static readonly string[] Quarters =
    [
        "OB_B1 OB_B2 OB_B3 OB_B4 OB_A2", "SN_B2 SN_B3 SN_B4 SN_B7 SN_B9 OB_B2", "L2 L4 L5 L6 L7", "J2 J4 J5 J6 J7",
        "PR_C4 PR_G4 PR_I4", "A3 A4 A5 A6 A7", "E2 E3 E4 E5 E6", "M3 M4 M5 M6 M8",
        "PR_A4 PR_B4 PR_F4 PR_H4", "B1 B3 B4 B6 B7", "K1 K3 K4 K5 K6 K7", "H2 H3 H4 H5 H6",
        "SN_D3 SN_D4 SN_D5 SN_D7 SN_D8 SN_D9", "PR_D4 PR_E4 PR_K4 SK2_PR", "CH1_A CH2_A CH3_A Soft3 Soft4 Hard2", "SN_A1 SN_A3 SN_A8 OB_C1 OB_C2",
    ];

    public static IEnumerable<GridCell> Cells =>
        Enumerable.Range(0, BoardGrid.Columns * BoardGrid.Columns).Select(i => new GridCell(i % BoardGrid.Columns, i / BoardGrid.Columns));

    public static string Tile(GridCell cell) =>
        $"main_tile_{(IsPath(cell) ? "sand" : "grass")}_{((cell.x + cell.y) % 2) + 1}";

    public static bool IsCloud(GridCell cell) =>
        Math.Min(Math.Min(cell.x, cell.y), BoardGrid.Columns - 1 - Math.Max(cell.x, cell.y)) < Clouds;

    /// <summary>The picture of what stands there at first; null where the ground is free.</summary>
    public static string? Piece(GridCell cell, Random random)
    {
        if (IsCloud(cell) || IsPath(cell))
            return null;
        string[] choice = Quarters[Math.Min(3, cell.x / Quarter) + (4 * Math.Min(3, cell.y / Quarter))].Split(' ');
        return choice[random.Next(choice.Length)];
    }

    private static bool IsPath(GridCell cell) => cell.x % Quarter == 0 || cell.y % Quarter == 0;
}
