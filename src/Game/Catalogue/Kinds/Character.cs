using CorvellGame;

namespace Quillmere;

/// <summary>A character who has come home, or a worker.</summary>
public sealed class Character : MergeObject
{
    public Character(Define.Character type)
    {
        objType = type;
        level = 1;
        obid = GetObid(type);
    }

    public Define.Character objType { get; }

    public static string GetObid(Define.Character t) =>
        t is Define.Character.WORKER_1 ? PieceGrammar.PATTERN_WORKER_1 : $"NPC_{t}";

    public override int GetMaxLevel() => 1;

    public override bool IsSame(MergeObject obj) => false;

    public override bool IsMergeableLevel(int level) => false;

    public override Define.PieceType GetDataType() => Define.PieceType.CHARACTER;
}
