using CorvellGame;

namespace Quillmere;

/// <summary>Keeps when the player last logged in. This record stays on this computer, and nothing in play asks for it.</summary>
public sealed class FirebaseUserData() : Keeper<FirebaseUserData, FirebaseUserData.FirebaseSave>(SaveName, isCopied: false)
{
    public const string SaveName = "FirebaseSave";

    private const int SecondsOfDay = 24 * 3600;

    /// <summary>Reads the record, or begins it.</summary>
    public void CheckFirebaseUserData() => InitData();

    /// <summary>He logs in now.</summary>
    public void ResetData()
    {
        _save.dataTimestamp = Utils.GetUnixTime();
        Save();
    }

    /// <summary>Whether this is his first login of a day of world time. It counts at once, but is only written by <see cref="Keeper{T, TRecord}.Save"/>.</summary>
    public bool CheckTodayLogin()
    {
        long now = Utils.GetTimeStamp();
        if (_save.dataTimestamp >= now - (now % SecondsOfDay))
            return false;
        _save.dataTimestamp = now;
        return true;
    }

    public sealed class FirebaseSave
    {
        public long dataTimestamp { get; set; }
    }
}
