using System.Numerics;
using Engine;

namespace Quillmere;

/// <summary>Keeps an object of the canvas over the board with a piece that is dragged, pushed or jumps.</summary>
public sealed class PieceFollower : Component
{
    private PieceView? _piece;
    private Vector2 _offset;

    public void Follow(PieceView piece, Vector2 offset)
    {
        (_piece, _offset) = (piece, offset);
        OnLateFrame();
    }

    protected override void OnLateFrame()
    {
        if (_piece != null && Transform.Position != _piece.Transform.Position + _offset)
            Transform.Position = _piece.Transform.Position + _offset;
    }
}
