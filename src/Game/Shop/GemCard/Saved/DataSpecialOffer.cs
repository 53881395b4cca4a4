using CorvellGame;
using static Quillmere.DataSpecialOfferSaveObject;

namespace Quillmere;

/// <summary>Keeps which special offers were shown, which cards were bought, and whether today's gift is claimed.</summary>
public sealed class DataSpecialOffer() : Keeper<DataSpecialOffer, DataSpecialOfferSave>(SaveName)
{
    public const string SaveName = "DataSpecialOfferSave";

    public override void InitData()
    {
        Load();
        _save.specialOfferList.ForEach(Mend);
        Save();
    }

    public DataSpecialOfferSave GetUserSave() => _save;

    public DataSpecialOfferSaveObject? GetItem(string uid) => _save.specialOfferList.Find(record => record.uid == uid);

    /// <summary>Notes that a special offer is shown for the first time.</summary>
    public DataSpecialOfferSaveObject SetNewItem(SpecialOfferObject param)
    {
        var record = new DataSpecialOfferSaveObject { uid = param.Uid, firstShowTime = Utils.GetTimeStamp() };
        _save.specialOfferList.Add(record);
        Save();
        return record;
    }

    /// <summary>Replaces the record of the same uid, if there is one.</summary>
    public void SetItem(DataSpecialOfferSaveObject item)
    {
        int place = _save.specialOfferList.FindIndex(record => record.uid == item.uid);
        if (place >= 0)
            _save.specialOfferList[place] = item;
        Save();
    }

    public void SetItemCheckboxStatus(string uid, bool val)
    {
        GetItem(uid)?.checkbox = val;
        Save();
    }

    /// <summary>A new day brings the gift of each card that runs, and the reminder of each offer.</summary>
    public void ResetDay()
    {
        List<DataSpecialOfferSaveObject> shown = _save.specialOfferList.FindAll(record => !record.IsFinished);
        foreach (DataSpecialOfferSaveObject record in shown)
        {
            if (!SpecialOfferManager.DaysOf(record).HasRunOut)
                record.todayRewardStatus = GiftWaits;
            record.checkbox = false;
        }
        Save();
        shown.ForEach(record => EventDefine.UPDATE_SPECIAL_ICON_TIPS.Send(record.uid));
    }

    /// <summary>
    /// The list of bought cards decides. A card whose time is lost counts from now, and so does one that was bought while the
    /// clock ran ahead: it would bring nothing until that date.
    /// </summary>
    private static void Mend(DataSpecialOfferSaveObject record)
    {
        long now = Utils.GetTimeStamp();
        // If the card was not even offered yet, it is today's clock that is wrong, and its days would be over once that is right.
        long latest = record.firstShowTime > now ? long.MaxValue : now;
        record.buyTimes = record.buyId.Count;
        record.buyTime = [.. record.buyTime.Select(time => Math.Min(time, latest)).Concat(Enumerable.Repeat(now, record.buyTimes)).Take(record.buyTimes)];
        record.status = record.buyTimes > 0 ? Bought : Offered;
    }
}
