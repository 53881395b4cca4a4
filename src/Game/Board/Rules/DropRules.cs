namespace Quillmere;

/// <summary>Where new pieces fall: beside a group of their own kind that the player is building up.</summary>
public static class DropRules
{
    /// <summary>The tile around which the pieces land.</summary>
    /// <param name="tiles">The board.</param>
    /// <param name="start">Where they come from.</param>
    /// <param name="seen">The tiles of equal pieces that the player sees.</param>
    /// <param name="count">How many pieces fall.</param>
    public static T Anchor<T>(BoardTiles<T> tiles, T start, IEnumerable<T> seen, int count)
        where T : class, IBoardTile
    {
        var groups = new List<List<T>>();
        foreach (T tile in seen)
        {
            if (tile.Occupant is not null && !groups.Exists(group => group.Contains(tile)))
                groups.Add(MergeRules.GetSameNeibourhood(tiles, tile, isMerge: false));
        }
        List<T> chosen = groups is [var only] ? only : [start];
        foreach (List<T> group in groups)
        {
            if (group.Count >= chosen.Count && IsWorthIt(group.Count, chosen.Count, count))
                chosen = group;
        }
        return chosen.MinBy(tile => BoardTiles<T>.Distance(tile.Cell, start.Cell)) ?? start;
    }

    /// <summary>Ten and fifteen merge best. A larger group that the pieces would not bring there is left alone.</summary>
    private static bool IsWorthIt(int group, int chosen, int count) =>
        group + count is 10 or 15 || group < 6 || chosen is 5 or 10 or 15;
}
