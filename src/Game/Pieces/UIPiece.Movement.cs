/*
 * Moves a piece over the board by changing its Transform: at once, in a short slide or in a jump
 * along a path. Only the position changes here, not the tile or the data.
 */
using System.Numerics;
using Engine.Motion;

namespace Quillmere;

/// <content>Its ways over the board.</content>
public partial class UIPiece
{
    private const float SecondsOfJump = 0.48f;
    private const string Landing = "effects_building_underglow";

    public void SetPosition(Vector2 pos) => Transform.Position = pos;

    /// <summary>Slides to a place.</summary>
    public void MoveTo(Vector2 to, Action? cb = null)
    {
        Tween sliding = Transform.MoveTo(to, 0.2f).Ease(Eases.OutQuad);
        if (cb is not null)
            sliding.Done(cb);
    }

    /// <summary>Follows the finger.</summary>
    internal void FollowTo(Vector2 to) => Transform.MoveTo(to, 0.05f);

    /// <summary>Jumps from one tile to another, along the diagonals of the board.</summary>
    public void JumpTo(UIGrass start, UIGrass end, Action? cb = null)
    {
        // A dish starts 80 higher than the tile's place: from (100, 40) it jumps from (100, 120).
        Vector2 from = start.PiecePlace + (data is Food ? new Vector2(0, 80) : Vector2.Zero);
        Vector2 to = end.PiecePlace;
        Transform.Position = from;
        List<Vector2> way = JumpPath.Points(from, to);
        Transform.PathTo(way, SecondsOfJump, curved: true).Ease(Eases.InOutSine).Done(() =>
        {
            EffectPool.Instance.PlayEffect(Landing, to);
            cb?.Invoke();
        });
        ShowEffects();
        // This runs on its own timer, not on the tween's end, so both must use the same duration.
        After(SecondsOfJump, HideEffects);
    }
}
