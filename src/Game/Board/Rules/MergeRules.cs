
namespace Quillmere;

/// <summary>Which pieces merge, and into how many.</summary>
public static class MergeRules
{
    /// <summary>How many better pieces a group gives, and how many of its own come back. Five give two, and ten or fifteen keep that rate.</summary>
    public static (int Better, int Back) Count(int group) => group switch
    {
        5 => (2, 0),
        >= 10 when group % 5 == 0 => (group * 2 / 5, 0),
        _ => (group / 3, group % 3),
    };

    /// <summary>
    /// The group that forms when a piece is dropped. First stands the piece's old tile and then the target, which decides
    /// what comes of it. What touches only the old tile does not join.
    /// </summary>
    /// <param name="tiles">The board.</param>
    /// <param name="target">Where the piece is dropped.</param>
    /// <param name="old">Where it came from.</param>
    public static List<T> FindPiecesForMerge<T>(BoardTiles<T> tiles, T target, T old)
        where T : class, IBoardTile
    {
        var group = new List<T>();
        if (target.Occupant is not { LargestGroup: > 0 } model)
            return group;
        group.Add(old);
        var seen = new HashSet<T> { old, target };
        var next = new Queue<T>([target]);
        while (next.TryDequeue(out T? tile))
        {
            if (tile.Locked || !tile.IsAvailable || tile.FogStatus != TileFog.None || tile.Occupant is not { } other || !model.IsSame(other))
                continue;
            group.Add(tile);
            foreach ((int right, int down) in new[] { (0, 1), (1, 0), (0, -1), (-1, 0) })
            {
                if (tiles.At(tile.Cell.Step(right, down)) is { } neighbour && seen.Add(neighbour))
                    next.Enqueue(neighbour);
            }
        }
        if (group.Count > model.LargestGroup)
            group.RemoveRange(model.LargestGroup, group.Count - model.LargestGroup);
        return group;
    }

    /// <summary>All pieces of the same name that touch each other, from this tile on.</summary>
    /// <param name="tiles">The board.</param>
    /// <param name="start">A tile with a piece.</param>
    /// <param name="isMerge">Sketches don't count, because nobody can merge them.</param>
    public static List<T> GetSameNeibourhood<T>(BoardTiles<T> tiles, T start, bool isMerge)
        where T : class, IBoardTile
    {
        var same = new List<T>();
        if (start.Occupant is not { IsAvailable: true } model)
            return same;
        var seen = new HashSet<T> { start };
        var next = new Stack<T>([start]);
        while (next.TryPop(out T? tile))
        {
            if (isMerge && tile.Occupant is Sketch { isBuildingActive: false })
                continue;
            same.Add(tile);
            foreach (T neighbour in tiles.Around(tile))
            {
                if (neighbour.FogStatus == TileFog.None && neighbour.IsAvailable && neighbour.Occupant is { IsAvailable: true } other && other.obid == model.obid && seen.Add(neighbour))
                    next.Push(neighbour);
            }
        }
        return same;
    }

    /// <summary>What a group becomes: the better pieces first, then those that come back. Decorations at their top become their character.</summary>
    /// <param name="model">The piece that the others were dropped on.</param>
    /// <param name="group">How many merge.</param>
    public static List<MergeObject> CreateMergePieces(MergeObject model, int group)
    {
        if (model is Decoration keepsake && keepsake.level == keepsake.GetMaxLevel())
            return [new Character(keepsake.objType) { newMergePiece = true, createPieceSource = CreatePieceSource.Merge }];
        (int better, int back) = Count(group);
        var results = new List<MergeObject>();
        for (int i = 0; i < better + back; i++)
        {
            bool isBetter = i < better;
            MergeObject piece = Make(model, model.level + (isBetter ? 1 : 0), isActive: !isBetter);
            piece.newMergePiece = isBetter;
            piece.createPieceSource = CreatePieceSource.Merge;
            results.Add(piece);
        }
        return results;
    }

    private static MergeObject Make(MergeObject model, int level, bool isActive) => model switch
    {
        Building building => new Building(building.objType, level) { isBuildingActive = isActive },
        Special special => new Special(special.objType, level) { isBuildingActive = isActive },
        Decoration keepsake => new Decoration(keepsake.objType, level),
        Plant plant => new Plant(plant.objType, level),
        Currency currency => new Currency(currency.objType, level),
        Chest chest => new Chest(chest.prefix, chest.templete, level, chest.objType, chest.free),
        Res pigment => new Res(pigment.objType, level),
        SKPack => new SKPack(level),
        BoostCR => new BoostCR(level),
        BoostWR => new BoostWR(level),
        _ => throw new ArgumentException($"{model.obid} cannot be merged."),
    };
}
