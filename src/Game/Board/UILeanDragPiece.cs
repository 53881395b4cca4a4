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

    protected override void OnLateFrame()
    {
        if (_board == null || _finger is null)
            return;
        if (IsNearEdge(_finger.Position))
            Scroll();
        else
            _framesAtEdge = 0;
        _board.MovePieceByDrag(Camera.Main.ToWorld(_finger.Position) + new Vector2(0, Lift));
    }

    /// <summary>A finger hides what it drags, a mouse pointer hides nothing.</summary>
    private float Lift => _finger is { IsMouse: false } && DataSetting.Instance.GetDragOffset()
        ? (((Camera.Main.Size / PinchZoom.Nearest) - 1) * 20) + 60
        : 0;

    private static bool IsNearEdge(Vector2 pixel)
    {
        float ratio = Screen.Ratio;
        Vector2 size = Screen.Size;
        return pixel.X <= Side * ratio || pixel.X >= size.X - (Side * ratio) || pixel.Y <= Below * ratio || pixel.Y >= size.Y - (Above * ratio);
    }

    private void Scroll()
    {
        if (GuideManager.Instance.isUnLockCamerMove)
            return;
        Camera camera = Camera.Main;
        Vector2 outwards = camera.ToWorld(_finger!.Position) - camera.Transform.Position; // The frame has looked.
        float speed = ScrollSpeed * _framesAtEdge / FramesUntilFullSpeed;
        camera.Transform.Position = BoardView.Keep(camera.Transform.Position + (Vector2.Normalize(outwards) * speed * Time.Delta));
        _framesAtEdge = Math.Min(_framesAtEdge + 1, FramesUntilFullSpeed);
    }
}
