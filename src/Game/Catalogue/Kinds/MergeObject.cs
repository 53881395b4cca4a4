using CorvellGame;

namespace Quillmere;

/// <summary>
/// A piece of the main island without its picture: what it is, what it is busy with, and what it merges with. Needs
/// neither scene nor tables; only <c>…Config</c> and <c>…Cost</c> look things up.
/// </summary>
public abstract partial class MergeObject : BaseObject, IBoardPiece
{
    public int level { get; set; }

    /// <summary>Seconds of its own timer; only the red worker has one.</summary>
    public virtual int delay { get; set; }

    /// <summary>Seconds that the running work takes.</summary>
    public int castTime { get; set; }

    /// <summary>When that work began, in seconds since 1970.</summary>
    public long startTime { get; set; }

    public CreatePieceSource createPieceSource { get; set; }

    /// <summary>Made during play, so quests may count it; false for what was saved.</summary>
    public bool newCreatePiece { get; set; } = true;

    /// <summary>It is the higher piece that a merge made, not one that was left over.</summary>
    public bool newMergePiece { get; set; }

    public Define.PieceType type => GetDataType();

    public virtual int LargestGroup => IsMergeableLevel(level) ? int.MaxValue : 0;

    /// <summary>The level at which its chain ends; 0 if it has no chain.</summary>
    public virtual int GetMaxLevel() => 0;

    /// <summary>Three of them can be merged.</summary>
    public virtual bool IsSame(MergeObject obj) => obj.level == level;

    /// <summary>A piece like this one may be merged at this level.</summary>
    public virtual bool IsMergeableLevel(int level) => true;

    public abstract Define.PieceType GetDataType();

    bool IBoardPiece.IsSame(IBoardPiece other) => other is MergeObject piece && IsSame(piece);
}
