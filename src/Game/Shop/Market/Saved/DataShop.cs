using CorvellGame;

namespace Quillmere;

/// <summary>Keeps what was bought and claimed in the shop, and refills the market when its time has come.</summary>
public sealed class DataShop() : Keeper<DataShop, ShopDataSave>(SaveName)
{
    public const string SaveName = "ShopDataSave";

    private int _timer = -1;

    public override void Init()
    {
        InitData();
        WatchRefresh();
        TimerManager.Delete(_timer);
        _timer = TimerManager.Add(1, 1, _ =>
        {
            if (WatchRefresh())
                EventDefine.SHOP_REDPOINT.Send();
            return true;
        });
    }

    /// <summary>A row of the market was bought once more.</summary>
    public void UpdateCapacity(int uid)
    {
        if (Find(uid) is not { } bought)
            _save.shopList.Add(bought = new ShopData { uid = uid });
        bought.capacity++;
        Save();
    }

    /// <summary>How often a row was bought since the market last refilled.</summary>
    public int GetCapacity(int uid) => Find(uid)?.capacity ?? 0;

    /// <summary>Refills the market. Its next period begins now.</summary>
    public void ClearCapacity()
    {
        _save.shopList.Clear();
        UpdateRefreshTime();
    }

    public void UpdateRefreshTime() => Change(save => save.refreshTime = Utils.GetTimeStamp());

    /// <summary>When the market last refilled.</summary>
    public long GetRefreshTime()
    {
        // A time in the future comes from a clock that ran ahead, and would keep the market empty until that date.
        if (_save.refreshTime <= 0 || _save.refreshTime > Utils.GetTimeStamp())
            UpdateRefreshTime();
        return _save.refreshTime;
    }

    public void UpdateRefreshADEnergyTime() => Change(save => save.refreshADEnergyTime = Utils.GetTimeStamp());

    public long GetRefreshADEnergyTime() => _save.refreshADEnergyTime;

    public void UpdateRefreshADEventEnergyTime() => Change(save => save.refreshADEventEnergyTime = Utils.GetTimeStamp());

    public long GetRefreshADEventEnergyTime() => _save.refreshADEventEnergyTime;

    /// <summary>A slot of free energy was claimed.</summary>
    public void AddEnergyRewardIndex(int index) => Change(save => save.energyRewardList.Add(index));

    /// <summary>This slot of free energy was claimed today.</summary>
    public bool IsExist(int rewardIndex) => _save.energyRewardList.Contains(rewardIndex);

    public void ClearEnergyActivityData() => Change(save => save.energyRewardList.Clear());

    private ShopData? Find(int uid) => _save.shopList.FindLast(bought => bought.uid == uid);

    /// <returns>The market has refilled.</returns>
    private bool WatchRefresh()
    {
        int delay = Math.Max(0, ConstantsManager.Instance.CalShopDelay());
        if (delay == 0)
            ClearCapacity();
        EventDefine.SHOP_CAPACITY_TIME_UPDATE.Send(delay);
        return delay == 0;
    }
}
