using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Coins, crystals or mana on the ground. A tap offers to pick them up; during the lessons it does so at once.</summary>
public sealed class UICurrency : UIPiece
{
    private SceneObject? _lightEffect;

    private static bool IsInLessons => !GuideManager.Instance.IsGuideFinished();

    private Define.Currency Kind => ((Currency)data).objType;

    private string Light => $"eff_{obid}_light";

    public static void PlayPickUpSound(Define.Currency kind) => AudioManager.PlaySound(kind switch
    {
        Define.Currency.COIN => "CoinClick",
        Define.Currency.CRYSTAL => "DiamondClick",
        _ => "EnergyClick",
    });

    public override void Init()
    {
        base.Init();
        ShowLightEffect();
    }

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        if (isPurple)
            HideLightEffect();
        else
            ShowLightEffect();
    }

    public override void ShowIdle() => ShowHarvest();

    /// <summary>The top level breathes: merging cannot make it richer.</summary>
    public void ShowHarvest()
    {
        if (data.level == data.GetMaxLevel())
            PlayIdle("effects_building_state1");
    }

    public void ShowLightEffect() => ShowLoop(ref _lightEffect, Light, ((Currency)data).IsRich && IsInReach, Parts.uiImage.Transform);

    public void HideLightEffect() => ShowLoop(ref _lightEffect, Light, isShown: false, Parts.uiImage.Transform);

    public override void FogUnLock(bool actualUnlock, bool isFly)
    {
        base.FogUnLock(actualUnlock, isFly);
        if (!isJump)
            ShowArrowDelay(-1);
    }

    public override void AfterWithJumpTo() => ShowArrowDelay(-1);

    /// <summary>A beginner is shown the mana that he finds, one piece at a time, until he has cleared the hill with it.</summary>
    public override void ShowArrowDelay(float delay)
    {
        if (IsInLessons && ManaOn(Board).Any(other => other != this && other.isShowArrow))
            return;
        if (RenewArrow(delay, isWanted: IsInLessons ? !DataMap.Instance.IsClearArea(LessonAreas.Hill) : delay > 0))
            LeadCameraHere();
    }

    /// <summary>For a player who looks for mana: the camera goes there.</summary>
    /// <param name="delay">Seconds; with 0 or less an arrow stays during the lessons, and is only taken away after them.</param>
    public void ShowArrow(float delay)
    {
        if (RenewArrow(delay, isWanted: IsInLessons || delay > 0))
            Board.CameraMoveToAsked(this);
    }

    public override void OpenUI()
    {
        if (Kind is Define.Currency.COIN or Define.Currency.CRYSTAL && data.level <= 1)
        {
            GameManager.Instance.ShowTip(Tip.TooSmallToCollect);
            return;
        }
        if (IsInLessons)
        {
            Collect();
            return;
        }
        base.OpenUI();
        if (!IsOffering)
            Offer(() => UICollectPopupLogic.Create(this, Collect));
    }

    /// <summary>An arrow stays.</summary>
    public override void CloseOperation() => CloseOffer();

    public override void Destory() => HideLightEffect();

    /// <summary>Only mana is pointed at.</summary>
    /// <returns>A new arrow is shown.</returns>
    private bool RenewArrow(float delay, bool isWanted)
    {
        if (AttachGrass is not { FogStatus: TileFog.None })
            return false;
        HideArrowDelay();
        if (isWanted && Kind == Define.Currency.MANA)
            ShowBaseDelay(delay);
        return isShowArrow;
    }

    private void Collect()
    {
        UIGrass? tile = AttachGrass;
        if (tile == null || PieceManager.Instance.GetPieceById(obid) is not { } worth)
            return;
        Vector2 place = Transform.Position;
        EffectPool.Instance.PlayEffect("effects_harvestglow", place);
        PlayPickUpSound(Kind);
        (MergeObject piece, UIMap board) = (data, Board);
        tile.RemovePiece(destroy: true);
        GameManager.Instance.PayAll(worth.spawnResources, place, Define.CurrencyChangeType.PIECE);
        foreach ((Define.Currency currency, int amount) in worth.spawnResources)
            EventDefine.MAP_RESOURCE_DATA_EXCHANGE_01.Send(currency, -amount);
        EventDefine.CLICK_MAP_PIECE.Send(piece);
        if (piece is Currency { objType: Define.Currency.MANA })
            PassArrowOn(board);
    }

    private static IEnumerable<UIPiece> ManaOn(UIMap board) =>
        board.Pieces.Where(piece => piece.data is Currency { objType: Define.Currency.MANA, IsAvailable: true });

    /// <summary>With enough mana for an area its badge asks for the player instead.</summary>
    private static void PassArrowOn(UIMap board)
    {
        bool isEnough = board.Badges.Any(badge => badge.IsManaEnough());
        UIPiece? next = IsInLessons && !isEnough ? ManaOn(board).FirstOrDefault() : null;
        if (next != null)
            next.ShowArrowDelay(-1);
    }
}
