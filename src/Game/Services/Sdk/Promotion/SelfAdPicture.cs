using System.Globalization;
using Engine;

namespace CorvellSDK;

/// <summary>An icon or a poster as the list names it: "file,priority,game".</summary>
internal sealed record SelfAdEntry(string File, int Priority, string Game)
{
    public static IEnumerable<SelfAdEntry> ReadAll(List<string?>? texts) => (texts ?? []).OfType<string>().Select(Read).OfType<SelfAdEntry>();

    private static SelfAdEntry? Read(string text)
    {
        string[] fields = text.Split(',');
        if (int.TryParse(fields.ElementAtOrDefault(1) ?? "1", CultureInfo.InvariantCulture, out int priority))
            return new SelfAdEntry(fields[0], priority, fields.ElementAtOrDefault(2) ?? "");
        Log.Warn($"The promoted picture \"{text}\" has no number as its priority, and is left out.");
        return null;
    }
}

/// <summary>A picture that lies on a server until it was fetched, and in the cache afterwards.</summary>
public abstract class SelfAdPicture
{
    private const int Retries = 1;

    private protected SelfAdPicture(SelfAdEntry entry, string folder) => (FileName, Place, priority) = (entry.File, folder + entry.File, entry.Priority);

    public int priority { get; }

    public bool isLoaded { get; private set; }

    protected string FileName { get; }

    /// <summary>Its address, or once it is loaded its path.</summary>
    protected string Place { get; private set; }

    public bool IsLoaded() => isLoaded;

    /// <param name="downloaded">Is not called for a picture that lay in the cache.</param>
    protected void Fetch(float delay, Action? downloaded = null)
    {
        if (AssetDownloader.GetCachedAssetFilePath(Place) is { Length: > 0 } cached)
        {
            (Place, isLoaded) = (cached, true);
            return;
        }
        AssetDownloader.Instance.DownloadFile(Place, delay, Retries, path =>
        {
            (Place, isLoaded) = (path, true);
            downloaded?.Invoke();
        });
    }
}

/// <summary>The icon of a promoted game.</summary>
public sealed class SelfAdIconData : SelfAdPicture
{
    internal SelfAdIconData(SelfAdEntry entry, string folder)
        : base(entry, folder) => id = entry.Game;

    public string icon => FileName;

    /// <inheritdoc cref="SelfAdPicture.Place"/>
    public string iconUrl => Place;

    /// <summary>Of its game; empty: it stands for any.</summary>
    public string id { get; }

    public void FetchPicture() => Fetch(delay: 0.2f, () => SdkMessages.AD_ICON_DOWNLOAD_COMPLETED.Send(this));
}

/// <summary>A poster of a promoted game.</summary>
public sealed class SelfAdUnitAsset : SelfAdPicture
{
    internal SelfAdUnitAsset(SelfAdEntry entry, string folder)
        : base(entry, folder)
    {
    }

    public string assetName => FileName;

    /// <inheritdoc cref="SelfAdPicture.Place"/>
    public string assetUrl => Place;

    public void FetchPicture() => Fetch(delay: 2.5f);
}
