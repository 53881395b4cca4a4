using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;
using Game.Tests.Board;
using Game.Tests.SaveData;
using Quillmere;

namespace Game.Tests.Hud;

/// <summary>The first page of the debug panel. What single buttons do to a feature stands with the tests of that feature.</summary>
public sealed class DebugPanelTests
{
    private BoardStage _game = null!;
    private SaveServer _server = null!;

    private Stage Stage => _game.Stage;

    [SetUp]
    public void Start()
    {
        _game = new BoardStage();
        _server = new SaveServer();
        Settings.Set(nameof(Settings.RedeemServer), _server.Address);
        Windows.GMDebug().Open();
        Stage.Frame();
    }

    [TearDown]
    public void End()
    {
        _game.Dispose();
        _server.Dispose();
    }

    [Test]
    public void ItIsThereAndGoneAtOnce()
    {
        Stage.Click("CloseBtn");
        Stage.Frame();
        Assert.That(Stage.All<UIGMDebugLogic>(), Is.Empty);
    }

    [Test]
    public void EachZoomSpeedHasItsField()
    {
        // The spaces around 0.7 are dropped and 300 is taken without a limit. The three nonsense
        // entries go to the first field afterwards, so a final 0.7 shows that they were ignored.
        Enter("zoomInputField", " 0.7 ", "zoomAddBtn");
        Enter("zoom1InputField", "0.2", "zoom1AddBtn");
        Enter("zoom2InputField", "300", "zoom2AddBtn");
        foreach (string nonsense in new[] { "", "fast", "NaN" })
            Enter("zoomInputField", nonsense, "zoomAddBtn");
        PinchZoom zoom = Camera.Main.Host.Require<PinchZoom>();
        Assert.That((zoom.orthoZoomSpeed, zoom.orthoZoomSpeed1, zoom.orthoZoomSpeed2), Is.EqualTo((0.7f, 0.2f, 300f)));
    }

    [Test]
    public void TheLanguageChangesUnderTheLoadingPicture()
    {
        int starts = 0;
        EventDefine.GAME_START.Listen(() => starts++);
        Stage.Click("German");
        Stage.Run(0.1f);
        // After 0.1 seconds the panel has given way to one loading window, and GAME_START has not
        // been sent yet. It comes once, by the time the loading window is gone.
        Assert.That((Texts.Language, Stage.All<UIGMDebugLogic>().Count, Stage.All<UIMainLoadingLogic>().Count, starts), Is.EqualTo(("German", 0, 1, 0)));
        Stage.Run(8);
        Assert.That((Stage.All<UIMainLoadingLogic>().Count, starts), Is.EqualTo((0, 1)));
    }

    /// <summary>
    /// A gift is a list of name#amount pairs split by semicolons: "crystal#5;plum;coin#7" gives 5
    /// gems and 7 coins, and "plum" is passed over. One negative amount spoils the whole gift, so
    /// the 5 crystals beside coin#-7 are not paid either.
    /// </summary>
    [TestCase("""{"resultCode":200,"type":"defaultType"}""", 100, 0)]
    [TestCase("""{"resultCode":200,"type":"crystal#5;plum;coin#7"}""", 7, 5, TestName = "what is no pair is skipped")]
    [TestCase("""{"resultCode":200}""", 0, 0)]
    [TestCase("""{"resultCode":200,"type":"crystal#5;coin#-7"}""", 0, 0)]
    [TestCase("""{"resultCode":404,"type":"defaultType"}""", 0, 0)]
    [TestCase("<html>Welcome to the harbour!</html>", 0, 0)]
    public void ACodeIsChangedForItsGift(string reply, int coins, int gems)
    {
        DataUserSave wallet = DataUser.Instance.dataUserSave;
        (int Coins, int Gems) before = (wallet.coin, wallet.crystal);
        _server.Put("corvell/corvell/verify", reply);
        Enter("redeemInputField", "Plum7", "RedeemBtn");
        // The panel is closed before the reply is handled, so the gift or the tip must not depend
        // on the window that asked for it.
        Stage.Click("CloseBtn");
        WebRequest.WaitForAll();
        Stage.Run(0.5f);
        // Coins alone decide whether a case counts as a gift, so a new case with nothing but gems
        // would be taken for a refusal.
        bool isGift = coins > 0;
        Assert.That(Tips(), Is.EqualTo(isGift ? Array.Empty<string>() : ["redeem_is_not_exit"]));
        Stage.Run(2);
        if (isGift)
            Stage.Click("UICompensation/OpenBtn");

        Assert.That((wallet.coin - before.Coins, wallet.crystal - before.Gems, Stage.All<UICompensationLogic>().Count(window => !window.UIIsClose())), Is.EqualTo((coins, gems, 0)));
        Assert.That(_server.Asked, Is.EqualTo(["""{"appName":"Vessa","redeemCode":"Plum7"}"""]));
    }

    [TestCase(" ", "redeem_is_empty")]
    [TestCase("Plum7", "redeem_is_not_exit")]
    public void WithoutACodeOrAServerNobodyIsAsked(string code, string tip)
    {
        // The empty address replaces the one set in Start. The blank code gets its own tip, while
        // a proper code without a server gets the same tip as a refused one.
        Settings.Set(nameof(Settings.RedeemServer), "");
        Enter("redeemInputField", code, "RedeemBtn");
        WebRequest.WaitForAll();
        Stage.Run(0.5f);
        Assert.That((Tips(), _server.Asked), Is.EqualTo((new[] { tip }, new List<string>())));
    }

    private string[] Tips() => [.. Stage.All<TipToast>().Select(tip => tip.Content.Text)];

    private void Enter(string field, string text, string button)
    {
        Stage.Find<InputField>(field).Text = text;
        Stage.Click(button);
    }
}
