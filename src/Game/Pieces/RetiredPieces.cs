/*
 * Gathers the plant types and the characters whose pieces have lost their use, then walks the
 * board once and swaps each match for a coin on the same tile. The CoinFor overloads pick the coin
 * from the piece's level. Nothing is kept between calls.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>
/// Turns into coins what has lost its use: plants that retired at the player's level, and decorations of characters who are unlocked.
/// </summary>
internal static class RetiredPieces
{
    private const int Bearing = 4;
    private const int Ripe = 5;

    public static void Exchange(UIMap board)
    {
        HashSet<Define.PlantType> plants = [.. PiecesReproductionManager.Instance.GetOrderPriceRecover().Select(fruit => PieceGrammar.GetPieceInfo(fruit).plantType)];
        HashSet<Define.Character> friends = [.. DataCollection.Instance.GetAllCharacter().Select(friend => PieceGrammar.GetPieceInfo(friend.obid).characterType)];
        // Walks a copy, because the body removes and creates pieces on the board.
        foreach (UIPiece piece in board.Pieces.ToList())
        {
            string? coin = piece.data switch
            {
                Plant plant when plants.Contains(plant.objType) => CoinFor(plant),
                Decoration keepsake when friends.Contains(keepsake.objType) => CoinFor(keepsake),
                _ => null,
            };
            // A piece without a tile fails this pattern too, so it stays as it is, like one on a
            // locked tile.
            if (coin is null || piece.AttachGrass is not { Locked: false } tile)
                continue;
            piece.StopWork();
            tile.RemovePiece(destroy: true);
            PieceManager.Instance.CreatePieceById(coin, tile);
        }
    }

    /// <summary>
    /// Level 4 gives "Soft3" only while curLimit is above 0; at 0 it falls through to "Soft2", like
    /// levels 2 and 3.
    /// </summary>
    private static string CoinFor(Plant plant) => plant.level switch
    {
        1 or Ripe => "Soft1",
        Bearing when plant.curLimit > 0 => "Soft3",
        _ => "Soft2",
    };

    private static string CoinFor(Decoration keepsake) => keepsake.level switch
    {
        1 => "Soft1",
        2 or 3 => "Soft2",
        _ => "Soft3",
    };
}
