using CorvellGame;

namespace Quillmere;

/// <summary>An animal of the seasons. A worker has to build it, like a building.</summary>
public sealed class Special : Sketch
{
    public Special(Define.SpecialType type, int level)
    {
        objType = type;
        this.level = Math.Min(level, GetMaxLevel());
        obid = GetObid(type, this.level);
    }

    public Define.SpecialType objType { get; }

    public static string GetObid(Define.SpecialType type, int level) => $"SN_{type}{level}";

    public override int GetMaxLevel() => ChainTops.Special;

    public override Define.PieceType GetDataType() => Define.PieceType.SN;
}
