/*
 * Draws the state that the other half of the class keeps in the plant's record: fences and
 * picture, star, glitter, rain, arrow and the bar over a withered plant. Nothing here changes that
 * record, so whoever changes level, curLimit or the time stamps has to call the matching method
 * afterwards, as StartNextCollect does with UpdateView. The loop effects and the bar live in
 * fields of this view, and RemoveLooks ends the star, the rain and the bar when Destory runs.
 */
using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.UI;

namespace Quillmere;

/// <content>The signs by which a plant tells what can be done with it.</content>
public sealed partial class UIPlant
{
    private const int LastLevelWithArrows = 3;

    private SceneObject? _tipBar;
    private SceneObject? _glitter;
    private SceneObject? _rain;
    private SceneObject? _star;

    public override void UpdateView()
    {
        base.UpdateView();
        // A withered plant is still at the Bearing level, with curLimit at 0, so the whole fence
        // has to exclude it explicitly.
        Parts.ShowFences(isWhole: Plant.level == Plant.Bearing && !IsWithered, isRuined: IsWithered);
        // Withering wins over regrowth. With neither, or if no sprite is found, bare is null and
        // the picture from the base call stays.
        Sprite? bare = IsWithered ? SpritesManager.Instance.GetOBPlantSprite(Rule?.Obstacle ?? obid) : IsRegrowing ? Sprites.Find($"{obid}_lock") : null;
        if (bare is not null)
            ShowPicture(bare);
        ShowTipBar();
    }

    public override void ShowIdle() => ShowHarvest();

    /// <summary>Ripe fruit hops.</summary>
    public void ShowHarvest()
    {
        if (Plant.level == Plant.Ripe)
            PlayIdle("effects_building_harvesttips1");
    }

    /// <summary>
    /// Ripeness replaces the base's rush condition, and the effect sits in its own field.
    /// </summary>
    public override void ShowStarEffect() => ShowLoop(ref _star, "effects_building_star", Plant.level == Plant.Ripe && IsInReach, Transform);

    public override void OpenLootsTips()
    {
        base.OpenLootsTips();
        ShowGlitter();
    }

    public override void CloseLootsTips()
    {
        base.CloseLootsTips();
        ShowGlitter();
    }

    /// <summary>An enclosed plant keeps its harvest until a path leads to it again.</summary>
    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        ShowStarEffect();
        if (isPurple)
        {
            CloseOffer();
            CloseLootsTips();
        }
        else if (uiLootTips == null)
        {
            // Only if no bubble is open yet. CheckLoot gives nothing out while uiLootTips is null.
            OpenLootsTips();
        }
    }

    public override void FogUnLock(bool actualUnlock, bool isFly)
    {
        base.FogUnLock(actualUnlock, isFly);
        ShowTipBar();
    }

    /// <summary>Only beginners are shown the ripe fruit.</summary>
    public override void ShowArrowDelay(float delay)
    {
        if (Plant.level != Plant.Ripe || AttachGrass is not { FogStatus: TileFog.None } || LevelManager.Instance.GetUserLevel() > LastLevelWithArrows)
            return;
        ShowBaseDelay(delay);
        LeadCameraHere();
    }

    /// <summary>One arrow is enough for a harvest that one tap gathers.</summary>
    public override void AfterWithJumpTo()
    {
        if (GuideManager.Instance.IsLeadingOn)
            return;
        // With auto-collect on, one arrow on any piece of the same obid suppresses this one; with
        // it off, each ripe plant needs its own tap.
        if (!DataSetting.Instance.GetAutoCollect() || !Board.GetAllPiecesByObid(obid).Exists(fruit => fruit.isShowArrow))
            ShowArrowDelay(-1);
    }

    public override void OpenOperation() => HideTipBar();

    public override void CloseOperation()
    {
        base.CloseOperation();
        ShowTipBar();
    }

    /// <summary>For a withered plant. While it is being cleared, the countdown stands in that place.</summary>
    public void ShowTipBar()
    {
        // Returning leaves a visible bar as it is, so StartClearing has to call HideTipBar itself.
        if (!IsWithered || Plant.lastActiveTime > 0 || AttachGrass is not { FogStatus: TileFog.None })
            return;
        // Built on first need, then only switched on and off.
        if (_tipBar == null)
        {
            _tipBar = Templates.Make("Prefabs/UI/UIPlantTipBar", Host);
            _tipBar.Transform.LocalPosition = new Vector2(0, 15);
            _tipBar.Transform.SetScale(0.7f);
        }
        _tipBar.Active = true;
    }

    public void HideTipBar()
    {
        if (_tipBar != null)
            _tipBar.Active = false;
    }

    /// <summary>
    /// Reads uiLootTips, so callers run the base method first.
    /// </summary>
    private void ShowGlitter() => ShowLoop(ref _glitter, "effects_harvesttips01", uiLootTips != null, Transform);

    private void ShowRain(bool isShown) => ShowLoop(ref _rain, "effects_glowthtips01", isShown, Transform, new Vector2(0, BoardGrid.Foot));

    private void RemoveLooks()
    {
        ShowRain(false);
        ShowLoop(ref _star, "effects_building_star", isShown: false, Transform);
        if (_tipBar != null)
            _tipBar.Destroy();
    }
}
