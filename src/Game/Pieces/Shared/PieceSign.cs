using Engine;

namespace Quillmere;

/// <summary>
/// Marks what hangs over a piece and tells of it, such as stars, a time or a bar. It lets touches through, so that a drag takes
/// what stands behind it, but a tap on it is a tap on its piece.
/// </summary>
public sealed class PieceSign : Component
{
    /// <summary>Whose sign it is. Only those on the canvas over the board need it; the others lie in their piece.</summary>
    public PieceView? Piece { get; set; }
}
