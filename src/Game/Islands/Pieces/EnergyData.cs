namespace Quillmere;

/// <summary>Event energy that lies on the ground.</summary>
public sealed class EnergyData(PieceType pieceType) : PieceData(pieceType)
{
    public override bool IsMergeableLevel(int level) => false;
}
