/*
 * Carries nothing but a level and the loot, and since the name is built from the level ("SK2_PR"
 * for 2), PieceFactory and ChestsManager can read it back from there; merging ends at level 3.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>A pack of seeds.</summary>
public sealed class SKPack : MergeObject
{
    private const int TopLevel = 3;

    public SKPack(int level)
    {
        this.level = level;
        obid = GetObid(level);
    }

    public static string GetObid(int level) => $"SK{level}_PR";

    public override int GetMaxLevel() => TopLevel;

    public override bool IsSame(MergeObject obj) => obj is SKPack other && other.level == level;

    public override bool IsMergeableLevel(int level) => level != TopLevel;

    public override Define.PieceType GetDataType() => Define.PieceType.SK;

    protected override void Write(PieceSaveData record) => record.loots = loots;
}
