using System.Text.RegularExpressions;
using CorvellGame;

namespace Quillmere;

/// <summary>What chests and packs of seeds can hold. <see cref="GameManager"/> rolls it.</summary>
public static partial class ChestContents
{
    /// <summary>Finer ones come of merges alone.</summary>
    private const int HighestKeepsake = 3;

    private enum Kind
    {
        Seed,
        Ingredient,
        Keepsake,
        Other,
    }

    /// <summary>As many things as it holds, rolled anew for the player's level and the castle in hand.</summary>
    public static OrderedDictionary<string, int> RollAgain(MergeObject giver)
    {
        if (RowOf(giver) is null)
            return giver.loots;
        ILookup<Kind, int> units = giver.loots.ToLookup(loot => KindOf(loot.Key), loot => loot.Value);
        (int seeds, int ingredients, int keepsakes, int others) = (units[Kind.Seed].Sum(), units[Kind.Ingredient].Sum(), units[Kind.Keepsake].Sum(), units[Kind.Other].Sum());
        return giver switch
        {
            Chest chest => GameManager.Instance.ReCalChestObjects(chest, seeds, ingredients, keepsakes, others),
            // The others of a pack are seeds that the new level no longer knows. A level must not make the pack poorer.
            SKPack pack => GameManager.Instance.ReCalSKPackObjects(pack, seeds + others, ingredients, keepsakes),
            _ => giver.loots,
        };
    }

    /// <summary>Everything that could lie in it now, each thing once.</summary>
    public static IReadOnlyList<string> Possible(MergeObject giver)
    {
        if (RowOf(giver) is not { } row)
            return [];
        PieceManager pieces = PieceManager.Instance;
        IEnumerable<string> found = row.ProductionAmount.Max > 0 ? pieces.plantLootWeight.Keys : [];
        if (row.ResourcesAmount.Max > 0)
            found = found.Concat(pieces.resourceLootWeight.Keys);
        if (row.CharactersAmount.Max > 0 && pieces.Island.NextCharacter is { } friend)
            found = found.Concat(Enumerable.Range(1, HighestKeepsake).Select(level => Keepsakes.Of(friend, level)));
        if (row.PieceAmount > 0)
            found = found.Concat(Choices(giver, row).Select(choice => choice.Key));
        return [.. found.Distinct()];
    }

    /// <summary>"Main3" is the third building of the chest's own letter, "Dynamic4" the fourth of the castle in hand.</summary>
    internal static IEnumerable<KeyValuePair<string, int>> Choices(MergeObject giver, ChestObject row)
    {
        foreach (WeightObject choice in row.PieceWeights)
        {
            string level = NoDigits().Replace(choice.Uid, "");
            if (choice.Uid.Contains("Main", StringComparison.Ordinal))
                yield return new($"{(giver as Chest)?.objType}{level}", choice.Weight);
            else if (!choice.Uid.Contains("Dynamic", StringComparison.Ordinal))
                yield return new(choice.Uid, choice.Weight);
            else if (giver is Chest { objType: Define.BuildingType.GN })
                yield return new($"{CastleInHand()}{level}", choice.Weight);
        }
    }

    internal static ChestObject? RowOf(MergeObject giver) =>
        giver is SKPack ? ChestsManager.Instance.GetSKPack(giver.obid) : ChestsManager.Instance.GetChest(giver.obid);

    /// <summary>When all castles stand, the last one's buildings are still found.</summary>
    private static Define.BuildingType CastleInHand() =>
        (Define.BuildingType)Math.Min((int)CollectionManager.Instance.GetNextCastleType(), (int)Define.BuildingType.M);

    private static Kind KindOf(string obid)
    {
        if (PieceManager.Instance.plantLootWeight.ContainsKey(obid))
            return Kind.Seed;
        if (PieceManager.Instance.resourceLootWeight.ContainsKey(obid))
            return Kind.Ingredient;
        return PieceGrammar.GetPieceTypeByKey(obid) == Define.PieceType.DECORATION ? Kind.Keepsake : Kind.Other;
    }

    [GeneratedRegex("[^0-9]")]
    private static partial Regex NoDigits();
}
