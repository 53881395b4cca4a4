using System.Text.Json;
using CorvellGame;
using Engine;
using Engine.Assets;
using Quillmere;

namespace CorvellSDK;

/// <summary>Asks the check server whether this installation may show ads. Until it says yes, none is shown.</summary>
public sealed class WatchDog : Singleton<WatchDog>
{
    private const int Retries = 3;

    /// <summary>The server has answered in this run.</summary>
    public bool isInit { get; private set; }

    /// <summary>No ad may be shown.</summary>
    public bool isDog { get; private set; } = true;

    /// <summary>The player lives where he has to be asked for his consent.</summary>
    public bool isTeu { get; private set; }

    /// <param name="url">Empty: the one of the settings.</param>
    /// <param name="callback">Is not called without a sound answer.</param>
    public void CheckDog(string url, Action? callback)
    {
        if (isInit)
        {
            callback?.Invoke();
            return;
        }
        string address = $"{(url.Length > 0 ? url : Settings.CheckServer)}?req={OrvikBase.Instance.getPackageName()}&t={CorvellUtils.GetTimeStamp(isUtc: true)}";
        AssetDownloader.Instance.DownloadContent(address, 0, Retries, text =>
        {
            if (Parse(text) is not { is_hit: { } hit, is_teu: { } teu })
            {
                Log.Warn("The answer of the check server cannot be read.");
                return;
            }
            (isDog, isTeu, isInit) = (hit == 1, teu == 1, true);
            callback?.Invoke();
        });
    }

    /// <summary>Allows ads without the server.</summary>
    public void ForceSetNoDog() => isDog = false;

    private static Answer? Parse(string text)
    {
        try
        {
            return Json.Read<Answer>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private sealed record Answer(int? is_hit, int? is_teu);
}
