using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Quillmere.Demos;

namespace Game.Tests;

public sealed class DemoTests
{
    private static IEnumerable<object[]> InAllLanguages =>
        AllDemos.Names.SelectMany(name => Texts.Languages.Select(language => new object[] { name, language }));

    private static IEnumerable<string> Names => AllDemos.Names;

    [TestCaseSource(nameof(InAllLanguages))]
    public void Windows_are_in_order(string name, string language)
    {
        using var stage = new Stage();
        Texts.Language = language;
        AllDemos.Make(name).Play(stage, () =>
            Assert.That(WindowCheck.Look(stage).Concat(language == Texts.Languages[0] ? WindowCheck.SampleTexts(stage) : []), Is.Empty));
    }

    /// <summary>Runs only when asked for by name.</summary>
    [TestCaseSource(nameof(Names)), Explicit("Paints the beginning and each step, for somebody to look at.")]
    public void Pictures(string name)
    {
        foreach (string language in new[] { "English", "German", "Simplified" })
        {
            using var stage = new Stage();
            Texts.Language = language;
            int picture = 0;
            AllDemos.Make(name).Play(stage, () => stage.Picture($"{name}/{language}-{picture++}"));
        }
    }

    [TestCaseSource(nameof(Names))]
    public void Nothing_is_left_over(string name)
    {
        using var stage = new Stage();
        // The first time makes managers, which stay.
        PlayAndLeave();
        string before = stage.Left;
        PlayAndLeave();
        Assert.That(stage.Left, Is.EqualTo(before));

        void PlayAndLeave()
        {
            AllDemos.Make(name).Play(stage, static () => { });
            foreach (UIBase window in stage.All<UIBase>())
                window.OnClose();
            stage.Run(2);
            Scenes.Load("Nowhere");
            stage.Run(1);
        }
    }
}
