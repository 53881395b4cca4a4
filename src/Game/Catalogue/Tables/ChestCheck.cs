using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Every chest that a player can get has something in it.</summary>
internal sealed class ChestCheck : ContentCheck
{
    private const string NibsChest = "Nib";
    private const string SeedPack = "SK_PR";

    public override void Check(GameContent content)
    {
        Dictionary<string, string> templates = content.Rows(GameTables.Conformity).ToDictionary(row => row.Value.Uid, row => row.Value.Template);
        IReadOnlyCollection<string> contents = content.Keys(GameTables.Chests.Name);

        foreach (NamedPiece chest in content.NamedPieces.Where(piece => IsChest(piece.Obid)))
        {
            if (!contents.Contains(ContentOf(chest.Obid, templates, content.PieceTypes)))
                chest.Report($"Nothing is in \"{chest.Obid}\": \"Conformity\" names its content, and \"Chests\" needs a row for its level.");
        }
        foreach (TableRow<ChestObject> row in content.Rows(GameTables.Chests))
            CheckWords(row, templates);
    }

    /// <summary>Prize chests hold fixed things and stand in a table of their own.</summary>
    private static bool IsChest(string obid) => PieceGrammar.GetPieceTypeByKey(obid) is Define.PieceType.CHEST or Define.PieceType.SK;

    /// <summary>The key of its row in "Chests".</summary>
    private static string ContentOf(string obid, Dictionary<string, string> templates, PieceTypesManager types)
    {
        PieceType chest = types.GetPieceTypeByObid(obid)!; // The name was looked up before.
        if (PieceGrammar.GetPieceTypeByKey(obid) is Define.PieceType.SK)
            return $"{SeedPack} {chest.level}";
        // Chests that stand alone have no first of their chain.
        string first = chest.categoryId is 520 or 530 ? obid : types.GetPieceTypeByLevel(chest, 1)?.obid ?? "";
        return $"{templates.GetValueOrDefault(first)} {chest.level}";
    }

    private static void CheckWords(TableRow<ChestObject> row, Dictionary<string, string> templates)
    {
        if (row.Value.Uid != NibsChest && row.Value.PieceWeights.FirstOrDefault(piece => piece.Uid.StartsWith("Dynamic", StringComparison.Ordinal)) is { } dynamic)
            row.Report($"Only the Nibs' chests understand \"{dynamic.Uid}\".", nameof(ChestObject.PieceWeights), dynamic.Uid);

        foreach (string chest in templates.Where(entry => entry.Value == row.Value.Uid).Select(entry => entry.Key))
        {
            HashSet<string> seen = [];
            foreach (string piece in row.Value.PieceWeights.Select(piece => piece.Uid))
            {
                string meant = piece.Replace("Main", chest[^1..], StringComparison.Ordinal);
                if (!seen.Add(meant))
                    row.Report($"In \"{chest}\" this is \"{meant}\", which stands here already.", nameof(ChestObject.PieceWeights), piece);
            }
        }
    }
}
