using System.Numerics;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>One pool of light in the guide's mask. It lies over its tile, wherever the camera is and whatever shape the window has.</summary>
public sealed class GuideCutOut : Component
{
    /// <summary>As the tables count.</summary>
    public required Vector2 Tile { get; init; }

    /// <summary>Board units from the middle of the tile up to the middle of the pool, because pieces stand upright.</summary>
    public float Lift { get; set; } = 24;

    public required Hole SoftMask { get; init; }

    /// <summary>The warm light in the pool.</summary>
    public required Image Outline { get; init; }

    /// <param name="strength">From 0 to 1.</param>
    public void Open(float strength)
    {
        SoftMask.Enabled = true;
        SoftMask.Strength = strength;
        Outline.Active = true;
        Outline.Color = new Color(1, 1, 1, strength);
    }

    public void Close() => SoftMask.Enabled = Outline.Active = false;

    // Its size in the template is in board units, so the scale follows the zoom.
    protected override void OnLateFrame()
    {
        if (!SoftMask.Enabled)
            return;
        Vector2 middle = BoardGrid.ToWorld(BoardGrid.ToCell(new PositionObject((int)Tile.X, (int)Tile.Y)));
        Transform.Position = UIControl.GameToUiPosition(middle + new Vector2(0, Lift));
        Transform.SetScale(Screen.Size.Y / Screen.Ratio / (2 * Camera.Main.Size));
    }
}
