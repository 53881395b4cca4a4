using System.Numerics;
using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>
/// A building of an event island. A merge leaves its sketch, which is built for event energy and without a worker. Every step is
/// saved in the frame in which it happens.
/// </summary>
public sealed class EventBuildingPiece : Piece
{
    private const float BubbleHeight = 140;

    /// <summary>Further out than at home, where it would hide these slender pieces.</summary>
    private static readonly Vector2 MarkPlace = new(52, 36);

    public bool IsUnderConstruction => Building.isFake && data.startTime > 0;

    protected override JobTime Timing => new(data.startTime, GetCastTime());

    private EventBuildingData Building => (EventBuildingData)data;

    private int TableSeconds => Math.Max(0, PieceManager.Instance.GetPieceById(Building.GetRealObid())?.delay ?? 0);

    public override void Init()
    {
        base.Init();
        if (TableSeconds == 0 || data.createPieceSource is CreatePieceSource.OpenChest or CreatePieceSource.OpenShip)
            ActiveBuilding();
        UpdateView();
        ShowBuildingTimeUI();
    }

    /// <summary>What stood in the fog, and what falls as loot, is ready for nothing.</summary>
    public override void FogUnLock(bool actualUnlock, bool isFly)
    {
        base.FogUnLock(actualUnlock, isFly);
        if (!IsUnderConstruction)
            ActiveBuilding(actualUnlock);
        UpdateView();
    }

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        UpdateView();
    }

    public override void UpdateView()
    {
        // In the fog and on enclosed tiles one sees the whole piece, because it will be one.
        bool isSketch = Building.isFake && IsInReach;
        string real = Building.GetRealObid();
        ShowPicture(PictureOf(real), isSketch ? Sprites.Find(real + "_sketch") : null);
        ShowRedPoint(isSketch && !IsUnderConstruction, MarkPlace);
        ShowMaxHightEffect();
    }

    public override void ShowMaxHightEffect() => ShineIf(data.IsMaxLevel());

    public override void ActualUnlockPiece()
    {
        if (data.IsMaxLevel())
            EventDefine.REFRESH_CHANGE.Send();
        if (!Building.isFake)
            base.ActualUnlockPiece();
    }

    public override void OpenUI()
    {
        base.OpenUI();
        CheckBuildingTips();
    }

    /// <summary>Offers to build it, or to end the work that runs. Its last seconds end at once.</summary>
    /// <returns>False: it is no sketch.</returns>
    public bool CheckBuildingTips()
    {
        Board.SetInvalidTime();
        if (!Building.isFake || AttachTileData is null)
            return false;
        if (!IsUnderConstruction)
        {
            if (!IsOffering)
                Offer(() => UIEventBuildingTipsLogic.Create(Over(BubbleHeight), GetCastTime(), Building.GetRealObid(), data.pieceType.level, StartBuilding));
        }
        else if (Timing.IsFree)
        {
            BuildingFinished();
        }
        else
        {
            Windows.EventCompleteNow(Timing.SecondsLeft, BuildingFinished, this).Open();
        }
        return true;
    }

    /// <summary>Seconds of the whole work: as they were fixed at its start, else what a start now would take.</summary>
    public int GetCastTime() => data.castTime > 0 ? data.castTime : TableSeconds;

    /// <summary>The caller takes the price.</summary>
    /// <returns>False: it is no sketch any more, or it is being built already.</returns>
    public bool StartBuilding()
    {
        if (!Building.isFake || IsUnderConstruction)
            return false;
        (data.startTime, data.castTime) = (Utils.GetTimeStamp(), GetCastTime());
        Save();
        CloseOffer();
        UpdateView();
        ShowBuildingTimeUI();
        return true;
    }

    /// <summary>Finishes the running work, and pays for it; a second call does no harm.</summary>
    public void BuildingFinished()
    {
        if (!IsUnderConstruction || AttachTileData is null)
            return;
        (data.startTime, data.castTime) = (0, 0);
        HideBuildingTimeUI();
        StopColours();
        ActiveBuilding();
        LandManager.Instance.UpdateMergeRewards([data], Tile);
        CreateTokenSprite();
        NewAnimate(isFly: false);
        AudioManager.PlaySound("build_done");
    }

    public override void BeginDrag()
    {
        base.BeginDrag();
        HideCountdownForDrag();
    }

    public override void EndDrag()
    {
        base.EndDrag();
        ShowCountdownAfterDrag();
    }

    public override void Destory()
    {
        HideBuildingTimeUI();
        HideRedPoint();
        base.Destory();
    }

    protected override UIBuildingTimeLogic CreateCountdown(Vector2 place, int seconds, Action ended) => UILandBuildingTimeLogic.Create(place, seconds, ended);

    /// <summary>Shows the running work, or finishes it if its time is over.</summary>
    private void ShowBuildingTimeUI()
    {
        if (!IsUnderConstruction || AttachTileData is null)
            return;
        if (Timing.SecondsLeft <= 0)
        {
            BuildingFinished();
            return;
        }
        ShowCountdown(Timing.SecondsLeft, BuildingFinished);
        GrowColours();
    }

    /// <summary>A sketch becomes its building. Only one that the player can reach counts as discovered.</summary>
    /// <param name="actualUnlock">False: its tile is about to be enclosed.</param>
    private void ActiveBuilding(bool actualUnlock = true)
    {
        if (!Building.isFake || AttachTileData is null)
            return;
        Building.SetNotFake();
        Host.Name = obid;
        Save();
        UpdateView();
        if (actualUnlock && IsInReach)
            ActualUnlockPiece();
    }

    private void Save() => DataEventLand.Instance.UpdatePieces(this);
}
