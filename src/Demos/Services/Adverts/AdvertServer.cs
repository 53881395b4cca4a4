/*
 * Answers the advert library's requests from memory, so that it can start without the real
 * servers. The constructor fills in the check, the promoted game and its pictures; callers may
 * change Files and Remote before Connect. Connect then writes the settings, points the game at
 * this server and starts the library in the order it needs. The server must live until the library
 * has loaded what it wants, and is then disposed.
 */
using CorvellSDK;
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>All that the advert library asks servers for, on this computer: the check, its settings, and a made-up game to promote.</summary>
public sealed class AdvertServer : IDisposable
{
    public const string CheckPath = "check";
    public const string Link = "https://store.example/game?id=pie.parade";

    public AdvertServer()
    {
        Files[CheckPath] = """{"is_hit":0,"is_teu":1}""";
        Promote(Game("pie.parade"));
        // These names must match the icon entry in Promote and the picture in Game.
        Server.Bytes[SelfAd.icon_url + "icon.png"] = Picture("promoted_icon.png");
        Server.Bytes[SelfAd.pic_url + "p.jpg"] = Picture("promoted_poster.jpg");
    }

    public ConfigServer Server { get; } = new();

    public IDictionary<string, string> Files => Server.Files;

    /// <summary>The remote settings; they count as of <see cref="Connect"/>.</summary>
    public Dictionary<string, string> Remote { get; } = new()
    {
        ["ad_provider"] = "orvik=1;own=1",
        ["ad_opts"] = "full_on=1;rewardedvideo_on=1",
        ["full_opts"] = "own_f=1",
        ["video_opts"] = "orvik_v=1",
        ["full_opts_extra"] = "times=3;video_cap=20;video_menu=10",
    };

    /// <summary>
    /// The member names go into the JSON as they stand, so renaming one changes what the library
    /// receives.
    /// </summary>
    public static object Game(string id, string url = Link) => new { lanscape_pic = new List<string> { "p.jpg" }, url, priority = 1, id, title = "Pie Parade", desc = "Pies, in a row.", reward = 5 };

    /// <summary>Lets the game and the server talk until something holds.</summary>
    public static void WaitUntil(Stage stage, Func<bool> holds, float seconds = 30)
    {
        // Time is counted in frames, not by the clock: at 60 frames a second the limit of 30
        // seconds is 1800 frames. If the condition holds already, no frame is played.
        for (float waited = 0; !holds(); waited += 1f / stage.FramesPerSecond)
        {
            Assert.That(waited, Is.LessThan(seconds), "It did not happen in time.");
            // Requests and background work are finished before each frame, so their results can be
            // handled in it.
            WebRequest.WaitForAll();
            Background.WaitForAll();
            stage.Frame();
        }
    }

    /// <summary>
    /// Each call replaces the whole list of games, while the icon entry stays with pie.parade.
    /// </summary>
    public void Promote(params object[] games) => Files[SelfAd.conf_url] = Json.Write(new { show = "true", icon = new List<string> { "icon.png,1,pie.parade" }, app = games });

    /// <summary>Gives the running game this server's addresses, and starts its library.</summary>
    public void Connect(Stage stage)
    {
        // Each setting is wrapped as {"ad_provider":{"defaultValue":{"value":"..."}}}. This is a
        // copy, so changes to Remote after this point are not served.
        Files["configs/base_config_debug.json"] = Json.Write(Remote.ToDictionary(entry => entry.Key, entry => new { defaultValue = new { value = entry.Value } }));
        Settings.Set(nameof(Settings.ConfigHost), Server.Address);
        Settings.Set(nameof(Settings.AssetHost), Server.Address);
        Settings.Set(nameof(Settings.CheckServer), Server.Address + CheckPath);
        // The flag is cleared first, or a true left from an earlier start would end the wait at
        // once. The addresses above must be set before Init begins to ask for them.
        AdInit.firebaseIsReady = false;
        FirebaseManager.Instance.Init(isRelease: false);
        WaitUntil(stage, () => AdInit.firebaseIsReady);
        // The library starts only once the remote settings are ready.
        AdInit.StartLibrary();
    }

    public void Dispose() => Server.Dispose();

    private static byte[] Picture(string name)
    {
        using Stream stream = typeof(AdvertServer).Assembly.GetManifestResourceStream(name) ?? throw new FileNotFoundException(name);
        byte[] bytes = new byte[stream.Length];
        // The array is filled completely or an exception is thrown, so a picture is never served
        // cut short.
        stream.ReadExactly(bytes);
        return bytes;
    }
}
