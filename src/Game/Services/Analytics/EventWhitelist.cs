/*
 * Decides which event names pass. Load compares the server's version with that of the stored list:
 * if they match, the stored names are confirmed; if not, Confirm calls Load again with isUpdate
 * set, and Take reads, stores and confirms the whole list. Allows looks only at the set in memory,
 * which a failed load leaves as it was.
 */
using System.Text.Json;
using Engine;
using Engine.Assets;
using Quillmere;

namespace CorvellGame;

/// <summary>The names that may be noted, as a server lists them.</summary>
public sealed record TAEventConfig(string? version, List<string>? keys);

/// <summary>Fetches and keeps the list of names. Until the server has confirmed it in this run, every name passes.</summary>
public sealed class EventWhitelist : Singleton<EventWhitelist>
{
    public const string TA_SAVE_KEY = "thinking_data_save";
    public const string TA_DOMAIN_SAVE = "thinking_domain_save";
    public const string PACKAGE_NAME = "com.corvell.mergegames.kestrelby.free";
    /// <summary>
    /// Joined directly to Folder, hence no slash in front.
    /// </summary>
    public const string VERSION_PATH = $"corvell/{PACKAGE_NAME}/ta_version.txt";
    public const string CONFIG_PATH = $"corvell/{PACKAGE_NAME}/ta_keys.json";

    private const int Retries = 3;

    private HashSet<string>? _confirmed;

    /// <summary>A stored host comes before the setting.</summary>
    private static string Folder => Preferences.Get(TA_DOMAIN_SAVE) switch
    {
        "" => Settings.AssetHost,
        string address when address.Contains("://", StringComparison.Ordinal) => $"{address.TrimEnd('/')}/",
        string host => $"https://{host}/",
    };

    /// <summary>
    /// Compares exactly, capitals included. A confirmed but empty list lets no name through.
    /// </summary>
    public bool Allows(string key) => _confirmed?.Contains(key) ?? true;

    /// <inheritdoc cref="TAEvent.LoadEventConfig"/>
    public void Load(bool isUpdate)
    {
        // Without a host nothing is fetched, and _confirmed stays as it is.
        if (Folder.Length == 0)
            return;
        if (!WebRequest.IsSafe(Folder))
            Log.Warn("The list of report names is not fetched: its address has to begin with https.");
        else if (!isUpdate && Parse(GameSaveData.Instance.GetData(TA_SAVE_KEY)) is { keys: { } keys } stored)
            Download(VERSION_PATH, version => Confirm(version == stored.version ? keys : null));
        else
            Download(CONFIG_PATH, Take);
    }

    private static TAEventConfig? Parse(string text)
    {
        try
        {
            return text.Length > 0 ? Json.Read<TAEventConfig>(text) : null;
        }
        catch (JsonException)
        {
            // Unreadable text counts as none: from the store it leads to a full download, from the
            // server to a warning.
            return null;
        }
    }

    private static void Download(string path, Action<string> arrived) => CorvellSDK.AssetDownloader.Instance.DownloadContent(Folder + path, 0, Retries, arrived);

    /// <param name="keys">Null: the stored ones are out of date.</param>
    private void Confirm(List<string>? keys)
    {
        // This cannot go round in circles: with isUpdate set the answer goes to Take, which never
        // passes null.
        if (keys is null)
            Load(isUpdate: true);
        else
            _confirmed = [.. keys];
    }

    private void Take(string text)
    {
        if (Parse(text) is not { keys: { } keys } config)
        {
            Log.Warn("The list of report names cannot be read.");
            return;
        }
        // While the save is locked the names are not stored, but they still hold for this run.
        if (!GameSaveData.Instance.IsLocked)
            Preferences.Set(TA_SAVE_KEY, Json.Write(config));
        Confirm(keys);
    }
}
