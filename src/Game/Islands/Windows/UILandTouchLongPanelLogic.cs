using System.Numerics;
using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Shows the whole chain of a piece of an event island: one that the player holds, or one that thick fog waits for.</summary>
public sealed class UILandTouchLongPanelLogic : UILandTouchLongPanel
{
    private const float SecondsOfHint = 1.75f;

    private static readonly Vector2 PlaceOfHint = new(0, -43);

    private string obid = "";
    private Vector2 pos;
    private bool autoClose;
    private Action? cb;

    private ChainPopup Popup => m_Tips.Host.GetOrAdd<ChainPopup>();

    /// <param name="obid">The piece whose chain is shown.</param>
    /// <param name="pos">Its place on the island.</param>
    /// <param name="autoClose">True: it closes at <see cref="DoClose"/>. False: it is the fog's hint, which stays for its time in the middle of the screen.</param>
    /// <param name="cb">Runs when it is asked to close.</param>
    public static UILandTouchLongPanelLogic Create(string obid, Vector2 pos, bool autoClose, Action? cb = null)
    {
        UILandTouchLongPanelLogic panel = CreateUI<UILandTouchLongPanelLogic>(CoreUILayer.Normal);
        (panel.obid, panel.pos, panel.autoClose, panel.cb) = (obid, pos, autoClose, cb);
        return panel;
    }

    public void DoClose()
    {
        cb?.Invoke();
        if (autoClose && !UIIsClose())
            Popup.Shrink().Done(OnClose);
    }

    protected override void OnCreate()
    {
        if (obid.Length == 0)
        {
            m_Tips.Active = false;
            OnClose();
            return;
        }
        // The board that would close it is gone then.
        Listen(EventDefine.LAND_GAME_LEAVE, OnClose);
        m_TipsText.Text = Texts.Get("tips.fog.need.character", Texts.Get($"piece.name.{obid}"));
        m_TipsText.Active = !autoClose;
        EventItemProcess(CollectionManager.Instance.GetEventChains(GameManager.Instance.currentLandName, obid));
        SetPosition();
        if (!autoClose)
            AddTimer(SecondsOfHint, _ => EndHint());
    }

    /// <summary>That all pieces of a chain exist is up to the content check.</summary>
    private void EventItemProcess(List<ChainLink> links)
    {
        m_ListItem.Active = links.Count > 0;
        m_Content.Columns = Math.Clamp(links.Count, 1, ChainLink.InRow);
        m_Cards.Show(links, (card, link) => card.ShowOnLand(link, obid));
    }

    private void SetPosition()
    {
        if (autoClose)
            Popup.GrowBeside(UIControl.GameToUiPosition(pos));
        else
            Popup.Grow(PlaceOfHint, PlaceOfHint);
    }

    private void EndHint()
    {
        autoClose = true;
        DoClose();
    }
}
