using CorvellGame;

namespace Quillmere;

/// <summary>How far merging goes. Longer chains exist as types, but their last pieces have neither picture nor content.</summary>
public static class ChainTops
{
    private static readonly int[] Buildings = [7, 8, 8, 8, 9, 9, 9, 9, 10, 10, 10, 11, 12];
    private static readonly int[] Keepsakes = [1, 3, 6, 7, 8, 8, 8, 8, 8, 9, 9, 9, 11];

    /// <summary>The top of a piece's chain; null where the type table itself is the limit.</summary>
    public static int? Of(PieceInfo piece) => piece.pieceType switch
    {
        Define.PieceType.BUILDING => Letter(Buildings, piece.objType - Define.BuildingType.A),
        Define.PieceType.DECORATION => Letter(Keepsakes, piece.characterType - Define.Character.A),
        Define.PieceType.OBSTACLE when piece.objType is Define.BuildingType.TT => 2,
        Define.PieceType.OBSTACLE => 9,
        Define.PieceType.RESOURCE => 6,
        Define.PieceType.PLANT => 5,
        Define.PieceType.SN => 11,
        Define.PieceType.CURRENCY when piece.currencyType is Define.Currency.COIN => 8,
        Define.PieceType.CURRENCY => 6,
        _ => null,
    };

    private static int? Letter(int[] tops, int letter) => letter >= 0 && letter < tops.Length ? tops[letter] : null;
}
