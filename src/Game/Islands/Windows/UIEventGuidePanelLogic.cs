/*
 * Fills a window with the name, picture and chain of one piece, and scrolls a long chain towards
 * that piece. Create stores the id after CreateUI has returned and OnCreate reads it, so the code
 * relies on OnCreate running later. OnCreate hands the chain to EventItemProcess, which shows the
 * cards and, if there are more than fit, starts a timer for SnapTo. Closing stops a scroll that is
 * under way.
 */
using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <summary>Shows where a piece of an event island stands in its chain, and leads to something that yields it.</summary>
public sealed class UIEventGuidePanelLogic : UIEventGuidePanel
{
    private const int CardsInView = 5;
    private const int CardsBeforeWanted = 2;
    private const float SecondsBeforeScroll = 0.2f;
    private const float SecondsOfScroll = 0.4f;

    private string obid = "";
    private Tween? snapSequence;

    public static UIEventGuidePanelLogic Create(string obid)
    {
        UIEventGuidePanelLogic window = CreateUI<UIEventGuidePanelLogic>(CoreUILayer.Normal);
        window.obid = obid;
        return window;
    }

    public override void OnClose()
    {
        snapSequence?.Stop();
        base.OnClose();
    }

    protected override void OnCreate()
    {
        if (obid.Length == 0)
        {
            OnClose();
            return;
        }
        Listen(EventDefine.LAND_GAME_LEAVE, OnClose);
        ActivityModel island = GameManager.Instance.GetCurrentActivityModel();
        m_TitleText.Text = Texts.Get(island.ActivityTitle);
        m_Wanted.Sprite = SpritesManager.Instance.GetLandSpriteById(obid);
        m_WantedName.Text = Texts.Get($"piece.name.{obid}");
        EventItemProcess(CollectionManager.Instance.GetEventChains(island.Name, obid));
    }

    protected override void OnClick(string name)
    {
        // If ShowSourceOf returns false, the window stays open.
        if (name == Buttons.FindBtn && LandManager.Instance.ShowSourceOf(obid))
            OnClose();
    }

    private void EventItemProcess(List<ChainLink> links)
    {
        m_Cards.Show(links, (card, link) => card.ShowOnLand(link, obid));
        if (links.Count <= CardsInView)
            return;
        int wanted = links.FindIndex(link => link.Obid == obid);
        // From the third card on, two cards are kept before the wanted one: index 6 scrolls to
        // card 4.
        AddTimer(SecondsBeforeScroll, _ => SnapTo(wanted >= CardsBeforeWanted ? wanted - CardsBeforeWanted : wanted));
    }

    /// <summary>Scrolls until this card is the first in view, or the list is at its end.</summary>
    private void SnapTo(int targetIndex)
    {
        // The window may have been closed during the delay.
        if (UIIsClose())
            return;
        // How far the content overhangs the view, which caps the scroll: 1000 in a view of 700
        // leaves 300, so a way of 480 is cut to 300.
        float room = Math.Max(0, m_Content.RectTransform.Size.X - m_ScrollView.RectTransform.Size.X);
        float way = targetIndex * (m_Cards[targetIndex].RectTransform.Size.X + m_Content.Spacing);
        snapSequence = m_Content.RectTransform.AnchorTo(new Vector2(-Math.Min(way, room), 0), SecondsOfScroll).Done(m_ScrollView.Stop);
    }
}
