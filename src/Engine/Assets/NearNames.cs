namespace Engine.Assets;

/// <summary>Finds what was probably meant by a misspelt name.</summary>
public static class NearNames
{
    /// <summary>The nearest three, for an error text.</summary>
    public static string To(string name, IEnumerable<string> known) =>
        string.Join(", ", known.OrderBy(candidate => Distance(name, candidate)).ThenBy(candidate => candidate, StringComparer.Ordinal).Take(3));

    /// <summary>How many letters must be added, dropped or replaced, whatever their case.</summary>
    private static int Distance(string from, string to)
    {
        Span<int> row = to.Length < 256 ? stackalloc int[to.Length + 1] : new int[to.Length + 1];
        for (int j = 0; j <= to.Length; j++)
            row[j] = j;
        for (int i = 1; i <= from.Length; i++)
        {
            int diagonal = row[0];
            row[0] = i;
            for (int j = 1; j <= to.Length; j++)
            {
                bool isSame = char.ToLowerInvariant(from[i - 1]) == char.ToLowerInvariant(to[j - 1]);
                int replaced = diagonal + (isSame ? 0 : 1);
                diagonal = row[j];
                row[j] = Math.Min(replaced, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[to.Length];
    }
}
