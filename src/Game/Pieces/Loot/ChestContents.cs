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
        OrderedDictionary<string, int> rolled = giver switch
        {
            Chest chest => GameManager.Instance.ReCalChestObjects(chest, seeds, ingredients, keepsakes, others),
            // The others of a pack are seeds that the new level no longer knows. A level must not make the pack poorer.
            SKPack pack => GameManager.Instance.ReCalSKPackObjects(pack, seeds + others, ingredients, keepsakes),
            _ => giver.loots,
        };
        // With all friends home no keepsake is drawn any more. Those that it holds stay, and become coins when it is opened.
        if (PieceManager.Instance.Island.NextCharacter is null)
        {
            foreach ((string obid, int count) in giver.loots.Where(loot => KindOf(loot.Key) == Kind.Keepsake))
                rolled[obid] = rolled.GetValueOrDefault(obid) + count;
        }
        return rolled;
    }

    /// <summary>Everything that could fall out of it now, each thing once, and the keepsakes together from the lowest up.</summary>
    public static IReadOnlyList<string> Possible(MergeObject giver)
    {
        ILootIsland island = PieceManager.Instance.Island;
        // What it holds may have been rolled for an earlier friend, level or castle.
        var held = new OrderedDictionary<string, int>(giver.loots);
        Keepsakes.Redirect(held, island);
        List<string> found = [.. Groups(giver).SelectMany(group => group.Weights.Keys).Union(held.Keys)];
        List<string> keepsakes = found.FindAll(IsKeepsake);
        if (giver is Chest)
            keepsakes = [.. keepsakes.Union(keepsakes.SelectMany(keepsake => Keepsakes.MissingBelow(keepsake, island)))];
        return [.. found.TakeWhile(obid => !IsKeepsake(obid)).Union(keepsakes.OrderBy(keepsake => PieceGrammar.GetPieceInfo(keepsake).level)).Union(found)];
    }

    /// <summary>The same for a chest of an event island.</summary>
    public static IReadOnlyList<string> Possible(ChestData chest) =>
        [.. (RowOf(chest) is { } row ? LandChoices(row) : []).Select(choice => choice.Key).Union(chest.loots.Keys)];

    /// <summary>The sorts of things that are drawn for it, in the order of drawing.</summary>
    public static IEnumerable<ChestGroup> Groups(MergeObject giver)
    {
        if (RowOf(giver) is not { } row)
            yield break;
        PieceManager pieces = PieceManager.Instance;
        if (row.ProductionAmount.Max > 0)
            yield return Group(nameof(row.ProductionAmount), row.ProductionAmount, pieces.plantLootWeight);
        if (row.ResourcesAmount.Max > 0)
            yield return Group(nameof(row.ResourcesAmount), row.ResourcesAmount, pieces.resourceLootWeight);
        if (row.CharactersAmount.Max > 0 && pieces.Island.NextCharacter is { } friend)
            yield return Group(nameof(row.CharactersAmount), row.CharactersAmount, KeepsakeChoices(friend));
        if (giver is Chest && row.PieceAmount > 0)
            yield return PieceGroup(giver, row);
    }

    /// <summary>What the row names itself, with the keepsakes of the next friend.</summary>
    internal static ChestGroup PieceGroup(MergeObject giver, ChestObject row)
    {
        OrderedDictionary<string, int> weights = AddUp(Choices(giver, row));
        Keepsakes.Redirect(weights, PieceManager.Instance.Island);
        return new(nameof(row.PieceWeights), row.PieceAmount, row.PieceAmount, weights, row.PieceWeights.Sum(choice => choice.Weight));
    }

    /// <summary>A level that the table has no weight for has 0.</summary>
    internal static IEnumerable<KeyValuePair<string, int>> KeepsakeChoices(Define.Character friend) => Enumerable.Range(1, HighestKeepsake)
        .Select(level => KeyValuePair.Create(Keepsakes.Of(friend, level), PieceManager.Instance.GetCharacterLootWeightWithChest().ElementAtOrDefault(level - 1)));

    /// <summary>"Main3" is the third building of the chest's own letter, "Dynamic4" the fourth of the castle in hand.</summary>
    internal static IEnumerable<KeyValuePair<string, int>> Choices(MergeObject giver, ChestObject row)
    {
        foreach (WeightObject choice in row.PieceWeights)
        {
            string level = NoDigits().Replace(choice.Uid, "");
            if (choice.Uid.Contains("Main", StringComparison.Ordinal))
                yield return new($"{(giver as Chest)?.objType}{level}", choice.Weight);
            else if (!choice.Uid.Contains("Dynamic", StringComparison.Ordinal))
                yield return OfRunningEvent(choice);
            else if (giver is Chest { objType: Define.BuildingType.GN })
                yield return new($"{CollectionManager.Instance.GetCastleInHand()}{level}", choice.Weight);
        }
    }

    internal static IEnumerable<KeyValuePair<string, int>> LandChoices(ChestObject row) =>
        row.PieceWeights.Where(choice => !choice.Uid.Contains("Main", StringComparison.Ordinal)).Select(OfRunningEvent);

    internal static ChestObject? RowOf(BaseObject giver) =>
        giver is SKPack ? ChestsManager.Instance.GetSKPack(giver.obid) : ChestsManager.Instance.GetChest(giver.obid);

    private static KeyValuePair<string, int> OfRunningEvent(WeightObject choice) =>
        new(PieceManager.Instance.GetObidByTemplateObid(choice.Uid) is { Length: > 0 } ofEvent ? ofEvent : choice.Uid, choice.Weight);

    private static ChestGroup Group(string id, MinMaxObject amount, IEnumerable<KeyValuePair<string, int>> choices)
    {
        OrderedDictionary<string, int> weights = AddUp(choices);
        return new(id, amount.Min, amount.Max, weights, weights.Values.Sum());
    }

    private static OrderedDictionary<string, int> AddUp(IEnumerable<KeyValuePair<string, int>> choices) =>
        new(choices.AggregateBy(choice => choice.Key, 0, (sum, choice) => sum + choice.Value));

    private static bool IsKeepsake(string obid) => PieceGrammar.GetPieceTypeByKey(obid) == Define.PieceType.DECORATION;

    private static Kind KindOf(string obid)
    {
        if (PieceManager.Instance.plantLootWeight.ContainsKey(obid))
            return Kind.Seed;
        if (PieceManager.Instance.resourceLootWeight.ContainsKey(obid))
            return Kind.Ingredient;
        return IsKeepsake(obid) ? Kind.Keepsake : Kind.Other;
    }

    [GeneratedRegex("[^0-9]")]
    private static partial Regex NoDigits();
}
