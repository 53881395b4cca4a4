/*
 * Plays through the message boxes, the update notice and the rating window as a player would, by
 * clicking and letting time run. Callbacks write into _answers, which shows which answer was given
 * and how often. Begin starts the timers before a window is made.
 */
using System.Numerics;
using CorvellGame;
using CorvellSDK;
using Engine;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.UI;

public sealed class MessageBoxTests
{
    private readonly List<string> _answers = [];
    private Stage _stage = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        // NUnit by default uses one instance for all tests of a class, so answers of the last test
        // would otherwise remain.
        _answers.Clear();
        TimerManager.Instance.Init();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [TestCase("Yes", "yes")]
    [TestCase("No", "no")]
    [TestCase("CloseBtn")]
    public void AnAnswerCountsOnce(string button, params string[] answers)
    {
        UIMessageBoxLogic box = UIMessageBoxLogic.Create("Dig this up?", MeessageType.YesAndNo, () => _answers.Add("yes"), () => _answers.Add("no"));
        _stage.Run(1);
        _stage.Click(button);
        // The second click comes while the box is still closing and must not add another answer.
        _stage.Click(button);
        _stage.Run(1.2f);
        Assert.That(_answers, Is.EqualTo(answers));
        Assert.That(box.IsDestroyed);
    }

    [Test]
    public void AClickBesideTheBoxClosesIt()
    {
        UIMessageBoxExLogic box = UIMessageBoxExLogic.Create("", MessageExType.CancelAndOk, () => _answers.Add("ok"), () => _answers.Add("cancel"));
        _stage.Run(1);
        _stage.Press(new Vector2(100, 100));
        _stage.Release();
        Assert.That(box.UIIsClose());
        Assert.That(_answers, Is.Empty);
    }

    [Test]
    public void AnAnswerMayLeadToTheNextQuestion()
    {
        // The next box is made inside the answer's callback, while the first is still closing, and
        // must survive that.
        UIMessageBoxLogic.Create("Dig this up?", MeessageType.YesAndNo, () => UIMessageBoxLogic.Create("Really?", MeessageType.Yes));
        _stage.Run(1);
        _stage.Click("Yes");
        _stage.Run(1.2f);
        Assert.That(_stage.Text("Content"), Is.EqualTo("Really?"));
        Assert.That(() => _stage.Click("No"), Throws.InvalidOperationException, "only one button was asked for");
    }

    /// <summary>
    /// Closing is barred just when the needed version is too high and there is a page to fetch it
    /// from. With no page, 99.0 does not bar it, and neither does "soon", which is no version
    /// number.
    /// </summary>
    [TestCase("", "99.0", false, true)]
    [TestCase("https://example.org", "99.0", true, false)]
    [TestCase("https://example.org", "1.0.0", true, true)]
    [TestCase("https://example.org", "soon", true, true)]
    public void ANewVersionNeverLocksThePlayerOut(string page, string mustHave, bool canFetch, bool canClose)
    {
        File.WriteAllText(Path.Combine(App.DataFolder, "settings.json"), $$"""{ "StorePage": "{{page}}" }""");
        UIUpdateTipLogic notice = UIUpdateTipLogic.Create(new VersionUpdate("99.1", mustHave));
        _stage.Run(1);
        Assert.That((notice.m_UpdateBtn.Active, notice.m_CloseBtn.Active), Is.EqualTo((canFetch, canClose)));
    }

    /// <summary>
    /// Four or five stars open the store page and three do not. A click beside the stars lights
    /// none, yet still counts as rated.
    /// </summary>
    [TestCase("star5", 5, 1)]
    [TestCase("star4", 4, 1)]
    [TestCase("star3", 3, 0)]
    [TestCase("", 0, 0, TestName = "a click beside the stars")]
    public void AnyCloseIsARating(string star, int lit, int pages)
    {
        Settings.Set(nameof(Settings.StorePage), "https://example.org");
        UIRatedLogic window = UIRatedLogic.Create();
        _stage.Run(1);
        _stage.Press(star.Length > 0 ? _stage.Where(star) : new Vector2(100, 100));
        _stage.Release();
        // Read straight after the release, because the window is gone by the end of the run below.
        Assert.That((window.m_Lit.Count(image => image.Active), _stage.OpenedPages.Count, RateController.Instance.rated), Is.EqualTo((lit, pages, true)));

        _stage.Run(1.6f);
        Assert.That(_stage.All<UIRatedLogic>(), Is.Empty);
    }
}
