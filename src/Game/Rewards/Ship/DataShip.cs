namespace Quillmere;

/// <summary>Keeps the ships that bring gifts to the main island.</summary>
public sealed class DataShip() : ShipKeeper<DataShip, ShipDataSave>(SaveName)
{
    public const string SaveName = "ShipDataSave";

    public override void InitData()
    {
        Load();
        MendShips(static obid => PieceFactory.Create(obid) is not null);
        Save();
    }
}
