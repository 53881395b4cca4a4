using CorvellGame;

namespace Quillmere;

/// <summary>A magic ball. At its top level it merges with any other piece.</summary>
public sealed class BoostCR : MergeObject
{
    private const int TopLevel = 4;

    public BoostCR(int level)
    {
        this.level = level;
        obid = GetObid(level);
    }

    public static string GetObid(int level) => level == TopLevel ? "Boost_CR" : $"Boost_CR{level}";

    public bool IsMaxLevel() => level == TopLevel;

    public override int GetMaxLevel() => TopLevel;

    public override bool IsSame(MergeObject obj) =>
        obj is BoostCR other ? other.level == level && !IsMaxLevel() : IsMaxLevel();

    public override Define.PieceType GetDataType() => Define.PieceType.BOOST_CR;
}
