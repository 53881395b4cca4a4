using System.Numerics;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>
/// Makes a window float over a place of a board: "Parts/Bubble", opened with <see cref="UIControl.Hover{T}(Vector2)"/>. Its measures are
/// units of the canvas that it stands on.
/// </summary>
public sealed class Bubble : Component, IFloating
{
    /// <summary>On each side, for what hangs over its rectangle and for its breathing.</summary>
    private static readonly Vector2 Air = new(24, 24);

    private IBoard? _board;

    /// <summary>How far it floats above its place.</summary>
    public float Height { get; set; }

    /// <summary>When it opens, the board slides until its rectangle is on the screen. Off for those that the player did not ask for.</summary>
    public bool KeepsInView { get; set; } = true;

    /// <param name="board">The board that it stands on.</param>
    /// <param name="place">In the world, such as the position of a piece.</param>
    public void FloatOver(IBoard board, Vector2 place)
    {
        _board = board;
        MoveTo(place);
    }

    /// <summary>Goes along with a piece that has moved. The board stays where it is.</summary>
    public void MoveTo(Vector2 place)
    {
        Transform.Position = place;
        Transform.LocalPosition += new Vector2(0, Height);
    }

    // Not before, because whoever opens it may still change its size.
    protected override void OnFirstFrame()
    {
        if (KeepsInView)
            _board?.CalCameraPosWithUI(RectTransform.Size + (2 * Air), Transform.Position);
    }
}
