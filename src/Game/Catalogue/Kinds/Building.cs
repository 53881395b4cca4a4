using CorvellGame;

namespace Quillmere;

/// <summary>A building of a chain. From the third level on it begins unfinished, and a worker has to build it.</summary>
public sealed class Building : Sketch
{
    public Building(Define.BuildingType type, int level)
    {
        objType = type;
        this.level = Math.Min(level, GetMaxLevel());
        obid = GetObid(type, this.level);
    }

    public Define.BuildingType objType { get; }

    public static string GetObid(Define.BuildingType type, int level) => $"{type}{level}";

    public override int GetMaxLevel() => ChainTops.OfBuilding(objType);

    public override Define.PieceType GetDataType() => Define.PieceType.BUILDING;
}
