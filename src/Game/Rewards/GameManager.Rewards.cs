using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <content>What the player earns.</content>
public sealed partial class GameManager
{
    /// <summary>Pays at once. The flight to the counter will only show it.</summary>
    /// <param name="currency">What.</param>
    /// <param name="amount">How much.</param>
    /// <param name="from">The place in the world that it comes from.</param>
    /// <param name="changeType">What for.</param>
    /// <param name="extra">More about that, for the analytics.</param>
    public void PlayCurrencyAnimate(Define.Currency currency, int amount, Vector2 from, Define.CurrencyChangeType changeType, string extra = "")
    {
        _ = from;
        DataUser user = DataUser.Instance;
        switch (currency)
        {
            case Define.Currency.COIN:
                user.UpdateCoin(amount, onlyData: false, changeType, extra);
                break;
            case Define.Currency.CRYSTAL:
                user.UpdateCrystal(amount, onlyData: false, changeType, extra);
                break;
            case Define.Currency.ENERGY:
                user.UpdateEnergy(amount, onlyData: false, changeType, extra);
                break;
            case Define.Currency.MANA:
                user.UpdateMana(amount, onlyData: false);
                break;
            case Define.Currency.EXP:
                user.UpdateExp(amount, onlyData: false);
                break;
        }
    }

    /// <inheritdoc cref="PlayCurrencyAnimate"/>
    public void PayAll(IReadOnlyDictionary<Define.Currency, int>? rewards, Vector2 from, Define.CurrencyChangeType changeType, string extra = "")
    {
        foreach ((Define.Currency currency, int amount) in rewards ?? new Dictionary<Define.Currency, int>())
            PlayCurrencyAnimate(currency, amount, from, changeType, extra);
    }
}
