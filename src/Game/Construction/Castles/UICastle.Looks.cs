using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <content>Its picture, its signs and its clips.</content>
public sealed partial class UICastle
{
    private bool _isPreviewing;

    /// <summary>The tip of a sign or of the loot bubble over the piece's position.</summary>
    public float SignHeight => FigureHeight + (Castle.isBase ? 0 : RoomOfStars);

    /// <summary>Half way up to its sign: seen from its foot, the roof would be beyond the screen.</summary>
    public override Vector2 CameraPlace => Transform.Position + new Vector2(0, (SignHeight + CastleSigns.Height) / 2);

    protected override float BubbleHeight => FigureHeight - 8;

    protected override float CountdownHeight => -48;

    /// <summary>Over the stars, where no sign stands during a wait.</summary>
    protected override Vector2 FlagPlace => new(0, SignHeight);

    protected internal override float ArrowHeight => SignHeight + (Signs.IsShown ? CastleSigns.Height : 0);

    private CastleSigns Signs => Host.Require<CastleSigns>();

    private int BuildingsSeen => Math.Clamp(Castle.buildingIndexs.Count - _buildingsOnTheWay, 0, Castle.BuildingsOfSite);

    public override void UpdateView()
    {
        Sprite? castle = SpritesManager.Instance.GetSpriteById(obid);
        if (IsWaitingSite)
            ShowPicture(Sprites.Get($"{obid}_site_{BuildingsSeen}"));
        else
            ShowPicture(castle, IsUnderConstruction ? Sprites.Get($"{obid}_sketch") : null);
        ShowDust(IsUnderConstruction);
        RefreshData();
    }

    /// <summary>Brings the signs and the gate up to date.</summary>
    public void RefreshData()
    {
        if (AttachGrass is { FogStatus: TileFog.None })
            ProcessUnearthTime();
        ShowSigns();
    }

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        RefreshData();
    }

    public override void ClickAnimate() => Transform.PunchScale(0.01f, 0.15f).Done(() => Transform.SetScale(1));

    /// <summary>It has taken a building.</summary>
    public void UpgradeAnimate() => Play("effects_building_upgrade2");

    public override void ShowArrowDelay(float delay)
    {
        if (IsInReach)
            base.ShowArrowDelay(delay);
    }

    /// <summary>While a building of its chain is dragged, a built castle shows that it would take it.</summary>
    public void ShowPreview(bool isShown)
    {
        if (_isPreviewing == isShown)
            return;
        _isPreviewing = Parts.uiHighlight.Active = isShown;
        EmptyAnimate();
        ShowIdle();
        ShowStarPreview(isShown);
    }

    public override void ShowIdle()
    {
        if (_isPreviewing)
            PlayIdle("CastlePlay");
    }

    /// <summary>Around a built castle it is thin, because it stays for hours.</summary>
    private void ShowDust(bool isShown)
    {
        if (Parts.uiCloud == null)
            return;
        Parts.uiCloud.Active = isShown;
        Parts.uiCloud.GetOrAdd<CanvasGroup>().Alpha = Castle.isBase ? 1 : 0.35f;
    }

    private void ShowSigns()
    {
        Signs.Lift(this, SignHeight);
        if (!IsInReach || IsOffering || IsUnderConstruction)
            Signs.Hide();
        else if (Castle.isBase && BuildingsSeen < Castle.BuildingsOfSite)
            Signs.ShowNeed(SpritesManager.Instance.GetSpriteById(Castle.TopBuilding), BuildingsSeen, Castle.BuildingsOfSite);
        else if (Castle.isBase)
            Signs.ShowDeed("icon_hammer");
        else if (CanOpenGate)
            Signs.ShowDeed("icon_gate");
        else
            Signs.Hide();
    }

    /// <summary>The build bubble takes the place of the sign, and many things can close it.</summary>
    private IEnumerator<Wait> MakeWayForBubble()
    {
        ShowSigns();
        while (IsOffering)
            yield return Wait.Frame;
        ShowSigns();
    }
}
