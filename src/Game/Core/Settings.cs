using Engine;
using Engine.Assets;
using Pelmor;

namespace Quillmere;

/// <summary>
/// Addresses and other things that differ from one installation to the next, from the file settings.json. A file of that
/// name in the data folder wins, entry by entry.
/// </summary>
public sealed class Settings : Singleton<Settings>
{
    public const string FileName = "settings.json";

    private readonly Dictionary<string, string> _entries = new(StringComparer.Ordinal);

    /// <summary>The time server; empty: the computer's own clock is used.</summary>
    public static string NtpServer => Instance.Get(nameof(NtpServer));

    /// <summary>The page that offers the newest version; empty: there is none.</summary>
    public static string StorePage => Instance.Get(nameof(StorePage));

    /// <summary>The key with which the tables are enciphered. Never log it.</summary>
    public static string TableKey => Instance.Get(nameof(TableKey));

    /// <summary>The server that keeps copies of islands; empty: there is none.</summary>
    public static string SaveServer => Instance.Get(nameof(SaveServer));

    /// <summary>The address of compensations for single computers; ends with a slash. Empty: there are none.</summary>
    public static string CompensationServer => Instance.Get(nameof(CompensationServer));

    /// <summary>The address of compensations for many players.</summary>
    public static string GiftServer => Instance.Get(nameof(GiftServer));

    /// <summary>The folder of the remote configuration, ends with a slash; empty: there is none.</summary>
    public static string ConfigHost => Instance.Get(nameof(ConfigHost));

    /// <summary>Our terms and what becomes of the player's data; empty: there is no such page.</summary>
    public static string PrivacyPage => Instance.Get(nameof(PrivacyPage));

    /// <summary>Where players write to us; empty: there is no such page.</summary>
    public static string SupportPage => Instance.Get(nameof(SupportPage));

    /// <summary>The folder of the files that are fetched while the game runs, ends with a slash; empty: there is none.</summary>
    public static string AssetHost => Instance.Get(nameof(AssetHost));

    /// <summary>The server that is told what an ad has earned; empty: nobody is.</summary>
    public static string RevenueServer => Instance.Get(nameof(RevenueServer));

    /// <summary>The key that the revenue server asks for. Never log it.</summary>
    public static string RevenueKey => Instance.Get(nameof(RevenueKey));

    /// <summary>The server that says whether the advert library may run; empty: the library sleeps.</summary>
    public static string CheckServer => Instance.Get(nameof(CheckServer));

    /// <summary>The folder below "corvell" on the asset host that holds the advert library's file of settings.</summary>
    public static string RemoteFolder => Instance.Get(nameof(RemoteFolder));

    /// <summary>The page that players share, unless the remote settings name another.</summary>
    public static string SharePage => Instance.Get(nameof(SharePage));

    /// <summary>The address of newer tables, ends with a slash; empty: there are none.</summary>
    public static string DownloadServer => Instance.Get(nameof(DownloadServer));

    /// <summary>The server that changes codes for gifts, ends with a slash; empty: there is none.</summary>
    public static string RedeemServer => Instance.Get(nameof(RedeemServer));

    /// <summary>The save that the debug panel loads if no other is named, such as "fb_anna"; empty: there is none.</summary>
    public static string TestSave => Instance.Get(nameof(TestSave));

    /// <summary>The account that a loaded save is signed in to, in place of its owner's; empty: none.</summary>
    public static string TestAccount => Instance.Get(nameof(TestAccount));

    /// <summary>Changes an entry for this run only.</summary>
    public static void Set(string name, string value) => Instance._entries[name] = value;

    protected override void OnAdded()
    {
        Read(Path.Combine(App.ContentFolder, FileName));
        string own = Path.Combine(App.DataFolder, FileName);
        if (!File.Exists(own))
            return;
        try
        {
            Read(own);
        }
        catch (Exception error)
        {
            Log.Warn($"{own} cannot be read, so the usual settings hold. {error.Message}");
        }
    }

    private void Read(string file)
    {
        foreach ((string name, string? value) in Json.Read<Dictionary<string, string?>>(File.ReadAllText(file)))
            _entries[name] = value ?? "";
    }

    private string Get(string name) =>
        _entries.TryGetValue(name, out string? value) ? value : throw new BrokenAssetException(FileName, $"has no entry \"{name}\"");
}
