using Engine.Assets;

namespace Quillmere;

/// <summary>The days of a bought card, and today's gift.</summary>
public sealed partial class UIDiamondCardRewardContentLogic : UIPart
{
    public void Show(CardDays days, bool canClaim)
    {
        OfferObject card = days.Card ?? new OfferObject();
        m_Days.Show(Enumerable.Range(1, card.CycleRewardsDef.Count), (tile, day) => tile.Show(card, day, days.Day, canClaim));
        m_Picture.Sprite = Sprites.Find(card.OfferIcon);
        m_Content.Show(days.Gift.Select(OfferReward.Shown));
        m_Rays.Active = canClaim;
        m_Number.Active = !days.HasRunOut;
        m_Number.Text = Texts.Get("window.card.left", days.DaysLeft);
        m_Over.Active = days.HasRunOut;
    }
}

/// <summary>One day of a card, with the best of its gift.</summary>
public sealed partial class GemCardDay : UIRow
{
    public void Show(OfferObject card, int day, int today, bool canClaim)
    {
        bool isClaimed = day == today && !canClaim;
        bool hasEndRewards = day == card.CycleRewardsDef.Count && card.EndRewardsDef.Count > 0;
        m_Tile.Sprite = day < today || isClaimed ? Sprites.Get("day_done") : day == today ? Sprites.Get("day_today") : Sprites.Get("day_open");
        m_Day.Text = Texts.Get("window.tasks.day", day);
        m_Best.Show((hasEndRewards ? card.EndRewardsDef.TakeLast(1) : card.CycleRewardsDef[day - 1].Take(1)).Select(OfferReward.Shown));
        // Whether an earlier day was claimed is not kept, so only today gets a tick.
        m_Faded.Alpha = day < today ? 0.4f : 1;
        m_Tick.Active = isClaimed;
    }
}
