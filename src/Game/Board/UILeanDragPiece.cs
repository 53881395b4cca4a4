using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>Lets a piece follow the finger, and moves the island along when the finger comes near the edge of the screen.</summary>
public sealed class UILeanDragPiece : Component
{
    private readonly EdgeScroll _scroll = new();
    private UIMap? _board;
    private Finger? _finger;

    internal void Begin(UIMap board, Finger finger) => (_board, _finger) = (board, finger);

    /// <summary>Puts the piece where the finger is now.</summary>
    internal void Follow()
    {
        if (_board != null && _finger is not null)
            _board.MovePieceByDrag(Camera.Main.ToWorld(_finger.Position) + new Vector2(0, Lift(_finger)));
    }

    protected override void OnLateFrame()
    {
        if (_finger is not null)
            _scroll.Follow(_finger.Position);
        Follow();
    }

    /// <summary>A finger hides what it drags, a mouse pointer hides nothing.</summary>
    private static float Lift(Finger finger) =>
        !finger.IsMouse && DataSetting.Instance.GetDragOffset() ? (((Camera.Main.Size / PinchZoom.Nearest) - 1) * 20) + 60 : 0;
}
