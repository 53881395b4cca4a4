/*
 * Measures labels in the order of a growing load: usual letters, letters of a new font, a thousand
 * new labels, then the same labels at rest, with new texts and with new sizes. The order matters,
 * because letters that were shown once are no longer new, and the last three measurements work on
 * the labels that the last run of the fourth has left.
 */
using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Drawing.Text;
using Engine.Testing;

namespace Benchmarks;

/// <summary>What texts cost: while they rest, while they change, and when their letters are seen for the first time.</summary>
internal static class TextBenchmark
{
    private const int Labels = 1000;
    private const int Times = 200;

    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        stage.Frame();
        Measure.Time("usual letters, until they are there", aim: 1, times: 1, () =>
        {
            // The letters come while frames go by, so the time runs until the service has no more
            // work.
            Fonts.Prepare();
            while (World.Current.Service<EarlyLetters>().IsAtWork)
                stage.Frame();
        });
        // Must come before the longer text, which would otherwise pay for the font as well as for
        // its letters.
        Measure.Time("the first Chinese letter, which brings its font", aim: 0.03, times: 1, () => Show(stage, "国", 1));
        Measure.Time("a text with 20 new letters", aim: 0.01, times: 1, () => Show(stage, "将军在此等候多时了请问您需要什么帮助吗", 1));

        List<Label> labels = [];
        // Taken after the fonts are there, so that the growth until the second reading comes from
        // the labels.
        long memory = GC.GetTotalMemory(forceFullCollection: true);
        Measure.Time($"{Labels} new labels", aim: 0.03, times: 5, () =>
        {
            // The list is empty in the first run. Later runs destroy the canvas of the old labels,
            // so that one set of them stands at a time.
            if (labels is [Label old, ..])
                old.Transform.Parent!.Host.Destroy();
            labels = Show(stage, "Turret House 1,250", Labels);
        });
        Console.WriteLine($"  with {(GC.GetTotalMemory(forceFullCollection: true) - memory) / Labels / 1024.0:0.0} kB each");

        Measure.Time($"a frame with {Labels} labels at rest", aim: 0.0015, Times, stage.Frame);
        int number = 0;
        Measure.Time("the same, and all their texts change", aim: 0.005, Times, () =>
        {
            // Counts on through both measurements, so that no run repeats a text or a size of an
            // earlier one.
            number++;
            foreach (Label label in labels)
                label.Text = $"Turret House {number}";
            stage.Frame();
        });
        Measure.Time("the same, and all of them grow", aim: 0.002, Times, () =>
        {
            number++;
            foreach (Label label in labels)
                label.Transform.SetScale(1 + (number * 0.001f));
            stage.Frame();
        });
    }

    private static List<Label> Show(Stage stage, string text, int count)
    {
        var canvas = new SceneObject("Texts");
        canvas.Add<Canvas>();
        List<Label> labels = [];
        for (int i = 0; i < count; i++)
        {
            Label label = new SceneObject("Text", canvas).Add<Label>();
            // Ten columns, 180 apart, and rows 10 apart. Label 25 is in column 5 and row 2, thus
            // at (100, -480); label 999 is at (820, 490).
            label.RectTransform.AnchoredPosition = new Vector2((i % 10 * 180) - 800, (i / 10 * 10) - 500);
            label.Font = "caption";
            label.Text = text;
            labels.Add(label);
        }
        // The frame belongs to the measured time, since it is what draws the new labels.
        stage.Frame();
        return labels;
    }
}
