using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Lifts one control of the main screen over a tip's veil and points at it. What lies below this object follows the control.</summary>
public sealed class Spotlight : Component
{
    private const string LayerOfWindows = "UI2";

    private readonly GuideArrow _arrow = new();
    private Canvas? _lift;

    /// <summary>The light behind the control.</summary>
    public required SceneObject Halo { get; init; }

    /// <summary>Carries the arrow, over the control.</summary>
    public required Transform ArrowPlace { get; init; }

    /// <summary>Null while none is lifted.</summary>
    public RectTransform? Control { get; private set; }

    /// <summary>The one that was lifted before is put back.</summary>
    /// <param name="control">It stays clickable.</param>
    /// <param name="angle">Of the arrow, whose tip touches the control's edge; at 0 it points down.</param>
    public void Lift(RectTransform control, int angle)
    {
        PutBack();
        Control = control;
        _lift = control.Host.GetOrAdd<Canvas>();
        (_lift.SortingLayer, _lift.Order, _lift.OwnSorting) = (LayerOfWindows, (int)CoreUILayer.Guide, true);
        Halo.Active = true;
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(angle));
        _arrow.Show(new Vector2(-sin, cos) * control.Size / 2, ArrowPlace, angle);
        Follow(control);
    }

    public void PutBack()
    {
        if (_lift != null)
            _lift.Destroy();
        (_lift, Control) = (null, null);
        Halo.Active = false;
        _arrow.Hide();
    }

    protected override void OnLateFrame()
    {
        if (Control != null)
            Follow(Control);
    }

    private void Follow(RectTransform control) => Transform.Position = control.ToWorld(control.Area.Center);
}
