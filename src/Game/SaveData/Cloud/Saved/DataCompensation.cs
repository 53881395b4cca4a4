namespace Quillmere;

/// <summary>Remembers which compensations the player has received, so that none comes twice.</summary>
public sealed class DataCompensation() : Keeper<DataCompensation, DataCompensation.DataCompensationSave>(SaveName)
{
    public const string SaveName = "DataCompensationSave";

    public bool IsExist(string uniqueID) => _save.compensationObjectList.Exists(parcel => parcel.uniqueID == uniqueID);

    /// <summary>The caller pays its contents in the same frame, so that both are saved together.</summary>
    public void AddCompensationObject(CompensationObject compensationObject)
    {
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
