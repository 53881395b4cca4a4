using System.Globalization;
using CorvellGame;
using Engine.Assets;
using Pelmor;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>The numbers and short texts that tune the game. A value stored on this computer wins over the table's from the next start on.</summary>
public sealed class ConstantsManager : Singleton<ConstantsManager>
{
    public const string PREFIX = "constant_value_";

    /// <summary>A wait of up to so many seconds is skipped for free.</summary>
    public const int FreeSeconds = 30;

    /// <summary>For event islands; each rush has a price of its own.</summary>
    public const int UsualRushGoldPrice = 600;

    private const float SecondsPerHour = 3600;
    private const float HoursPerDay = 24;

    public Dictionary<string, string> constantsDic { get; private set; } = [];

    public void LoadData()
    {
        Dictionary<string, string> all = [];
        foreach (ConstantsObject row in GameTables.Constants.Rows())
        {
            string stored = Preferences.Get(PREFIX + row.Key);
            if (!all.TryAdd(row.Key, stored.Length > 0 ? stored : row.Value))
                throw new BrokenAssetException(GameTables.Constants.Name, $"\"{row.Key}\" stands there twice");
        }
        constantsDic = all;
    }

    /// <summary>An empty text if there is no such constant.</summary>
    public string GetConstantsData(string key) => constantsDic.GetValueOrDefault(key, "");

    /// <summary>A constant that must be a whole number.</summary>
    public int GetNumber(string key) =>
        int.TryParse(GetConstantsData(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number)
            ? number
            : throw new FormatException($"The constant \"{key}\" should be a whole number, but is \"{GetConstantsData(key)}\".");

    /// <summary>Overrides a constant of the table from the next start on. An empty value lets the table's count again.</summary>
    public void SaveToLocalStorage(string k, string v) => Preferences.Set(PREFIX + k, v);

    /// <summary>Lets the table's value count again from the next start on.</summary>
    public void ClearLocalStorage(string k) => Preferences.Delete(PREFIX + k);

    /// <summary>Crystals for skipping a wait of so many seconds.</summary>
    public int CalBaseHourKillCdNeedDiamond(int curTime) => Price(curTime, curTime / SecondsPerHour, "HourBasePrice");

    /// <summary>The same for waits that last days.</summary>
    public int CalBaseDayKillCdNeedDiamond(int curTime) => Price(curTime, curTime / SecondsPerHour / HoursPerDay, "DayBasePrice");

    /// <summary>Seconds until the market refills; 0 or less when that is due.</summary>
    public int CalShopDelay() => Utils.SecondsUntil(DataShop.Instance.GetRefreshTime() + GetNumber("MarketUpdateDelay"));

    /// <summary>The same for the energy that films bring.</summary>
    public int CalADEnergyDelay() => Utils.SecondsUntil(DataShop.Instance.GetRefreshADEnergyTime() + GetNumber("ADEnergyDelay"));

    /// <summary>Crystals for new goods in the market.</summary>
    public int CalShopRefreshDiamond(int curTime) => Price(curTime, curTime / SecondsPerHour, "MarketUpdatePrice");

    /// <summary>Crystals for the premium rewards of a slot's event, wherever the player is.</summary>
    public int GetRushGoldPrice(RushDataSave slot)
    {
        int index = RushNames.All.ToList().IndexOf(slot.currentRush);
        return index < 0 ? UsualRushGoldPrice : GetConstantsData("ActivityTokenPassPrise").Split(',')[index].ToInt();
    }

    /// <param name="length">The wait in hours or days, as the rate counts it.</param>
    private int Price(int seconds, float length, string rate) =>
        seconds <= FreeSeconds ? 0 : (int)MathF.Ceiling(length * GetNumber(rate));
}
