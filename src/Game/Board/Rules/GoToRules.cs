namespace Quillmere;

/// <summary>Which piece the game shows to somebody who looks for another one.</summary>
public static class GoToRules
{
    /// <summary>
    /// The highest of its kind, of equal ones the first. Of mines the last, and those that are still closed count too. What the
    /// player cannot reach counts only if there is nothing else, and a withered plant comes after those that still grow.
    /// </summary>
    /// <param name="pieces">Along the diagonals from the top.</param>
    /// <param name="data">What a piece is.</param>
    /// <param name="wanted">Looked for.</param>
    public static T? Best<T>(IEnumerable<T> pieces, Func<T, MergeObject> data, MergeObject wanted)
        where T : class
    {
        IEnumerable<T> fitting = pieces.Where(piece => Leads(data(piece), wanted));
        return wanted is Mine
            ? fitting.OrderBy(Worth).LastOrDefault()
            : fitting.MaxBy(Worth);

        (bool, int) Worth(T piece) => (data(piece).IsAvailable, data(piece) is Plant { level: Plant.Bearing, curLimit: <= 0 } ? 0 : data(piece).level);
    }

    private static bool Leads(MergeObject piece, MergeObject wanted) => (piece, wanted) switch
    {
        // A sketch of the same level only has to be built.
        (Building one, Building other) => one.objType == other.objType && one.IsAvailable && (one.level < other.level || (one.level == other.level && !one.isBuildingActive)),
        (Castle one, Castle other) => one.objType == other.objType,
        (Mine one, Mine other) => one.objType == other.objType,
        (Obstacle one, Obstacle other) => one.type == other.type && one.objType == other.objType,
        (Plant one, Plant other) => one.objType == other.objType,
        (Currency one, Currency other) => one.objType == other.objType,
        (Decoration one, Decoration other) => one.objType == other.objType,
        // Decorations become a character.
        (Decoration one, Character other) => one.objType == other.objType,
        (Chest one, Chest other) => one.objType == other.objType,
        (Food or SKPack or BoostCR or BoostWR, _) => piece.type == wanted.type,
        _ => false,
    };
}
