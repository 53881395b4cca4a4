using System.Text.Json;
using Engine;
using Engine.Assets;
using Quillmere;

namespace CorvellSDK;

/// <summary>Fetches the list of the maker's other games with their icons and posters, and draws one to be shown.</summary>
public sealed class SelfAd : Singleton<SelfAd>
{
    public const string conf_url = "remote_config/conf/normal.conf";
    public const string icon_url = "remote_config/icon/";
    public const string pic_url = "remote_config/pic/";

    private const int Retries = 3;

    private readonly List<SelfAdIconData> selfAdIconList = [];
    private readonly List<SelfAdUnitData> selfAdUnitList = [];

    /// <summary>The list was read, and its switch is on.</summary>
    public bool inited { get; private set; }

    public static SelfAdUnitData? GetRandomAdUnit(IEnumerable<SelfAdUnitData> units) => RandomUtils.Pick(units.Where(unit => unit.IsLoaded()), unit => unit.priority);

    public static SelfAdUnitData? GetAdUnitByBundleId(string bundleId, IEnumerable<SelfAdUnitData> units) => units.FirstOrDefault(unit => unit.id == bundleId && unit.IsLoaded());

    /// <summary>An empty address means the usual one on the asset host. Games are added to those that are known, icons replace theirs.</summary>
    public void Init(string confUrl, string iconUrl, string picUrl)
    {
        AssetDownloader.Instance.DownloadContent(Or(confUrl, conf_url), 0, Retries, text => Run(Read(text, Or(iconUrl, icon_url), Or(picUrl, pic_url))));

        static string Or(string address, string path) => address.Length > 0 ? address : Settings.AssetHost + path;
    }

    public bool IsShowAd() => inited && selfAdIconList.Exists(icon => icon.IsLoaded()) && selfAdUnitList.Exists(unit => unit.IsLoaded());

    /// <summary>All games of the list, with or without a poster.</summary>
    public List<SelfAdUnitData> GetAvailableInstallAds() => [.. selfAdUnitList];

    /// <param name="appId">Empty: of any game.</param>
    /// <param name="needAdUnit">Its game has to have a poster.</param>
    public SelfAdIconData? GetRandomIcon(string? appId, bool needAdUnit)
    {
        SelfAdIconData? picked = RandomUtils.Pick(
            selfAdIconList.Where(icon => icon.IsLoaded() && (string.IsNullOrEmpty(appId) || icon.id == appId) && (icon.id.Length == 0 || !needAdUnit || GetAdUnitByBundleId(icon.id, selfAdUnitList) is not null)),
            icon => icon.priority);
        if (picked is not null)
            SdkMessages.SELFAD_ICON_SHOW.Send(picked);
        return picked;
    }

    /// <summary>A poster of the icon's game; of any game, if the icon names none.</summary>
    public SelfAdUnit? GetAvaiableAd(SelfAdIconData iconData) =>
        (iconData.id.Length > 0 ? GetAdUnitByBundleId(iconData.id, selfAdUnitList) : GetRandomAdUnit(selfAdUnitList))?.GetAdAsset(iconData.icon);

    /// <param name="adType">Where it is shown, which its link then tells.</param>
    public SelfAdUnit? GetAvaiableAd(string adType) => GetRandomAdUnit(selfAdUnitList)?.GetAdAsset(adType);

    private static SelfAdConfig? Parse(string text)
    {
        try
        {
            return Json.Read<SelfAdConfig>(text);
        }
        catch (JsonException error)
        {
            Log.Warn($"The list of promoted games cannot be read: {error.Message}");
            return null;
        }
    }

    /// <summary>One entry in a frame, because each looks for its files in the cache.</summary>
    private IEnumerator<Wait> Read(string text, string iconFolder, string pictureFolder)
    {
        if (Parse(text) is not { } config)
            yield break;
        selfAdIconList.Clear();
        foreach (SelfAdEntry entry in SelfAdEntry.ReadAll(config.icon))
        {
            var icon = new SelfAdIconData(entry, iconFolder);
            icon.FetchPicture();
            selfAdIconList.Add(icon);
            yield return Wait.Frame;
        }
        foreach (PromotedApp app in config.app?.OfType<PromotedApp>() ?? [])
        {
            selfAdUnitList.Add(new SelfAdUnitData(app, pictureFolder));
            yield return Wait.Frame;
        }
        inited = config.show == "true";
        AdRewardBoard.Instance.InitAds();
    }

    private sealed record SelfAdConfig(string? show, List<string?>? icon, List<PromotedApp?>? app);
}
