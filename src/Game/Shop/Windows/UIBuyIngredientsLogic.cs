using CorvellGame;

namespace Quillmere;

/// <summary>Sells the ingredients that an order lacks, all at once and for crystals.</summary>
public sealed class UIBuyIngredientsLogic : UIBuyIngredients
{
    private string _orderId = "";
    private IReadOnlyDictionary<string, int> _needPlantCount = new Dictionary<string, int>();
    private Action? _callback;
    private int _totalPrice;

    /// <param name="orderId">The recipe.</param>
    /// <param name="needPlantCount">How many are missing of each ingredient. All of them must be <see cref="IsSold">sold</see>.</param>
    /// <param name="callback">Runs once they are in the larder.</param>
    public static UIBuyIngredientsLogic Create(string orderId, IReadOnlyDictionary<string, int> needPlantCount, Action? callback = null)
    {
        UIBuyIngredientsLogic window = CreateUI<UIBuyIngredientsLogic>(CoreUILayer.Effect);
        (window._orderId, window._needPlantCount, window._callback) = (orderId, needPlantCount, callback);
        return window;
    }

    /// <summary>An ingredient without a price is not given away.</summary>
    public static bool IsSold(string ingredient) => PriceOf(ingredient) > 0;

    protected override void OnCreate()
    {
        m_Items.Show(_needPlantCount, (card, missing) => card.Show(missing.Key, missing.Value));
        _totalPrice = _needPlantCount.Sum(missing => missing.Value * PriceOf(missing.Key));
        m_BuyBtn.Show(Define.Currency.CRYSTAL, _totalPrice, DataUser.Instance.GetUserCrystal());
    }

    protected override void OnClick(string name)
    {
        if (name != Buttons.BuyBtn)
            return;
        if (DataUser.Instance.GetUserCrystal() < _totalPrice)
        {
            if (Shortage.OfCrystals(waitsForShopButton: false))
                OnClose();
            return;
        }
        GamingData.WorkerRubyTiming.Send("main");
        foreach ((string ingredient, int count) in _needPlantCount)
            DataUser.Instance.UpdateOrderPrices(ingredient, count);
        DataUser.Instance.UpdateCrystal(-_totalPrice, onlyData: false, Define.CurrencyChangeType.EXCHANGE, _orderId);
        AudioManager.PlaySound("Exchange");
        _callback?.Invoke();
        OnClose();
    }

    private static int PriceOf(string ingredient) => PieceManager.Instance.GetPieceById(ingredient)?.exchangePrice.Values.FirstOrDefault() ?? 0;
}
