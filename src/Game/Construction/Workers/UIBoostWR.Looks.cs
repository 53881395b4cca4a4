/*
 * Keeps the pictures of a piece in step with its state: a looping glow on the lower levels, and a
 * moving figure with one of two bars at the top level. The overrides run the base piece's step and
 * then show or hide what the new state calls for. Each field holds what is shown now and is null
 * when nothing is, so showing or hiding twice does no harm. The lit constructions are kept as
 * well, so that exactly those are put back afterwards.
 */
using CorvellGame;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <content>The glow of the lower levels, the red worker's figure and bars, and the light on what would take him.</content>
public sealed partial class UIBoostWR
{
    private const string FigureEffect = "char_worker2";

    private SceneObject? _glow;
    private SceneObject? _figure;
    private UIBase? _bar;
    private UIBase? _miniBar;
    private List<UIConstruction>? _litTargets;

    private string Glow => $"eff_{obid}_gx";

    private bool IsOutOfFog => AttachGrass is { FogStatus: TileFog.None };

    /// <summary>
    /// While a job has him useWorker is false and no bar can appear, so he must be set idle before
    /// a bar is asked for.
    /// </summary>
    private bool CanShowBars => IsTopLevel && IsOutOfFog && useWorker;

    public override void Init()
    {
        base.Init();
        ShowRedMiniBar();
        ShowEffect();
    }

    public override void FogUnLock(bool actualUnlock, bool isFly)
    {
        base.FogUnLock(actualUnlock, isFly);
        ShowEffect();
    }

    public override void SetGray(bool isGray)
    {
        // ShowFigure does nothing while a figure exists, so the old one has to go first for the
        // new state to decide whether he gets another.
        HideFigure();
        base.SetGray(isGray);
        ShowFigure();
        if (isGray)
            HideLightEffect();
        else
            ShowEffect();
    }

    public override void SetPurple(bool isPurple)
    {
        HideFigure();
        base.SetPurple(isPurple);
        ShowFigure();
    }

    public override void OpenUI()
    {
        base.OpenUI();
        ShowRedBar();
    }

    public override void CloseOperation()
    {
        base.CloseOperation();
        HideRedBar();
        ShowRedMiniBar();
    }

    public override void BeginDrag()
    {
        base.BeginDrag();
        HideRedBar();
        HideRedMiniBar();
    }

    public override void EndDrag()
    {
        base.EndDrag();
        // A shaky click is a drag and a tap in one, and its large bar stays.
        if (_bar == null)
            ShowRedMiniBar();
        HideUseRedWorkerTip();
    }

    public override void Destory()
    {
        HideLightEffect();
        HideRedBar();
        HideRedMiniBar();
        HideFigure();
    }

    /// <summary>Lights up every construction that would take him.</summary>
    public void ShowUseRedWorkerTip()
    {
        if (!IsTopLevel)
            return;
        // Puts out the last set first, because the next line replaces the only list of what is
        // lit.
        HideUseRedWorkerTip();
        _litTargets = Board.GetAllCanUseRedWorkerPieces();
        foreach (UIConstruction target in _litTargets)
        {
            target.HighlightAsTarget();
            target.SetGray(false);
        }
    }

    public void HideUseRedWorkerTip()
    {
        if (_litTargets is not { } targets)
            return;
        // Emptied before the loop, so that a call coming back here from the steps below finds
        // nothing to do.
        _litTargets = null;
        // A target may have been removed or have lost its tile since it was lit; such a one is
        // passed over.
        foreach (UIConstruction target in targets.Where(target => target != null && target.AttachGrass != null))
        {
            target.StopHintAnimation();
            target.Init();
        }
        Board.TellOfRedWorkers();
    }

    public void ShowRedBar()
    {
        if (!CanShowBars)
            return;
        if (_bar == null)
            _bar = UIRedGnomesBarLogic.Create(this);
        HideRedMiniBar();
    }

    /// <summary>A red worker who has not worked yet shows none.</summary>
    public void ShowRedMiniBar()
    {
        // If a new one holds 3600 seconds, 3600 left shows nothing, and 2700 left gives a bar
        // filled to 0.75.
        if (!CanShowBars || data.delay == FullStore)
            return;
        HideRedBar();
        if (_miniBar == null)
            _miniBar = UIRedGnomesMiniBarLogic.Create(this);
    }

    public void HideRedBar() => Close(ref _bar);

    public void HideRedMiniBar() => Close(ref _miniBar);

    public void ShowEffect() => ShowLoop(ref _glow, Glow, !IsTopLevel && IsOutOfFog, Parts.uiImageParent);

    public void HideLightEffect() => ShowLoop(ref _glow, Glow, isShown: false, Transform);

    /// <summary>
    /// Empties the caller's field too, so that a later show creates a new bar.
    /// </summary>
    private static void Close(ref UIBase? bar)
    {
        if (bar != null)
            bar.OnClose();
        bar = null;
    }

    /// <summary>He moves only where the player can use him.</summary>
    private void ShowFigure()
    {
        if (!IsTopLevel || !data.IsAvailable || _figure != null)
            return;
        _figure = EffectPool.Instance.PlayLoopEffect(FigureEffect, parent: Parts.uiImageParent);
        Parts.ShowFigure(_figure);
        Parts.uiImage.Color = Color.White;
        Board.TellOfRedWorkers();
    }

    private void HideFigure()
    {
        if (_figure == null)
            return;
        // Goes back under the same name it was played with, and the emptied field lets ShowFigure
        // play another.
        EffectPool.Instance.PushLoopEffect(FigureEffect, _figure);
        Parts.EndFigure();
        _figure = null;
    }
}
