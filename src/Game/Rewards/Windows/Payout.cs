using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>
/// Shows and pays a list of rewards: currencies, islets and pieces. Such lists come from outside too, so whatever cannot be
/// paid is left out. The list that it is given stays as it is.
/// </summary>
public sealed class Payout
{
    /// <summary>In the order in which they are paid.</summary>
    private static readonly OrderedDictionary<string, Define.Currency> Currencies = new()
    {
        ["coin"] = Define.Currency.COIN,
        ["crystal"] = Define.Currency.CRYSTAL,
        ["energy"] = Define.Currency.ENERGY,
        ["energy_event"] = Define.Currency.EVENTENERGY,
        ["mana"] = Define.Currency.MANA,
    };

    private static readonly string[] Islets = ["Island1", "Island2", "Island3"];

    private readonly OrderedDictionary<string, int> _rewards = [];
    private readonly List<KeyValuePair<string, int>> _leftOut = [];

    /// <param name="rewards">Equal keys are added up, and keep the place of the first.</param>
    public Payout(IEnumerable<KeyValuePair<string, int>>? rewards)
    {
        foreach ((string key, int amount) in rewards ?? [])
        {
            if (amount < 1 || string.IsNullOrEmpty(key))
                _leftOut.Add(new(key, amount));
            else if (!IsPiece(key))
                _rewards[key] = Utils.CappedSum(_rewards.GetValueOrDefault(key), amount);
            // A ship with more than the limit would be taken for damage when the save is read.
            else if (PieceFactory.Create(key) is not null)
                _rewards[key] = Math.Min(Utils.CappedSum(_rewards.GetValueOrDefault(key), amount), OwnedAttribute.MostLoot);
            else
                _leftOut.Add(new(key, amount));
        }
    }

    public bool IsEmpty => _rewards.Count == 0;

    /// <summary>All that will be paid, in the order of the list.</summary>
    public IEnumerable<ShownReward> Shown => _rewards.Select(reward => new ShownReward(IconOf(reward.Key), reward.Value));

    /// <summary>0 if there is none of it.</summary>
    public int AmountOf(string key) => _rewards.GetValueOrDefault(key);

    /// <summary>Pays all. Pieces fall near the middle of the view, and what finds no tile there waits in a ship.</summary>
    public void Pay(Define.CurrencyChangeType reason)
    {
        OrderedDictionary<string, int> pieces = Pieces();
        if (pieces.Count > 0 && UIShipLogic.CanMoor)
            pieces = GameManager.Instance.LooksDrop(dropPos: null, pieces, CreatePieceSource.Normal);
        if (pieces.Count > 0)
            UIShipLogic.Moor(DataShip.Instance.UpdateShip(pieces));
        // After the pieces, or they would fall onto an islet that opens far out of sight.
        PayAllButPieces(reason);
    }

    /// <summary>Pays all, but no piece falls: they go into a ship of the main island, which the caller shows.</summary>
    /// <remarks>On the island of a running event they join its loot instead, and the ship is only a picture of them.</remarks>
    /// <returns>The ship; null if there are no pieces.</returns>
    public ShipData? PayByShip(Define.CurrencyChangeType reason)
    {
        PayAllButPieces(reason);
        OrderedDictionary<string, int> pieces = Pieces();
        if (pieces.Count == 0)
            return null;
        return RushIsland.KeepForHome(pieces) ? new ShipData { loots = pieces } : DataShip.Instance.GetShipDataByIndex(DataShip.Instance.UpdateShip(pieces));
    }

    /// <summary>Pays what a window on an event island shows. The ship with the pieces sets off from a place in that window.</summary>
    public void PayFrom(Vector2 place)
    {
        if (PayByShip(Define.CurrencyChangeType.ISLAND) is { } ship)
            ShipFlight.Deliver(ship, place);
    }

    private static bool IsPiece(string key) => !Currencies.ContainsKey(key) && !Islets.Contains(key);

    private static Sprite? IconOf(string key)
    {
        if (Currencies.TryGetValue(key, out Define.Currency currency))
            return CurrencyIcons.Of(currency);
        return Islets.Contains(key) ? MapManager.PictureOfIslet(key) : SpritesManager.Instance.GetSpriteById(key);
    }

    private static void OpenIslet(string areaId)
    {
        if (!MapManager.Instance.GiveIslet(areaId))
            Log.Warn($"The reward \"{areaId}\" is used up: no such islet waits to be opened.");
    }

    private OrderedDictionary<string, int> Pieces() => new(_rewards.Where(reward => IsPiece(reward.Key)));

    private void PayAllButPieces(Define.CurrencyChangeType reason)
    {
        foreach ((string key, int amount) in _leftOut)
            Log.Warn($"The reward \"{key}\" ({amount}) cannot be paid and is left out.");
        foreach ((string key, Define.Currency currency) in Currencies)
        {
            if (_rewards.TryGetValue(key, out int amount))
                GameManager.Instance.PlayCurrencyAnimateWithUI(currency, amount, Vector2.Zero, reason);
        }
        foreach (string islet in Islets.Where(_rewards.ContainsKey))
            OpenIslet(islet);
    }
}
