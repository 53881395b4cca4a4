using CorvellGame;
using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>Packs for money, and the card that pays for a week.</summary>
internal sealed class OffersImport : IImport
{
    private const string Subject = "market";
    private const string Products = "vessa_merge_";
    private const string Card = "DiamondInvestCard";

    /// <summary>How currencies look, and what they are called. Pieces show and name themselves.</summary>
    private static readonly Dictionary<string, (string Icon, string Name)> Currencies = new()
    {
        ["Coins"] = ("img_coin", "Coins"),
        ["Crystals"] = ("img_diamond", "Gems"),
        ["Energy"] = ("img_energy", "Sparks"),
        ["EventEnergy"] = ("img_energy_event", "Island sparks"),
    };

    public void Run(DesignFolder design, ImportedContent content)
    {
        Dictionary<string, DesignCell> card = design.Rows("tables/gem_card").ToDictionary(row => row["field"].Text, row => row["value"]);
        IReadOnlyList<string> cards = card["offers"].Words;
        OfferObject[] offers = [.. design.Rows("tables/offers").Select(row => Offer(row, cards, card, content))];
        content.Add(GameTables.Offers, offers);
        content.Add(GameTables.OfferSwitch, [new OfferSwitchObject { Uid = "All", OfferGroup = [.. offers.Select(offer => offer.Uid), Card], Activate = 1 }]);
        content.Add(GameTables.SpecialOffer, [new SpecialOfferObject
        {
            Uid = Card,
            ChildGroup = cards,
            Conditions = [new(card["appears_when"].Conditions.Select(condition => KeyValuePair.Create(condition.Name, condition.Value)))],
            // Its window offers both cards under the name of the smaller one.
            Title = TitleOf(cards[0]),
            Desc = TextOf(cards[0]),
            StayDays = card["stays_days"].Number,
            OfferIcon = "icon_Gems3",
            RewardIcon = "icon_gift",
        }]);
    }

    private static OfferObject Offer(DesignRow row, IReadOnlyList<string> cards, Dictionary<string, DesignCell> card, ImportedContent content)
    {
        string uid = row["offer"].Text;
        bool isCard = cards.Contains(uid);
        string size = uid == cards[0] ? "small" : "large";
        IReadOnlyList<CurrencyObject> contents = Shown(row["contents"], isCard, content);
        return new OfferObject
        {
            Uid = uid,
            Field = row["where"].Text,
            OfferIcon = IconOf(contents),
            RewardsDef = contents,
            CycleRewardsDef = isCard ? [.. Enumerable.Repeat(Shown(card["each_day_" + size], isCard, content), card["days"].Number)] : [],
            EndRewardsDef = isCard ? Shown(card["at_the_end"], isCard, content) : [],
            Price = new CurrencyObject { Currency = "Cash", Amount = (int)MathF.Ceiling(row["dollars"].Fraction) },
            Duration = row["seconds"].Number,
            Repeat = row["may_return"].Number,
            ShowDelay = row["show_after"].Number,
            Conditions = [.. row["starts_when"].Conditions.Select(condition => new OfferConditionObject { Name = condition.Name, Target = condition.Value })],
            SaleDef = row["badge"].Amount is { } badge ? new SaleObject { Type = badge.Currency, Value = badge.Amount } : null,
            Title = content.AddText(Subject, TitleOf(uid), row["title"].Text),
            Desc = content.AddText(Subject, TextOf(uid), row["text"].Text),
            PurchaseKey = Products + row["product"].Text,
        };
    }

    private static string TitleOf(string offer) => $"offers.{offer}.title";

    private static string TextOf(string offer) => $"offers.{offer}.text";

    /// <summary>
    /// The window shows a thing by its own picture, which currencies do not have; and a tap on it tells its name. The
    /// window of the cards asks for a picture always.
    /// </summary>
    private static CurrencyObject[] Shown(DesignCell contents, bool isCard, ImportedContent content) =>
    [
        .. contents.Amounts.Select(thing => Currencies.TryGetValue(thing.Currency, out (string Icon, string Name) currency)
            ? thing with { RewardIcon = currency.Icon, Desc = content.AddText(Subject, "currency.name." + thing.Currency, currency.Name) }
            : thing with { RewardIcon = isCard ? thing.Currency : "", Desc = "piece.name." + thing.Currency }),
    ];

    /// <summary>A pack looks like its first piece; only packs without any look like a currency.</summary>
    private static string IconOf(IReadOnlyList<CurrencyObject> contents) =>
        contents.FirstOrDefault(thing => Define.ToCurrency(thing.Currency) is Define.Currency.UNKNOW)?.Currency ?? contents[0].RewardIcon;
}
