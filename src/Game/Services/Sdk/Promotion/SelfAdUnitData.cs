using CorvellGame;

namespace CorvellSDK;

/// <summary>What a dialog shows.</summary>
/// <param name="url">The game's link, which tells where it was clicked.</param>
/// <param name="texture">The path of the poster.</param>
public sealed record SelfAdUnit(string assetName, string url, string texture);

/// <summary>A promoted game as the list has it.</summary>
internal sealed record PromotedApp(List<string?>? portrait_pic, List<string?>? lanscape_pic, string? url, int priority, string? id, string? title, string? desc, int reward);

/// <summary>A promoted game with its posters.</summary>
public sealed class SelfAdUnitData
{
    internal SelfAdUnitData(PromotedApp app, string pictureFolder)
    {
        (url, priority, id, title, desc, reward) = (app.url ?? "", app.priority, app.id ?? "", app.title ?? "", app.desc ?? "", app.reward);
        assetsPortrait = [.. SelfAdEntry.ReadAll(Config.Instance.AD_ORIENTATION == 1 ? app.lanscape_pic : app.portrait_pic).Select(entry => new SelfAdUnitAsset(entry, pictureFolder))];
        foreach (SelfAdUnitAsset poster in assetsPortrait)
            poster.FetchPicture();
    }

    /// <summary>Those that fit the screen, whatever the name says.</summary>
    public IReadOnlyList<SelfAdUnitAsset> assetsPortrait { get; }

    /// <summary>It has a query already.</summary>
    public string url { get; }

    public int priority { get; }

    public string id { get; }

    public string title { get; }

    public string desc { get; }

    /// <summary>For installing it.</summary>
    public int reward { get; }

    /// <summary>A host may set it to keep the game from being shown.</summary>
    public bool packageInstalled { get; set; }

    public bool IsLoaded() => !packageInstalled && assetsPortrait.Any(poster => poster.IsLoaded());

    /// <param name="fromAd">Where it is shown.</param>
    public SelfAdUnit? GetAdAsset(string fromAd)
    {
        if (RandomUtils.Pick(assetsPortrait.Where(poster => poster.IsLoaded()), poster => poster.priority) is not { } picked)
            return null;
        string referrer = Uri.EscapeDataString($"utm_source={OrvikBase.Instance.getPackageName()}&utm_campaign={picked.assetName},{fromAd}");
        return new SelfAdUnit(picked.assetName, $"{url}&referrer={referrer}", picked.assetUrl);
    }
}
