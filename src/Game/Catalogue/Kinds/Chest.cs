using CorvellGame;

namespace Quillmere;

/// <summary>A chest. Those that are given away cannot be merged.</summary>
public sealed class Chest : MergeObject
{
    private const int TopLevel = 3;

    /// <param name="prefix">"E1_", "SN_" or nothing.</param>
    /// <param name="templete">"CH".</param>
    /// <param name="level">Of those that can be merged.</param>
    /// <param name="type">The letter, if its name has one.</param>
    /// <param name="free">The end of the name: nothing, "Free", "NPC", "TR", "GN", "_Free" or "_Rich".</param>
    public Chest(string prefix, string templete, int level, Define.BuildingType type, string free)
    {
        this.prefix = prefix;
        this.templete = templete;
        this.level = level;
        this.free = free;
        isMerge = free is "" or "TR" or "GN";
        (objType, obid) = free switch
        {
            "" => (type, GetObid(prefix, templete, level, type)),
            "_Free" or "_Rich" => (type, GetSeasonObid(prefix, templete, type, free)),
            "TR" => (Define.BuildingType.TR, GeTRObid(templete, level, free)),
            "GN" => (Define.BuildingType.GN, GeTRObid(templete, level, free)),
            _ => (Define.BuildingType.UNKNOW, GetFreeObid(templete, free)),
        };
    }

    public Define.BuildingType objType { get; }

    public string prefix { get; }

    public string templete { get; }

    public bool isFree => !isMerge;

    public bool isMerge { get; }

    public string free { get; }

    /// <summary>"CH1_A", "E1_CH2_B".</summary>
    public static string GetObid(string prefix, string templete, int level, Define.BuildingType type) => $"{prefix}{templete}{level}_{type}";

    /// <summary>"CH_Free", "CH_NPC".</summary>
    public static string GetFreeObid(string templete, string free) => $"{templete}_{free}";

    /// <summary>"CH1_TR", "CH2_GN".</summary>
    public static string GeTRObid(string templete, int level, string free) => $"{templete}{level}_{free}";

    /// <summary>"SN_CH_A_Free".</summary>
    public static string GetSeasonObid(string prefix, string templete, Define.BuildingType type, string free) => $"{prefix}{templete}_{type}{free}";

    public override int GetMaxLevel() => TopLevel;

    public override bool IsSame(MergeObject obj) =>
        obj is Chest other && isMerge && other.isMerge && other.prefix == prefix && other.objType == objType && other.level == level;

    public override bool IsMergeableLevel(int level) => level != TopLevel;

    public override Define.PieceType GetDataType() => Define.PieceType.CHEST;

    protected override void Write(PieceSaveData record) => record.loots = loots;
}
