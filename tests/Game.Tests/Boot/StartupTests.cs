using System.Reflection;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.Boot;

public sealed class StartupTests
{
    private Stage _stage = null!;
    private List<string> _log = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        _log = [];
        Log.Written.Listen(line => _log.Add(line.Text));
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void TheGameStartsInItsOrderAndArrivesAtTheIsland()
    {
        Start();
        string[] started = [.. _log.Where(line => line.StartsWith("start ", StringComparison.Ordinal)).Select(line => line[6..line.IndexOf(':')])];
        Assert.That(started, Is.EqualTo(StartupList.All.Select(step => step.Name)));
        Assert.That((Scenes.Active, GameManager.Instance.enterGame, Music.Current), Is.EqualTo(("MainScene", true, "quillmere")));

        _stage.Restart();
        Start();
        Assert.That(GameManager.Instance.enterGame);
    }

    [Test]
    public void NoRowWaitsForSomethingThatIsThere()
    {
        ILookup<string, Type> types = typeof(StartupList).Assembly.GetTypes().ToLookup(type => type.Name);
        IEnumerable<string> forgotten =
            from step in StartupList.All
            where step.Call is null
            let names = step.Name.Split(' ')[1].Split('.')
            where types[names[0]].Any(type => type.GetMethods(BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public).Any(method => method.Name == names[1]))
            select step.Name;
        Assert.That(forgotten, Is.Empty);
    }

    [Test]
    public void ATornPageIsNamedAndTheGameCanBeLeft()
    {
        Preferences.Set(ConstantsManager.PREFIX + "HourBasePrice", "40");
        string bundles = Path.Combine(App.DataFolder, "Bundles");
        Directory.CreateDirectory(bundles);
        Pelmor.Assets.Instance.basePath = bundles + "/";
        Engine.Log.Info("");
        Start();

        Assert.That(_stage.Text("UIMessageBoxEx/Content"), Does.Contain("versions.bundle"));
        _stage.Click("OKBtn");
        _stage.Run(0.1f);
        Assert.That(_stage.IsOver);
    }

    [Test]
    public void ANightAsleepIsOnePauseAndOneReturn()
    {
        Start();
        var heard = new List<string>();
        EventDefine.APPLICATION_PAUSE.Listen(() => heard.Add($"left {Utils.TimeStampToDateTime(Utils.GetTimeStamp()):HH:mm}"));
        EventDefine.APPLICATION_FOCUS.Listen(() => heard.Add($"back {Utils.TimeStampToDateTime(Utils.GetTimeStamp()):HH:mm}"));
        DataUser.Instance.UpdateEnergy(-20, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        _stage.Sleep(TimeSpan.FromHours(8));
        _stage.Run(1);
        Assert.That(heard, Is.EqualTo(["left 12:00", "back 20:00"]));
        Assert.That(DataUser.Instance.dataUserSave.curEnergy, Is.EqualTo(78));
    }

    [Test]
    public void EscapeAsksBeforeItLeaves()
    {
        Start();
        _stage.Press(Key.Escape);
        _stage.Run(0.6f);
        Assert.That(_stage.Text("UIMessageBoxEx/Content"), Does.Contain("Close the map"));
        _stage.Press(Key.Escape);
        _stage.Run(1.5f);
        Assert.That(_stage.IsOver, Is.False);
        _stage.Press(Key.Escape);
        _stage.Run(0.6f);
        _stage.Click("OKBtn");
        Assert.That(_stage.IsOver);
    }

    private void Start()
    {
        Init.Start();
        _stage.Run(4);
    }
}
