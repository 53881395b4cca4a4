using CorvellGame;

namespace Quillmere;

/// <content>Turns into coins what has lost its use on the board.</content>
public sealed partial class PiecesReproductionManager
{
    /// <summary>Plants that have retired at the player's level.</summary>
    public void ProcessPlantRecover()
    {
        HashSet<Define.PlantType> retired = [.. GetOrderPriceRecover().Select(fruit => PieceGrammar.GetPieceInfo(fruit).plantType)];
        Exchange(data => data is Plant plant && retired.Contains(plant.objType) ? CoinFor(plant) : null);
    }

    /// <summary>Decorations of characters who are unlocked.</summary>
    public static void ProcessNPCRecover()
    {
        HashSet<Define.Character> unlocked = [.. DataCollection.Instance.GetAllCharacter().Select(entry => PieceGrammar.GetPieceInfo(entry.obid).characterType)];
        Exchange(data => data is Decoration decoration && unlocked.Contains(decoration.objType) ? Keepsakes.CoinFor(decoration.level) : null);
    }

    public void GameStart()
    {
        ProcessPlantRecover();
        ProcessNPCRecover();
    }

    /// <param name="coinFor">Null for a piece that stays.</param>
    private static void Exchange(Func<MergeObject, string?> coinFor)
    {
        UIMap? board = UIMap.Current;
        if (board == null)
            return;
        foreach (UIPiece piece in board.Pieces.ToList())
        {
            // A piece on a locked tile is being merged away.
            if (coinFor(piece.data) is not { } coin || piece.AttachGrass is not { Locked: false } tile)
                continue;
            piece.StopWork();
            tile.RemovePiece(destroy: true);
            PieceManager.Instance.CreatePieceById(coin, tile);
        }
    }

    private static string CoinFor(Plant plant) => plant.level switch
    {
        1 or Plant.Ripe => "Soft1",
        Plant.Bearing when plant.curLimit > 0 => "Soft3",
        _ => "Soft2",
    };
}
