/*
 * Runs the advert SDK inside the game against AdvertServer, which hands out scripted settings,
 * files and pictures. A test usually fills _server.Remote or _server.Files, calls Start to connect
 * and let game time pass, then calls Sdk and checks refusals, dialogs, crash markers or opened
 * pages. Settings have to be in place before Start, because the SDK takes them up while Start
 * waits; ScriptedAds and message listeners that stand in for a provider are set up before it too.
 * Begin gives each test its own game and server.
 */
using CorvellGame;
using CorvellSDK;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Demos;
using UIDialog = CorvellSDK.UIDialog;

namespace Game.Tests.Services;

public sealed class AdvertLibraryTests
{
    private BoardStage _game = null!;
    private AdvertServer _server = null!;
    /// <summary>
    /// Counts the SDK's cancel messages. NUnit by default shares one fixture object between the
    /// tests, so Begin has to set it back to 0.
    /// </summary>
    private int _refusals;

    private Stage Stage => _game.Stage;

    private static AdSdk Sdk => AdSdk.Instance;

    [SetUp]
    public void Begin()
    {
        (_game, _server, _refusals) = (new BoardStage(), new AdvertServer(), 0);
        // With both flags at 0 adverts are shown and no consent is asked for, which is the ground
        // the other tests start from.
        _server.Files[AdvertServer.CheckPath] = """{"is_hit":0,"is_teu":0}""";
        SdkMessages.MESSAGE_ADSDK_CANCEL_EVENT.Listen(() => _refusals++);
    }

    [TearDown]
    public void End()
    {
        _server.Dispose();
        _game.Dispose();
    }

    [Test]
    public void Asleep_it_refuses_everything_and_makes_nothing()
    {
        // Start is not called, so the SDK has no settings; the round trip to the background shows
        // that coming back does not wake it either.
        Stage.Minimise();
        Stage.Restore();
        Sdk.ShowRewardedVideo(null);
        Sdk.ShowInterstitial();

        Assert.That((_refusals, Sdk.GetAdLoadingDuration(), Sdk.IsShowSelfAd()), Is.EqualTo((2, 1f, false)));
        Assert.That(Stage.All<Component>().Where(made => made.GetType().Namespace == nameof(CorvellSDK)).Select(made => made.GetType()), Is.EquivalentTo([typeof(AdSdk), typeof(WatchDog)]));
    }

    /// <summary>
    /// Either flag at 1 brings the consent dialog, and is_hit at 1 also stops the adverts. An
    /// answer that lacks a flag, is not JSON or does not come gives neither adverts nor dialog.
    /// </summary>
    [TestCase("""{"is_hit":0,"is_teu":0}""", true, false)]
    [TestCase("""{"is_hit":0,"is_teu":1}""", true, true)]
    [TestCase("""{"is_hit":1,"is_teu":0}""", false, true)]
    [TestCase("""{"is_hit":0}""", false, false)]
    [TestCase("<html>", false, false)]
    [TestCase(null, false, false)]
    public void The_check(string? answer, bool showsAds, bool asks)
    {
        _server.Files.Remove(AdvertServer.CheckPath);
        if (answer is not null)
            _server.Files[AdvertServer.CheckPath] = answer;

        Start();

        Assert.That((Sdk.IsShowSelfAd(), Stage.All<UIGDPRConfirmDialog>().Count == 1), Is.EqualTo((showsAds, asks)));
        Assert.That(OrvikAdBase.Instance.IsVideoLoaded(), Is.True, "the game's own films do not depend on it");
    }

    [Test]
    public void Silent_settings_are_taken_from_the_file_after_five_silences()
    {
        // Writes the same settings as rows of type, value and key. The values are quoted so that a
        // comma inside one does not split it, and the extra row checks that blanks inside the
        // quotes survive.
        _server.Files["corvell/live/quillmere.csv"] = "type,value,key\n" + string.Concat(_server.Remote.Select(entry => $"string,\"{entry.Value}\",{entry.Key}\n"));
        _server.Files["corvell/live/quillmere.csv"] += "string,\" two words \",blanks\n";
        // Has to follow the copying above, which reads these entries; from here on the remote
        // settings have nothing to answer.
        _server.Remote.Clear();
        Settings.Set(nameof(Settings.RemoteFolder), "live");

        Start(seconds: 12);
        Assert.That(Sdk.IsAdConfInited(), Is.False);

        AdvertServer.WaitUntil(Stage, Sdk.IsShowSelfAd, seconds: 5);
        Assert.That(RemoteConfigProvider.GetValueFromCache("blanks"), Is.EqualTo(" two words "));
    }

    [TestCase(true, 1, 0)]
    [TestCase(false, 0, 1)]
    public void A_video_through_the_mediation(bool isWatched, int paid, int markers)
    {
        var ads = ScriptedAds.Install();
        (int earlier, int own) = (0, 0);
        Start();
        // This video is started and broken off outside the SDK, so its callback must stay silent
        // when the SDK's own video finishes later.
        ads.ShowRewardedVideo("earlier", () => earlier++);
        ads.BreakOff();
        Stage.Run(0.1f);

        Sdk.ShowRewardedVideo(() => own++);
        ads.Call(AdEvent.rewardvideo_opened);
        Stage.Run(0.1f);
        (isWatched ? (Action)ads.Finish : ads.BreakOff)();
        Stage.Run(0.1f);
        // The marker is gone after a finished video and stays after one that was broken off, so
        // that the next start can make up for it.
        Assert.That(DataUser.Instance.GetCrashVideoRewards(), Has.Count.EqualTo(markers));
        // A foreign video that finishes now must not pay for the SDK's own one; in the broken-off
        // case that would raise own to 1.
        ads.ShowRewardedVideo("later", null);
        ads.Finish();
        Stage.Run(0.1f);

        Assert.That((earlier, own), Is.EqualTo((0, paid)));
    }

    [Test]
    public void The_debug_panel_plays_a_real_film_which_completes_once_and_leaves_no_marker()
    {
        int completed = 0;
        SdkMessages.MESSAGE_REWARDED_VIDEO_COMPLETE.Listen(() => completed++);
        Start();
        Windows.GMDebug().Open();
        Stage.Run(1);

        Stage.Click("AdShow");
        Stage.Run(1);
        // While the film plays its marker is saved; the completion further down has to remove it.
        Assert.That((Stage.All<UIFilmLogic>().Count, DataUser.Instance.GetCrashVideoRewards().Count), Is.EqualTo((1, 1)));
        Stage.Run(FilmObject.Seconds + 1);

        Assert.That((completed, DataUser.Instance.GetCrashVideoRewards().Count), Is.EqualTo((1, 0)));
    }

    [Test]
    public void A_video_that_follows_another_pays_for_itself_and_sets_one_marker()
    {
        var paid = new List<string>();
        Start();
        Sdk.ShowRewardedVideo(() =>
        {
            paid.Add("first");
            Sdk.ShowRewardedVideo(() => paid.Add("second"));
        });
        // The failure comes from a provider that is not playing the video, so the running one must
        // go on and still pay.
        Sdk.OnAdEvent(new Banners("other", []), AdEvent.rewardvideo_failed);

        Stage.Run(FilmObject.Seconds + 2);
        // The first film has paid and the second, requested from that reward, is playing. The one
        // marker belongs to the second; two would mean that the first had left its own behind.
        Assert.That((string.Join(' ', paid), DataUser.Instance.GetCrashVideoRewards().Count), Is.EqualTo(("first", 1)));
        Stage.Run(FilmObject.Seconds + 2);

        Assert.That((string.Join(' ', paid), DataUser.Instance.GetCrashVideoRewards().Count), Is.EqualTo(("first second", 0)));
    }

    [Test]
    public void A_menu_video_counts_its_minutes_from_the_last_one_also_over_a_restart()
    {
        // With no video so far the wait runs from the start of the run: 9 minutes and then 2 in a
        // new run give nothing, although they add up to 11. After the video at 11 minutes the last
        // showing counts across restarts, so 9 minutes are too few, but 9 and 2 more are enough.
        Assert.That(VideosAfter(minutes: 9), Is.Zero);
        Assert.That(VideosAfter(minutes: 2), Is.Zero, "this run is as young");
        Assert.That(VideosAfter(minutes: 11), Is.EqualTo(1));
        Assert.That(VideosAfter(minutes: 9), Is.Zero);
        Assert.That(VideosAfter(minutes: 2), Is.EqualTo(1));

        int VideosAfter(int minutes)
        {
            _game.Restart(isKilled: true);
            ScriptedAds.Install();
            Start();
            Stage.Sleep(TimeSpan.FromMinutes(minutes));
            Stage.Frame();
            Sdk.ShowSwitchMenuVideo();
            // The counter begins at 0 in a new run, so the result tells of this run alone.
            return Sdk.PopVideoTimes;
        }
    }

    [Test]
    public void One_video_more_than_the_cap_starts()
    {
        ScriptedAds.Install();
        _server.Remote["full_opts_extra"] = "video_cap=1";
        Start();

        for (int i = 0; i < 3; i++)
            Sdk.ShowRewardedVideo(null);

        // With a cap of 1 the first request starts at a count of 0 and the second at 1; the third
        // meets a count of 2 and is refused. The count has to exceed the cap, not just reach it.
        Assert.That((Sdk.PopVideoTimes, _refusals, Sdk.canWatchVideo()), Is.EqualTo((2, 1, false)));
    }

    [TestCase("own_f=1", "", 3, 0)]
    [TestCase("own_f=1", "", 4, 2)]
    [TestCase("own_f=5;own_f=x", "", 3, 1)]
    [TestCase("own_f=1", "ad_after_rate=1", 3, 2)]
    public void A_smart_interstitial(string priorities, string options, int occasion, int refusals)
    {
        (_server.Remote["full_opts"], _server.Remote["app_opts"]) = (priorities, options);
        Start();

        Sdk.ShowSmartInterstitial(occasion);

        Assert.That(_refusals, Is.EqualTo(refusals));
    }

    [TestCase(AdvertServer.Link, AdvertServer.Link + "&referrer=utm_source%3Dquillmere%26utm_campaign%3Dp.jpg%2Cquit")]
    [TestCase("file:///etc/passwd?a=1", null)]
    public void A_click_on_the_poster(string link, string? opened)
    {
        _server.Promote(AdvertServer.Game("pie.parade", link));
        Start();
        Sdk.ShowQuit();
        // The dialog does not stand at once after ShowQuit, so the click has to wait for it.
        AdvertServer.WaitUntil(Stage, Sdk.IsShowingQuitDialog);
        Stage.Run(1);

        Stage.Click("AdBtn");

        // SingleOrDefault gives null when no page was opened, which is what the file link expects,
        // and throws if there were two.
        Assert.That(Stage.OpenedPages.SingleOrDefault()?.OriginalString, Is.EqualTo(opened));
        Assert.That(Stage.Find<Engine.Drawing.Image>("Poster").Sprite?.Size.X, Is.GreaterThan(1000));
    }

    [TestCase(4097, "89504E47", TestName = "too wide")]
    [TestCase(16, "47494638", TestName = "no picture that we read")]
    public void A_poster_that_is_refused(int width, string mark)
    {
        string file = Path.Combine(App.DataFolder, "poster");
        new Picture(width, 1, new byte[4 * width]).Save(file);
        // Replaces the first four bytes and keeps the rest as Save wrote it, so the second case
        // differs from a readable picture in its mark alone.
        File.WriteAllBytes(file, [.. Convert.FromHexString(mark), .. File.ReadAllBytes(file)[4..]]);
        (bool hasAnswered, Sprite? read) = (false, null);

        // Null is the expected answer and also the starting value of read, so a separate flag is
        // needed to tell a refusal from a callback that never came.
        Sprites.FromFile(file, sprite => (hasAnswered, read) = (true, sprite));
        AdvertServer.WaitUntil(Stage, () => hasAnswered);

        Assert.That(read, Is.Null);
    }

    [Test]
    public void Putting_the_game_aside_pauses_it_and_a_long_pause_brings_a_poster()
    {
        Start();
        UIDialog.Create<UIQuitWindow>(null).Show();
        Stage.Run(1);
        // The button itself has to put the game aside, as the test does not call Minimise before
        // the long sleep.
        Stage.Click("ExitBtn");
        Stage.Frame();
        Stage.Sleep(TimeSpan.FromMinutes(10));

        Stage.Restore();

        AdvertServer.WaitUntil(Stage, () => Stage.All<SelfAdInterstitial>().Count == 1);
    }

    [Test]
    public void The_best_banner_shows_and_of_equal_ones_the_first()
    {
        _server.Remote["ad_opts"] = "banner_on=1";
        _server.Remote["ad_provider"] = "low=1;first=1;second=1";
        _server.Remote["banner_opts"] = "low_b=1;first_b=2;second_b=2";
        var shown = new List<string>();
        // Takes the part of the provider's maker: it builds a provider under the name the SDK asks
        // for, initialises it and hands it back through SetAdList. Without this answer there would
        // be no banner to choose from.
        SdkMessages.MESSAGE_ADSDK_INIT.Listen(wanted =>
        {
            var provider = new Banners(wanted.adName, shown);
            provider.Init(wanted.canvasGo, wanted.adConfig, wanted.gdprConsent, wanted.OnAdEvent);
            Sdk.SetAdList(provider);
        });
        Start();

        Sdk.ShowBanner();
        Stage.Minimise();
        Stage.Restore();

        // The weights are 1, 2 and 2, so the tie goes to the provider listed first. Minimising
        // hides the banner, and coming back shows the same one again.
        Assert.That(shown, Is.EqualTo(["first", "hidden", "first"]));
    }

    /// <summary>
    /// In the second case ad_loading=3 wins over 9, exe=0 over 1 and the first check over the
    /// second, while the contact address is the later one. A loading time that is not a number
    /// falls back to 1.
    /// </summary>
    [TestCase("", "", 1, true, "", "")]
    [TestCase("ad_loading=3;ad_loading=9;contact_email=old;contact_email=new", "exe=0;exe=1;check=here;check=there", 3, false, "here", "new")]
    [TestCase("ad_loading=long", "exe=1", 1, true, "", "")]
    public void Of_equal_options_the_first_holds_but_the_last_address(string options, string filter, float loading, bool filters, string check, string address)
    {
        (_server.Remote["app_opts"], _server.Remote["ip_filter"]) = (options, filter);
        Start();

        Assert.That((Sdk.GetAdLoadingDuration(), Sdk.IsFilterIp(), Sdk.GetCheckUrl(), Sdk.GetContactEmail()), Is.EqualTo((loading, filters, check, address)));
    }

    [Test]
    public void Every_third_occasion_asks_for_a_rating_until_there_is_one()
    {
        _server.Remote["app_opts"] = "rate_pop=3";
        Start();

        // The lambda ignores its number and asks once for each element, so the numbers that pass
        // the filter are the occasions on which a rating was due.
        Assert.That(Enumerable.Range(1, 6).Where(_ => RateController.Instance.IsShowRate()), Is.EqualTo([3, 6]));
        RateController.Instance.SetIsRated(true);
        // Occasion 9 would be the next one due, so these three would show a request that ignores
        // the rating.
        Assert.That(Enumerable.Range(7, 3).Where(_ => RateController.Instance.IsShowRate()), Is.Empty);
    }

    /// <summary>
    /// The hours count only if exe=1 stands before them: in the first case it comes too late and
    /// the usual hours hold. In the second, soon is dropped, and the later exe=0 and timespan=5
    /// change nothing.
    /// </summary>
    [TestCase("timespan=1,2;exe=1", "24,72,120,360,480,600")]
    [TestCase("exe=1;timespan=1,soon,2;exe=0;timespan=5", "1,2")]
    public void The_hours_of_notifications(string group, string hours)
    {
        _server.Remote["notification"] = group;
        Start();

        Assert.That(string.Join(',', Sdk.GetNotificationContent()), Is.EqualTo(hours));
    }

    [Test]
    public void A_skipped_version_gets_no_provider_but_its_redirect_and_options()
    {
        // The redirect address is percent-encoded inside the option string and has to be decoded
        // before it is opened.
        _server.Remote["app_opts"] = $"skip_ad={App.Version};force_redirect=2;redirect_url=https%3A%2F%2Fexample.org%2Fnew;switch_menu=0";
        Start();

        Assert.That((Sdk.IsShowSelfAd(), Sdk.GetVideoSwitch(), Sdk.GetRedirectType()), Is.EqualTo((false, false, 2)));
        Assert.That(Stage.OpenedPages, Is.EqualTo([new Uri("https://example.org/new")]));
    }

    [Test]
    public void Pairs_and_limits_are_read_forgivingly()
    {
        (_server.Remote["full_opts_extra"], _server.Remote["ad_provider"]) = ("times=x;video_cap=7", "orvik=1;own=0;own=1");
        Start();
        var config = new AdConfig();

        config.Init();

        // An entry without an equals sign, like b, or with two, like d=e=f, is dropped; an empty
        // value or an empty key is kept.
        Assert.That(AdConfig.ParserParams("a=1;b;c=;=2;d=e=f"), Is.EqualTo([("a", "1"), ("c", ""), ("", "2")]));
        Assert.That((config.showInterval, config.showVideoTimes, config.menuVideoInterval), Is.EqualTo((3, 7, 0)));
        Assert.That(config.providers, Is.EqualTo(["orvik", "own"]));
    }

    [Test]
    public void The_pick_follows_the_weights()
    {
        string[] items = ["aaa", "", "b"];

        List<string?> picks = [.. Enumerable.Range(0, 4000).Select(_ => RandomUtils.Pick(items, item => item.Length))];

        // The lengths 3, 0 and 1 serve as weights, so three quarters of 4000 picks, or 3000,
        // should be aaa. The standard deviation is about 27, which makes a chance miss of 150 very
        // unlikely; the weight 0 must not be picked at all.
        Assert.That(picks.Count(pick => pick == "aaa"), Is.EqualTo(3000).Within(150));
        Assert.That(picks, Has.None.Empty);
    }

    [TestCase(false, TestName = "a paid offer is gone, also after a restart")]
    [TestCase(true, TestName = "and also if its list was damaged")]
    public void The_reward_board(bool isDamaged)
    {
        _server.Promote(AdvertServer.Game("a"), AdvertServer.Game("b"));
        Start();
        OrvikBase.Instance.InstalledPackages = ["a"];
        AdRewardBoard.Instance.RefreshAllState();
        Assert.That(AdRewardBoard.Instance.GetAdRewardList().Select(offer => (offer.appId, offer.state)), Is.EqualTo([("a", 2), ("b", 1)]));

        AdRewardBoard.Instance.SetRewardGot("a");
        _game.Restart(isKilled: true);
        // Cuts the saved list off in the middle of its JSON. The paid offer still has to stay
        // away, so the record of the payment must not hang on this list.
        if (isDamaged)
            Preferences.Set(nameof(AdRewardSave), "[{\"appId\":");
        _server.Promote(AdvertServer.Game("a"), AdvertServer.Game("b"), AdvertServer.Game("c"));
        Start();

        Assert.That(AdRewardBoard.Instance.GetAdRewardList().Select(offer => offer.appId), Is.EqualTo(["c", "b"]));
    }

    [TestCase(nameof(UIQuitWindow), false)]
    [TestCase(nameof(UITipRate), false)]
    [TestCase(nameof(UIGDPRConfirmDialog), true)]
    public void Escape_closes_a_dialog_that_need_not_be_answered_and_does_nothing_else(string template, bool stays)
    {
        UIDialog dialog = UIDialog.Create<UIDialog>(null, template);
        dialog.ChangeReadyState(UIDialog.ReadyState.READY, isUpdate: false);
        Assert.That(dialog.GetDialogActiveSelf(), Is.False, "it shows in the next frame");
        Stage.Run(1);
        Assert.That(dialog.GetDialogActiveSelf(), Is.True);

        Stage.Press(Key.Escape);

        // A message box here would mean that the key had reached the game behind the dialog as
        // well.
        Assert.That((dialog.GetDialogActiveSelf(), Stage.All<UIMessageBoxExLogic>().Count), Is.EqualTo((stays, 0)));
    }

    [TestCase(4, 1)]
    [TestCase(3, 0)]
    public void A_rating_opens_the_store_once_if_it_is_good(int stars, int pages)
    {
        Settings.Set(nameof(Settings.StorePage), "https://store.example/quillmere");
        UITipRate dialog = UIDialog.Create<UITipRate>(null);
        dialog.Show();
        dialog.Star();
        Stage.Run(1);

        Stage.Click($"Star{stars}");
        Stage.Run(1);
        // Killing the game after the click shows that the rating was saved, for both three and
        // four stars, though three open no page.
        _game.Restart(isKilled: true);

        Assert.That((Stage.OpenedPages.Count, RateController.Instance.rated), Is.EqualTo((pages, true)));
    }

    [Test]
    public void The_queue_shares_requests_and_outlives_failures_and_callbacks()
    {
        _server.Files["text"] = "words";
        string address = _server.Server.Address;
        AssetDownloader queue = AssetDownloader.Instance;
        var got = new List<string>();
        // Three retries on top of the first attempt make the four requests for missing in the
        // server's record; its callback is not called.
        queue.DownloadContent(address + "missing", 0, 3, got.Add);
        queue.DownloadContent(address + "text", 0, 0, _ =>
        {
            queue.DownloadFile(address + "text", 0, 0, path => got.Add($"file of {File.ReadAllText(path)}"));
            throw new InvalidOperationException("slip");
        });
        // Joins the waiting request for the same address, so it gets the text words and not a
        // path. The file asked for inside the first callback needs a request of its own, which
        // makes two for text.
        queue.DownloadFile(address + "text", 0, 0, got.Add);

        // The exception from the callback comes out of the wait. The second wait shows that the
        // queue still serves the remaining callbacks afterwards.
        Assert.Throws<InvalidOperationException>(() => AdvertServer.WaitUntil(Stage, () => got.Count == 2));
        AdvertServer.WaitUntil(Stage, () => got.Count == 2);

        Assert.That(got, Is.EqualTo(["words", "file of words"]));
        Assert.That(_server.Server.TakeAsked(), Is.EqualTo(["missing", "missing", "missing", "missing", "text", "text"]));
    }

    [TestCase(true, TestName = "half a file is not cached")]
    [TestCase(false, TestName = "nor is one that is too long")]
    public void A_bad_download(bool breaksOff)
    {
        _server.Server.Bytes["big"] = new byte[breaksOff ? 1000 : 9 * 1024 * 1024];
        _server.Server.BreaksOff = breaksOff ? "big" : "";
        string address = _server.Server.Address + "big";

        AssetDownloader.Instance.DownloadFile(address, 0, 0, _ => Assert.Fail());
        // The callback must not come, so the end is seen by the task leaving the queue, where it
        // is kept under the MD5 sum of its address.
        AdvertServer.WaitUntil(Stage, () => !AssetDownloader.Instance.IsTaskExisted(CorvellUtils.Md5Sum(address)));

        Assert.That(AssetDownloader.IsAssetCached(address), Is.False);
    }

    private void Start(float seconds = 1)
    {
        _server.Connect(Stage);
        double end = Time.Now + seconds;
        AdvertServer.WaitUntil(Stage, () => Time.Now >= end);
    }

    /// <summary>
    /// A provider whose banner is ready at all times and that writes its calls to a list shared
    /// with the others, so that their order can be compared.
    /// </summary>
    private sealed class Banners(string name, List<string> shown) : AdBase
    {
        public override string ToString() => name;

        public override bool IsBannerLoaded() => true;

        public override void ShowBanner() => shown.Add(name);

        public override void HideBanner() => shown.Add("hidden");
    }
}
