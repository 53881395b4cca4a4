using System.Numerics;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Lets a repeated picture drift, as the sea does.</summary>
public sealed class DriftingWater : Component
{
    private Vector2 _home;
    private Vector2 _drift;
    private Vector2 _picture;

    /// <summary>Units a second; set in the template.</summary>
    public Vector2 Speed { get; set; }

    protected override void OnFirstFrame()
    {
        _home = Transform.LocalPosition;
        Image? water = Host.Get<Image>();
        _picture = water != null && water.Sprite is { } sprite ? sprite.Size : Vector2.One;
    }

    protected override void OnFrame()
    {
        // After one picture it looks as before, so it never leaves.
        _drift += Speed * Time.Delta;
        _drift = new Vector2(_drift.X % _picture.X, _drift.Y % _picture.Y);
        Transform.LocalPosition = _home + _drift;
    }
}
