using CorvellGame;

namespace Quillmere;

/// <summary>Counts the fireflies that were caught today on the main island. Those with energy are not counted.</summary>
public sealed class DataFirefly() : Keeper<DataFirefly, DataFirefly.FireflyDataSave>(SaveName)
{
    public const string SaveName = "FireflyDataSave";

    public FireflyDataSave datasave => _save;

    public FireflyDataSave GetData() => datasave;

    /// <summary>Null until one of this kind is caught within a span of hours.</summary>
    public UserFireflyData? GetFireflyData(string uid) => datasave.fireflyList.Find(kind => kind.uid == uid);

    public int GetMaxLimit(string uid) => GetFireflyData(uid)?.curMaxLimit ?? 0;

    public int GetLimitPerLife(string uid, int lifeTimeIndex) => GetFireflyData(uid)?.CountIn(lifeTimeIndex) ?? 0;

    /// <summary>Counts one catch for the day.</summary>
    public void UpdateFirefly()
    {
        datasave.curMaxLimit++;
        Save();
    }

    /// <summary>Counts one catch for a span of hours.</summary>
    public void UpdateMaxLimit(string uid, int lifeTimeIndex)
    {
        if (GetFireflyData(uid) is not { } kind)
            datasave.fireflyList.Add(kind = new UserFireflyData { uid = uid });
        kind.Count(lifeTimeIndex);
        Save();
    }

    /// <summary>Begins a new day.</summary>
    public void ResetData()
    {
        datasave.fireflyList.Clear();
        datasave.curMaxLimit = 0;
        Save();
        EventDefine.FIREFLY_DATA_RESET.Send();
    }

    public sealed class FireflyDataSave
    {
        [Owned]
        public List<UserFireflyData> fireflyList { get; set; } = [];

        /// <summary>All of today's catches, also those outside every span of hours.</summary>
        [Owned]
        public int curMaxLimit { get; set; }
    }

    /// <summary>Today's catches of one kind.</summary>
    public sealed class UserFireflyData : HourlyCounts;
}
