namespace Quillmere;

/// <summary>A magic ball on an event island, or a part of one. A whole ball passes for any piece of another kind.</summary>
public sealed class BoostCRData(PieceType pieceType) : PieceData(pieceType)
{
    private const int WholeBall = 4;

    public override int GetMaxLevel() => WholeBall;

    public override bool IsSame(PieceData other) => other is BoostCRData ? !IsMaxLevel() && base.IsSame(other) : IsMaxLevel();
}
