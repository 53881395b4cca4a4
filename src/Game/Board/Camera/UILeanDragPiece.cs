using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>Lets a piece follow the finger, and moves the island along when the finger comes near the edge of the screen.</summary>
public class UILeanDragPiece : Component
{
    private readonly EdgeScroll _scroll = new();
    private GameBoard? _board;
    private Finger? _finger;
    private Vector2 _grip;

    /// <param name="board">Where it is dragged.</param>
    /// <param name="finger">Who drags it.</param>
    /// <param name="foot">Where the piece stands.</param>
    internal void Begin(GameBoard board, Finger finger, Vector2 foot)
    {
        (_board, _finger) = (board, finger);
        // A mouse holds a piece where it took it, so one drags a picture onto a picture. A finger would hide it.
        if (finger.IsMouse)
            _grip = foot - Camera.Main.ToWorld(finger.Start);
        else if (DataSetting.Instance.GetDragOffset())
            _grip = new Vector2(0, (((Camera.Main.Size / PinchZoom.Nearest) - 1) * 20) + 60);
    }

    /// <summary>Puts the piece where the finger is now.</summary>
    internal void Follow()
    {
        if (_board != null && _finger is not null)
            _board.MovePieceByDrag(Camera.Main.ToWorld(_finger.Position) + _grip);
    }

    protected override void OnLateFrame()
    {
        if (_finger is not null)
            _scroll.Follow(_finger.Position);
        Follow();
    }
}
