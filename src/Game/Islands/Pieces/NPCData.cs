namespace Quillmere;

/// <summary>A host of an event island. His loots are his wishes, and never fall.</summary>
public sealed class NPCData(PieceType pieceType) : PieceData(pieceType)
{
    public override int GetMaxLevel() => TopOfChain;
}
