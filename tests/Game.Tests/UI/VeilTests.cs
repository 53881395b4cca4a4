/*
 * Measures how dark the veils make the screen while the windows of great moments come, follow each
 * other and go. Dark multiplies the light that each veil lets through, so two veils of 0.5 give
 * 0.75 and not 1. Begin builds a board, lets it run for a second and then sets 30 frames per
 * second, on which the step limit and the frame counts rest. AssertSoft moves the stage on by
 * itself, so its calls must follow the order of events.
 */
using CorvellGame;
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;

namespace Game.Tests.UI;

/// <summary>The veil behind the great moments, frame by frame.</summary>
public sealed class VeilTests
{
    /// <summary>
    /// The most that Dark may change from one frame to the next. A veil that appeared or vanished
    /// at once would change it by 1.
    /// </summary>
    private const float LargestStep = 0.35f;

    private BoardStage _game = null!;

    private Stage Stage => _game.Stage;

    /// <summary>What all veils together take of the light, 0 to 1.</summary>
    private float Dark => 1 - Stage.All<Veil>()
        .Aggregate(1f, static (light, veil) => light * (1 - (veil.Host.Require<CanvasGroup>().Alpha * veil.Host.GetAll<Image>()[0].Color.A)));

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        Stage.Run(1);
        Stage.FramesPerSecond = 30;
    }

    [TearDown]
    public void End() => _game.Dispose();

    [TestCase("LevelUp", "ContinueBtn")]
    [TestCase("CastleLevelUp", "ContinueBtn")]
    [TestCase("CastelUnlocked", "ContinueBtn")]
    [TestCase("CastelUnlocked", "", TestName = "a castle's window that is closed at once")]
    [TestCase("EventChestRewardPanel", "ContinueBtn")]
    [TestCase("ShipReward", "ContinueBtn")]
    [TestCase("CharacterUnlocked", "ContinueBtn")]
    public void It_comes_and_goes_softly(string window, string button)
    {
        Open(window);
        AssertSoft(from: 0, to: 1);
        Stage.Run(1.5f);
        // An empty name means that no button is clicked and the manager closes the window, which
        // must fade just as softly.
        if (button.Length > 0)
            Stage.Click(button);
        else
            UIManager.Instance.CloseUI(ModuleEnum.UICastelUnlockedLogic);
        AssertSoft(from: 1, to: 0);
    }

    [Test]
    public void A_window_that_closes_at_once_leaves_none()
    {
        Windows.TaskCompleted("2_ClearFog").Open();
        Stage.Run(1);
        Assert.That(Stage.All<Veil>(), Is.Empty);
    }

    [Test]
    public void No_light_flashes_between_two_great_moments()
    {
        // Both are pushed, so the castle's window waits until the click below has closed the
        // first.
        Windows.LevelUp(1, 2).Push();
        Windows.CastelUnlocked("AM").Push();
        Stage.Run(3);
        Stage.Click("ContinueBtn");
        var seen = new List<float>();
        for (int frame = 0; frame < 60; frame++)
        {
            Stage.Frame();
            seen.Add(Dark);
        }
        Assert.That(Stage.All<UICastelUnlockedLogic>(), Has.Count.EqualTo(1));
        // The darkness must dip to about 0.5, give or take 0.05, and end within 0.01 of 1. A
        // minimum near 0 would mean that the bare screen had shown between the two windows.
        Assert.That((seen.Min(), seen[^1]), Is.EqualTo((0.5f, 1f)).Using<(float, float)>((a, b) => MathF.Abs(a.Item1 - b.Item1) < 0.05f && MathF.Abs(a.Item2 - b.Item2) < 0.01f));
    }

    [Test]
    public void Over_another_window_it_is_no_darker_than_one()
    {
        Windows.Setting().Open();
        Stage.Run(1);
        // Single also demands that just one such shade exists. It is fetched before the second
        // window opens, so the variable stays with the lower one.
        Image below = Stage.All<Image>().Single(image => image.Sprite?.Name == "window_shade");
        Windows.LevelUp(1, 2).Open();
        Stage.Run(2);
        // The lower window gives up its own shade while the veil is above it, and gets it back
        // when the upper one has gone.
        Assert.That(below.Color.A, Is.Zero);
        Stage.Click("ContinueBtn");
        Stage.Run(1);
        Assert.That(below.Color.A, Is.EqualTo(1));
    }

    private static void Open(string window)
    {
        switch (window)
        {
            case "LevelUp":
                Windows.LevelUp(1, 2).Open();
                break;
            case "CastleLevelUp":
                Windows.CastleLevelUp(new Castle(Define.BuildingType.E, isBase: false) { level = 3 }).Open();
                break;
            case "CastelUnlocked":
                Windows.CastelUnlocked("AM").Open();
                break;
            case "EventChestRewardPanel":
                Windows.EventChestRewardPanel(new Dictionary<string, int> { ["coin"] = 500 }).Open();
                break;
            case "ShipReward":
                Windows.ShipReward(DataShip.Instance.UpdateShip(new Dictionary<string, int> { ["A2"] = 1 })).Open();
                break;
            // Any other name ends up here, so a misspelt test case would test this window without
            // a word.
            default:
                Windows.CharacterUnlocked("NPC_B").Open();
                break;
        }
    }

    private void AssertSoft(float from, float to)
    {
        float last = from;
        // 30 frames are one second, by which the fade must be over. The first frame is compared
        // with the given start, so a jump right at the beginning is found too.
        for (int frame = 0; frame < 30; frame++)
        {
            Stage.Frame();
            Assert.That(Dark, Is.EqualTo(last).Within(LargestStep), $"frame {frame}");
            last = Dark;
        }
        Assert.That(last, Is.EqualTo(to).Within(0.01f));
    }
}
