using System.Numerics;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Makes an arrow fit for a beginner: it gives way to a newer one, and waits at the edge of the view if its piece lies beyond.</summary>
public sealed class LessonArrow : Component
{
    /// <summary>Board units from the tip on to the thing that is meant.</summary>
    private const float Reach = 40;

    /// <summary>Board units from the tip back to the arrow's end.</summary>
    private const float Length = 60;

    /// <summary>Canvas units at the left and the bottom that task list and hint may cover.</summary>
    private static readonly Vector2 HiddenBefore = new(300, 150);

    /// <summary>The same at the right and the top, for the window's edge and the counters.</summary>
    private static readonly Vector2 HiddenAfter = new(40, 95);

    /// <summary>The tip of a waiting arrow keeps so far from the left and the bottom, clear of task list and hint.</summary>
    private static readonly Vector2 RoomBefore = new(330, 220);

    /// <summary>The same at the right and the top, where it points up at a thing that has no room for it above.</summary>
    private static readonly Vector2 RoomAfter = new(40, 200);

    private List<LessonArrow>? _all;

    /// <summary>Only this is moved and hidden, because the arrow itself belongs to whoever shows it.</summary>
    public required CanvasGroup Body { get; init; }

    public bool IsSeen => Body.Alpha > 0;

    private bool IsOnBoard => UIMap.Current != null && Transform.Parent == UIControl.Shown.uiGameCanvas;

    private bool IsCovered => IsOnBoard && (UIManager.Instance.IsBoardCovered || UIControl.Shown.IsGuideMaskShown);

    protected override void OnSwitchedOn()
    {
        if (App.Has(GuideManager.Extra) && !GuideManager.Instance.IsGuideFinished())
            (_all = GuideManager.Instance.Arrows).Add(this);
    }

    protected override void OnSwitchedOff() => Leave();

    protected override void OnLateFrame()
    {
        if (_all is null)
            return;
        if (GuideManager.Instance.IsGuideFinished())
        {
            Leave();
            return;
        }
        Body.Alpha = IsNewest(_all) ? 1 : 0;
        if (!IsOnBoard || !GuideManager.Instance.IsAtOrBefore(UIMap.LastLessonWithStillCamera) || !WaitAtEdge())
            StandAtTip();
    }

    private bool IsNewest(List<LessonArrow> all)
    {
        for (int i = all.Count - 1; i >= 0; i--)
        {
            if (!all[i].IsCovered)
                return all[i] == this;
        }
        return false;
    }

    /// <returns>False: the thing can be seen, and the arrow at it too.</returns>
    private bool WaitAtEdge()
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(Transform.Rotation));
        Vector2 ahead = new(sin, -cos);
        Vector2 thing = UIControl.GameToUiPosition(Transform.Position + (Reach * ahead));
        Vector2 end = UIControl.GameToUiPosition(Transform.Position - (Length * ahead));
        Vector2 corner = Screen.Size / Screen.Ratio / 2;
        if (IsInView(thing) && IsInView(end))
            return false;
        Vector2 tip = Vector2.Clamp(thing, RoomBefore - corner, corner - RoomAfter);
        Body.Transform.Position = UIControl.UiToGamePosition(tip);
        Body.Transform.Rotation = float.RadiansToDegrees(MathF.Atan2(thing.X - tip.X, tip.Y - thing.Y));
        return true;

        bool IsInView(Vector2 place) => place == Vector2.Clamp(place, HiddenBefore - corner, corner - HiddenAfter);
    }

    private void StandAtTip() => (Body.Transform.LocalPosition, Body.Transform.LocalRotation) = (Vector2.Zero, 0);

    private void Leave()
    {
        if (_all is null)
            return;
        _all.Remove(this);
        _all = null;
        if (Body.IsDestroyed)
            return;
        Body.Alpha = 1;
        StandAtTip();
    }
}
