using Engine.Assets;

namespace Quillmere;

/// <summary>Keeps the tiles of the main island that no path leads to.</summary>
public sealed class DataMapFull() : Keeper<DataMapFull, DataMapFull.DataMapTileSave>(SaveName)
{
    public const string SaveName = "DataMapTileSave";

    private const int Marked = 2;

    private bool _isChanged;

    public override void Init()
    {
        InitData();
        Preferences.Saving.Listen(SaveNow);
    }

    /// <summary>Writes the tiles at the end of this frame, because whole areas change at once.</summary>
    public override void Save() => _isChanged = true;

    public void AddTileByGrassIndex(int grassIndex)
    {
        _save.tileDataList[grassIndex] = new TileData { grassIndex = grassIndex, state = Marked };
        Save();
    }

    public void RemoveTileByGrassIndex(int grassIndex)
    {
        _save.tileDataList.Remove(grassIndex);
        Save();
    }

    public bool TileIsExist(int grassIndex) => _save.tileDataList.ContainsKey(grassIndex);

    /// <summary>A copy, so that one can change the tiles while going through them.</summary>
    public OrderedDictionary<int, TileData> GetTileDataList() => new(_save.tileDataList);

    public void ClearAllTile()
    {
        _save.tileDataList.Clear();
        Save();
    }

    protected override void OnLateFrame() => SaveNow();

    private void SaveNow()
    {
        if (!_isChanged)
            return;
        _isChanged = false;
        base.Save();
    }

    public sealed class DataMapTileSave
    {
        public OrderedDictionary<int, TileData> tileDataList { get; set; } = [];
    }

    public sealed class TileData
    {
        public int grassIndex { get; set; }

        public int state { get; set; }
    }
}
