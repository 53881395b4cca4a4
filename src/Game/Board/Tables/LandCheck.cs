/*
 * Makes sure that the land table keeps the size, the sea corners, the lesson cells and the pattern
 * of ground that the game counts on. Check tests the size first, since the later steps index into
 * the grid. IsGround also serves other checks that ask about a cell.
 */
using System.IO.Hashing;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>The ground of the island, which every saved game relies on.</summary>
internal sealed class LandCheck : ContentCheck
{
    private const int Side = 40;

    /// <summary>A checksum of which cells are ground. Saved games number their pieces by those cells, so it must not change.</summary>
    private const string Fingerprint = "fe6302a9";

    /// <summary>The first lessons use these cells.</summary>
    private static readonly PositionObject[] LessonCells = [new(26, 6), new(29, 8), new(30, 10), new(30, 11), new(20, 11), new(24, 14)];

    public override void Check(GameContent content)
    {
        foreach (TableRow<LandObject> row in content.Rows(GameTables.Land))
        {
            LandObject land = row.Value;
            if (land.row != Side || land.col != Side || land.grass.Count != Side * Side)
            {
                row.Report($"The island has {Side} rows of {Side} cells.", nameof(LandObject.grass));
                // A grid of the wrong size ends the checks of this row, as reading its cells could
                // run past the end.
                continue;
            }
            if (land.grass[0] > 0 || land.grass[^1] > 0)
                row.Report("The first and the last cell are sea.", nameof(LandObject.grass));
            foreach (PositionObject cell in LessonCells.Where(cell => !IsGround(land, cell)))
                row.Report($"The lessons need ground at {cell.X},{cell.Y}.", nameof(LandObject.grass));

            string fingerprint = FingerprintOf(land);
            if (fingerprint != Fingerprint)
            {
                row.Report(
                    $"Other cells are ground than before ({fingerprint}). Saved games count the ground cells, so every piece of every player would move. "
                    + $"If no game was published yet, write the new number into {nameof(LandCheck)}.",
                    nameof(LandObject.grass));
            }
        }
    }

    public static bool IsGround(LandObject land, PositionObject cell)
    {
        (int x, int y) = (cell.X - 1, land.col - cell.Y);
        // Tables count Y from the bottom, the list from the top: with 40 columns, 26,6 becomes
        // column 25 of row 34, so index 1385. Cells outside of the grid count as sea.
        return x >= 0 && x < land.col && y >= 0 && y < land.row && land.grass[(y * land.col) + x] > 0;
    }

    /// <summary>
    /// All kinds of ground become 1, so repainting a cell from one kind to another keeps the
    /// checksum, while turning it into sea changes it.
    /// </summary>
    private static string FingerprintOf(LandObject land) =>
        Crc32.HashToUInt32([.. land.grass.Select(cell => cell > 0 ? (byte)1 : (byte)0)]).ToString("x8", System.Globalization.CultureInfo.InvariantCulture);
}
