using CorvellGame;
using Engine;
using Engine.Backends;
using Engine.Testing;
using Quillmere;

namespace Trader;

/// <summary>
/// A player who buys and sells pieces on a full island, several in each frame, until somebody kills him. Each line that he
/// writes is the receipt of a frame that was drawn: trades made so far, coins, pieces. The first one is what he found.
/// </summary>
public static class Program
{
    private const int Price = 10;
    private const int FirstPieces = 1000;
    private const int FirstCoins = 500;

    private static DataUser User => DataUser.Instance;

    private static OrderedDictionary<int, PieceSaveData> Pieces => DataMap.Instance.GetDataMap().pieces;

    /// <param name="arguments">The folder of his saved game. "buy" or "count" after it plays the <see cref="Buyer"/> in his place.</param>
    private static void Main(string[] arguments)
    {
        using var stage = new Stage(new HeadlessBackend(1920, 1080), GameFolders.Find(arguments[0], AppContext.BaseDirectory));
        if (arguments is [_, "buy"])
            Buyer.Buy(stage);
        else if (arguments is [_, "count"])
            Buyer.Count(stage);
        else
            Trade(stage);
    }

    private static void Trade(Stage stage)
    {
        DataMap.Instance.Init();
        DataUser.Instance.Init();
        if (Pieces.Count == 0)
        {
            for (int i = 0; i < FirstPieces; i++)
                Buy(price: 0);
            User.UpdateCoin(FirstCoins, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        }
        while (true)
        {
            stage.Frame();
            Console.WriteLine($"{User.dataUserSave.mana} {User.dataUserSave.coin} {Pieces.Count}");
            for (int trades = App.Random.Next(4); trades > 0; trades--)
            {
                if (User.dataUserSave.coin >= Price && App.Random.Next(2) == 0)
                    Buy(Price);
                else
                    Sell();
                User.UpdateMana(1, onlyData: false);
            }
        }
    }

    private static void Buy(int price)
    {
        User.UpdateCoin(-price, onlyData: false, Define.CurrencyChangeType.SHOP);
        DataMap.Instance.UpdatePieces(0, new PieceSaveData { obid = "A1", grassIndex = App.Random.Next(FirstPieces) });
    }

    private static void Sell()
    {
        DataMap.Instance.DestroyPiece(Pieces.GetAt(App.Random.Next(Pieces.Count)).Key);
        User.UpdateCoin(Price, onlyData: false, Define.CurrencyChangeType.SHOP);
    }
}
