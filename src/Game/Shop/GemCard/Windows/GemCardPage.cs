using Engine.Assets;

namespace Quillmere;

/// <summary>One card that is for sale: what it gives at once, each day and at its end.</summary>
public sealed partial class GemCardPage : UIPart
{
    public void Show(OfferObject card)
    {
        m_Picture.Sprite = Sprites.Get(card.OfferIcon);
        m_Heading.Text = Texts.Get(card.Title);
        m_SaleOff.Show(card.SaleDef);
        (string Heading, IReadOnlyList<CurrencyObject> Things)[] groups =
        [
            (Texts.Get("window.card.now"), card.RewardsDef),
            (Texts.Get("window.card.daily"), card.CycleRewardsDef is [var first, ..] ? first : []),
            (Texts.Get("window.card.end"), card.EndRewardsDef),
        ];
        m_Groups.Show(groups.Where(group => group.Things.Count > 0), (row, group) => row.Show(group.Heading, group.Things));
    }
}

/// <summary>What a card gives at one time.</summary>
public sealed partial class GemCardGroup : UIRow
{
    public void Show(string heading, IEnumerable<CurrencyObject> things)
    {
        m_Intro.Text = heading;
        m_Things.Show(things.Select(OfferReward.Shown));
    }
}
