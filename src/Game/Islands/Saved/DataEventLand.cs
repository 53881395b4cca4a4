using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Keeps what the player has on the event island: pieces, areas, discoveries, ships and energy.</summary>
public sealed partial class DataEventLand() : ShipKeeper<DataEventLand, EventLandDataSave>(SaveName)
{
    public const string SaveName = "EventLandDataSave";

    private bool _isChanged;

    /// <summary>The board that is shown belongs to an event that has gone. Nothing on it may reach the next one.</summary>
    private bool _isBoardOver;

    public EventLandDataSave datasave => _save;

    /// <summary>A piece was made, has changed or has gone. More may follow in the same frame.</summary>
    public Signal PiecesChanged { get; } = new();

    public override void Init()
    {
        InitData();
        Listen(Preferences.Saving, SaveNow);
        Listen(EventDefine.EVENT_LAND_ACTUAL_UNLOCK_PIECE, UpdateCollection);
        Listen(EventDefine.LAND_GAME_LEAVE, () => _isBoardOver = false);
        StartEnergy();
    }

    public override void InitData()
    {
        Load();
        _refill = null;
        foreach ((int index, DataPiece piece) in datasave.pieces)
            piece.objectIndex = index;
        MendShips(static obid => PieceDataFactory.Create(obid) is not null);
        Save();
        SaveNow();
    }

    /// <summary>Writes the record at the end of this frame, because whole areas change at once.</summary>
    public override void Save() => _isChanged = true;

    /// <summary>An event begins, with full energy.</summary>
    public void NewEvent() => Change(() => (datasave.curEnergy, datasave.isNewEvent) = (datasave.energy, true));

    /// <summary>Empties the island and its enclosed tiles. Ships stay for the next event.</summary>
    public void ClearAllData()
    {
        _isBoardOver = LandManager.Instance.currentLand != null;
        LeaveGame();
        datasave.areas.Clear();
        datasave.pieces.Clear();
        datasave.collections.Clear();
        Change(() => (datasave.curEnergy, datasave.objectIndex, datasave.isNewEvent) = (0, 0, true));
        DataEventLandMapFull.Instance.ClearAllTile();
    }

    /// <summary>The first pieces have been laid out.</summary>
    public void UpdateNewEventState() => Change(() => datasave.isNewEvent = false);

    /// <summary>The first pieces are still to be laid out. That holds for an empty island too, whose record may have been lost.</summary>
    public bool IsNewEventState() => datasave is { isNewEvent: true } or { areas.Count: 0, pieces.Count: 0 };

    /// <summary>Begins a new day.</summary>
    public void ResetData() => Change(() => datasave.bigEnergyPackCount = 0);

    public int GetBigEnergyPackCount() => datasave.bigEnergyPackCount;

    /// <summary>Counts one more big pack and returns the new count.</summary>
    public int UpdateBigEnergyPackCount()
    {
        Change(() => datasave.bigEnergyPackCount++);
        return datasave.bigEnergyPackCount;
    }

    /// <summary>Keeps a piece as it is now. It must stand on a tile.</summary>
    public void UpdatePieces(Piece piece) =>
        UpdatePieces(piece.data, (piece.AttachTileData ?? throw new InvalidOperationException($"\"{piece.obid}\" stands on no tile, so it cannot be saved.")).tileIndex);

    /// <summary>Keeps a piece as it is now; a new one gets its number.</summary>
    public void UpdatePieces(PieceData data, int tileIndex)
    {
        if (_isBoardOver)
            return;
        if (!datasave.pieces.ContainsKey(data.objectIndex) || data.objectIndex == 0)
        {
            do
                data.objectIndex = ++datasave.objectIndex;
            while (datasave.pieces.ContainsKey(data.objectIndex));
        }
        datasave.pieces[data.objectIndex] = new DataPiece
        {
            id = data.pieceType.id,
            obid = data.obid,
            objectIndex = data.objectIndex,
            tileIndex = tileIndex,
            createPieceSource = data.createPieceSource,
            loots = data.loots,
            startTime = data.startTime,
            castTime = data.castTime,
            cutTimes = (data as ObstaclePieceData)?.cutTimes ?? 0,
        };
        Save();
        PiecesChanged.Send();
    }

    public void DestroyPiece(int index)
    {
        Change(() => datasave.pieces.Remove(index));
        PiecesChanged.Send();
    }

    public DataPiece? GetPieceByTileIndex(int tileIndex) => datasave.pieces.Values.FirstOrDefault(piece => piece.tileIndex == tileIndex);

    public DataPiece? GetPieceByIndex(int objectIndex) => datasave.pieces.GetValueOrDefault(objectIndex);

    public DataPiece? GetPieceById(string obid) => datasave.pieces.Values.FirstOrDefault(piece => piece.obid == obid);

    public void UnlockArea(string id) => SetArea(id, FogStatus.Unlocked);

    public void ClearArea(string id) => SetArea(id, FogStatus.Cleared);

    public void DeleteFogArea(string id) => Change(() => datasave.areas.RemoveAll(area => area.areaId == id));

    public AreaState? GetAreaById(string id) => datasave.areas.ById(id);

    /// <summary>See <see cref="FogStatus"/>.</summary>
    public int FogAreaState(string id) => GetAreaById(id)?.fogStatus ?? FogStatus.Locked;

    public bool IsClearArea(string id) => FogAreaState(id) == FogStatus.Cleared;

    public bool IsUnlockArea(string id) => FogAreaState(id) == FogStatus.Unlocked;

    public bool IsExistArea(string id) => GetAreaById(id) is not null;

    public List<AreaState> GetAreaList() => datasave.areas;

    public int GetClearedAreaCount() => datasave.areas.Count(area => area.fogStatus == FogStatus.Cleared);

    public override void UpdateShipPosition(int shipIndex, Vector2 pos) => base.UpdateShipPosition(shipIndex, LandUnits.ToLand(pos));

    public override Vector2? PlaceOf(ShipData ship) => base.PlaceOf(ship) is { } place ? LandUnits.ToBoard(place) : null;

    protected override void OnLateFrame() => SaveNow();

    private void SetArea(string id, int fogStatus)
    {
        if (!_isBoardOver)
            Change(() => datasave.areas.Set(id, fogStatus));
    }

    private void SaveNow()
    {
        if (!_isChanged)
            return;
        _isChanged = false;
        Refill.Note();
        base.Save();
    }
}
