/*
 * Holds the offer tables against each other and against rules that the shop relies on while the
 * game runs. Check gathers names, cards and switched offers into sets, then walks the offers and
 * passes the things of each to CheckThings and its conditions to CheckCondition. The switch groups
 * and the special offers follow in loops of their own. One row can collect several reports, since
 * a finding does not end the checks after it, except for a condition whose name is unknown.
 */
using System.Globalization;
using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Every offer can appear, can be shown and bought, and gives what it says.</summary>
internal sealed class OfferCheck : ContentCheck
{
    private const int MostThings = 5;

    /// <summary>The code knows these by name.</summary>
    private static readonly string[] AskedForByName =
        [OfferNames.StarterEnergy, OfferNames.Energy, .. OfferNames.ForOrders, .. OfferNames.ForCharacters, .. OfferNames.OfEventIsland];

    /// <summary>
    /// Taken from the enum, so a new trigger is accepted by name at once. Until CheckCondition has
    /// a case for it, its target must be a number.
    /// </summary>
    private static readonly string[] Triggers = [.. Enum.GetNames<OfferConditionType>().Except([nameof(OfferConditionType.None)])];

    public override void Check(GameContent content)
    {
        TableRow<OfferObject>[] offers = [.. content.Rows(GameTables.Offers)];
        HashSet<string> names = [.. content.Keys(GameTables.Offers.Name)];
        foreach (string missing in AskedForByName.Except(names))
            content.Report(GameTables.Offers, $"There is no offer \"{missing}\", and the game asks for it by name.");

        HashSet<string> cards = [.. content.Rows(GameTables.SpecialOffer).SelectMany(card => card.Value.ChildGroup)];
        HashSet<string> switched = [.. content.Rows(GameTables.OfferSwitch).SelectMany(group => group.Value.OfferGroup)];
        // Filled while the loop runs, so of two offers with one PurchaseKey the later row gets the
        // report. GetOfferByPurchaseKey finds just the first, and a payment for the second would
        // give the wrong goods.
        HashSet<string> products = [];
        foreach (TableRow<OfferObject> row in offers)
        {
            OfferObject offer = row.Value;
            if (offer.Duration == 0 && offer.ShowDelay != 0)
                row.Report("An offer without a Duration is over at once, so its window must open without a ShowDelay.", nameof(OfferObject.ShowDelay));
            if (offer.RewardsDef.Count is 0 or > MostThings)
                row.Report($"The window has places for one to {MostThings} things.", nameof(OfferObject.RewardsDef));
            if (!products.Add(offer.PurchaseKey))
                row.Report($"\"{offer.PurchaseKey}\" belongs to another offer already.", nameof(OfferObject.PurchaseKey));
            // IsActivateOffer refuses an offer that no group lists.
            if (!switched.Contains(offer.Uid))
                row.Report($"\"{GameTables.OfferSwitch.Name}\" does not name this offer, so it never appears.", nameof(OfferObject.Uid));
            // Exactly one of the two must hold: being a card, or having conditions. A card with
            // conditions gets the first text, an offer with neither the second.
            if (cards.Contains(offer.Uid) != (offer.Conditions.Count == 0))
                row.Report(cards.Contains(offer.Uid) ? "A card appears with its special offer and has no Conditions of its own." : "Without Conditions this offer never appears.");
            // The pattern fits a list of exactly one condition, so two entries pass, even equal
            // ones. A lone "Level" is allowed for the order packs.
            if (offer.Conditions is [{ Name: "Level" or "OfferEnd" or "OfferPass" or "OfferBuy" } lone] && !(lone.Name == "Level" && OrderPacks.Has(offer.Uid)))
                row.Report($"A lone \"{lone.Name}\" never holds, so this offer never appears. Give it a second condition, or the same one twice.", nameof(OfferObject.Conditions));
            // The missing ingredients take the places from the first on.
            if (OrderPacks.Has(offer.Uid) && offer.RewardsDef.Index().Any(thing => thing.Item.RewardIcon.Length > 0 != (thing.Index == offer.RewardsDef.Count - 1)))
                row.Report("In the packs for orders the coins stand last, and only they have a RewardIcon.", nameof(OfferObject.RewardsDef));
            CheckThings(row, cards.Contains(offer.Uid));
            foreach (OfferConditionObject condition in offer.Conditions)
                CheckCondition(content, row, condition, names);
        }
        foreach (TableRow<OfferSwitchObject> group in content.Rows(GameTables.OfferSwitch))
        {
            // A group may also list special offers, so their keys count as well as those of the
            // offers.
            foreach (string offer in group.Value.OfferGroup)
                group.ExpectWord(nameof(OfferSwitchObject.OfferGroup), offer, [.. names, .. content.Keys(GameTables.SpecialOffer.Name)]);
        }
        foreach (TableRow<SpecialOfferObject> card in content.Rows(GameTables.SpecialOffer))
        {
            if (card.Value.ChildGroup.Count != 2)
                card.Report("The window shows two cards, the small one first.", nameof(SpecialOfferObject.ChildGroup));
            foreach (string condition in card.Value.Conditions.SelectMany(all => all.Keys))
                card.ExpectWord(nameof(SpecialOfferObject.Conditions), condition, ["Level", "Ruby", "LoginDays", "LoginHours", "PurchaseTimes"]);
        }
    }

    private static void CheckThings(TableRow<OfferObject> row, bool isCard)
    {
        OfferObject offer = row.Value;
        foreach (CurrencyObject thing in offer.RewardsDef.Concat(offer.CycleRewardsDef.SelectMany(day => day)).Concat(offer.EndRewardsDef))
        {
            // An ordinary offer may leave the icon out for a piece, whose name is no currency. On
            // a card even a piece needs one.
            if (thing.RewardIcon.Length == 0 && (isCard || Define.ToCurrency(thing.Currency) is not Define.Currency.UNKNOW))
                row.Report($"\"{thing.Currency}\" needs a RewardIcon: only pieces have a picture of their own, and the window of the cards never uses it.", "", thing.Currency);
            if (thing.Desc.Length == 0)
                row.Report($"\"{thing.Currency}\" needs a Desc, which a click on it shows.", "", thing.Currency);
        }
    }

    private static void CheckCondition(GameContent content, TableRow<OfferObject> row, OfferConditionObject condition, HashSet<string> offers)
    {
        // Without this return an unknown name would fall through to the level check and be
        // reported for its target too.
        if (!row.ExpectWord(nameof(OfferObject.Conditions), condition.Name, Triggers))
            return;
        // Null stands for a trigger whose target is a number, not a word from a list.
        IEnumerable<string>? targets = condition.Name switch
        {
            "NPCPiece" or "PieceDisappear" => content.PieceNames,
            "OfferEnd" or "OfferPass" or "OfferBuy" => offers,
            "LackOfResouce" => ["Energy", "EventEnergy", "CrystalsAndCoins"],
            "EventRemainDate" => ["Coins"],
            "EventType" => [.. content.Keys(GameTables.RushActivity.Name), .. content.Keys(GameTables.RushEvent.Name), .. BoostDay.Names],
            _ => null,
        };
        // NumberStyles.None takes bare digits: "12" passes, while "-1", "+5", " 5" and
        // "2147483648", which overflows an int, are reported.
        if (targets is not null)
            row.ExpectWord(nameof(OfferObject.Conditions), condition.Target, targets);
        else if (!int.TryParse(condition.Target, NumberStyles.None, CultureInfo.InvariantCulture, out _))
            row.Report($"\"{condition.Target}\" is no level.", nameof(OfferObject.Conditions), condition.Target);
    }
}
