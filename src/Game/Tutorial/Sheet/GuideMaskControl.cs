using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>Lays dusk over the island during the lessons, with pools of light over the tiles that a step is about.</summary>
public sealed class GuideMaskControl : UIBase
{
    private const int FirstFreeStep = 12;
    private const int FirstPlantHole = 2;
    private const int FirstPlantStep = 6;
    private const int GlobeHole = 10;
    private const int PairHole = 11;
    private const float SecondsBeforeArrow = 0.6f;
    private const float SecondsOfDusk = 0.5f;

    private static readonly PositionObject GlobeTile = new(20, 11);

    /// <summary>Board units from a character's place to the tip of the arrow.</summary>
    private static readonly Vector2 OverHead = new(-5, 165);

    private List<GuideHole> _holes = [];
    private UIPiece? _pointedAt;
    private int _timer = -1;

    /// <summary>All of the mask; it is destroyed when the lessons are over.</summary>
    public required Transform NewGuideTra { get; init; }

    /// <summary>The sheet, with the holes below it.</summary>
    public required SceneObject guideBkg { get; init; }

    /// <summary>Carries the arrow, in the layer of the guide.</summary>
    public required Transform ArrowPlace { get; init; }

    /// <summary>Made at its first use.</summary>
    public GuidePicture? OtherGuideTra { get; private set; }

    /// <summary>The sheet lies over the island.</summary>
    public bool IsCovering => guideBkg != null && guideBkg.IsActiveInScene;

    public void InitGuide()
    {
        NewGuideTra.Active = true;
        _holes = guideBkg.GetAll<GuideHole>(inactive: true);
        RestarGuide();
    }

    /// <summary>Shows what belongs to a step, whichever step was shown before.</summary>
    public void SwtichMask(int step)
    {
        if (NewGuideTra == null)
            return;
        ShowSheet(step);
        StopPointing();
        switch (step)
        {
            case 2:
                MaskFadeIn(0, playAni: true);
                break;
            case 3:
                SwapHole(0, 1);
                _timer = AddTimer(SecondsBeforeArrow, _ => PointAtCharacter());
                break;
            case >= FirstPlantStep and < FirstFreeStep:
                ShowPlantHoles(FirstPlantHole + step - FirstPlantStep);
                break;
            case FirstFreeStep:
                RestarGuide();
                break;
            case 23:
                MaskFadeIn(8, playAni: false);
                break;
            case 24:
                SwapHole(8, 9);
                break;
            case 27:
                SwapHole(9, GlobeHole);
                break;
            case 28:
                MaskFadeIn(GlobeHole, playAni: false);
                MaskFadeIn(PairHole, playAni: false);
                ShowBoostCRPosition();
                break;
            case 29:
                FinishGuide();
                Windows.MagicBallPopUp().Open();
                break;
        }
    }

    public void MaskFadeIn(int index, bool playAni) => _holes[index].FadeIn(playAni);

    public void MaskFade(int index) => _holes[index].FadeOut();

    public void RestarGuide()
    {
        foreach (GuideHole hole in _holes)
            hole.Init();
    }

    /// <summary>Leaves one pool over each tile of the pair, and one over the magic ball's tile if something stands there.</summary>
    public void ShowBoostCRPosition()
    {
        UIMap? board = UIMap.Current;
        if (board != null && MapManager.Instance.GetTileByXY(GlobeTile) is { } tile && board.GetGrassByTile(tile) is { } grass && grass.Piece != null)
        {
            MaskFade(GlobeHole);
            return;
        }
        _holes[GlobeHole].FadeOutItem(0);
        _holes[GlobeHole].FadeOutItem(2);
        _holes[PairHole].FadeOutItem(0);
    }

    public void FinishGuide() => NewGuideTra.Active = false;

    public void ShowTravelGuide() => NewGuideTra.Active = true;

    public void CloseGuideMask() => Active = false;

    /// <summary>Lays dusk over everything but a picture.</summary>
    /// <inheritdoc cref="GuidePicture.Show"/>
    public void creGameMask(Sprite sprite, Vector2 place)
    {
        if (OtherGuideTra == null)
            OtherGuideTra = Templates.Make("Prefabs/UI/GuidePicture", Host).Require<GuidePicture>();
        OtherGuideTra.Show(sprite, place);
    }

    public void closeGameMask()
    {
        if (OtherGuideTra != null)
            OtherGuideTra.Hide();
    }

    /// <summary>Takes the mask away for good.</summary>
    internal void Remove()
    {
        StopPointing();
        if (NewGuideTra != null)
            NewGuideTra.Host.Destroy();
    }

    protected override void OnLateFrame()
    {
        if (_pointedAt != null)
            ArrowPlace.Position = UIControl.GameToUiPosition(_pointedAt.Transform.Position + OverHead);
    }

    /// <summary>Dusk falls softly, and not before there is a pool of light in it: Vessa lands in broad day.</summary>
    private void ShowSheet(int step)
    {
        CanvasGroup dusk = guideBkg.Require<CanvasGroup>();
        if (!guideBkg.Active)
            dusk.Alpha = 0;
        guideBkg.Active = step is < FirstFreeStep or 23 or 24 or 27 or 28;
        dusk.FadeTo(step > 1 ? 1 : 0, SecondsOfDusk);
    }

    private void SwapHole(int old, int next)
    {
        MaskFade(old);
        MaskFadeIn(next, playAni: false);
    }

    /// <summary>The earlier holes stay open, because what was made there is needed again.</summary>
    private void ShowPlantHoles(int newest)
    {
        MaskFade(1);
        for (int index = FirstPlantHole; index <= newest; index++)
            MaskFadeIn(index, playAni: index == newest);
    }

    private void PointAtCharacter()
    {
        UIMap? board = UIMap.Current;
        if (board == null || board.GetAllCharacter() is not [UIPiece first, ..])
            return;
        _pointedAt = first;
        ShowGuideArrow(Vector2.Zero, ArrowPlace, 0);
    }

    private void StopPointing()
    {
        TimerManager.Delete(_timer);
        _timer = -1;
        _pointedAt = null;
        HideGuideArrow();
    }
}
