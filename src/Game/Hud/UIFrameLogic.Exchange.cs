using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>The exchange button of an event island, and the arrow that points at it.</content>
public sealed partial class UIFrameLogic
{
    private static readonly Vector2 OverExchangeButton = new(0, 56);

    private readonly GuideArrow _eventGuideArrow = new();
    private bool mIsShowEventGuideArrow;
    private bool _hasQueuedExchange;
    private Routine? _exchangeInvitation;

    /// <inheritdoc cref="EventChangeManager.CanExchange"/>
    public bool RefreshRedPoint(int tab) => EventChangeManager.Instance.CanExchange(tab);

    public void UpdateChangeProgress()
    {
        ActivityModel island = GameManager.Instance.GetCurrentActivityModel();
        if (string.IsNullOrWhiteSpace(island.NPCIcon))
            return;
        int found = island.NPCList.Count(obid => NPCPiece.InReach(obid) != null);
        bool isReady = RefreshRedPoint(0) || RefreshRedPoint(1);
        m_EventExchange.Show(island, found, isReady);
        if (!isReady || !App.Has(UIChangePanelLogic.Extra))
        {
            HideEventGuideArrow();
            _exchangeInvitation?.Stop();
            return;
        }
        // Pieces are counted before the arrival begins, too.
        if (LandManager.Instance.IsArriving || LandManager.Instance.NeedReturnToStartPos)
            HideEventGuideArrow();
        else
            PointAtExchange();
        if (!_hasQueuedExchange && _exchangeInvitation is not { IsRunning: true })
            _exchangeInvitation = Run(InviteToExchange());
    }

    /// <summary>An arrow that is shown already stays where it is.</summary>
    /// <inheritdoc cref="UIBase.ShowGuideArrow"/>
    public void ShowEventGuideArrow(Vector2 startPos, Transform? parent, int angle)
    {
        HideGuideArrow();
        if (!mIsShowEventGuideArrow)
            _eventGuideArrow.Show(startPos, parent, angle);
        mIsShowEventGuideArrow = true;
        ObstacleManager.Instance.ClearWaitTime();
    }

    public void HideEventGuideArrow()
    {
        _eventGuideArrow.Hide();
        mIsShowEventGuideArrow = false;
    }

    private void PointAtExchange() => ShowEventGuideArrow(OverExchangeButton, m_EventExchange.Transform, angle: 0);

    private void ClickExchange() => Windows.ChangePanel(!RefreshRedPoint(0) && RefreshRedPoint(1) ? 1 : 0).Open();

    /// <summary>The panel waits for a quiet moment: it would cut into the arrival, or take a piece out of the player's hand.</summary>
    private IEnumerator<Wait> InviteToExchange()
    {
        LandManager land = LandManager.Instance;
        yield return Wait.Frame;
        yield return Wait.Until(() => land.currentLand == null
            || !(land.IsArriving || land.NeedReturnToStartPos || land.currentLand.IsPieceTouched || UIManager.Instance.WaitOpenUICount() > 0));
        if (land.currentLand == null)
            yield break;
        PointAtExchange();
        if (DataRush.Instance.GetIsShowedChangeArrow())
            yield break;
        _hasQueuedExchange = true;
        Windows.ChangePanel(0).Push(isHideUI: true, priority: 1, delay: 0.5f, isDue: () => RushIsland.IsShown);
    }
}
