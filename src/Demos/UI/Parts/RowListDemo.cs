/*
 * Checks that a list of cards takes its cards again when it is shown with other goods. Offer fills
 * the list and gives each card a handler that records its obid in _bought, so a click proves which
 * goods a card stands for. The steps share that record and the cards, and each continues from the
 * last.
 */
using CorvellGame;
using Engine.Assets;
using Engine.UI;

namespace Quillmere.Demos;

/// <summary>Cards that are used again for other goods: more of them, fewer, and none.</summary>
public sealed class RowListDemo : Demo
{
    private readonly List<string> _bought = [];
    private RowList<Card>? _cards;

    private RowList<Card> Cards => _cards ?? throw new InvalidOperationException("The demo is not built.");

    protected override void Build()
    {
        // The steps compare the whole record, so purchases from an earlier build must not remain.
        _bought.Clear();
        // A window gets this list as a field of its view.
        _cards = new RowList<Card>(Templates.Make("Prefabs/Demos/RowList").GetAll<Card>()[0]);
        Offer("A2", "A3");
    }

    protected override void Steps()
    {
        Step("sells what a card shows", () =>
        {
            Stage.Click("Card2/BuyBtn");
            Assert.That(_bought, Is.EqualTo(["A3"]));
        });
        Step("uses its cards again", () =>
        {
            // Kept from before the new offer, to prove below that the same object now sells
            // "Soft2" instead of "A3".
            Card second = Cards[1];
            Offer("Soft1", "Soft2", "Soft3", "Hard1", "Hard2", "Mana1", "Mana2");
            Stage.Click("Card2/BuyBtn");
            Assert.That(Cards[1], Is.SameAs(second));
            Assert.That(_bought, Is.EqualTo(["A3", "Soft2"]));
        });
        Step("hides those that are left over", () =>
        {
            Offer("A4");
            Assert.That(Stage.All<Card>(), Is.EqualTo(Cards).And.Count.EqualTo(1));
        });
        Step("shows none", () =>
        {
            Offer();
            Assert.That(Stage.All<Card>(), Is.Empty);
        });
    }

    private void Offer(params string[] obids) => Cards.Show(obids, (card, obid) =>
    {
        card.Show(Texts.Get($"piece.name.{obid}"), Sprites.Get(obid), about: "×1");
        card.Price.Show(Define.Currency.COIN, 120, owned: null);
        // Assigned, not added, so a card used again reports only its present obid.
        card.Clicked = () => _bought.Add(obid);
    });
}
