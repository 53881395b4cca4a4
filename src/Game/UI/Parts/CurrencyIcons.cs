using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>The small picture that stands for a currency beside a number.</summary>
public static class CurrencyIcons
{
    /// <exception cref="ArgumentOutOfRangeException">It has no picture of its own, like real money or the token of an event.</exception>
    public static Sprite Of(Define.Currency currency) => currency switch
    {
        Define.Currency.COIN => Sprites.Get("img_coin"),
        Define.Currency.CRYSTAL => Sprites.Get("img_diamond"),
        Define.Currency.ENERGY => Sprites.Get("img_energy"),
        Define.Currency.EVENTENERGY => Sprites.Get("img_energy_event"),
        Define.Currency.MANA => Sprites.Get("img_potion"),
        Define.Currency.EXP => Sprites.Get("img_level_star"),
        Define.Currency.WeeklyToken => Sprites.Get("icon_weeklytask"),
        Define.Currency.AD => Sprites.Get("icon_video"),
        _ => throw new ArgumentOutOfRangeException(nameof(currency), $"The currency {currency} has no icon; pass a sprite or a text in its place."),
    };

    /// <summary>The same as a tag for a label.</summary>
    /// <inheritdoc cref="Of"/>
    public static string InText(Define.Currency currency) => $"<sprite name={Of(currency).Name}>";
}
