using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Every piece can be seen: on the board, in windows, and in the variants whose names end in "_lock", "_sketch" and the like.</summary>
internal sealed class PiecePictureCheck : ContentCheck
{
    public override void Check(GameContent content)
    {
        IReadOnlyCollection<string> icons = content.Keys(GameTables.Icon.Name);
        // Only pieces that some table names: the list of types also holds pieces that the game no longer uses.
        NamedPiece[] pieces = [.. content.NamedPieces.DistinctBy(piece => piece.Obid)];
        foreach (NamedPiece piece in pieces)
        {
            string picture = PictureOf(piece);
            if (!content.Others.Pictures.Contains(picture))
                piece.Report($"There is no picture \"{picture}\" for \"{piece.Obid}\".");
            else if (!icons.Contains(picture))
                piece.Report($"\"{GameTables.Icon.Name}\" has no row \"{picture}\", so \"{piece.Obid}\" would have a wrong size in windows. The command \"paint\" writes that table.");
        }

        IEnumerable<string> made =
        [
            .. pieces.Select(piece => piece.Obid).Where(piece => PieceGrammar.GetPieceInfo(piece) is { pieceType: Define.PieceType.CHARACTER, characterType: not Define.Character.UNKNOW }).Select(friend => friend + "_Icon"),
            .. content.Rows(GameTables.PiecesReproduction).Select(plant => plant.Value.Uid + "_lock"),
            .. pieces.Select(piece => piece.Obid).Where(piece => PieceGrammar.GetPieceTypeByKey(piece) is Define.PieceType.BUILDING).Select(building => building + "_sketch"),
            .. BigPieces.MineOfArea.Values.Select(mine => mine + "_lock"),
        ];
        foreach (string missing in made.Where(picture => !content.Others.Pictures.Contains(picture)))
            content.Report(GameTables.Icon, $"There is no picture \"{missing}\".");

        foreach (TableRow<GameOrderObject> dish in content.Rows(GameTables.Orders))
        {
            foreach (string inside in dish.Value.Rewards.Select(reward => reward.Currency).Where(piece => !content.Others.Pictures.Contains(piece + "_new")))
                dish.Report($"There is no picture \"{inside}_new\", which shows what is inside a dish.", nameof(GameOrderObject.Rewards), inside);
        }
    }

    /// <summary>A castle's site and what stands on it are one piece, and so are the levels of a mine. A sketch is drawn from the picture of its building.</summary>
    private static string PictureOf(NamedPiece piece) => PieceGrammar.GetPieceInfo(piece.Obid) switch
    {
        { pieceType: Define.PieceType.CASTLE, objType: var letter } => $"{letter}M",
        { pieceType: Define.PieceType.MINE, objType: var letter } => $"MN_{letter}",
        _ => PictureNames.Of(piece.Type, piece.Obid.Replace("Fake", "", StringComparison.Ordinal)),
    };
}
