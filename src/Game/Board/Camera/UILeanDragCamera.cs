using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>A finger on the ground moves the island, and it glides on a little.</summary>
public class UILeanDragCamera : Component
{
    private const float Dampening = 12;

    /// <summary>A rest that nobody sees.</summary>
    private const float Nothing = 0.1f;

    private Vector2 _left;

    /// <summary>Where the glide will end.</summary>
    internal Vector2 Goal(GameBoard board) => board.KeepInLimits(Transform.Position + _left, Transform.Position);

    protected override void OnLateFrame()
    {
        GameBoard? board = GameBoard.Shown;
        if (board == null || board.IsCameraMoving || board.IsViewHeld)
        {
            _left = Vector2.Zero;
            return;
        }
        if (board.IsCanMove() && Fingers.All is [var finger])
            _left -= Camera.Main.ToWorld(finger.Position) - Camera.Main.ToWorld(finger.Last);
        if (_left == Vector2.Zero)
            return;
        // At the edge of the sea the glide ends.
        _left = Goal(board) - Transform.Position;
        Vector2 step = _left.Length() < Nothing ? _left : _left * (1 - MathF.Exp(-Dampening * Time.RealDelta));
        Transform.Position += step;
        _left -= step;
    }
}
