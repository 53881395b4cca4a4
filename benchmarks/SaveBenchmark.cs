/*
 * Fills the records with a given number of pieces, times frames that follow changes to several
 * records, prints the size of the saved file and then times loading after a restart. Both board
 * sizes go through this on a stage of their own. The managers' startup steps run before those of
 * the records, the second time outside the measured part.
 */
using Engine;
using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>What it costs to save and to load all that a player owns.</summary>
internal static class SaveBenchmark
{
    private const int Frames = 200;

    public static void Run()
    {
        foreach (int pieces in new[] { 1000, 1600 })
            Run(pieces);
    }

    private static void Run(int pieces)
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Run(StartupList.Managers);
        Run(StartupList.Records);
        for (int i = 0; i < pieces; i++)
            DataMap.Instance.UpdatePieces(0, PieceAt(i));
        stage.Run(2);

        // Changes are made anew in every run, or later frames would have nothing to save; the
        // notification setting is flipped, so its value differs each time.
        Measure.Time($"a frame that saves everything, {pieces} pieces", aim: 0.004, times: Frames, () =>
        {
            DataMap.Instance.UpdatePieces(1, PieceAt(1));
            DataMapFull.Instance.AddTileByGrassIndex(1);
            DataSetting.Instance.SetNotification(!DataSetting.Instance.GetNotification());
            DataUser.Instance.UpdateMana(1, onlyData: true);
            stage.Frame();
        });
        string folder = App.DataFolder;
        // Whole kilobytes, rounded down: 2047 bytes print as 1.
        Console.WriteLine($"{"the size of its file",-44} {new FileInfo(Path.Combine(folder, "preferences.1")).Length / 1024,9} KB");

        stage.Restart();
        Run(StartupList.Managers);
        Measure.Time($"loading all records, {pieces} pieces", aim: 0.1, times: 1, () => Run(StartupList.Records));
    }

    /// <summary>
    /// Runs the steps in their listed order and passes over those without a call.
    /// </summary>
    private static void Run(IEnumerable<Step> steps)
    {
        foreach (Step step in steps)
            step.Call?.Invoke();
    }

    /// <summary>Every seventh holds something.</summary>
    private static PieceSaveData PieceAt(int tile) => new()
    {
        obid = "A" + ((tile % 9) + 1),
        level = (tile % 9) + 1,
        grassIndex = tile,
        startTime = 1_780_000_000,
        loots = tile % 7 == 0 ? new OrderedDictionary<string, int> { ["A1"] = 2, ["B3"] = 1 } : null,
    };
}
