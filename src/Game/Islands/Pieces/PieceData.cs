namespace Quillmere;

/// <summary>A piece of an event island without its picture. Kinds with rules of their own derive from it.</summary>
public class PieceData : BaseObject, IBoardPiece
{
    public PieceData(PieceType pieceType)
    {
        this.pieceType = pieceType;
        obid = pieceType.obid;
    }

    public PieceType pieceType { get; private set; }

    /// <summary>The tile on which it was made.</summary>
    public int tileIndex { get; set; }

    public CreatePieceSource createPieceSource { get; set; }

    /// <summary>Made during play; false for what was saved.</summary>
    public bool newCreatePiece { get; set; } = true;

    /// <summary>When the running work began, in seconds since 1970; 0: none runs.</summary>
    public long startTime { get; set; }

    /// <summary>Seconds that this work takes.</summary>
    public int castTime { get; set; }

    public int LargestGroup => IsMergeableLevel(pieceType.level) ? int.MaxValue : 0;

    protected int TopOfChain => PieceTypesManager.Instance.GetPieceTypeMaxLevel(pieceType);

    /// <summary>The level at which its chain ends; 0 for a kind that does not know.</summary>
    public virtual int GetMaxLevel() => 0;

    public virtual bool IsMergeableLevel(int level) => !IsMaxLevel();

    public bool IsMaxLevel() => pieceType.level == GetMaxLevel();

    /// <summary>The other piece joins a merge on this one.</summary>
    public virtual bool IsSame(PieceData other) => other.pieceType.id == pieceType.id;

    bool IBoardPiece.IsSame(IBoardPiece other) => other is PieceData piece && IsSame(piece);

    protected void Become(PieceType type) => (pieceType, obid) = (type, type.obid);
}
