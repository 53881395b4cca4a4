/*
 * Makes, shows for a frame and destroys the same message box a thousand times per run. The aim of
 * one second thus allows a millisecond for each round, and destroying the box keeps windows from
 * piling up.
 */
using CorvellGame;
using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>How long the player waits for a window that he has seen before.</summary>
internal static class WindowBenchmark
{
    private const int Windows = 1000;

    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        TimerManager.Instance.Init();
        Measure.Time($"{Windows} windows made again, each with a frame", aim: 1, times: 5, () =>
        {
            for (int i = 0; i < Windows; i++)
            {
                UIMessageBoxLogic box = UIMessageBoxLogic.Create("Dig this up?", MeessageType.YesAndNo);
                stage.Frame();
                box.Host.Destroy();
            }
        });
    }
}
