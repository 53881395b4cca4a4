using CorvellGame;

namespace Quillmere;

/// <summary>Shows and takes the energy that opening a gate costs.</summary>
internal static class GatePrice
{
    private static int Energy => DataUser.Instance.dataUserSave.curEnergy;

    /// <summary>Energy comes back while a window is open, so the button is kept up to date.</summary>
    public static void Show(UIBase window, PriceButton button, PiecesMakingObject rule)
    {
        Refresh();
        window.AddLoopTimer(1, 1, _ => Refresh());

        bool Refresh()
        {
            button.Show(Define.Currency.ENERGY, GateRules.Price(rule), Energy);
            return true;
        }
    }

    /// <returns>It is paid. Otherwise the player has been told why not.</returns>
    public static bool Pay(string castle, int level, PiecesMakingObject rule)
    {
        int price = GateRules.Price(rule);
        if (Energy < price)
        {
            Shortage.OfEnergy();
            return false;
        }
        GamingData.WorkerWorking.Send(castle, level, price);
        DataUser.Instance.UpdateEnergy(-price, onlyData: false, Define.CurrencyChangeType.CASTLE, castle);
        return true;
    }
}
