using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <summary>A calendar leaf in the task window, with what the ship of that day of the cycle brings.</summary>
public sealed partial class CycleDay : UIPart
{
    /// <param name="number">Its day, from 1 on.</param>
    /// <param name="gift">What its ship brings.</param>
    /// <param name="today">The day that the player is on.</param>
    /// <param name="isTodayTaken">Today's ship has come.</param>
    public void Show(int number, CurrencyObject gift, int today, bool isTodayTaken)
    {
        bool isTaken = number < today || (number == today && isTodayTaken);
        bool isNext = number == today && !isTodayTaken;
        m_Leaf.Sprite = isTaken ? Sprites.Get("day_done") : isNext ? Sprites.Get("day_today") : Sprites.Get("day_open");
        m_Title.Text = Texts.Get("window.tasks.day", number);
        m_Gift.Sprite = SpritesManager.Instance.GetSpriteById(gift.Currency);
        UIMaterialEffect.Of(m_Gift).HSV = number < today;
        m_Amount.Active = gift.Amount > 1 && !isTaken;
        m_Amount.Text = $"x{gift.Amount}";
        m_Finished.Active = isTaken;
        m_CurDay.Active = m_CurBg.Active = isNext;
        Host.Require<Animator>().Play(isNext ? "Raised" : "Flat");
        m_Arrow.Sprite = number > today ? Sprites.Get("icon_arrow_purple") : Sprites.Get("icon_arrow_green");
        m_Arrow.Active = number < DataQuestDaily.DaysOfCycle;
    }
}
