using CorvellGame;

namespace Quillmere;

/// <content>Which kinds of pieces are of use to the player as a gift.</content>
public sealed partial class PieceManager
{
    /// <summary>The letters of his finished castles, the last one first.</summary>
    public static List<Define.BuildingType> GetFinishedCastleTypes()
    {
        UIMap? board = UIMap.Current;
        return board == null ? [] : [.. board.GetAllCastlePieces().Select(piece => piece.data).OfType<Castle>().Where(castle => !castle.isBase).Select(castle => castle.objType).OrderDescending()];
    }

    /// <summary>The letters of the buildings that he knows and that come after his last castle; without a castle, A.</summary>
    public List<Define.BuildingType> GetCurrentLevelBuildingType() => GetFinishedCastleTypes() is [var last, ..]
        ? [.. DataCollection.Instance.GetAllBuilding().Select(entry => PieceGrammar.GetPieceInfo(entry.obid).objType).Distinct().Where(letter => letter > last)]
        : [Define.BuildingType.A];

    /// <summary>The plant of each ingredient that is found at his level.</summary>
    public List<Define.PlantType> GetCurrentLevelPlantType() => [.. resourceLootWeight.Keys.Select(obid => PieceGrammar.GetPieceInfo(obid).plantType)];
}
