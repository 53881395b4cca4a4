using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>A finger on the ground moves the island, and it glides on a little.</summary>
public sealed class UILeanDragCamera : Component
{
    private const float Dampening = 12;

    private Vector2 _left;

    protected override void OnLateFrame()
    {
        UIMap? board = UIMap.Current;
        if (board == null)
            return;
        if (board.IsCameraMoving || GuideManager.Instance.isUnLockCamerMove)
        {
            _left = Vector2.Zero;
            return;
        }
        if (board.IsCanMove() && Fingers.All is [var finger])
            _left -= Camera.Main.ToWorld(finger.Position) - Camera.Main.ToWorld(finger.Last);
        if (_left == Vector2.Zero)
            return;
        Vector2 step = _left * (1 - MathF.Exp(-Dampening * Time.RealDelta));
        Vector2 wanted = Transform.Position + step;
        Vector2 place = BoardView.Keep(wanted);
        Transform.Position = place;
        // At the edge of the sea the glide ends, and so does one that nobody sees any more.
        _left = place != wanted || _left.LengthSquared() < 0.01f ? Vector2.Zero : _left - step;
        if (_left == Vector2.Zero && !board.IsTouchDown)
            DataUser.Instance.SetGameCameraPos(place);
    }
}
