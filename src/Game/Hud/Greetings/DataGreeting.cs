namespace Quillmere;

/// <summary>Remembers who has greeted the player lately and with what, so that greetings vary and gifts are limited.</summary>
public sealed class DataGreeting() : Keeper<DataGreeting, DataGreetingDataSave>(SaveName)
{
    public const string SaveName = "DataGreetingDataSave";

    /// <summary>So many other greetings come before one is repeated.</summary>
    private const int GreetingsBetween = 5;

    private const int LongGreetingHistory = 15;
    private const int TimesRunning = 2;
    private const int LongCharacterHistory = 4;

    public DataGreetingDataSave GetData() => _save;

    /// <summary>A new day forgets the gifts, so that there can be new ones.</summary>
    public void ResetData()
    {
        _save.oldGreetingIdList.RemoveAll(IsGift);
        Save();
    }

    public void AddGreetingId(string id)
    {
        _save.oldGreetingIdList.Add(id);
        Save();
    }

    /// <summary>It was not among the latest. Asking about an older one shortens a long history, so ask once.</summary>
    public bool IsCanSelectGreetingId(string id)
    {
        List<string> history = _save.oldGreetingIdList;
        int last = history.LastIndexOf(id);
        if (last < 0)
            return true;
        if (history.Count - last <= GreetingsBetween)
            return false;
        if (history.Count >= LongGreetingHistory)
        {
            history.RemoveRange(0, GreetingsBetween);
            Save();
        }
        return true;
    }

    public string GetNewUnlockCharactor() => _save.newUnlockCharactor;

    public void SetNewUnlockCharactor(string obid)
    {
        _save.newUnlockCharactor = obid;
        Save();
    }

    public void AddGiftCharactor(string c)
    {
        _save.newUnlockCharactor = "";
        _save.oldGiftCharactorList.Add(c);
        Save();
    }

    /// <summary>Nobody greets three times running. Asking shortens a long history, so ask once.</summary>
    public bool IsCanSelectGiftCharactor(string c)
    {
        List<string> history = _save.oldGiftCharactorList;
        if (history.TakeLast(TimesRunning).Count(speaker => speaker == c) == TimesRunning)
            return false;
        if (history.Count >= LongCharacterHistory)
            history.RemoveRange(0, TimesRunning);
        Save();
        return true;
    }

    /// <summary>The gifts of today are not used up.</summary>
    public bool IsCanGetReward() => _save.oldGreetingIdList.Count(IsGift) < ConstantsManager.Instance.GetNumber("GreetingRewardLimit");

    private static bool IsGift(string id) => GreetingManager.Instance.GetGreetingObject(id) is { Type: 2 or 3 };
}

/// <summary>The latest greetings, oldest first.</summary>
public sealed class DataGreetingDataSave
{
    /// <summary>Who has come home and not greeted yet; empty: nobody.</summary>
    public string newUnlockCharactor { get; set; } = "";

    public List<string> oldGreetingIdList { get; set; } = [];

    public List<string> oldGiftCharactorList { get; set; } = [];
}
