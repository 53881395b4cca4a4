namespace Quillmere;

/// <summary>A creature of an event island. Its loots are what it has dropped and found no room for.</summary>
public sealed class EventSpecialData(PieceType pieceType) : PieceData(pieceType)
{
    /// <summary>It is the higher piece that a merge made, not one that was left over.</summary>
    public bool isNewGeneration { get; set; }

    /// <summary>It may drop its gifts when it becomes usable. One that comes out of fog may not.</summary>
    public bool IsCreatePieceSpawn { get; set; } = true;

    public override int GetMaxLevel() => TopOfChain;
}
