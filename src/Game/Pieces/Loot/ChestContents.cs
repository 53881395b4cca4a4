using System.Text.RegularExpressions;
using CorvellGame;

namespace Quillmere;

/// <summary>Rolls what lies in chests and in packs of seeds.</summary>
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

    /// <summary>By name, in the order of rolling; empty if nobody knows what lies in it.</summary>
    public static OrderedDictionary<string, int> Roll(MergeObject giver)
    {
        if (RowOf(giver) is not { } row)
            return [];
        return Roll(giver, row, Amount(row.ProductionAmount), Amount(row.ResourcesAmount), Amount(row.CharactersAmount), row.PieceAmount);
    }

    /// <summary>The same number of things again, as the player's new level has them.</summary>
    public static OrderedDictionary<string, int> RollAgain(MergeObject giver)
    {
        if (RowOf(giver) is not { } row)
            return giver.loots;
        ILookup<Kind, int> units = giver.loots.ToLookup(loot => KindOf(loot.Key), loot => loot.Value);
        int others = units[Kind.Other].Sum();
        // A pack holds nothing else; seeds that the new level no longer knows become others.
        bool isPack = giver is SKPack;
        return Roll(giver, row, units[Kind.Seed].Sum() + (isPack ? others : 0), units[Kind.Ingredient].Sum(), units[Kind.Keepsake].Sum(), isPack ? 0 : others);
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
            found = found.Concat(Choices(giver, row).Select(choice => choice.Name));
        return [.. found.Distinct()];
    }

    private static OrderedDictionary<string, int> Roll(MergeObject giver, ChestObject row, int seeds, int ingredients, int keepsakes, int others)
    {
        PieceManager pieces = PieceManager.Instance;
        var contents = new OrderedDictionary<string, int>();
        Add(seeds, () => PieceManager.GetPieceByWeight(pieces.plantLootWeight));
        Add(ingredients, () => PieceManager.GetPieceByWeight(pieces.resourceLootWeight));
        if (pieces.Island.NextCharacter is { } friend)
        {
            string weights = string.Join(',', pieces.GetCharacterLootWeightWithChest());
            Add(keepsakes, () => Keepsakes.Of(friend, Utils.ParserInt(RandomUtils.RandBound("1,2,3", weights, ','), 1)));
        }
        (string Name, int Weight)[] choices = [.. Choices(giver, row)];
        string names = string.Join(',', choices.Select(choice => choice.Name));
        string rates = string.Join(',', choices.Select(choice => choice.Weight));
        Add(others, () => RandomUtils.RandBound(names, rates, ',') ?? "");
        return contents;

        void Add(int count, Func<string> pick)
        {
            for (int i = 0; i < count; i++)
            {
                // Nothing comes of an empty list.
                if (pick() is { Length: > 0 } obid)
                    contents[obid] = contents.GetValueOrDefault(obid) + 1;
            }
        }
    }

    /// <summary>"Main3" is the third building of the chest's own letter, "Dynamic4" the fourth of the castle in hand.</summary>
    private static IEnumerable<(string Name, int Weight)> Choices(MergeObject giver, ChestObject row)
    {
        foreach (WeightObject choice in row.PieceWeights)
        {
            string level = NoDigits().Replace(choice.Uid, "");
            if (choice.Uid.Contains("Main", StringComparison.Ordinal))
                yield return ($"{(giver as Chest)?.objType}{level}", choice.Weight);
            else if (!choice.Uid.Contains("Dynamic", StringComparison.Ordinal))
                yield return (choice.Uid, choice.Weight);
            else if (giver is Chest { objType: Define.BuildingType.GN })
                yield return ($"{CastleInHand()}{level}", choice.Weight);
        }
    }

    /// <summary>When all castles stand, the last one's buildings are still found.</summary>
    private static Define.BuildingType CastleInHand() =>
        (Define.BuildingType)Math.Min((int)CollectionManager.Instance.GetNextCastleType(), (int)Define.BuildingType.M);

    private static ChestObject? RowOf(MergeObject giver) =>
        giver is SKPack ? ChestsManager.Instance.GetSKPack(giver.obid) : ChestsManager.Instance.GetChest(giver.obid);

    private static int Amount(MinMaxObject range) => RandomUtils.Range(range.Min, range.Max);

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
