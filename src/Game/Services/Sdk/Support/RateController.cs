using Engine;
using Quillmere;

namespace CorvellSDK;

/// <summary>Knows whether the player has rated the game, and when he may be asked to.</summary>
public sealed class RateController : Singleton<RateController>
{
    private const int BestOfPoorRatings = 3;

    private RateCtrlSaveDate saveData = new();

    public bool rated => saveData.isRated;

    public static bool IsRatePass(int star) => star > BestOfPoorRatings;

    /// <summary>Opens the game's page in the store, if it has one.</summary>
    public static void ShowRate()
    {
        if (Settings.StorePage.Length > 0)
            App.OpenUrl(Settings.StorePage);
    }

    public void Save() => GameSaveData.Save(nameof(RateCtrlSaveDate), saveData);

    /// <summary>Counts an occasion, and says yes to every so many as the remote settings name.</summary>
    public bool IsShowRate()
    {
        if (!AdSdk.Instance.IsShowSelfAd() || rated)
        {
            CorvellUtils.Log("RateController not allow to rate or already rated!");
            return false;
        }
        saveData.askedRateTime++;
        Save();
        int every = AdSdk.Instance.GetRatePopTimes();
        bool isDue = every > 0 && saveData.askedRateTime % every == 0;
        CorvellUtils.Log($"RateController show = {isDue}, asked {saveData.askedRateTime} times, every {every}");
        return isDue;
    }

    public void Rate(int star)
    {
        if (IsRatePass(star))
            ShowRate();
        CorvellUtils.Log($"RateController Rate star = {star}");
        SetIsRated(true);
    }

    public void SetIsRated(bool isRated)
    {
        saveData.isRated = isRated;
        Save();
    }

    protected override void OnAdded() => saveData = GameSaveData.Load<RateCtrlSaveDate>(nameof(RateCtrlSaveDate)) ?? new();

    public sealed class RateCtrlSaveDate
    {
        /// <summary>A count of occasions, not a time.</summary>
        public int askedRateTime { get; set; }

        public bool isRated { get; set; }
    }
}
