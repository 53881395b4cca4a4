/*
 * Keeps a saved list of received compensations. Init has to run first: it loads the stored list,
 * or writes an empty one if there is none, and a Save before it would store the empty list.
 * StorageManager asks IsExist before it offers a parcel, and UICompensationLogic adds the parcel
 * when it pays.
 */
namespace Quillmere;

/// <summary>Remembers which parcels the player has got, so that none comes twice.</summary>
public sealed class DataCompensation : Singleton<DataCompensation>
{
    public const string SaveName = "DataCompensationSave";

    private DataCompensationSave _save = new();

    public void Init()
    {
        DataCompensationSave? stored = GameSaveData.Instance.Load<DataCompensationSave>(SaveName);
        _save = stored ?? new DataCompensationSave();
        if (stored is null)
            Save();
        StorageManager.Instance.RegDataClass(SaveName);
    }

    public void Save() => GameSaveData.Instance.Save(SaveName, _save);

    public bool IsExist(string uniqueID) => _save.compensationObjectList.Exists(parcel => parcel.uniqueID == uniqueID);

    /// <summary>Its contents are paid in the same frame.</summary>
    public void AddCompensationObject(CompensationObject compensationObject)
    {
        // Does not look for the id first; a parcel added twice is listed twice.
        _save.compensationObjectList.Add(new CompensationData { uniqueID = compensationObject.UniqueID, createDate = compensationObject.CreateDate });
        Save();
    }

    public sealed class DataCompensationSave
    {
        public List<CompensationData> compensationObjectList { get; set; } = [];
    }

    public sealed class CompensationData
    {
        public string uniqueID { get; set; } = "";

        public string createDate { get; set; } = "";
    }
}
