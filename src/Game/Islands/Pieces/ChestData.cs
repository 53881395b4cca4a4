namespace Quillmere;

/// <summary>A chest of an event island. Its loots are what it still holds.</summary>
public sealed class ChestData(PieceType pieceType) : PieceData(pieceType)
{
    /// <summary>The prize chest at the end of an island.</summary>
    public const string Final = "E_CH_Super";

    /// <summary>Free chests and those of characters never merge.</summary>
    public bool isMerge => pieceType.categoryId is not (520 or 530);

    public override int GetMaxLevel() => TopOfChain;

    public override bool IsSame(PieceData other) => isMerge && base.IsSame(other);
}
