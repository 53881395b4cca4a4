using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>A reward as it is shown: its picture and how many. Most slots do not write an amount of 1.</summary>
public readonly record struct ShownReward(Sprite? Picture, int Amount = 1)
{
    public static ShownReward Of(Define.Currency currency, int amount) => new(CurrencyIcons.Of(currency), amount);
}

/// <summary>Shows one reward: "Parts/RewardItem". For several take a <see cref="RewardList"/>.</summary>
public sealed class RewardSlot : Component
{
    public required Image Icon { get; init; }

    public required Label Amount { get; init; }

    /// <summary>Stands before the amount.</summary>
    public string Prefix { get; set; } = "×";

    /// <summary>An amount of 1 is written too.</summary>
    public bool ShowsOne { get; set; }

    public void Show(ShownReward reward)
    {
        Icon.Sprite = reward.Picture;
        Amount.Text = reward.Amount > 1 || ShowsOne ? $"{Prefix}{Texts.Number(reward.Amount)}" : "";
    }
}
