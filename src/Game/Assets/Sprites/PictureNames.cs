using CorvellGame;

namespace Quillmere;

/// <summary>Names of pictures that several levels of an obstacle share.</summary>
internal static class PictureNames
{
    /// <summary>The pieces whose picture has another name than they have.</summary>
    public const string Shared = @"^(OB|HL)\d+_(TT|[A-Z])$";

    private const int Obstacles = 1700;
    private const int Holders = 1800;

    /// <summary>The picture of a piece: its own name, except for the obstacles and holders of the main island.</summary>
    public static string Of(PieceType row, string obid) => OfObstacle(row) ?? OfHolder(row) ?? obid;

    /// <summary>Three levels of an obstacle share a picture. The very first obstacles stand in sand and have one for each level.</summary>
    public static string OfObstacle(Define.BuildingType type, int lv) =>
        type is Define.BuildingType.TT
            ? $"OB_A{lv}"
            : $"OB_{type}{lv switch { <= 3 => 1, <= 6 => 2, <= 8 => 3, _ => 4 }}";

    /// <summary>Every second level of a holder takes the picture of an obstacle.</summary>
    public static string OfHolder(Define.BuildingType type, int lv) =>
        lv % 2 != 0
            ? $"HL{lv}_{type}"
            : $"OB_{type}{lv switch { 4 => 3, 6 => 4, _ => 2 }}";

    /// <summary>Null for any other piece.</summary>
    public static string? OfHolder(PieceType row) =>
        row.categoryId == Holders ? OfHolder(PieceGrammar.GetPieceInfo(row.obid).objType, row.level) : null;

    private static string? OfObstacle(PieceType row) =>
        row.categoryId == Obstacles ? OfObstacle(PieceGrammar.GetPieceInfo(row.obid).objType, row.level) : null;
}
