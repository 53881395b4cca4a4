using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <content>What the player earns. It is in the wallet at once; the icons that fly to the counter only show it.</content>
public sealed partial class GameManager
{
    /// <summary>For what is earned on the board.</summary>
    /// <param name="c">The currency. Experience counts only up to the highest level.</param>
    /// <param name="amount">How much.</param>
    /// <param name="place">The place on the board that it comes from.</param>
    /// <param name="changeType">What for.</param>
    /// <param name="delay">Seconds until the icons set off.</param>
    public void PlayCurrencyAnimate(Define.Currency c, int amount, Vector2 place, Define.CurrencyChangeType changeType, float delay = 0) =>
        Earn(c, amount, UIControl.GameToUiPosition(place), changeType, isWindow: false, delay);

    /// <summary>For what is earned in a window.</summary>
    /// <param name="place">The place in the window that it comes from.</param>
    /// <inheritdoc cref="PlayCurrencyAnimate"/>
    public void PlayCurrencyAnimateWithUI(Define.Currency c, int amount, Vector2 place, Define.CurrencyChangeType changeType, float delay = 0) =>
        Earn(c, amount, place, changeType, isWindow: true, delay);

    /// <inheritdoc cref="PlayCurrencyAnimate"/>
    public void PayAll(IReadOnlyDictionary<Define.Currency, int>? rewards, Vector2 place, Define.CurrencyChangeType changeType)
    {
        foreach ((Define.Currency currency, int amount) in rewards ?? new Dictionary<Define.Currency, int>())
            PlayCurrencyAnimate(currency, amount, place, changeType);
    }

    /// <summary>Pays the sum of each currency that has a label, and shows it.</summary>
    /// <param name="rewards">What several pieces pay, one after another.</param>
    /// <param name="place">The place on the board that they come from.</param>
    /// <param name="labelPlace">The labels stand around it.</param>
    /// <param name="changeType">What for.</param>
    /// <param name="labels">Their order and places.</param>
    public void PayWithLabels(IEnumerable<KeyValuePair<Define.Currency, int>> rewards, Vector2 place, Vector2 labelPlace, Define.CurrencyChangeType changeType, EarnedLabels labels)
    {
        ILookup<Define.Currency, int> amounts = rewards.ToLookup(reward => reward.Key, reward => reward.Value);
        float delay = labels.Delay;
        foreach ((Define.Currency currency, Vector2 beside) in labels.Places)
        {
            int sum = amounts[currency].Sum();
            if (sum <= 0 || !Earn(currency, sum, UIControl.GameToUiPosition(place), changeType, isWindow: false, labels.LeadTheFlights ? delay : 0))
                continue;
            AnimateManager.Instance.ShowEarned(currency, sum, labelPlace + beside, delay);
            delay += labels.Pause;
        }
    }

    /// <summary>Ingredients fly to the order button. The caller puts them into the larder.</summary>
    /// <param name="startPos">The place on the screen, in the units of windows.</param>
    /// <param name="amount">One icon flies for each.</param>
    /// <param name="obid">The ingredient.</param>
    public void PlayPlantAnimate(Vector2 startPos, int amount, string obid)
    {
        for (int i = 0; i < amount; i++)
            AnimateManager.Instance.PlantAnimate(startPos + new Vector2(0, 30), obid);
    }

    /// <summary>For what a window will show later: it is in the wallet and reported, and that window sends the icons off.</summary>
    /// <inheritdoc cref="PlayCurrencyAnimate"/>
    public void CreditForWindow(Define.Currency c, int amount, Define.CurrencyChangeType changeType)
    {
        RewardAnalytics.Earned(c, amount, changeType, isWindow: true);
        RewardCurrency(c, amount);
    }

    /// <summary>Puts the amount into the wallet; the caller shows it.</summary>
    public void RewardCurrency(Define.Currency c, int amount) => Credit(c, amount, onlyData: true);

    /// <summary>Puts the amount into the wallet, and the counter shows it at once.</summary>
    /// <param name="key">As tables name a currency, such as "Coins". The energy of event islands is not paid this way.</param>
    /// <param name="amount">How much.</param>
    public void RewardCurrency(string key, int amount)
    {
        if (Define.ToCurrency(key) is not Define.Currency.EVENTENERGY and var currency)
            Credit(currency, amount, onlyData: false);
    }

    private static void Credit(Define.Currency c, int amount, bool onlyData)
    {
        DataUser user = DataUser.Instance;
        switch (c)
        {
            case Define.Currency.COIN:
                user.UpdateCoin(amount, onlyData, Define.CurrencyChangeType.UNKNOW);
                break;
            case Define.Currency.CRYSTAL:
                user.UpdateCrystal(amount, onlyData, Define.CurrencyChangeType.UNKNOW);
                break;
            case Define.Currency.ENERGY:
                user.UpdateEnergy(amount, onlyData, Define.CurrencyChangeType.UNKNOW);
                break;
            case Define.Currency.EVENTENERGY:
                DataEventLand.Instance.UpdateEnergy(amount, onlyData, Define.CurrencyChangeType.UNKNOW);
                break;
            case Define.Currency.MANA:
                user.UpdateMana(amount, onlyData);
                break;
            case Define.Currency.EXP:
                user.UpdateExp(amount, onlyData);
                break;
        }
    }

    /// <returns>False: a player at the highest level gains no experience.</returns>
    private bool Earn(Define.Currency c, int amount, Vector2 place, Define.CurrencyChangeType changeType, bool isWindow, float delay = 0)
    {
        if (c == Define.Currency.EXP && !LevelManager.Instance.IsCanUpgrade())
            return false;
        RewardAnalytics.Earned(c, amount, changeType, isWindow);
        RewardCurrency(c, amount);
        AnimateManager.Instance.PushAnimateData(c, amount, place, isWindow, delay);
        return true;
    }
}
