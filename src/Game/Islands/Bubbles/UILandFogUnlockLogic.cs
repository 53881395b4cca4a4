using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>Hangs over an area of an event island and shows the piece that it waits for. Once that is found, it offers to clear the fog.</summary>
public sealed class UILandFogUnlockLogic : UILandFogUnlock
{
    /// <summary>So long the view stays with the new piece.</summary>
    private const float SecondsUntilFlight = 0.8f;

    private string _lock = "";

    public string areaId { get; private set; } = "";

    private static LandManager Land => LandManager.Instance;

    /// <summary>Null if the island has no such area, or no piece opens it.</summary>
    public static UILandFogUnlockLogic? Create(string areaId)
    {
        if (Land.GetAreaObjectByAreaId(areaId) is not { Locks: [var wanted, ..] } area)
            return null;
        UILandFogUnlockLogic badge = CreateUI<UILandFogUnlockLogic>(UIGame.Instance.uiFogUnlockParent);
        (badge.areaId, badge._lock) = (areaId, wanted);
        badge.Transform.Position = BoardGrid.ToWorld(LandUnits.ToCell(area.Center));
        return badge;
    }

    protected override void OnCreate()
    {
        m_Piece.Sprite = SpritesManager.Instance.GetLandSpriteById(_lock);
        Listen(EventDefine.LAND_NEW_PIECE_UNLOCKED, _ => UpdateView());
        UpdateView();
    }

    protected override void RemoveFromScene(float time) => Host.Destroy();

    private void UpdateView()
    {
        // An unlocked area keeps its offer even if a damaged save has lost the discovery.
        if (!m_PieceLock.Active || (DataEventLand.Instance.GetCollectionById(_lock) is null && !DataEventLand.Instance.IsUnlockArea(areaId)))
            return;
        m_PieceLock.Active = false;
        Land.UnlockArea(areaId);
        UILandClearFogLogic.Create(areaId, Transform.Position + new Vector2(-10, 0), ClearArea);
        After(SecondsUntilFlight, LeadView);
    }

    private void LeadView()
    {
        // A building can finish while the player drags another piece.
        if (Land.currentLand is { IsPieceTouched: false, IsViewHeld: false } board)
            board.CameraMoveToPos(Transform.Position);
    }

    private void ClearArea()
    {
        Vector2 place = Transform.Position;
        OnClose();
        Land.ClearFogForReward(areaId);
        AudioManager.PlaySound("mist_lift");
        EffectPool.Instance.PlayEffect("effects_cloudUnlocking", place);
    }
}
