using CorvellGame;

namespace Quillmere;

/// <summary>A keepsake. Three of the last level merge into their character.</summary>
public sealed class Decoration : MergeObject
{
    /// <summary>A character is made of three decorations; a fourth stays.</summary>
    private const int KeepsakesOfFriend = 3;

    public Decoration(Define.Character type, int level)
    {
        objType = type;
        this.level = Math.Min(level, GetMaxLevel());
        obid = GetObid(type, this.level);
    }

    public Define.Character objType { get; }

    public override int LargestGroup => level == GetMaxLevel() ? KeepsakesOfFriend : int.MaxValue;

    public static string GetObid(Define.Character type, int level) => $"NPC_{type}{level}";

    public static int GetMaxLevel(Define.Character type) => ChainTops.OfKeepsake(type);

    public override int GetMaxLevel() => GetMaxLevel(objType);

    public override bool IsSame(MergeObject obj) => obj is Decoration other && other.objType == objType && other.level == level;

    public override Define.PieceType GetDataType() => Define.PieceType.DECORATION;
}
