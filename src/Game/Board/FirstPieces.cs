namespace Quillmere;

/// <summary>Lays out the pieces with which the first lesson begins, on an island where nobody has been. The lessons will do it themselves.</summary>
internal static class FirstPieces
{
    public static void LayOut(DataMapSave save)
    {
        if (save.pieces.Count > 0 || save.areas.Count > 0)
            return;
        GuideStepObject first = ResourceManager.LoadTable<List<GuideStepObject>>("GuideStep")[0];
        var places = ResourceManager.LoadTable<OrderedDictionary<string, List<PositionObject>>>("Guide_001");
        List<MapTile> ground = [.. MapManager.Instance.Ground];
        foreach (string obid in first.PieceList)
        {
            foreach (PositionObject place in places[obid])
            {
                int grassIndex = ground.FindIndex(tile => tile.Cell == BoardGrid.ToCell(place));
                DataMap.Instance.UpdatePieces(0, PieceFactory.Create(obid)!.Save(grassIndex)); // The content check knows them.
            }
        }
    }
}
