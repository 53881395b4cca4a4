/*
 * Runs a two-tab exchange window. Create stores the wanted tab, OnCreate reads the two characters
 * of the current activity and corrects that tab, and from then on toggle changes and
 * REFRESH_CHANGE lead to RefreshItems. Whether an exchange is possible is not kept here but asked
 * of EventChangeManager each time. A tap then either exchanges through the character's NPCPiece or
 * lets LandManager fly to a source of what is missing.
 */
using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Shows what a character of the event island asks for and gives. It makes the exchange, or leads to what is missing.</summary>
public sealed class UIChangePanelLogic : UIChangePanel
{
    /// <summary>With this the main screen points at an exchange that is possible, and opens the panel for the first.</summary>
    public const string Extra = "exchange hints";

    private static readonly Vector2 BelowButton = new(0, -26);

    /// <summary>
    /// Serves both as the tab for Rules and as the position in npcList, so the two must keep the
    /// same order.
    /// </summary>
    private int index;
    private IReadOnlyList<string> npcList = [];

    private static EventChangeManager Rules => EventChangeManager.Instance;

    /// <param name="index">0: the first character; 1: the second.</param>
    public static UIChangePanelLogic Create(int index)
    {
        UIChangePanelLogic window = CreateUI<UIChangePanelLogic>(CoreUILayer.Normal);
        window.index = index;
        return window;
    }

    public void RefreshItems(int tab)
    {
        ExchangeItem.ShowNeeds(m_Needs, Pieces(Rules.GetNeedList(tab)));
        ExchangeItem.ShowResults(m_Results, Pieces(Rules.GetResultList(tab)));
        (m_Stall1.Active, m_Stall2.Active) = (tab == 0, tab != 0);
        (m_RedPoint1.Active, m_RedPoint2.Active) = (Rules.CanExchange(0), Rules.CanExchange(1));
        bool canExchange = RefreshRedPoint(tab).ready;
        (m_BtnExchange.Active, m_BtnFind.Active) = (canExchange, !canExchange);
        // The arrow depends on the first character's needs, whichever tab is drawn. Once the flag
        // in DataRush is set, later refreshes stop here.
        if (!RefreshRedPoint(0).ready || DataRush.Instance.GetIsShowedChangeArrow())
            return;
        DataRush.Instance.SetIsShowedChangeArrow(true);
        ShowGuideArrow(BelowButton, m_BtnExchange.Transform, angle: 180);
    }

    /// <summary>
    /// Sets no red point, whatever its name says: ready chooses between the exchange and find
    /// buttons, and missingId is what Find looks for.
    /// </summary>
    public (bool ready, string missingId) RefreshRedPoint(int tab) => Rules.CheckNeeds(tab);

    /// <summary>
    /// Doesn't check the needs itself; OnClick does so first. npcList must already hold an entry
    /// for index.
    /// </summary>
    public void OnExchangeTapped()
    {
        HideGuideArrow();
        NPCPiece? character = NPCPiece.InReach(npcList[index]);
        if (character != null && character.Exchange() && UIFrameLogic.instance != null)
            UIFrameLogic.instance.HideEventGuideArrow();
    }

    protected override void OnCreate()
    {
        npcList = GameManager.Instance.GetCurrentActivityModel().NPCList;
        // The event may have ended while the panel waited in the queue.
        if (npcList is not [var first, var second, ..])
        {
            OnClose();
            return;
        }
        m_Name1.Text = m_ChosenName1.Text = Texts.Get($"piece.name.{first}");
        m_Name2.Text = m_ChosenName2.Text = Texts.Get($"piece.name.{second}");
        (m_Face1.Sprite, m_Face2.Sprite) = (SpritesManager.Instance.GetSpriteById($"{first}_Icon"), SpritesManager.Instance.GetSpriteById($"{second}_Icon"));
        bool isSecondFound = NPCPiece.InReach(second) != null;
        (m_Toggle2.Interactable, m_BlackMask.Active) = (isSecondFound, !isSecondFound);
        m_Toggle2.Host.Require<Image>().Look = isSecondFound ? null : Look.Named("Locked");
        // Create takes any number, but from here on index is 0 or 1. Create(1) opens the first tab
        // while the second character is out of reach.
        index = isSecondFound && index != 0 ? 1 : 0;
        (index == 0 ? m_Toggle1 : m_Toggle2).IsOn = true;
        // A building can finish, or a new piece drop its loot, behind the panel.
        Listen(EventDefine.REFRESH_CHANGE, () =>
        {
            // Reads index when the event comes, so the tab now open is redrawn, not the one the
            // panel opened with.
            if (!UIIsClose())
                RefreshItems(index);
        });
        Listen(EventDefine.LAND_GAME_LEAVE, OnClose);
    }

    protected override void OnToggleChanged(string name, bool isOn)
    {
        // The toggle that goes off must not count: Toggle1 going off would set index back to 0,
        // the tab just left.
        if (!isOn)
            return;
        index = name == Buttons.Toggle1 ? 0 : 1;
        RefreshItems(index);
    }

    protected override void OnClick(string name)
    {
        switch (name)
        {
            // Asks again at the tap; if the needs are no longer met, the next case answers with a
            // tip and the panel stays open.
            case Buttons.BtnExchange when RefreshRedPoint(index).ready:
                OnExchangeTapped();
                OnClose();
                break;
            case Buttons.BtnExchange:
                GameManager.Instance.ShowTipByKey("event.materials.notenough");
                break;
            case Buttons.BtnFind:
                Find(RefreshRedPoint(index).missingId);
                break;
            case Buttons.Content1 or Buttons.Content2:
                // With a single need, Content2 asks for position 1 and gets an empty id instead of
                // an exception.
                Find(Rules.GetNeedList(index)?.ElementAtOrDefault(name == Buttons.Content1 ? 0 : 1)?.Uid ?? "");
                break;
            case Buttons.TipsBtn:
                Windows.ActivityTokenInfo(DataRush.Instance.EventSlot).Open();
                break;
        }
    }

    private static IEnumerable<(string, int)> Pieces(IEnumerable<RuleObject>? pieces) => pieces?.Select(piece => (piece.Uid, piece.Amount)) ?? [];

    private void Find(string obid)
    {
        // Closes only when a source was found, to clear the view for the flight; otherwise the
        // panel stays.
        if (LandManager.Instance.ShowSourceOf(obid))
            OnClose();
    }
}
