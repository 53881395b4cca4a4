using Engine.Assets;
using Engine.Testing;
using Game.Tests.SaveData;
using Quillmere.Demos;

namespace Game.Tests;

/// <summary>Plays every demo in all languages, and looks at the windows that are open meanwhile.</summary>
// Each test has a game of its own, on a thread of its own.
[Parallelizable(ParallelScope.All)]
public sealed class DemoTests
{
    private static IEnumerable<string> Names => AllDemos.Names;

    [TestCaseSource(nameof(Names))]
    public void Plays(string name)
    {
        using var stage = new Stage();
        string left = "";
        for (int i = 0; i < Texts.Languages.Count; i++)
        {
            bool isWritten = i == 0;
            Console.WriteLine(Texts.Language = Texts.Languages[i]);
            Demo demo = AllDemos.Make(name);
            demo.Play(stage, () => Assert.That(WindowCheck.Look(stage).Concat(isWritten ? WindowCheck.SampleTexts(stage).Concat(UnsavedRecords.Look()) : []), Is.Empty));
            demo.Leave();

            // The first round makes managers, which stay. On an island things come and go by themselves.
            if (i == 1)
                left = stage.Left;
            else if (i > 1 && demo is not IslandDemo)
                Assert.That(stage.Left, Is.EqualTo(left), "Something is left over.");
        }
    }
}
