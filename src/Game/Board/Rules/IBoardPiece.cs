namespace Quillmere;

/// <summary>What the rules of a board need to know of the piece on a tile.</summary>
public interface IBoardPiece
{
    string obid { get; }

    bool isDragable { get; }

    /// <summary>False while fog or its neighbours keep it out of reach.</summary>
    bool IsAvailable { get; }

    /// <summary>How many merge at most when others are dropped on it; 0: it merges with nothing.</summary>
    int LargestGroup { get; }

    /// <summary>The other piece joins a merge on this one.</summary>
    bool IsSame(IBoardPiece other);
}
