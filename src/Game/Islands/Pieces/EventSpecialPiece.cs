using System.Numerics;
using CorvellGame;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>A creature of an event island. A new one drops buildings once, and one that a merge has raised pays tokens.</summary>
public sealed class EventSpecialPiece : Piece
{
    private const float SecondsUntilDrop = 1;
    private const string FirePit = "E_SP_M";

    private static readonly Vector2 MaxTipPlace = new(34, 60);

    private SceneObject? maxTip;
    private SceneObject? eff_Bonfire_fire1;

    /// <summary>Its gifts fall in a moment. Those that find no room then wait in its bubble.</summary>
    public bool IsAboutToDrop { get; private set; }

    private EventSpecialData Creature => (EventSpecialData)data;

    /// <summary>All steps of the track are reached and the final building is found, so more buildings would be of no use.</summary>
    private static bool IsEventComplete
    {
        get
        {
            RushDataSave slot = DataRush.Instance.EventSlot;
            return RushManager.Instance.GetCurrEventData()?.Count == slot.stepRewards.Count
                && CollectionManager.Instance.GetEventBuildingList(slot.currentRush) is [{ Icons: [.., { } last] }, ..]
                && !last.Contains("E_SP", StringComparison.Ordinal)
                && DataEventLand.Instance.GetCollectionById(last) is not null;
        }
    }

    public override void Init()
    {
        base.Init();
        ShowDesertFire();
        ShowMaxTip();
    }

    public override void MergeOperation()
    {
        base.MergeOperation();
        if (Creature.isNewGeneration)
            CreateTokenSprite();
    }

    public override void ActualUnlockPiece()
    {
        bool wasKnown = DataEventLand.Instance.GetCollectionById(obid) is not null;
        EventDefine.EVENT_LAND_ACTUAL_UNLOCK_PIECE.Send(data);
        ShowMaxTip();
        // A board whose event is over notes no discovery, and must not celebrate it again and again.
        if (data.IsMaxLevel() && !wasKnown && DataEventLand.Instance.GetCollectionById(obid) is not null)
        {
            GameManager.Instance.CreditForWindow(Define.Currency.EVENTENERGY, UIMaxLevelCompletedLogic.Energy, Define.CurrencyChangeType.ISLAND);
            Windows.MaxLevelCompleted(obid).Push(delay: 1, isDue: () => RushIsland.IsShown);
        }
        if (data.pieceType.level >= data.GetMaxLevel() - 1)
        {
            EventDefine.REFRESH_CHANGE.Send();
            EventDefine.REFRESH_EVENT_CHANGE_PROGRESS.Send();
        }
        if (data.newCreatePiece && Creature.IsCreatePieceSpawn)
            UpdatePieceSpawnRewards();
        data.newCreatePiece = false;
    }

    public override void OpenUI()
    {
        base.OpenUI();
        if (data.loots.Count == 0)
            return;
        DropLoots();
        Board.SetInvalidTime();
    }

    public override void OpenLootsTips()
    {
        if (!IsAboutToDrop)
            base.OpenLootsTips();
    }

    /// <summary>Its gifts are saved with it at once, and fall a moment later.</summary>
    private void UpdatePieceSpawnRewards()
    {
        if (IsEventComplete || PieceManager.Instance.GetPieceSpawnConfig(obid) is not { } gifts)
            return;
        foreach ((string gift, int amount) in PieceManager.Instance.ResolveFamilies(gifts.SpawnPieces.Select(gift => KeyValuePair.Create(gift.Currency, gift.Amount))))
            data.loots[gift] = data.loots.GetValueOrDefault(gift) + amount;
        DataEventLand.Instance.UpdatePieces(this);
        IsAboutToDrop = true;
        CloseLootsTips();
        After(SecondsUntilDrop, () => Run(DropWhenLanded()));
    }

    /// <summary>One that comes of an exchange is still on its way after that moment.</summary>
    private IEnumerator<Wait> DropWhenLanded()
    {
        while (AttachTileData is { IsLocked: true })
            yield return Wait.Frame;
        DropLoots();
    }

    private void DropLoots()
    {
        IsAboutToDrop = false;
        if (AttachTileData is not { } tile || data.loots.Count == 0)
            return;
        data.loots = GameManager.Instance.LandLooksDrop(tile, data.loots);
        DataEventLand.Instance.UpdatePieces(this);
        OpenLootsTips();
    }

    /// <summary>On an island with hosts, the top of the chain is marked: it is only good for an exchange.</summary>
    private void ShowMaxTip() =>
        ShowLoop(ref maxTip, "Event/Event_UIMaxTip", data.IsMaxLevel() && !string.IsNullOrWhiteSpace(LandManager.Instance.Island.NPCIcon), Transform, MaxTipPlace);

    /// <summary>An island with fire pits brings their flames along.</summary>
    private void ShowDesertFire()
    {
        string flames = $"Event/eff_Bonfire_fire{obid[^1]}";
        if (obid.Contains(FirePit, StringComparison.Ordinal) && Templates.Has(EffectPool.InUsualFolder + flames))
            ShowLoop(ref eff_Bonfire_fire1, flames, isShown: true, Parts.uiImageParent);
    }
}
