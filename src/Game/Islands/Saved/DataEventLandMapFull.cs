namespace Quillmere;

/// <summary>Keeps the tiles of the event island that no path leads to.</summary>
public sealed class DataEventLandMapFull() : Keeper<DataEventLandMapFull, DataEventLandMapFull.DataEventLandTileSave>(SaveName)
{
    public const string SaveName = "DataEventLandTileSave";

    private const int Marked = 2;

    public void AddTileByTileIndex(int tileIndex)
    {
        _save.tileDataList[tileIndex] = new EnclosedTile { tileIndex = tileIndex, state = Marked };
        Save();
    }

    public void RemoveTileByTileIndex(int tileIndex)
    {
        _save.tileDataList.Remove(tileIndex);
        Save();
    }

    public bool TileIsExist(int tileIndex) => _save.tileDataList.ContainsKey(tileIndex);

    /// <summary>A copy, so that one can change the tiles while going through them.</summary>
    public OrderedDictionary<int, EnclosedTile> GetTileDataList() => new(_save.tileDataList);

    public void ClearAllTile()
    {
        _save.tileDataList.Clear();
        Save();
    }

    public sealed class DataEventLandTileSave
    {
        public OrderedDictionary<int, EnclosedTile> tileDataList { get; set; } = [];
    }

    public sealed class EnclosedTile
    {
        public int tileIndex { get; set; }

        public int state { get; set; }
    }
}
