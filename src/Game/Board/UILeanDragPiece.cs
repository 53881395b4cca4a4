using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>Lets a piece follow the finger, and moves the island along when the finger comes near the edge of the screen.</summary>
public sealed class UILeanDragPiece : Component
{
    private const float ScrollSpeed = 530;
    private const int FramesUntilFullSpeed = 3;

    /// <summary>How near the edges are, at 1080 lines: at the sides, below and above.</summary>
    private const float Side = 250;
    private const float Below = 170;
    private const float Above = 270;

    private UIMap? _board;
    private Finger? _finger;
    private int _framesAtEdge;

    internal void Begin(UIMap board, Finger finger) => (_board, _finger) = (board, finger);

    /// <summary>Puts the piece where the finger is now.</summary>
    internal void Follow()
    {
        if (_board != null && _finger is not null)
            _board.MovePieceByDrag(Camera.Main.ToWorld(_finger.Position) + new Vector2(0, Lift(_finger)));
    }

    protected override void OnLateFrame()
    {
        if (_finger is not null && IsNearEdge(_finger.Position) && !GuideManager.Instance.isUnLockCamerMove)
            Scroll(_finger);
        else
            _framesAtEdge = 0;
        Follow();
    }

    /// <summary>A finger hides what it drags, a mouse pointer hides nothing.</summary>
    private static float Lift(Finger finger) =>
        !finger.IsMouse && DataSetting.Instance.GetDragOffset() ? (((Camera.Main.Size / PinchZoom.Nearest) - 1) * 20) + 60 : 0;

    private static bool IsNearEdge(Vector2 pixel)
    {
        float ratio = Screen.Ratio;
        Vector2 size = Screen.Size;
        return pixel.X <= Side * ratio || pixel.X >= size.X - (Side * ratio) || pixel.Y <= Below * ratio || pixel.Y >= size.Y - (Above * ratio);
    }

    private void Scroll(Finger finger)
    {
        Camera camera = Camera.Main;
        Vector2 from = camera.Transform.Position;
        Vector2 outwards = Vector2.Normalize(camera.ToWorld(finger.Position) - from);
        float speed = ScrollSpeed * _framesAtEdge / FramesUntilFullSpeed;
        Vector2 place = BoardView.Keep(from + (outwards * speed * Time.Delta), from);
        camera.Transform.Position = place;
        DataUser.Instance.SetGameCameraPos(place);
        _framesAtEdge = Math.Min(_framesAtEdge + 1, FramesUntilFullSpeed);
    }
}
