using CorvellGame;

namespace Quillmere;

/// <content>Which kinds of pieces are of use to the player as a gift.</content>
public sealed partial class PieceManager
{
    /// <summary>The letters of the buildings that he knows and that come after his last castle; without a castle, A.</summary>
    public List<Define.BuildingType> GetCurrentLevelBuildingType()
    {
        UIMap? board = UIMap.Current;
        List<Castle> castles = board == null ? [] : [.. board.GetAllCastlePieces().Select(piece => piece.data).OfType<Castle>().Where(castle => !castle.isBase)];
        if (castles.Count == 0)
            return [Define.BuildingType.A];
        Define.BuildingType last = castles.Max(castle => castle.objType);
        return [.. DataCollection.Instance.GetAllBuilding().Select(entry => PieceGrammar.GetPieceInfo(entry.obid).objType).Distinct().Where(letter => letter > last)];
    }

    /// <summary>The plant of each ingredient that is found at his level.</summary>
    public List<Define.PlantType> GetCurrentLevelPlantType() => [.. resourceLootWeight.Keys.Select(obid => PieceGrammar.GetPieceInfo(obid).plantType)];
}
