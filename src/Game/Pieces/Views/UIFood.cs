/*
 * Keeps the loot of a dish in step with its taps. Init fills an empty dish from its recipe, and
 * OpenUI hands the loot to LooksDrop and stores what comes back. While something is left the dish
 * stays and can be tapped again; once nothing is left it is removed.
 */
using Engine;

namespace Quillmere;

/// <summary>A dish. A tap spills what its recipe promises.</summary>
public sealed class UIFood : UIPiece
{
    private const float SecondsOfArrow = 5;
    private const float SecondsOfLeaving = 0.13f;

    private static bool IsForBeginner => !GuideManager.Instance.IsGuideFinished() && !DataMap.Instance.IsClearArea(LessonAreas.Beach);

    protected override bool IsWantedByRush => IsCooked && RushManager.Instance.IsActiveOrder();

    /// <summary>A character made it; it is no gift.</summary>
    private bool IsCooked => data.createPieceSource == CreatePieceSource.Character;

    public override void Init()
    {
        // A dish with loot left over from an earlier tap keeps just that; only an empty one is
        // filled.
        if (data.loots.Count == 0)
            Fill();
        base.Init();
        if (data.newCreatePiece && IsInReach)
            NewAnimate(isFly: false);
        ShowStarEffect();
    }

    public override void CreateTokenSprite() => RushManager.Instance.CreateOrderActivitySprite(obid, Tile.PiecePlace);

    /// <summary>It hops instead.</summary>
    public override void OpenLootsTips()
    {
    }

    public override void ShowIdle() => ShowHarvest();

    public void ShowHarvest() => PlayIdle("effects_building_harvesttips1");

    /// <summary>A beginner's arrow stays, because the window of his first order's quest covers those seconds.</summary>
    public override void AfterWithJumpTo() => ShowArrowDelay(IsForBeginner ? -1 : SecondsOfArrow);

    public override void ShowArrowDelay(float delay)
    {
        // With -1 only a beginner gets an arrow; with 5 anybody does, if the tile is free of fog.
        if (AttachGrass is { FogStatus: TileFog.None } && (delay > 0 || IsForBeginner))
            ForceShowArrowDelay(delay);
    }

    public override void OpenUI()
    {
        UIGrass? tile = AttachGrass;
        // One without a recipe waits for a game that knows it.
        if (tile == null || data.loots.Count == 0)
            return;
        data.loots = GameManager.Instance.LooksDrop(tile, data.loots, delay: SecondsOfLeaving);
        if (data.loots.Count > 0)
        {
            // Saved after each partial spill, so that loot already on the board is not given again
            // after a reload.
            UIMap.Save(this);
            LooksClickAnimate();
            return;
        }
        EffectPool.Instance.PlayEffect("effects_harvestglow", Transform.Position);
        if (IsCooked)
            CreateTokenSprite();
        FastRemoveClickAnimate();
    }

    private void Fill()
    {
        if (GameOrderManager.Instance.GetGameOrder(obid) is not { } recipe)
        {
            Log.Warn($"Nobody knows what is in the dish \"{obid}\". It stays as it is.");
            return;
        }
        // A copy, so that the dish does not share one dictionary with the recipe.
        data.loots = new OrderedDictionary<string, int>(recipe.rewards);
        UIMap.Save(this);
    }
}
