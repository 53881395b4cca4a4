using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>
/// Hangs over an area in the fog and tells what it still takes to lift it. When all is there, it offers to clear the fog.
/// </summary>
public sealed class UIFogUnlock : Component
{
    private const string Arrow = "effects_UI_Arrowtip";
    private const int LessonOfFirstArea = 14;
    private const int LessonOfNextArea = 17;

    /// <summary>The camera stays with the chest that this lesson is about.</summary>
    private const int LessonOfChest = 20;

    /// <summary>Where the camera stands in the two lessons about an area, so that the meadow stays in view.</summary>
    private static readonly Vector2 BesideBadge = new(-220, 0);

    private UIClearFogLogic? _offer;
    private SceneObject? _arrow;
    private Tween? _arrowTime;

    public string areaId { get; private set; } = "";

    public required SceneObject uiLock { get; init; }

    public required SceneObject uiMana { get; init; }

    public required UIFogUnlockItem uiLevelLock { get; init; }

    public required UIFogUnlockItem uiCharacterLock { get; init; }

    public required Label uiLevel { get; init; }

    public required Image uiCharacter { get; init; }

    public required UIBar uiBar { get; init; }

    public bool IsOffering => _offer != null && !_offer.UIIsClose();

    private Area Area => MapManager.Instance.GetAreaById(areaId) ?? throw new InvalidOperationException($"There is no area \"{areaId}\".");

    private static int Level => LevelManager.Instance.GetUserLevel();

    private static int Mana => DataUser.Instance.dataUserSave.mana;

    /// <summary>Null if there is no such area.</summary>
    public static UIFogUnlock? Create(string id)
    {
        if (MapManager.Instance.GetAreaById(id) is not { centerTile: { } tile })
            return null;
        UIFogUnlock badge = Templates.Make("Prefabs/UI/UIFogUnlock", UIGame.Instance.uiFogUnlockParent.Host).Require<UIFogUnlock>();
        badge.areaId = id;
        badge.Transform.Position = BoardGrid.ToWorld(tile.Cell);
        badge.RefreshState();
        return badge;
    }

    /// <summary>The player's level and mana are enough.</summary>
    public bool IsManaEnough() => Level >= Area.unlockLevel && Mana >= Area.unlockMana;

    public int GetLevel() => Area.unlockLevel;

    /// <summary>Points at the badge, unless an arrow or the offer to clear the fog is there already.</summary>
    /// <param name="delay">Seconds until the arrow goes; with 0 or less it stays.</param>
    public void ShowArrow(float delay)
    {
        if (_arrow != null || IsOffering)
            return;
        _arrow = PiecePool.Instance.GeneratePiece(Arrow, UIControl.Shown.uiGameCanvas, Transform.Position);
        _arrow.Transform.SetScale(0.5f);
        _arrow.Transform.LocalRotation = 0;
        if (delay > 0)
            _arrowTime = Tween.Pause(this, delay).Done(HideArrow);
    }

    protected override void OnAdded()
    {
        Listen(EventDefine.LEVEL_UP, _ => RefreshState());
        Listen(EventDefine.MANA_UPDATED, _ => RefreshState());
        Listen(EventDefine.NEW_CHARACTER_UNLOCKED, RefreshState);
        Listen(EventDefine.FOG_CLEARED, _ => RefreshState());
        Listen(EventDefine.CLICK_LOCK_MAP, HideArrow);
        Listen(EventDefine.CLICK_LOCK_MAP_ARROW, ShowArrowToUnlock);
    }

    protected override void OnDestroy()
    {
        HideArrow();
        CloseOffer();
    }

    private void RefreshState()
    {
        if (areaId.Length == 0)
            return;
        Area area = Area;
        bool lacksLevel = Level < area.unlockLevel;
        bool wantsFriend = area.unlockCharacter != Define.Character.UNKNOW;
        string friend = Character.GetObid(area.unlockCharacter);
        bool lacksFriend = wantsFriend && DataCollection.Instance.GetCharacterById(friend) is null;
        bool isLocked = lacksLevel || lacksFriend;
        bool wasLocked = uiLock.Active;
        uiLock.Active = isLocked;
        uiMana.Active = !isLocked;
        if (isLocked)
        {
            uiLevel.Text = $"{area.unlockLevel}";
            uiLevelLock.ShowLockStatus(lacksLevel);
            uiCharacterLock.Active = wantsFriend;
            uiCharacterLock.ShowLockStatus(lacksFriend);
            if (wantsFriend)
                uiCharacter.Sprite = Sprites.Find(friend + "_Icon");
            CloseOffer();
            return;
        }
        UIMap? board = UIMap.Current;
        if (board != null)
            board.UnlockArea(areaId);
        UpdateMana();
        if (_arrow == null)
            EventDefine.ORDER_REDPOINT.Send();
        // Only when the area has just opened. Otherwise each drop of mana would lead away from what the lesson is about.
        if (wasLocked && board != null && GuideManager.Instance.IsAt(LessonOfNextArea))
            board.CameraMoveToBadge(this, BesideBadge);
    }

    private void UpdateMana()
    {
        Area area = Area;
        uiBar.totalPoint = area.unlockMana;
        uiBar.SetProcess(Mana, useTween: false);
        if (Mana < area.unlockMana || (area.previousFog.Length > 0 && !DataMap.Instance.IsClearArea(area.previousFog)))
        {
            CloseOffer();
            return;
        }
        HideArrow();
        if (IsOffering)
            return;
        _offer = UIClearFogLogic.Create(area.unlockMana, ClearArea, Transform.Position + new Vector2(-10, 0));
        UIMap? board = UIMap.Current;
        if (board == null)
            return;
        board.PlayFogFade(areaId);
        GuideManager guide = GuideManager.Instance;
        if (!guide.IsAt(LessonOfChest))
            board.CameraMoveToBadge(this, guide.IsAt(LessonOfFirstArea) ? BesideBadge : Vector2.Zero);
    }

    private void ClearArea()
    {
        Area area = Area;
        _offer = null;
        if (Mana < area.unlockMana)
        {
            GameManager.Instance.ShowTip(Tip.NotEnoughMana);
            return;
        }
        // Paid and cleared in one frame, so that no save has one without the other.
        string id = areaId;
        areaId = "";
        DataUser.Instance.UpdateMana(-area.unlockMana, onlyData: false);
        UIGame.Instance.Host.Require<UIMap>().ClearFog(id);
        AudioManager.PlaySound("mist_lift");
        EffectPool.Instance.PlayEffect("effects_cloudUnlocking", Transform.Position);
        EventDefine.STORE_USER_DATA.Send(StorageType.FogCleared);
        Host.Destroy();
    }

    /// <summary>Only mana is missing: an arrow tells where to bring it.</summary>
    private void ShowArrowToUnlock()
    {
        // The workers send the same message earlier, when no mana can be had and the lesson points at an obstacle.
        if (GuideManager.Instance.IsAtOrBefore(GuideManager.SecondOrder - 1))
            return;
        if (areaId.Length > 0 && Level >= Area.unlockLevel && Area.unlockCharacter == Define.Character.UNKNOW && Mana < Area.unlockMana)
            ShowArrow(-1);
    }

    private void HideArrow()
    {
        if (_arrow == null)
            return;
        SceneObject arrow = _arrow;
        _arrow = null;
        _arrowTime?.Stop();
        arrow.Require<Animator>().Play("out", () => PiecePool.Instance.PushPiece(Arrow, arrow));
    }

    private void CloseOffer()
    {
        if (_offer != null && !_offer.UIIsClose())
            _offer.OnClose();
        _offer = null;
    }
}

/// <summary>One of the things that an area in the fog asks for.</summary>
public sealed class UIFogUnlockItem : Component
{
    public required SceneObject uiLock { get; init; }

    public required SceneObject uiUnlock { get; init; }

    public required SceneObject uiIcon { get; init; }

    public void ShowLockStatus(bool isLock)
    {
        uiLock.Active = isLock;
        uiUnlock.Active = !isLock;
        uiIcon.Active = !isLock;
    }
}
