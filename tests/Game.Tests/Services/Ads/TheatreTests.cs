/*
 * Plays rewarded films and interstitials through the running game and compares what the player
 * gets with what is counted. Ask requests a film worth Gift coins; the test then lets frames or
 * seconds pass and reads Paid, Counted and Theatres. Gift and count have to agree wherever the
 * film ends, is left or is killed. The interstitial tests call ReachLevel, which restarts the
 * game, before SwitchInterstitialsOn sends their configuration.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Demos;

namespace Game.Tests.Services.Ads;

public sealed class TheatreTests : TheatreStage
{
    private const string Place = AdPlaces.ShopFreeCoin;
    private const int Gift = 1000;

    /// <summary>
    /// Integer division counts whole gifts and hides a smaller balance, so 1250 coins read as 1. A
    /// starting balance of a full gift or more would upset the tests that expect 0.
    /// </summary>
    private static int Paid => User.coin / Gift;

    private float Progress => Stage.Find<Image>("UIFilm/Bar/Fill").Fill * FilmObject.Seconds;

    [Test]
    public void A_film_pays_at_its_end_and_queued_windows_wait_for_its_curtain()
    {
        List<AdEvent> events = [];
        OrvikAdBase.Instance.SetCallback(events.Add);
        Ask();
        // The window is queued while the film is open. At 12.3 seconds the film has paid but the
        // window must still be absent; two seconds later the curtain is down and it stands there
        // once.
        Windows.Setting().Push(delay: 0);
        Stage.Run(1);
        Stage.Press(new Vector2(20, 500));
        Stage.Release();
        Stage.Run(10.8f);
        Assert.That((Paid, Counted(Place), OrvikAdBase.Instance.IsVideoLoaded()), Is.EqualTo((0, 0, false)));

        Stage.Run(0.5f);
        Assert.That((Paid, Counted(Place), OrvikAdBase.Instance.IsVideoLoaded()), Is.EqualTo((1, 1, true)));
        Assert.That(Stage.All<UISettingLogic>(), Is.Empty);
        Assert.That(events, Is.EqualTo(new[] { AdEvent.rewardvideo_opened, AdEvent.rewardvideo_finished, AdEvent.rewardvideo_closed }));

        Stage.Run(2);
        Assert.That((Theatres, Stage.All<UISettingLogic>().Count, Paid), Is.EqualTo((0, 1, 1)));
    }

    [Test]
    public void The_close_button_in_the_last_frames_pays_and_counts_or_does_neither()
    {
        const int Frames = (int)FilmObject.Seconds * 60;
        HashSet<int> outcomes = [];
        for (int frames = Frames - 6; frames <= Frames + 2; frames++)
        {
            // Coins add up over the passes, so a pass is judged by its own gain, while Counted is
            // held against the running total.
            int before = Paid;
            Ask();
            for (int i = 0; i < frames; i++)
                Stage.Frame();
            Stage.Click("CloseBtn");
            Stage.Run(2);
            outcomes.Add(Paid - before);
            Assert.That((Counted(Place), Theatres), Is.EqualTo((Paid, 0)));
        }
        // Both outcomes have to occur; if one were missing, the tried frames would lie on one side
        // of the payment.
        Assert.That(outcomes, Is.EquivalentTo(new[] { 0, 1 }));
    }

    [Test]
    public void Requests_during_a_film_leave_it_and_its_reward_alone()
    {
        int others = 0;
        Ask();
        // Up to the frame in which it pays, which comes after the one in which it ends.
        for (int frames = 0; frames < 800 && Paid == 0; frames++)
        {
            ADManager.Instance.ShowRewardedVideo(AdPlaces.EnergyShop, () => others++);
            OrvikAdBase.Instance.loadAndShowInters(AdPlaces.LevelUp, () => others++);
            Stage.Frame();
        }
        // Long enough for a whole further film, so that a request kept back until now would show
        // in the counts.
        Stage.Run(WholeShow);

        Assert.That((Paid, others, Counted(AdPlaces.EnergyShop)), Is.EqualTo((1, 0, 0)));
    }

    [Test]
    public void A_film_that_is_asked_for_by_a_reward_is_shown_and_paid_too()
    {
        // Ask itself is the reward here, so the second film is requested from inside the first
        // one's payment; the coins come from the second.
        ADManager.Instance.ShowRewardedVideo(AdPlaces.EnergyShop, Ask);
        Stage.Run(2 * WholeShow);

        Assert.That((Paid, Theatres), Is.EqualTo((1, 0)));
    }

    [TestCase("watched", 1)]
    [TestCase("left", 0)]
    [TestCase("failed", 0)]
    public void Nothing_that_comes_later_pays_for_a_film_that_was(string how, int paid)
    {
        var listener = new RewardAdsListener(OrvikAdBase.Instance);
        Ask();
        Stage.Run(how == "watched" ? WholeShow : 1);
        if (how == "left")
            LeaveFilm();
        // The failure is reported from a worker thread, and Wait holds the test until that call
        // has returned.
        if (how == "failed")
            Task.Run(listener.onAdRewardFailed).Wait();

        // A late reward report and a further film both come after the first film's end; the sums
        // must stay at 1 if it was watched and at 0 if not.
        listener.onAdReward();
        OrvikAdBase.Instance.loadAndShowInters(AdPlaces.LevelUp);
        Stage.Run(WholeShow);

        Assert.That((Paid, Counted(Place)), Is.EqualTo((paid, paid)));
    }

    [Test]
    public void A_killed_game_has_paid_and_counted_or_done_neither()
    {
        HashSet<int> outcomes = [];
        foreach (int frames in new[] { 1, 60, 360, 660, 719, 720, 721, 722, 723, 780 })
        {
            int before = Paid;
            Ask();
            for (int i = 0; i < frames; i++)
                Stage.Frame();
            Game.Restart(isKilled: true, andWaits: 0.5f);
            outcomes.Add(Paid - before);
            // Both sums are read after the restart, so a gift saved without its count, or the
            // reverse, shows here. A crash marker left over could be made up for at a later start,
            // hence the demand for none.
            Assert.That((Counted(Place), User.crashVideoRewards.Count), Is.EqualTo((Paid, 0)), $"after {frames} frames");
        }
        Assert.That(outcomes, Is.EquivalentTo(new[] { 0, 1 }));
    }

    [Test]
    public void An_hour_minimised_does_not_move_the_film_on()
    {
        Ask();
        Stage.Run(5);
        Stage.Minimise();
        Stage.Sleep(TimeSpan.FromHours(1));
        Stage.Run(20);
        Stage.Restore();
        Stage.Frame();
        Assert.That(Progress, Is.EqualTo(5).Within(0.3));
        Assert.That(Paid, Is.Zero);

        // Five seconds before the pause and 7.2 after it make 12.2, just past the end.
        Stage.Run(7.2f);
        Assert.That(Paid, Is.EqualTo(1));
    }

    [Test]
    public void A_crash_marker_is_made_up_for_once_and_not_beyond_the_limit_of_the_day()
    {
        DataUser.Instance.OnSetCrashVideoRewards(true);
        Stage.Frame();
        int energy = User.curEnergy;
        Game.Restart(isKilled: true);
        Stage.All<UISurveySuccessLogic>().Single().OnClose();
        Stage.Run(1);
        Game.Restart(isKilled: true);
        Assert.That((User.curEnergy, Stage.All<UISurveySuccessLogic>().Count), Is.EqualTo((energy + 50, 0)));

        // Uses up the day's allowance first, so that the marker set next has to be ignored.
        while (DataUser.Instance.GetIfCompontentADShow())
            DataUser.Instance.SetTodaysCompontentionADTimes();
        DataUser.Instance.OnSetCrashVideoRewards(true);
        Game.Restart(isKilled: false);
        Assert.That(Stage.All<UISurveySuccessLogic>(), Is.Empty);
    }

    [Test]
    public void A_film_without_a_template_fails_and_leaves_the_theatre_free()
    {
        List<AdEvent> events = [];
        // The new theatre has to be in place before SetCallback, or the callback would sit on the
        // replaced one.
        OrvikAdBase.Instance = new OrvikAdTheatre(() => [new FilmObject { Uid = "Lost" }]);
        OrvikAdBase.Instance.SetCallback(events.Add);
        Ask();
        Stage.Run(WholeShow);
        OrvikAdBase.Instance.Call();

        Assert.That((Paid, Counted(Place), OrvikAdBase.Instance.IsVideoLoaded()), Is.EqualTo((0, 0, true)));
        Assert.That(events, Is.EqualTo(new[] { AdEvent.rewardvideo_failed }));
    }

    [Test]
    public void A_level_up_brings_an_interstitial_without_a_gift_and_pays_no_film_again()
    {
        ReachLevel(6);
        SwitchInterstitialsOn();
        Ask();
        Stage.Run(WholeShow);
        int coinsBefore = User.coin;
        DataUser.Instance.UpdateExp(BoardStage.ExpOfLevel(7) - BoardStage.ExpOfLevel(6), onlyData: false);
        Stage.Run(6);
        (int, int) owned = (User.coin, User.crystal);
        Assert.That(User.coin, Is.GreaterThan(coinsBefore), "The level is paid before the interstitial.");

        // The owned sums were taken after the level's reward and before this click, so a later
        // difference would mean that the interstitial paid.
        Stage.Click("ContinueBtn");
        Stage.Run(1.5f);
        Assert.That(Stage.All<UIFilmLogic>().Single().m_Gift.Active, Is.False);
        Stage.Run(WholeShow);

        Assert.That((User.coin, User.crystal), Is.EqualTo(owned));
        Assert.That((Theatres, Counted(Place), DataVideo.Instance.datasave.curInsertADMaxLimit), Is.EqualTo((0, 1, 1)));
    }

    [TestCase(1, false, 1.0, 1, TestName = "the caller of an interstitial goes on after a second, under the film")]
    [TestCase(1, true, 0.0, 1, TestName = "a return to the game ends the wait, and the interstitial still comes")]
    [TestCase(0, false, 0.0, 0, TestName = "without a loading time the caller goes on at once and nothing is counted")]
    public void Sequence(float loading, bool returns, double goesOnAfter, int shown)
    {
        ReachLevel(7);
        SwitchInterstitialsOn();
        using var server = new AdvertServer();
        (server.Remote["app_opts"], server.Remote["ad_opts"]) = ($"ad_loading={loading}", "");
        server.Connect(Stage);
        AdvertServer.WaitUntil(Stage, CorvellSDK.AdSdk.Instance.IsAdConfInited);
        double start = Time.Now;
        List<double> calls = [];

        ADManager.Instance.ShowInsertAD(AdPlaces.LevelUp, () => calls.Add(Time.Now - start));
        if (returns)
        {
            Stage.Minimise();
            Stage.Restore();
        }
        Stage.Run(2);

        // Single fails on a missing call and on a repeated one. With a loading time of 1 the call
        // is due between 1.0 and 1.2 seconds, and after a return to the game between 0 and 0.2.
        Assert.That(calls.Single(), Is.InRange(goesOnAfter, goesOnAfter + 0.2));
        Assert.That((Theatres, DataVideo.Instance.datasave.curInsertADMaxLimit, ADManager.Instance.isProcessing), Is.EqualTo((shown, shown, false)));
    }

    private static void Ask() => ADManager.Instance.ShowRewardedVideo(Place, () => DataUser.Instance.UpdateCoin(Gift, onlyData: true, Define.CurrencyChangeType.REWARDAD));

    private static void SwitchInterstitialsOn() => EventDefine.INSERT_AD_CONFIG.Send("""{"MaxLimit": 5}""");
}
