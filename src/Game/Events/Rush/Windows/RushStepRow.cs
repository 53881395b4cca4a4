/*
 * Fills one row of the track list from a step. Both prize slots get the same step and click
 * handler, while the stone's picture and the number's font and colour depend on the event and on
 * whether the track counts the step as reached.
 */
using Engine.Assets;

namespace Quillmere;

/// <summary>One step of the track: its numbered stone, the premium prize above it and the normal one below.</summary>
public sealed partial class RushStepRow : UIRow
{
    /// <summary>
    /// RushTrackPanel asks here for the place a prize's picture flies from, and for the locks to
    /// burst.
    /// </summary>
    public RushPrizeSlot SlotOf(bool isPremium) => isPremium ? m_PremiumItem : m_NormalItem;

    public void Show(RushTrack track, RushObject step, Action<RushPrizeSlot, RushPrize> clicked)
    {
        m_PremiumItem.Show(track, new RushPrize(step, IsPremium: true));
        m_NormalItem.Show(track, new RushPrize(step, IsPremium: false));
        m_PremiumItem.Clicked = m_NormalItem.Clicked = clicked;
        bool isReached = track.IsReached(step);
        if (track.Slot.currentRush == RushIsland.Halloween)
        {
            // The pumpkin stays the same either way, so only font and text colour tell a reached
            // step.
            m_Stone.Sprite = Sprites.Get("icon_pumpkin");
            m_CurToken.Font = isReached ? "number" : "OleoScript-Bold_BTN_Not_Enough";
            m_CurToken.Text = $"<color={(isReached ? "#FBF339" : "#713717")}>{step.Step}</color>";
        }
        else
        {
            m_Stone.Sprite = isReached ? Sprites.Get("box_activity_levelbox_yellow") : Sprites.Get("box_activity_levelbox_null");
            m_CurToken.Font = isReached ? "Eczar-Bold SDF_activity" : "Eczar-Bold SDF_activity_silver";
            m_CurToken.Text = $"{step.Step}";
        }
    }
}
