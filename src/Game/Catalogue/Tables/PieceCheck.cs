/*
 * Compares the "Pieces" table with the pieces that the content names, with the icons of the
 * collections and with the texts. Check first looks for missing rows, with IsBuilt deciding which
 * pieces must have one, then for missing bonuses and names, and last at values within the rows.
 * Each finding is reported on the table, row or piece that it concerns.
 */
using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Whatever is built or shown in the codex has its row.</summary>
internal sealed class PieceCheck : ContentCheck
{
    public override void Check(GameContent content)
    {
        HashSet<string> rows = [.. content.Keys(GameTables.Pieces.Name)];
        // A mine of level 0 needs no row, since IsBuilt asks for a level above 0.
        foreach (string piece in content.PieceNames.Where(IsBuilt).Where(piece => !rows.Contains(piece)))
            content.Report(GameTables.Pieces, $"There is no row for \"{piece}\", so it has no building time.");

        // ToDictionary throws if two rows share a Uid, which would end the check here.
        Dictionary<string, PieceObject> pieces = content.Rows(GameTables.Pieces).ToDictionary(row => row.Value.Uid, row => row.Value);
        foreach (TableRow<CollectionObject> chain in content.Rows(GameTables.Collections))
        {
            foreach (string piece in chain.Value.Icons.Where(piece => PieceGrammar.GetPieceTypeByKey(piece) is not Define.PieceType.CHARACTER))
            {
                // A piece without a row yields null, which fails the pattern just as an empty
                // UnlockBonus does, so both are reported.
                if (pieces.GetValueOrDefault(piece) is not { UnlockBonus.Count: > 0 })
                    chain.Report($"\"{piece}\" has no UnlockBonus in \"Pieces\", so this page would keep its red point for ever.", nameof(CollectionObject.Icons), piece);
            }
        }

        // A sketch ("E99_B4Fake") and the empty site of a castle ("AMFake") have no names of their own.
        foreach (NamedPiece piece in content.NamedPieces.DistinctBy(piece => piece.Obid).Where(piece => !piece.Obid.EndsWith("Fake", StringComparison.Ordinal)))
        {
            if (PieceManager.NameKeyOf(piece.Obid) is var key && !content.Others.Texts.Contains(key))
                piece.Report($"There is no text \"{key}\", so players would read that key as the name of \"{piece.Obid}\".");
        }
        foreach (TableRow<PieceObject> row in content.Rows(GameTables.Pieces))
        {
            // An empty bonus passes, and of several wrong currencies in a row the first alone is
            // reported.
            if (row.Value.UnlockBonus.FirstOrDefault(gift => gift.Currency != "Coins") is { } gift)
                row.Report("The codex pays in Coins only. Anything else would be ticked off and never come.", nameof(PieceObject.UnlockBonus), gift.Currency);
            if (row.Value is { Uid: "Boost_WR", Delay: <= 0 })
                row.Report("The temporary worker needs a Delay: the seconds that it works.");
        }
    }

    /// <summary>Buildings, the animals of the seasons and mines.</summary>
    private static bool IsBuilt(string piece) => PieceGrammar.GetPieceInfo(piece) is
        { pieceType: Define.PieceType.BUILDING or Define.PieceType.SN } or { pieceType: Define.PieceType.MINE, level: > 0 };
}
