using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <content>What is built on a timer: the sketch over which the colours grow, the mark on what waits, and the countdown.</content>
public abstract partial class PieceView
{
    private SceneObject? _redPoint;
    private Routine? _colouring;
    private UIBuildingTimeLogic? _countdown;

    /// <summary>Of the construction that runs.</summary>
    protected virtual JobTime Timing => default;

    /// <summary>The height of the countdown over the piece's position.</summary>
    protected virtual float CountdownHeight => -15;

    public void HideBuildingTimeUI()
    {
        if (_countdown != null && !_countdown.UIIsClose())
            _countdown.OnClose();
        _countdown = null;
    }

    public void HideBuildingUI() => CloseOffer();

    public void HideRedPoint() => ShowRedPoint(isShown: false, default);

    /// <summary>Shows the piece finished, or as a sketch whose colours grow from below while the job runs. The template needs "uiColours" for that.</summary>
    /// <param name="finished">Its picture.</param>
    /// <param name="sketch">Null: no sketch.</param>
    protected void ShowPicture(Sprite? finished, Sprite? sketch = null)
    {
        Parts.uiImage.Sprite = Parts.uiHighlight.Sprite = sketch ?? finished;
        if (Parts.uiColours == null)
            return;
        Parts.uiColours.Sprite = finished;
        Parts.uiColours.Active = sketch is not null;
        // As a tween, so that it replaces the one that may still be filling.
        Parts.uiColours.FillTo(Timing.PartAfter(0), 0).Finish();
    }

    /// <summary>The exclamation mark on a piece that waits to be built.</summary>
    protected void ShowRedPoint(bool isShown, Vector2 place)
    {
        ShowLoop(ref _redPoint, "effects_UItanhao", isShown, Parts.uiImageParent, place);
        if (_redPoint != null)
            _redPoint.Transform.SetScale(0.5f);
    }

    /// <summary>Opens the countdown, or gives the one that is open a new time.</summary>
    /// <param name="seconds">That are left.</param>
    /// <param name="ended">Runs at the end or for the free button, and has to close the countdown.</param>
    protected void ShowCountdown(int seconds, Action ended)
    {
        if (_countdown != null && !_countdown.UIIsClose())
        {
            _countdown.UpdateDelay(seconds);
            return;
        }
        _countdown = CreateCountdown(Over(CountdownHeight), seconds, ended);
        _countdown.Host.Add<PieceSign>().Piece = this;
    }

    /// <summary>A place over the piece where it stands, also while its picture is still on the way there.</summary>
    protected Vector2 Over(float height) => Tile.PiecePlace + new Vector2(0, height);

    protected virtual UIBuildingTimeLogic CreateCountdown(Vector2 place, int seconds, Action ended) => UIBuildingTimeLogic.Create(place, seconds, ended);

    protected void HideCountdownForDrag()
    {
        if (_countdown != null)
            _countdown.Hide();
    }

    protected void ShowCountdownAfterDrag()
    {
        if (_countdown == null)
            return;
        _countdown.Show();
        _countdown.UpdatePosition(Over(CountdownHeight));
    }

    protected void GrowColours()
    {
        StopColours();
        Step();
        _colouring = Every(1, Step);

        // Reaches in a second what should have been reached by then.
        void Step()
        {
            if (Parts.uiColours != null && Parts.uiColours.Active)
                Parts.uiColours.FillTo(Timing.PartAfter(1), 1).Ease(Eases.Linear);
        }
    }

    protected void StopColours()
    {
        _colouring?.Stop();
        _colouring = null;
    }
}
