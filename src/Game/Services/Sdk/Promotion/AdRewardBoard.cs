/*
 * Keeps a saved list of offers for promoted games and moves each from not installed to installed
 * to rewarded. The saved list is loaded when the board is added; SelfAd calls InitAds after
 * reading its own list, and a merge spread over frames then adds the new games. GetAdRewardList
 * stays empty until that merge has ended. Whoever pays a reward reports it through SetRewardGot,
 * which takes the offer off that list.
 */
using CorvellGame;
using Engine;

namespace CorvellSDK;

/// <summary>The offer to install one promoted game, as it is saved.</summary>
public sealed class AdRewardSave
{
    /// <summary>
    /// These numbers are saved with the offers, so they must keep their meaning. An offer with 0 is
    /// neither listed nor moved on by NoteInstalled.
    /// </summary>
    public const int APP_STATE_NOT_INTALL = 1;
    public const int APP_STATE_INSTALLED = 2;
    public const int APP_STATE_REWARED = 3;

    public string appId { get; set; } = "";

    public int state { get; set; }

    public string version { get; set; } = "1.0";

    public string title { get; set; } = "";

    public string desc { get; set; } = "";

    public string url { get; set; } = "";

    /// <summary>Its path; empty: there is none.</summary>
    public string icon { get; set; } = "";

    public int reward { get; set; }
}

/// <summary>Keeps which promoted games were installed and paid for. It pays nothing itself: that is left to whoever shows the offers.</summary>
public sealed class AdRewardBoard : Singleton<AdRewardBoard>
{
    private List<AdRewardSave>? adRewardSave;

    /// <summary>The offers agree with this run's list of games.</summary>
    public bool inited { get; private set; }

    public static void OpenMarket(string url) => App.OpenUrl(url);

    public void InitAds()
    {
        if (SelfAd.Instance.inited)
            Run(MergeWithList());
    }

    /// <summary>The offers that were not paid yet.</summary>
    public List<AdRewardSave> GetAdRewardList() => inited && SelfAd.Instance.inited
        ? adRewardSave?.FindAll(offer => offer.state is AdRewardSave.APP_STATE_NOT_INTALL or AdRewardSave.APP_STATE_INSTALLED) ?? []
        : [];

    public void RefreshAllState()
    {
        CorvellUtils.GetAllPackages();
        NoteInstalled();
    }

    public void SetRewardGot(string appId)
    {
        Find(appId)?.state = AdRewardSave.APP_STATE_REWARED;
        Save();
    }

    public void Save()
    {
        if (adRewardSave is not null)
            GameSaveData.Save(nameof(AdRewardSave), adRewardSave);
    }

    protected override void OnAdded()
    {
        // One offer without an id makes the whole list invalid, because later searches read appId
        // of each offer.
        adRewardSave = GameSaveData.Load<List<AdRewardSave>>(nameof(AdRewardSave), offers => offers.TrueForAll(offer => offer?.appId is not null));
        NoteInstalled();
        Listen(SdkMessages.AD_ICON_DOWNLOAD_COMPLETED, icon =>
        {
            Find(icon.id)?.icon = icon.iconUrl;
            Save();
        });
    }

    private static AdRewardSave OfferFor(SelfAdUnitData app, string icon) => new()
    {
        appId = app.id,
        state = CorvellUtils.IsPackageInstalled(app.id) ? AdRewardSave.APP_STATE_INSTALLED : AdRewardSave.APP_STATE_NOT_INTALL,
        title = app.title,
        desc = app.desc,
        url = $"{app.url}&utm_source={OrvikBase.Instance.getPackageName()}&utm_campaign=more",
        icon = icon,
        reward = app.reward,
    };

    private AdRewardSave? Find(string appId) => adRewardSave?.Find(offer => offer.appId == appId);

    private void NoteInstalled()
    {
        foreach (AdRewardSave offer in adRewardSave ?? [])
        {
            // An offer only moves forward: removing the game does not undo the installed state,
            // and a rewarded offer is not opened again.
            if (offer.state == AdRewardSave.APP_STATE_NOT_INTALL && CorvellUtils.IsPackageInstalled(offer.appId))
                offer.state = AdRewardSave.APP_STATE_INSTALLED;
        }
        Save();
    }

    /// <summary>The first list keeps its order; games that come later stand before it.</summary>
    private IEnumerator<Wait> MergeWithList()
    {
        // Must be read before the next line creates the list. A first list A, B stays A, B; if C
        // and D come later, each goes to the front, giving D, C, A, B.
        bool isFirst = adRewardSave is null;
        List<AdRewardSave> offers = adRewardSave ??= [];
        foreach (SelfAdUnitData app in SelfAd.Instance.GetAvailableInstallAds())
        {
            string icon = SelfAd.Instance.GetRandomIcon(app.id, needAdUnit: false)?.iconUrl ?? "";
            // A known offer gets only a new icon; its state, texts and reward stay as saved.
            if (Find(app.id) is { } known)
                known.icon = icon;
            else
                offers.Insert(isFirst ? offers.Count : 0, OfferFor(app, icon));
            yield return Wait.Frame;
        }
        Save();
        inited = true;
    }
}
