using CorvellGame;

namespace Quillmere;

/// <summary>Which group of equal pieces a hint shows.</summary>
public static class HintRules
{
    /// <summary>Merges of these sizes leave nothing over.</summary>
    private static readonly int[] Even = [3, 5, 10];

    /// <summary>The largest group that merges without a rest, else the largest that merges at all; of equal ones the first. Null: none.</summary>
    public static List<T>? ToMerge<T>(IReadOnlyList<List<T>> groups) =>
        Largest(groups, Even.Contains) ?? Largest(groups, size => size >= Define.MIN_MERGE_NUM);

    /// <summary>The largest group that merges without a rest once it has one more piece; of equal ones the first. Null: none.</summary>
    public static List<T>? ToComplete<T>(IReadOnlyList<List<T>> groups) => Largest(groups, size => Even.Contains(size + 1));

    private static List<T>? Largest<T>(IReadOnlyList<List<T>> groups, Func<int, bool> fits) =>
        groups.Where(group => fits(group.Count)).MaxBy(group => group.Count);
}
