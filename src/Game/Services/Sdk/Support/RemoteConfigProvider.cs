/*
 * Answers remote settings by key, from Firebase at first and from a CSV file on the asset host
 * once that has been fetched. EngineRemoteConfig.GetValue picks the source and passes each
 * Firebase answer for the provider key to Check, which counts silences and in the end calls
 * FetchFromCDN. The downloaded text goes through Take and Parse into SdkState.configs, and from
 * then on GetValueFromCache answers. The silence counters and the rows lie in SdkState, so all
 * providers share them.
 */
using CorvellGame;
using Engine;
using Microsoft.VisualBasic.FileIO;
using Quillmere;

namespace CorvellSDK;

/// <summary>One row of the fall-back file of remote settings.</summary>
public sealed record RemoteConfigObject(string key, string type, string value, string segment, string priority);

/// <summary>A source of remote settings, with a file on the asset host to fall back on.</summary>
public abstract class RemoteConfigProvider
{
    private const int Retries = 3;

    /// <summary>The file has arrived, and answers every key from now on.</summary>
    public static bool isFromCDN => SdkState.Instance.configs is not null;

    public bool ready { get; protected set; }

    /// <summary>
    /// An unknown key and a file that has not arrived both give an empty text. If a key occurs
    /// twice, the first row wins; segment and priority are not looked at.
    /// </summary>
    public static string GetValueFromCache(string key) => SdkState.Instance.configs?.Find(row => row.key == key)?.value ?? "";

    public static void FetchFromCDN()
    {
        // The host is joined to the path without a separator, so the setting has to end with its
        // own slash.
        if (Settings.AssetHost.Length > 0)
            AssetDownloader.Instance.DownloadContent($"{Settings.AssetHost}corvell/{Settings.RemoteFolder}/{OrvikBase.Instance.getPackageName()}.csv", 0, Retries, Take);
    }

    public abstract void Init();

    /// <summary>Empty if there is none.</summary>
    public abstract string GetValue(string key);

    private static void Take(string text)
    {
        try
        {
            // Assigned only after the whole text was parsed, so a malformed file leaves configs as
            // it was.
            SdkState.Instance.configs = Parse(text);
        }
        catch (MalformedLineException error)
        {
            Log.Warn($"The file of remote settings cannot be read: {error.Message}");
        }
    }

    private static List<RemoteConfigObject> Parse(string text)
    {
        // Quoted fields may contain commas, which is the parser's default. Spaces around a value
        // are kept as part of it.
        using var parser = new TextFieldParser(new StringReader(text)) { Delimiters = [","], TrimWhiteSpace = false };
        string[] header = parser.ReadFields() ?? [];
        if (!header.Contains(nameof(RemoteConfigObject.key)) || !header.Contains(nameof(RemoteConfigObject.value)))
            throw new MalformedLineException("Its first line names no key or no value.");
        var rows = new List<RemoteConfigObject>();
        while (parser.ReadFields() is { } fields)
        {
            // One row of the wrong length refuses the whole file, since its values could have
            // slipped into other columns. The number in the message counts data rows from 1,
            // without the header.
            if (fields.Length != header.Length)
                throw new MalformedLineException($"Row {rows.Count + 1} has {fields.Length} fields in place of {header.Length}.");
            rows.Add(new RemoteConfigObject(Field("key"), Field("type"), Field("value"), Field("segment"), Field("priority")));

            // Columns are found by their header, so their order is free. For a missing one IndexOf
            // gives -1, ElementAtOrDefault gives null, and the field becomes empty.
            string Field(string name) => fields.ElementAtOrDefault(Array.IndexOf(header, name)) ?? "";
        }
        return rows;
    }
}

/// <summary>Reads the game's remote configuration, and fetches the file once that has stayed silent for a while.</summary>
public sealed class EngineRemoteConfig : RemoteConfigProvider
{
    private const float retryDelay = 3;
    private const int maxRetryTimes = 5;

    private bool isAvailable;

    public override void Init() => ready = true;

    public override string GetValue(string key)
    {
        if (!ready)
            return "";
        if (isFromCDN)
            return GetValueFromCache(key);
        string value = FirebaseManager.Instance.GetConfig(key, "");
        // Only the provider key is a test of silence; another key may well be empty without
        // anything being wrong.
        if (key == AdConfig.ProviderKey)
            Check(value);
        return value;
    }

    /// <summary>Counts a silence at most once in <see cref="retryDelay"/>.</summary>
    public void Check(string value)
    {
        SdkState state = SdkState.Instance;
        isAvailable |= value.Length > 0;
        if (isAvailable)
            return;
        // Asked often enough from second 0 on, silences count at about 0, 3, 6, 9 and 12 seconds:
        // a call after the delay only clears the start time, and the next one counts. After the
        // fifth, each further silent call asks for the file, and AssetDownloader joins those made
        // while one is waiting.
        if (state.retryTimes >= maxRetryTimes)
            FetchFromCDN();
        else if (state.retryStartTime is null)
            (state.retryTimes, state.retryStartTime) = (state.retryTimes + 1, Time.Now);
        else if (Time.Now - state.retryStartTime >= retryDelay)
            state.retryStartTime = null;
    }
}
