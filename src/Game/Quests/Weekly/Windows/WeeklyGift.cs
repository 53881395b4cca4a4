using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>One of the gifts along the bar of the week's tokens.</summary>
public sealed partial class WeeklyGift : UIPart
{
    private Tween? _pulse;

    public Image Picture => m_Icon;

    public static bool IsForBoard(CurrencyObject gift) => Define.ToCurrency(gift.Currency) is Define.Currency.UNKNOW;

    /// <param name="gift">What it gives.</param>
    /// <param name="tokens">How many open it.</param>
    /// <param name="status">A value of <see cref="QuestStatus"/>.</param>
    public void Show(CurrencyObject gift, int tokens, int status)
    {
        bool isOpen = status == QuestStatus.Claimable;
        bool isTaken = status == QuestStatus.Rewarded;
        m_Card.Sprite = isOpen ? Sprites.Get("card_chosen") : isTaken ? Sprites.Get("card_done") : Sprites.Get("card");
        m_Icon.Sprite = IsForBoard(gift) ? SpritesManager.Instance.GetSpriteById(gift.Currency) : CurrencyIcons.Of(Define.ToCurrency(gift.Currency));
        UIMaterialEffect.Of(m_Icon).HSV = isTaken;
        m_Number.Text = $"x{gift.Amount}";
        m_Goal.Text = $"{tokens}";
        m_Finished.Active = isTaken;
        m_Rays.Active = isOpen;
        _pulse?.Stop();
        m_Icon.Transform.SetScale(1);
        if (isOpen)
            _pulse = m_Icon.Transform.ScaleTo(1.2f, 0.5f).Ease(Eases.InOutSine).Loop(back: true);
    }
}
