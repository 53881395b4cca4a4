using CorvellGame;

namespace Quillmere;

/// <summary>How far merging goes. Longer chains exist as types, but their last pieces have neither picture nor content.</summary>
public static class ChainTops
{
    public const int Pigment = 6;
    public const int Special = 11;

    /// <summary>Each has buildings, a castle, a mine, an obstacle, a pigment and chests of its own.</summary>
    public static readonly IReadOnlyList<Define.BuildingType> Letters =
        [.. Enum.GetValues<Define.BuildingType>().Where(letter => letter is >= Define.BuildingType.A and <= Define.BuildingType.M)];

    private static readonly int[] Buildings = [7, 8, 8, 8, 9, 9, 9, 9, 10, 10, 10, 11, 12];
    private static readonly int[] Keepsakes = [1, 3, 6, 7, 8, 8, 8, 8, 8, 9, 9, 9, 11];

    public static int OfBuilding(Define.BuildingType letter) => Letter(Buildings, letter - Define.BuildingType.A) ?? 0;

    public static int OfKeepsake(Define.Character letter) => Letter(Keepsakes, letter - Define.Character.A) ?? 0;

    public static int OfObstacle(Define.BuildingType letter) => letter is Define.BuildingType.TT ? 2 : 9;

    public static int OfPlant(Define.PlantType letter) => letter is Define.PlantType.UNKNOW ? 0 : 5;

    public static int OfCurrency(Define.Currency currency) => currency is Define.Currency.COIN ? 8 : 6;

    /// <summary>The top of a piece's chain; null where the type table itself is the limit.</summary>
    public static int? Of(PieceInfo piece) => piece.pieceType switch
    {
        Define.PieceType.BUILDING => Letter(Buildings, piece.objType - Define.BuildingType.A),
        Define.PieceType.DECORATION => Letter(Keepsakes, piece.characterType - Define.Character.A),
        Define.PieceType.OBSTACLE => OfObstacle(piece.objType),
        Define.PieceType.RESOURCE => Pigment,
        Define.PieceType.PLANT => OfPlant(piece.plantType),
        Define.PieceType.SN => Special,
        Define.PieceType.CURRENCY => OfCurrency(piece.currencyType),
        _ => null,
    };

    private static int? Letter(int[] tops, int letter) => letter >= 0 && letter < tops.Length ? tops[letter] : null;
}
