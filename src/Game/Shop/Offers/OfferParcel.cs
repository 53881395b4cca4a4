using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>The goods of one paid offer. They are saved by <see cref="Give"/>; <see cref="Unpack"/> only shows where they have gone.</summary>
public sealed class OfferParcel
{
    private const float SecondsBetweenIngredients = 0.3f;
    private const int FirstStepOfUnpacking = 5;
    private const int StepsOfUnpacking = 4;

    /// <summary>Null if the goods are for the main island.</summary>
    private readonly IMarketIsland? _island;

    private int? _shipIndex;

    /// <summary>Works the goods out, and changes nothing. What is meant for an event island that is over comes to the main one.</summary>
    public OfferParcel(OfferObject offer, OrderObject order)
    {
        (Offer, OrderId) = (offer, order.orderId);
        IMarketIsland? running = ShopManager.Instance.Island is { IsRunning: true } island ? island : null;
        _island = offer.Field == OfferObject.MainField ? null : running;
        Things = [.. OrderPacks.GoodsOf(offer, order).Select(thing =>
            running is null && CurrencyOf(thing) == Define.Currency.EVENTENERGY ? new CurrencyObject { Currency = "Energy", Amount = thing.Amount } : thing)];
    }

    public OfferObject Offer { get; }

    public string OrderId { get; }

    public IReadOnlyList<CurrencyObject> Things { get; }

    /// <summary>Currencies go into the wallet, the ingredients of an order pack into the larder, and all other pieces into a new ship.</summary>
    public void Give()
    {
        OrderedDictionary<string, int> pieces = [];
        foreach (CurrencyObject thing in Things)
        {
            if (CurrencyOf(thing) is { } currency)
                GameManager.Instance.CreditForWindow(currency, thing.Amount, Define.CurrencyChangeType.OFFER);
            else if (OrderPacks.Has(Offer.Uid))
                DataUser.Instance.UpdateOrderPrices(thing.Currency, thing.Amount);
            else
                pieces[thing.Currency] = thing.Amount;
        }
        if (pieces.Count > 0)
            _shipIndex = _island?.UpdateShip(pieces) ?? DataShip.Instance.UpdateShip(pieces);
    }

    /// <summary>Closes the gem shop, sends the icons off and announces the ship.</summary>
    /// <param name="places">Where each of the <see cref="Things"/> is shown, in the units of windows.</param>
    public void Unpack(IEnumerable<Vector2> places)
    {
        foreach (int step in Enumerable.Range(FirstStepOfUnpacking, StepsOfUnpacking))
            OfferReports.Trace(OrderId, step);
        UIManager.Instance.CloseUI(ModuleEnum.UIGemShopLogic);
        List<(string Obid, Vector2 Place)> ingredients = [];
        foreach ((CurrencyObject thing, Vector2 place) in Things.Zip(places))
        {
            if (CurrencyOf(thing) is { } currency)
                AnimateManager.Instance.PushAnimateData(currency, thing.Amount, place, isUIAnimate: true);
            else if (OrderPacks.Has(Offer.Uid))
                ingredients.Add((thing.Currency, place));
        }
        FlyToOrders(ingredients);
        if (_shipIndex is { } ship)
            Announce(ship);
        SpecialOfferManager.Instance.PointAtFirstCard(Offer.Uid);
    }

    private static Define.Currency? CurrencyOf(CurrencyObject thing) => Define.ToCurrency(thing.Currency) is not Define.Currency.UNKNOW and var currency ? currency : null;

    private static void FlyToOrders(List<(string Obid, Vector2 Place)> ingredients)
    {
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen == null || ingredients.Count == 0)
            return;
        screen.OnHighlightShowOrder();
        foreach ((int index, (string obid, Vector2 place)) in ingredients.Index())
        {
            Action? landed = index == ingredients.Count - 1 ? AllLanded : null;
            TimerManager.Add(index * SecondsBetweenIngredients, _ => AnimateManager.Instance.PlantAnimateOrderReward(place, obid, landed, index: 1));
        }

        void AllLanded()
        {
            EventDefine.ORDER_REDPOINT.Send();
            EventDefine.ORDER_REWARD_UPDATE_ITEM.Send();
            if (screen != null)
                screen.OnNormalShowOrder();
        }
    }

    private void Announce(int ship)
    {
        // The ship of an event island waits in its store until the player is there.
        if (_island is not null && GameManager.Instance.currentLandName == GameManager.MainLand)
            return;
        WindowOpening<UIShipRewardLogic> window = Windows.ShipReward(ship, _island is null ? UIShipRewardLogic.MainStore : Offer.Field);
        if (UIManager.Instance.IsExistUI(ModuleEnum.UIShipRewardLogic))
            window.Push(isDue: () => _island is null || GameManager.Instance.currentLandName != GameManager.MainLand);
        else
            window.Open();
    }
}
