/*
 * Finds chests that would open empty by joining two tables: "Conformity" gives the first chest of
 * a chain its Template, and "Chests" is keyed by Template and level, parted by a space. Check
 * looks first at the chests that the content names, using ContentOf for the key, and then at the
 * higher levels that ChainOf reaches by merging. CheckWords finally tests the words within each
 * content that stand for other pieces.
 */
using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Every chest that a player can get has something in it.</summary>
internal sealed class ChestCheck : ContentCheck
{
    private const string WorkerChest = "Nib";
    private const string SeedPack = "SK_PR";

    public override void Check(GameContent content)
    {
        // From the first chest of a chain to its Template. Higher levels have to be traced back to
        // that first chest before they are looked up here.
        Dictionary<string, string> templates = content.Rows(GameTables.Conformity).ToDictionary(row => row.Value.Uid, row => row.Value.Template);
        IReadOnlyCollection<string> contents = content.Keys(GameTables.Chests.Name);

        foreach (NamedPiece chest in content.NamedPieces.Where(piece => IsChest(piece.Obid)))
        {
            if (!contents.Contains(ContentOf(chest, templates, content.PieceTypes)))
                chest.Report($"Nothing is in \"{chest.Obid}\": \"Conformity\" names its content, and \"Chests\" needs a row for its level.");
        }
        // No table has to name the higher chests of a chain: players get them by merging.
        foreach (TableRow<ConformityObject> first in content.Rows(GameTables.Conformity))
        {
            // ChainOf leaves out the first chest itself, so only the results of merging are tested
            // here.
            foreach (PieceType chest in ChainOf(first.Value.Uid, content).Where(chest => !contents.Contains($"{first.Value.Template} {chest.level}")))
                first.Report($"These chests merge into \"{chest.obid}\", which would be empty: \"Chests\" needs a row \"{first.Value.Template}\" with Index {chest.level}.");
        }
        foreach (TableRow<ChestObject> row in content.Rows(GameTables.Chests))
            CheckWords(row, templates);
    }

    /// <summary>Every chest with a content, also those that only merging makes.</summary>
    internal static IEnumerable<string> AllChests(GameContent content) =>
        content.Rows(GameTables.Conformity).SelectMany(first => ChainOf(first.Value.Uid, content).Select(chest => chest.obid).Prepend(first.Value.Uid));

    /// <summary>Prize chests hold fixed things and stand in a table of their own.</summary>
    private static bool IsChest(string obid) => PieceGrammar.GetPieceTypeByKey(obid) is Define.PieceType.CHEST or Define.PieceType.SK;

    /// <summary>
    /// Chests of these categories have no chain: ChainOf yields nothing for them, and ContentOf
    /// looks up their own name instead of that of level 1.
    /// </summary>
    private static bool StandsAlone(PieceType chest) => chest.categoryId is 520 or 530;

    /// <summary>The chests that merging makes of the first of a chain.</summary>
    private static IEnumerable<PieceType> ChainOf(string first, GameContent content)
    {
        if (content.PieceTypes.GetPieceTypeByObid(first) is not { } chest || StandsAlone(chest))
            yield break;
        // Ends at the first level that has no type or that the content does not have; levels
        // beyond a gap are not reached. The next type is found by number: category 12, type 3,
        // level 2 is 120302.
        for (int level = chest.level + 1; content.PieceTypes.GetPieceTypeByLevel(chest, level) is { } next && content.HasPiece(next.obid); level++)
            yield return next;
    }

    /// <summary>The key of a chest's row in "Chests".</summary>
    private static string ContentOf(NamedPiece piece, Dictionary<string, string> templates, PieceTypesManager types)
    {
        (string obid, PieceType chest, _) = piece;
        // Seed packs do not go through "Conformity"; one of level 2 has the key "SK_PR 2".
        if (PieceGrammar.GetPieceTypeByKey(obid) is Define.PieceType.SK)
            return $"{SeedPack} {chest.level}";
        // Templates are listed under the first chest, so a chest of level 3 is traced to level 1
        // but keeps its own level in the key. Without a template the key is just a space and the
        // level.
        string first = StandsAlone(chest) ? obid : types.GetPieceTypeByLevel(chest, 1)?.obid ?? "";
        return $"{templates.GetValueOrDefault(first)} {chest.level}";
    }

    private static void CheckWords(TableRow<ChestObject> row, Dictionary<string, string> templates)
    {
        // Only the first such word of a row is reported.
        if (row.Value.Uid != WorkerChest && row.Value.PieceWeights.FirstOrDefault(piece => piece.Uid.StartsWith("Dynamic", StringComparison.Ordinal)) is { } dynamic)
            row.Report($"Only the workers' chests understand \"{dynamic.Uid}\".", nameof(ChestObject.PieceWeights), dynamic.Uid);

        // One content can serve several chests, and "Main" means something else in each, so the
        // row is tested once for each of them.
        foreach (string chest in templates.Where(entry => entry.Value == row.Value.Uid).Select(entry => entry.Key))
        {
            HashSet<string> seen = [];
            foreach (string piece in row.Value.PieceWeights.Select(piece => piece.Uid))
            {
                // The last character of the chest's name replaces "Main": in a chest ending in
                // "B", "Main3" becomes "B3" and clashes with a "B3" listed beside it. Names
                // without "Main" stay as they are, so plain repeats are found too.
                string meant = piece.Replace("Main", chest[^1..], StringComparison.Ordinal);
                if (!seen.Add(meant))
                    row.Report($"In \"{chest}\" this is \"{meant}\", which stands here already.", nameof(ChestObject.PieceWeights), piece);
            }
        }
    }
}
