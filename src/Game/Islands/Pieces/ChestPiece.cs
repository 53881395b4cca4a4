using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>
/// A chest of an event island. An ordinary one is rolled once and spills over the board. A prize chest holds nothing itself:
/// a window pays what the table says.
/// </summary>
public sealed class ChestPiece : Piece
{
    private const float SecondsOfVanishing = 0.4f;
    private const float SecondsUntilPrize = 0.5f;
    private const float SecondsUntilPrizeAfterUnlocking = 2;
    private const float SecondsUntilContents = 0.6f;

    private SceneObject? superChestGo;
    private Routine? _nextWindow;
    private TileData? _tileOfVanishing;

    /// <summary>A chest of this board has begun to show its windows.</summary>
    private bool IsAnyOpening =>
        UIManager.Instance.IsExistUI(ModuleEnum.UIEventChestRewardPanelLogic) || Board.Pieces.Any(piece => piece is ChestPiece { _nextWindow.IsRunning: true });

    public override void Init()
    {
        base.Init();
        ShowMaxHightEffect();
    }

    public override void SetGray(bool isGray)
    {
        base.SetGray(isGray);
        if (!isGray)
            NewAnimate(isFly: false);
    }

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        ShowMaxHightEffect();
    }

    public override void ShowMaxHightEffect()
    {
        ShineIf(!data.IsMergeableLevel(data.pieceType.level));
        ShowLoop(ref superChestGo, "Event/Eff_E_CH_Super", obid == ChestData.Final && IsInReach, Transform);
    }

    /// <summary>What it holds is a surprise.</summary>
    public override void OpenLootsTips()
    {
    }

    public override void ActualUnlockPiece() => EventDefine.EVENT_LAND_ACTUAL_UNLOCK_PIECE.Send(data);

    public override void BeginDrag() => HideArrowDelay();

    public override void OpenUI()
    {
        base.OpenUI();
        if (data.loots.Count > 0)
            Windows.Chests(data, OpenChest).Open();
        else
            OfferPrize();
        Board.SetInvalidTime();
    }

    /// <summary>Drops what fits, and leaves when it is empty.</summary>
    public void OpenChest()
    {
        // The window calls this some time after its button was pressed, and a merge may have taken the chest meanwhile.
        if (AttachTileData is not { IsLocked: false } tile)
            return;
        data.loots = GameManager.Instance.LandLooksDrop(tile, data.loots, CreatePieceSource.OpenChest);
        if (data.loots.Count > 0)
            DataEventLand.Instance.UpdatePieces(this);
        else
            Vanish(tile);
    }

    /// <summary>What it pays as a prize chest; null for an ordinary one.</summary>
    public OrderedDictionary<string, int>? GetSuperChestLoot() => EventChangeManager.Instance.GetChestRewards(obid);

    /// <summary>For the final chest while it is out of reach: how far the way is, and what waits at its end.</summary>
    public void ShowWhatWaits()
    {
        if (IsAnyOpening)
            return;
        Windows.UnlockProgressPanel().Open();
        _nextWindow = After(SecondsUntilContents, UIUnlockProgressPanelLogic.ShowFinalChest);
    }

    public override void Destory()
    {
        _tileOfVanishing?.IsLocked = false;
        base.Destory();
    }

    protected override void BeforeFirstSave()
    {
        if (data.loots.Count == 0 && GetSuperChestLoot() is null)
            data.loots = GameManager.Instance.CalLandChestObjects((ChestData)data);
    }

    private void OfferPrize()
    {
        if (GetSuperChestLoot() is not { Count: > 0 } prize || IsAnyOpening)
            return;
        bool showsUnlocking = LandProgressView.Open(obid);
        _nextWindow = After(showsUnlocking ? SecondsUntilPrizeAfterUnlocking : SecondsUntilPrize, () => Windows.EventChestRewardPanel(prize, OnPrizePaid).Open());
    }

    private void OnPrizePaid()
    {
        if (obid == ChestData.Final)
            DataRush.Instance.SetSuperChestRewardCompleted(true);
        else
            DataRush.Instance.SetSpecialChestRewardCompleteList(obid);
        if (AttachTileData is { } tile)
            Vanish(tile);
    }

    /// <summary>It leaves the save at once. Its tile stays locked while its picture is still there.</summary>
    private void Vanish(TileData tile)
    {
        AudioManager.PlaySound("BoxOpen");
        EffectPool.Instance.PlayEffect("effects_chestopen", FootPlace);
        RemoveClickAnimate();
        tile.RemovePiece(SecondsOfVanishing);
        (_tileOfVanishing, tile.IsLocked) = (tile, true);
        ShowMaxHightEffect();
    }
}
