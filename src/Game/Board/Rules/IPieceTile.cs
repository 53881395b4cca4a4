using System.Numerics;

namespace Quillmere;

/// <summary>A tile as the pictures of a board see it, be it the main island or one of an event.</summary>
public interface IPieceTile : IBoardTile
{
    /// <inheritdoc cref="IBoardTile.Locked"/>
    new bool Locked { get; set; }

    /// <summary>Where a piece on this tile stands.</summary>
    Vector2 PiecePlace { get; }

    /// <summary>What stands on a tile with a higher one is drawn in front.</summary>
    int Order { get; }

    /// <summary>The piece that stands here; one that is still on its way counts already.</summary>
    PieceView? Piece { get; }
}
