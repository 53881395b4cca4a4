using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>
/// Keeps the main island: its pieces and the state of its fog. While pieces are being moved, writing waits for a pause;
/// but any other save writes the island too, so that wallet and island always fit together.
/// </summary>
public sealed class DataMap() : Keeper<DataMap, DataMapSave>(DataMapSaveName)
{
    public const string DataMapSaveName = "DataMapSave";

    private const double SecondsOfRest = 1;
    private const double LongestDelay = 5;

    private double _changedFirst;
    private double _changedLast;
    private bool _isWaiting;

    public override void Init()
    {
        InitData();
        Preferences.Saving.Listen(SaveNow);
    }

    public override void InitData()
    {
        Load();
        foreach ((int index, PieceSaveData piece) in _save.pieces)
            piece.objectIndex = index;
        // A counter that is too low would give a new piece the number of a saved one.
        _save.objectIndex = _save.pieces.Keys.Concat(_save.invalidPieceDic.Keys).Append(_save.objectIndex).Max();
        Save();
    }

    /// <summary>Writes the island soon.</summary>
    public override void Save()
    {
        _changedLast = Time.RealNow;
        if (!_isWaiting)
            _changedFirst = _changedLast;
        _isWaiting = true;
    }

    /// <summary>Writes the island now if it has unsaved changes.</summary>
    public void SaveNow()
    {
        if (!_isWaiting)
            return;
        _isWaiting = false;
        base.Save();
    }

    public DataMapSave GetDataMap() => _save;

    /// <summary>Puts a piece into the record or replaces what it said there.</summary>
    /// <returns>The piece's number; a new one if <paramref name="index"/> is not in use.</returns>
    public int UpdatePieces(int index, PieceSaveData record)
    {
        if (!_save.pieces.ContainsKey(index))
            index = ++_save.objectIndex;
        record.objectIndex = index;
        _save.pieces[index] = record;
        Save();
        return index;
    }

    public void DestroyPiece(int index)
    {
        _save.pieces.Remove(index);
        _save.lootList.Remove(index);
        Save();
    }

    public PieceSaveData? GetPieceByIndex(int objectIndex) => _save.pieces.GetValueOrDefault(objectIndex);

    public PieceSaveData? GetPieceByGrassIndex(int grassIndex) => _save.pieces.Values.FirstOrDefault(piece => piece.grassIndex == grassIndex);

    public PieceSaveData? GetPieceById(string obid) => _save.pieces.Values.FirstOrDefault(piece => piece.obid == obid);

    public List<PieceSaveData> GetAllPiecesSaveData(Define.PieceType type) => [.. _save.pieces.Values.Where(piece => piece.dataType == type)];

    public List<PieceSaveData> GetAllBuildingPiece() => GetAllPiecesSaveData(Define.PieceType.BUILDING);

    public List<PieceSaveData> GetAllSpecialPiece() => GetAllPiecesSaveData(Define.PieceType.SN);

    public List<PieceSaveData> GetAllPlantPiece() => GetAllPiecesSaveData(Define.PieceType.PLANT);

    public List<PieceSaveData> GetAllMinePiece() => GetAllPiecesSaveData(Define.PieceType.MINE);

    public List<PieceSaveData> GetAllCastlePiece() => GetAllPiecesSaveData(Define.PieceType.CASTLE);

    public List<PieceSaveData> GetAllObstaclePiece() => GetAllPiecesSaveData(Define.PieceType.OBSTACLE);

    public List<PieceSaveData> GetAllResourcePiece() => GetAllPiecesSaveData(Define.PieceType.RESOURCE);

    public List<PieceSaveData> GetAllBoostWRPiece() => GetAllPiecesSaveData(Define.PieceType.BOOST_WR);

    public void UnlockArea(string id) => SetArea(id, FogStatus.Unlocked);

    public void ClearArea(string id) => SetArea(id, FogStatus.Cleared);

    public void DeleteFogArea(string id)
    {
        if (GetAreaById(id) is not { } area)
            return;
        _save.areas.Remove(area);
        Save();
    }

    public bool IsClearArea(string id) => FogAreaState(id) == FogStatus.Cleared;

    public bool IsUnlockArea(string id) => FogAreaState(id) == FogStatus.Unlocked;

    public bool IsExistArea(string id) => GetAreaById(id) is not null;

    /// <summary>See <see cref="FogStatus"/>.</summary>
    public int FogAreaState(string id) => GetAreaById(id)?.fogStatus ?? FogStatus.Locked;

    public AreaState? GetAreaById(string id) => _save.areas.ById(id);

    public List<AreaState> GetAreaList() => _save.areas;

    /// <summary>How many areas are clear of fog.</summary>
    public int GetClearedAreaCount() => _save.areas.Count(area => area.fogStatus == FogStatus.Cleared);

    /// <summary>Puts a piece aside that cannot be shown. It stays in the save.</summary>
    public void AddInvalidPieceDic(int index, PieceSaveData pieceSaveData)
    {
        _save.invalidPieceDic[index] = pieceSaveData;
        Save();
    }

    public OrderedDictionary<int, PieceSaveData> GetInvalidPieceDic() => _save.invalidPieceDic;

    /// <summary>Notes what a piece holds. An empty list ends a note that there was.</summary>
    public void UpdateLoot(int index, List<string> loot)
    {
        if (loot.Count > 0 || !_save.lootList.Remove(index))
            _save.lootList[index] = loot;
        Save();
    }

    /// <summary>The highest number that a piece has had.</summary>
    public int GetObjectIndex() => _save.objectIndex;

    /// <summary>Takes a number that no piece will get.</summary>
    public void UpdateObjectIndex()
    {
        _save.objectIndex++;
        Save();
    }

    protected override void OnLateFrame()
    {
        if (_isWaiting && (Time.RealNow - _changedLast >= SecondsOfRest || Time.RealNow - _changedFirst >= LongestDelay))
            SaveNow();
    }

    private void SetArea(string id, int status)
    {
        _save.areas.Set(id, status);
        Save();
    }
}
