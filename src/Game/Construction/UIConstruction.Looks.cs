using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <content>The sketch over which the colours grow, and the mark on what waits for a worker.</content>
public abstract partial class UIConstruction
{
    private SceneObject? _redPoint;
    private Routine? _colouring;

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
        Parts.uiColours.FillTo(IsUnderConstruction ? PartAfter(0) : 0, 0).Finish();
    }

    /// <summary>The exclamation mark on a piece that waits for a worker.</summary>
    protected void ShowRedPoint(bool isShown, Vector2 place)
    {
        ShowLoop(ref _redPoint, "effects_UItanhao", isShown, Parts.uiImageParent, place);
        if (_redPoint != null)
            _redPoint.Transform.SetScale(0.5f);
    }

    private void GrowColours()
    {
        StopColours();
        Step();
        _colouring = Every(1, Step);

        // Reaches in a second what should have been reached by then.
        void Step()
        {
            if (Parts.uiColours != null && Parts.uiColours.Active)
                Parts.uiColours.FillTo(PartAfter(1), 1).Ease(Eases.Linear);
        }
    }

    private void StopColours()
    {
        _colouring?.Stop();
        _colouring = null;
    }

    /// <summary>How much is built after some more seconds, 0 to 1.</summary>
    private float PartAfter(int seconds) => Math.Clamp(1 - ((CalTimeRemainingBuilding() - seconds) / (float)Math.Max(1, GetCastTime())), 0, 1);
}
