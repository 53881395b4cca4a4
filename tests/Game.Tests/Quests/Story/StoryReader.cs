using Engine.Assets;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.Quests;

/// <summary>Clicks through the windows of the story, and notes what he has seen.</summary>
internal sealed class StoryReader(Stage stage)
{
    private const float Glance = 0.1f;
    private const int MostGlances = 600;

    /// <summary>The windows with a Continue button, and what they are noted as.</summary>
    private static readonly (ModuleEnum Window, string Note)[] Feasts =
    [
        (ModuleEnum.UITaskCompletedLogic, "done"), (ModuleEnum.UITaskNewLogic, "new"),
        (ModuleEnum.UICharacterUnlockedLogic, "home"), (ModuleEnum.UILevelUpLogic, "level"),
    ];

    private object? _lastWindow;

    /// <summary>Windows, and the group of each line.</summary>
    public List<string> Seen { get; } = [];

    /// <summary>Reads on until something is so.</summary>
    public void Until(Func<bool> isThere)
    {
        for (int i = 0; !isThere(); i++)
        {
            Assert.That(i, Is.LessThan(MostGlances), $"The story hangs after: {string.Join(' ', Seen)}");
            GoOn();
        }
    }

    /// <summary>Reads on until no window has come for longer than a hand-in waits.</summary>
    public void ToTheEnd()
    {
        float quiet = 0;
        Until(() => (quiet = UIManager.Instance.WaitOpenUICount() == 0 ? quiet + Glance : 0) > 3);
    }

    private void GoOn()
    {
        if (Feasts.FirstOrDefault(feast => UIManager.Instance.IsExistAndOpenedUI(feast.Window)) is (var module, { } note)
            && UIManager.Instance.GetOpenedUI(module) is { } window && !ReferenceEquals(window, _lastWindow))
        {
            _lastWindow = window;
            Seen.Add(note);
            stage.Run(1.2f);
            stage.Click("ContinueBtn");
        }
        else if (stage.All<UIStoryLogic>() is [{ isCanClick: true }])
        {
            string said = stage.All<StoryBubble>().Single().Line.Text;
            Seen.Add($"{StoryManager.Instance.storyObjects.First(line => Texts.Get(line.SpeakContent) == said).Group}");
            stage.Click("MaskBtn");
        }
        stage.Run(Glance);
    }
}
