using CorvellGame;

namespace Quillmere;

/// <summary>A keepsake. Three of the last level merge into their character.</summary>
public sealed class Decoration : MergeObject
{
    public Decoration(Define.Character type, int level)
    {
        objType = type;
        this.level = Math.Min(level, GetMaxLevel());
        obid = GetObid(type, this.level);
    }

    public Define.Character objType { get; }

    public static string GetObid(Define.Character type, int level) => $"NPC_{type}{level}";

    public static int GetMaxLevel(Define.Character type) => ChainTops.OfKeepsake(type);

    public override int GetMaxLevel() => GetMaxLevel(objType);

    public override bool IsSame(MergeObject obj) => obj is Decoration other && other.objType == objType && other.level == level;

    public override Define.PieceType GetDataType() => Define.PieceType.DECORATION;
}
