/*
 * Fills the bar and its chest boxes, and does so again at each REFRESH_EVENT_PROGRESS. Create
 * stores the chest only after CreateUI has returned, and OnCreate reads it to choose between a
 * plain view and a staged unlocking. The staging blocks closing for a while; otherwise a tap on a
 * box closes the window and moves the camera to that chest's piece.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>The progress of an event island with its prize chests along the bar. A chest that is being opened unlocks before the player's eyes.</summary>
public sealed class UIUnlockHalloweenProgressPanelLogic : UIUnlockHalloweenProgressPanel
{
    private const float SecondsUntilUnlocking = 0.6f;
    private const float SecondsHeldOpen = 3;
    private const float SecondsOfArrow = 5;

    private string obid = "";

    /// <summary>The first three of the table, and the final one.</summary>
    private IEnumerable<(PrizeChestBox Box, string Chest)> Boxes =>
        m_Boxes.Zip(EventChangeManager.Instance.CurrentChests.Select(chest => chest.Itemid).Where(chest => chest != ChestData.Final)).Append((m_Pic3, ChestData.Final));

    /// <param name="obid">The chest that is being opened; empty: none.</param>
    public static UIUnlockHalloweenProgressPanelLogic Create(string obid = "")
    {
        UIUnlockHalloweenProgressPanelLogic window = CreateUI<UIUnlockHalloweenProgressPanelLogic>(CoreUILayer.Guide);
        window.obid = obid;
        return window;
    }

    public void RefrshProgress()
    {
        m_Panel.Show(LandProgress.OfChestPanel);
        // Zip ends with the shorter list, so the second loop never reaches a box without a chest;
        // it has to be hidden here.
        foreach (PrizeChestBox box in m_Boxes)
            box.Active = false;
        foreach ((PrizeChestBox box, string chest) in Boxes)
            box.Show(chest, LandProgress.IsOpened(chest), () => LeadTo(chest));
    }

    protected override void OnCreate()
    {
        Listen(EventDefine.LAND_GAME_LEAVE, OnClose);
        Listen(EventDefine.REFRESH_EVENT_PROGRESS, _ => RefrshProgress());
        m_Panel.Begin();
        RefrshProgress();
        if (string.IsNullOrWhiteSpace(obid))
            return;
        // The box unlocks 0.6 seconds into the 3 of the hold, which leaves 2.4 to look at it.
        AllowClosing(false);
        After(SecondsHeldOpen, () => AllowClosing(true));
        foreach ((PrizeChestBox box, _) in Boxes.Where(each => each.Chest == obid))
            After(SecondsUntilUnlocking, box.Unlock);
    }

    private void AllowClosing(bool isAllowed)
    {
        m_CloseBtn.Active = isAllowed;
        if (isAllowed)
            m_Mask.Interactable = true;
        else
            Shade.Lock(m_Mask);
    }

    private void LeadTo(string chest)
    {
        Piece? piece = LandManager.Instance.GetPieceByObid(chest);
        // The button's state doubles as the sign of the hold, so a tap on a box cannot cut the
        // unlocking short.
        if (piece == null || !m_CloseBtn.Active || UIIsClose())
            return;
        piece.ShowArrowDelay(SecondsOfArrow);
        LandManager.Instance.CameraMoveToPiece(piece);
        OnClose();
    }
}
