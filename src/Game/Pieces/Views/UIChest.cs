using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>A chest: a tap tells what can be in it, and opened it spills that over the board. What finds no room stays inside.</summary>
public sealed class UIChest : UIContainer
{
    /// <summary>The contents jump out when the chest has swollen, just before its picture is gone.</summary>
    private const float SecondsUntilBurst = 0.3f;

    /// <summary>The lowest special that pays tokens of a season.</summary>
    private const string FirstSpecial = "SN_A2";

    protected override bool IsWantedByRush => RushManager.Instance.IsActiveChest();

    private Chest Chest => (Chest)data;

    /// <summary>A season's chest of a player who has not cleared a cell yet.</summary>
    private bool LeadsIntoSeason => obid.Contains("SN_CH", StringComparison.Ordinal) && DataSeason.Instance.GetIsFirstOpenActivityUI();

    public override void Init()
    {
        base.Init();
        ShowStarEffect();
        ShowMaxHightEffect();
        PointAtFirstChest();
    }

    public override void FogUnLock(bool actualUnlock, bool isFly)
    {
        base.FogUnLock(actualUnlock, isFly);
        PointAtFirstChest();
    }

    public override void MergeOperation()
    {
        base.MergeOperation();
        if (data.level is 2 or 3)
            RushManager.Instance.CreateChestActivitySprite(data.level == 2 ? RushManager.FiveTokens : RushManager.TenTokens, Tile.PiecePlace);
    }

    public override void ActualUnlockPiece()
    {
        if (LeadsIntoSeason && data.IsAvailable)
        {
            if (data.loots.TryAdd(FirstSpecial, 1))
                UIMap.Save(this);
            ShowBaseDelay(-1);
        }
        base.ActualUnlockPiece();
    }

    public override void CreateTokenSprite() => RushManager.Instance.CreateChestActivitySprite(obid, Tile.PiecePlace);

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        ShowStarEffect();
        ShowMaxHightEffect();
    }

    /// <summary>A character's suitcase shines too.</summary>
    public override void ShowMaxHightEffect() => ShineIf(obid == "CH_NPC" || !data.IsMergeableLevel(data.level));

    public override void AfterWithJumpTo()
    {
        base.AfterWithJumpTo();
        ShowArrowDelay(-1);
    }

    /// <summary>Only until the story has taught the player to open such a chest.</summary>
    public override void ShowArrowDelay(float delay)
    {
        if (Chest.isFree && !DataQuest.Instance.CheckQuestFinished(QuestFinder.MarketChest))
            ForceShowArrowDelay(delay);
        else if (!Chest.isFree && !DataQuest.Instance.CheckQuestRewarded("10_OpenChest"))
            ShowBaseDelay(delay);
    }

    public override void OpenUI()
    {
        base.OpenUI();
        Windows.Chests(data, OpenChest).Open();
    }

    public void OpenChest()
    {
        // The window calls this some time after its button was pressed, and a merge may have taken the chest meanwhile.
        if (AttachGrass is not { Locked: false })
            return;
        var held = new OrderedDictionary<string, int>(PiecesReproductionManager.Instance.GetObidByCharacterId(data.loots));
        if (Spill(CreatePieceSource.OpenChest, SecondsUntilBurst))
            Burst();
        else
            LooksClickAnimate();
        TAEvent.SendEvent(TAEvent.OPEN_CHEST, new OrderedDictionary<string, object?>
        {
            ["item_id"] = obid,
            ["change_type"] = GetChestType(),
            ["id"] = held.Select(loot => (loot.Key, Dropped: loot.Value - data.loots.GetValueOrDefault(loot.Key))).Where(loot => loot.Dropped > 0).ToDictionary(),
        });
    }

    /// <summary>Its sort, for the analytics.</summary>
    public string GetChestType() => Chest.objType switch
    {
        Define.BuildingType.TR => "ruby",
        >= Define.BuildingType.A => "build",
        _ when obid.Contains("CH_NPC", StringComparison.Ordinal) => "npc",
        _ when obid.Contains("SN_CH", StringComparison.Ordinal) => "season",
        _ => "",
    };

    protected override OrderedDictionary<string, int> RollContents() => GameManager.Instance.CalChestObjects(Chest);

    protected override void RollAgain()
    {
        base.RollAgain();
        if (LeadsIntoSeason)
            data.loots.TryAdd(FirstSpecial, 1);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Listen(EventDefine.CASTLE_ACTIVE, () =>
        {
            // Only these hold buildings of the castle in hand.
            if (Chest.objType == Define.BuildingType.GN)
                LevelUpRefreshLoot();
        });
    }

    /// <summary>The first chest that a player meets lies on the beach.</summary>
    private void PointAtFirstChest()
    {
        if (!Chest.isFree && IsInReach && AreaId == LessonAreas.Beach && !Board.Pieces.Any(piece => piece is UIChest { isShowArrow: true }))
            ShowArrowDelay(-1);
    }

    private void Burst()
    {
        EffectPool.Instance.PlayEffect("effects_chestopen", Tile.PiecePlace + new Vector2(0, BoardGrid.Foot));
        AudioManager.PlaySound("BoxOpen");
        CreateTokenSprite();
        RemoveClickAnimate();
        if (Chest.objType == Define.BuildingType.TR)
            EventDefine.MAP_RESOURCE_DATA_CHEST.Send(obid);
        EventDefine.OPEN_CHEST.Send(Chest);
    }
}
