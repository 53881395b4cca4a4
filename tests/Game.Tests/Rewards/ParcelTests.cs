/*
 * Runs the whole game against a local server and checks what compensations and surveys pay into
 * the wallet, onto the island and into the ships. Begin points the game's settings at that server
 * and saves a wallet of 500 coins and 7 crystals, from which the expected sums below are reckoned.
 * A test first puts its JSON on the server, then calls Restart, which starts the game and waits
 * until the answers are in, and then clicks through the windows. Restart also empties the shared
 * log, so a check of the log covers only the latest start.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Game.Tests.Board;
using Game.Tests.SaveData;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Rewards;

/// <summary>Compensations and surveys, from the server to the wallet.</summary>
public sealed class ParcelTests
{
    private const string Page = "https://example.org/secret";

    private readonly List<string> _log = [];
    private BoardStage _game = null!;
    private SaveServer _server = null!;

    /// <summary>
    /// Goes through the instance at each use, so it also reads the right save after a restart.
    /// </summary>
    private static DataUserSave Wallet => DataUser.Instance.dataUserSave;

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        _server = new SaveServer();
        // Parcels are asked for below "mine/", which is where PutParcel lays them, while the
        // configuration with the surveys comes from the root of the same server.
        File.WriteAllText(Path.Combine(App.DataFolder, Settings.FileName), $$"""{"CompensationServer":"{{_server.Address}}mine/","ConfigHost":"{{_server.Address}}"}""");
        LayOut();
        SaveLevel(4);
        (Wallet.coin, Wallet.crystal) = (500, 7);
        // Without this the 500 coins and 7 crystals would be only in memory, and the tests kill
        // the game.
        DataUser.Instance.Save();
    }

    [TearDown]
    public void End()
    {
        _game.Dispose();
        _server.Dispose();
    }

    /// <summary>
    /// Each way of closing must pay the same, since the player has no means of declining a parcel.
    /// </summary>
    [TestCase("button")]
    [TestCase("mask")]
    [TestCase("escape")]
    public void AParcelIsPaidOnceHoweverItIsClosed(string way)
    {
        Island.UnlockArea("Island1");
        Island.ClearFog("Island1");
        Assert.That(Island.IsEnclosedIslet("Island1"));
        // The island is filled and two pieces are taken away again, so just two of the five "A2"
        // find room and the other three must go into ships.
        FillUp();
        // ToList picks the two pieces before the loop starts to remove them from the island that
        // is being searched.
        foreach (UIPiece piece in Island.Pieces.Where(piece => piece.obid == "Mana2").Take(2).ToList())
            piece.Tile.RemovePiece(destroy: true);
        // "coin" stands here twice, as 60 and 40, and the window must add them up to one row of
        // 100. "Island1" is a piece of land, which joins the enclosed islet to the rest.
        PutParcel("""[{"id":"coin","num":60},{"id":"crystal","num":3},{"id":"A2","num":5},{"id":"Island1","num":1},{"id":"coin","num":40}]""");
        Restart(isKilled: false);
        Assert.That(_game.Stage.Text("UIItem1/Amount"), Is.EqualTo("x100"));
        // The parcel was shown but not closed, so a killed game must have paid nothing and must
        // offer it again.
        Restart(isKilled: true);
        Assert.That(Wallet.coin, Is.EqualTo(500));

        if (way == "button")
        {
            _game.Stage.Click("OpenBtn");
        }
        else if (way == "escape")
        {
            _game.Stage.Press(Key.Escape);
        }
        else
        {
            // A press beside the window lands on its mask.
            _game.Stage.Press(new Vector2(30, 500));
            _game.Stage.Release();
        }
        Assert.That(Wallet.coin, Is.EqualTo(600));
        // Closes the window a second time, which must not pay a second time.
        UIManager.Instance.CloseUI(ModuleEnum.UICompensationLogic);
        _game.Stage.Frame();
        Restart(isKilled: true);

        // 500 + 60 + 40 coins and 7 + 3 crystals. The parcel still lies on the server during this
        // last start, so these sums also show that it is not paid again.
        Assert.That((Wallet.coin, Wallet.crystal), Is.EqualTo((600, 10)));
        Assert.That((Houses(), InShips()), Is.EqualTo((2, 3)));
        Assert.That(Island.IsEnclosedIslet("Island1"), Is.False);
        Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UICompensationLogic), Is.False);
    }

    [Test]
    public void OfABadParcelAllThatIsSoundIsPaidAndSurvivesARestart()
    {
        // The first parcel mixes sound and unsound items, the second is null, the third has a
        // number that cannot be read and the fourth has no items. One bad entry must not cost the
        // player the others.
        PutParcel(
            """[{"id":"Nonsense","num":1},{"id":"coin","num":-5},{"id":"crystal","num":2000000000},{"id":"coin","num":2147483647},{"id":"Island2","num":1},{"id":"A1","num":2000000000},{"id":"energy_event","num":4}]""",
            """,null,{"UniqueID":3,"items":[{"id":"coin","num":"many"}]},{"UniqueID":2,"items":null}""");
        Restart(isKilled: false);
        // Seven items give five rows.
        Assert.That(_game.Stage.All<ParcelRow>(), Has.Count.EqualTo(5));
        _game.Stage.Click("OpenBtn");
        _game.Stage.Run(4);
        // Each fault is logged in exactly one line, so a repeated message fails too.
        foreach (string fault in new[] { "\"Nonsense\"", "(-5)", "\"Island2\"", "no items", "cannot be read" })
            Assert.That(_log, Has.One.Contains(fault));
        int waiting = InShips();

        Restart(isKilled: true);
        // 500 coins and 2147483647 more would overflow, so the wallet stops at the largest int.
        // The crystals still fit: 7 + 2,000,000,000.
        Assert.That((Wallet.coin, Wallet.crystal), Is.EqualTo((int.MaxValue, 2_000_000_007)));
        // How many of the two billion "A1" are kept is left open. Some must wait in ships, and the
        // restart may neither lose nor add any.
        Assert.That(InShips(), Is.EqualTo(waiting).And.Positive);
        // The parcel without items is noted as well, under its own number.
        Assert.That(DataCompensation.Instance.IsExist("2"));
    }

    /// <summary>
    /// On "Main" both houses land on the island; on another land they wait in ships. In neither
    /// case is the number 9 noted, because the parcel was redeemed.
    /// </summary>
    [TestCase("Main", 2, 0)]
    [TestCase("elsewhere", 0, 2)]
    public void ARedeemedParcelIsPaidAndNotNoted(string land, int fallen, int waiting)
    {
        GameManager.Instance.currentLandName = land;
        Windows.Compensation([new CompensationObject { UniqueID = "9", items = [new() { id = "A2", num = 2 }] }], isRedeem: true).Open();
        _game.Stage.Run(1);
        _game.Stage.Click("OpenBtn");
        Assert.That((Houses(), InShips(), DataCompensation.Instance.IsExist("9")), Is.EqualTo((fallen, waiting, false)));
    }

    [Test]
    public void TheDebugPanelOffersItsSample()
    {
        Windows.GMDebug().Open();
        _game.Stage.Run(1);
        _game.Stage.Click("CompasationBtn");
        UIManager.Instance.CloseUI(ModuleEnum.UIGMDebugLogic);
        _game.Stage.Run(2);
        _game.Stage.Click("OpenBtn");
        // The sample brings 9,999,999 crystals on top of the 7, and unlike a redeemed parcel it is
        // noted, as "829".
        Assert.That((Wallet.crystal, DataCompensation.Instance.IsExist("829")), Is.EqualTo((10_000_006, true)));
    }

    /// <summary>
    /// The reward must be the same whether or not the game is killed between the visit to the page
    /// and the click on OK.
    /// </summary>
    [TestCase(false)]
    [TestCase(true)]
    public void ASurveyOpensItsPageOnceAndPaysOnce(bool isKilled)
    {
        PutSurveys(Survey(Page, """{"coin":100,"A2":2}"""));
        Restart(isKilled: false);
        _game.Stage.Click("Toggle");
        _game.Stage.Click("GoBtn");
        // The second click must not open the page again; the list of opened pages is checked at
        // the end.
        _game.Stage.Click("GoBtn");
        // Pause and resume stand for the player leaving for the browser and coming back, after
        // which the reward window is expected.
        _game.Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.Pause));
        _game.Stage.Frame();
        _game.Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.Resume));
        _game.Stage.Run(3);
        // The address of the page holds the word "secret" so that a log line which gives it away
        // is found here.
        Assert.That(_log, Has.None.Contains("secret"));
        if (isKilled)
            Restart(isKilled: true);

        _game.Stage.Click("OkBtn");
        UIManager.Instance.CloseUI(ModuleEnum.UISurveySuccessLogic);
        _game.Stage.Run(3);
        Assert.That(UIManager.Instance.WaitOpenUICount(), Is.Zero);
        // Opens the reward window once more by hand. The survey has been paid, so its 100 coins
        // must not be added: the sum stays 500 + 100 and not 700.
        Windows.SurveySuccess(new() { ["coin"] = 100 }, UISurveySuccessLogic.ForSurvey).Open();
        _game.Stage.Run(1);
        _game.Stage.Click("OkBtn");
        Restart(isKilled: true);
        Assert.That((Wallet.coin, Houses(), UIManager.Instance.WaitOpenUICount()), Is.EqualTo((600, 2, 0)));
        Assert.That(_game.Stage.OpenedPages, Is.EqualTo(new[] { new Uri(Page) }));
        Assert.That(DataUser.Instance.GetOpenUrlActiveNotiBool());
    }

    [Test]
    public void ASurveyClosesAtItsEnd()
    {
        // A survey without rewards is still shown.
        PutSurveys(Survey(Page, "null"));
        Restart(isKilled: false);
        // Sleeps until five seconds before the midnight at which the survey's last day begins, for
        // that is when it ends. After three seconds one to three must be left on the clock, and
        // four more bring it past the end.
        _game.Stage.Sleep(new DateTime(2026, 6, 4, 23, 59, 55) - _game.Stage.Now);
        _game.Stage.Run(3);
        Assert.That(_game.Stage.Text("TimeText/Time"), Does.Match("^00:0[123]$"));
        _game.Stage.Run(4);
        Assert.That(UIManager.Instance.WaitOpenUICount(), Is.Zero);
    }

    [Test]
    public void OfBadSurveysAllThatIsSoundIsShownAndPaid()
    {
        // The first survey has an address that is not a web page and is left out whole. The second
        // loses only its unknown reward, so five of six are shown.
        PutSurveys(Survey("file:///secret", """{"coin":1}""") + "," + Survey(Page, """{"coin":1,"crystal":2,"mana":3,"Nonsense":1,"A2":1,"Soft2":1}"""));
        Restart(isKilled: false);
        Label title = _game.Stage.Find<Label>("UISurvey/Title");
        // The title comes from the server, so its "<size=900>" must appear as plain letters and
        // not change the size of the text.
        Assert.That((title.Text, title.HasTags, _game.Stage.Find<Label>("DescText").HasTags), Is.EqualTo(("<size=900>Salut", false, false)));
        Assert.That(_game.Stage.Find<RewardList>("UISurvey/Rewards").Slots, Has.Count.EqualTo(5));
        _game.Stage.Click("GoBtn");
        _game.Stage.Run(2);
        _game.Stage.Click("CloseBtn");
        Assert.That((Wallet.coin, Wallet.crystal, Houses()), Is.EqualTo((501, 9, 1)));
        Assert.That(_log, Has.One.Contains("is not offered").And.One.Contains("\"Nonsense\"").And.None.Contains("secret"));
    }

    [Test]
    public void ABrokenAdIsMadeUpForOnce()
    {
        DataUser.Instance.OnSetCrashVideoRewards(add: true);
        int energy = Wallet.curEnergy;
        // The window opens twice, but the flag set above is good for one payment: 50 energy and
        // not 100, and one use counted for today.
        for (int i = 0; i < 2; i++)
        {
            Windows.SurveySuccess(new() { ["energy"] = 50 }, UISurveySuccessLogic.ForBrokenAd).Open();
            _game.Stage.Run(1);
            _game.Stage.Click("OkBtn");
            _game.Stage.Run(1);
        }
        Assert.That((Wallet.curEnergy - energy, Wallet.todaysCompontentADTimes), Is.EqualTo((50, 1)));
    }

    /// <summary>
    /// Houses that still lie in fog are not counted.
    /// </summary>
    private static int Houses() => Island.Pieces.Count(piece => piece.obid == "A2" && piece.Tile.FogStatus == TileFog.None);

    /// <summary>
    /// Adds up the pieces of all ships, not the ships.
    /// </summary>
    private static int InShips() => DataShip.Instance.GetShipList().Sum(ship => ship.loots.Values.Sum());

    /// <summary>
    /// The rewards go in as raw JSON, so a caller may pass "null" as well as an object.
    /// </summary>
    private static string Survey(string url, string rewards) =>
        $$"""{"title":{"French":"<size=900>Salut"},"content":null,"startTime":"2026-06-01","endTime":"2026-06-05","url":"{{url}}","rewards":{{rewards}}}""";

    /// <summary>
    /// The file is named after this device. What stands in "more" follows the first parcel inside
    /// the same list, so it must begin with a comma.
    /// </summary>
    private void PutParcel(string items, string more = "") => _server.Put($"mine/{TAEvent.GetDeviceId()}.json", $$"""[{"UniqueID":1,"items":{{items}}}{{more}}]""");

    private void PutSurveys(string surveys)
    {
        // The list of surveys is JSON inside a JSON string, hence the extra Json.Write. Four
        // dollar signs are needed because three literal braces follow the end of the inserted
        // value.
        string config = $$$$"""{"fa_openurl_config":{"defaultValue":{"value":{{{{Json.Write($"[{surveys}]")}}}}}}}""";
        // The version file leads to base configuration 1. The same surveys also lie under the
        // debug name, so they are found whichever of the two is asked for.
        _server.Put("configs/config_version_2.json", """{"base_config":1}""");
        _server.Put("configs/base_config_1.json", config);
        _server.Put("configs/base_config_debug.json", config);
    }

    /// <summary>The servers answer at once, and what they brought has opened.</summary>
    private void Restart(bool isKilled)
    {
        _game.Stage.Restart(isKilled);
        _log.Clear();
        // Listening begins before Init.Start, so faults found while the game starts are caught
        // too.
        Log.Written.Listen(line => _log.Add(line.Text));
        Init.Start();
        // Gives up after 600 frames without an error of its own; a start that hangs shows in the
        // checks of the test.
        for (int i = 0; i < 600 && !GameManager.Instance.enterGame; i++)
        {
            WebRequest.WaitForAll();
            _game.Stage.Frame();
        }
        // Requests sent in the last frame are waited for as well, and four seconds let the windows
        // open.
        WebRequest.WaitForAll();
        _game.Stage.Run(4);
    }
}
