namespace Quillmere;

/// <summary>Keeps the ships that bring gifts to the main island.</summary>
public sealed class DataShip : ShipKeeper<DataShip>
{
    public const string SaveName = "ShipDataSave";

    private ShipDataSave _save = new();

    protected override ShipDataSave Ships => _save;

    public void Init()
    {
        _save = GameSaveData.Instance.Load<ShipDataSave>(SaveName) ?? new ShipDataSave();
        MendShips(static obid => PieceFactory.Create(obid) is not null);
        Save();
        StorageManager.Instance.RegDataClass(SaveName);
    }

    public override void Save() => GameSaveData.Instance.Save(SaveName, _save);
}
