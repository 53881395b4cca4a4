/*
 * Serves four files of 5 MB from a local server and times each frame while a Downloader fetches
 * them during play. The list of versions must have come before the queue starts. The result is the
 * one slowest frame, because a single long one is what a player would notice.
 */
using Engine;
using Engine.Testing;
using Pelmor;
using Quillmere.Demos;

namespace Benchmarks;

/// <summary>Whether a player notices that newer tables are being fetched and checked.</summary>
internal static class UpdateBenchmark
{
    private const int Files = 4;
    private const int Length = 5_000_000;
    private const double LongestFrame = 0.008;

    public static void Run()
    {
        using var server = new ConfigServer();
        using var stage = new Stage { DrawsEachFrame = true };
        Island.Enter(stage);
        var queue = new Downloader();
        for (int i = 0; i < Files; i++)
        {
            byte[] file = new byte[Length];
            // One differing byte gives each file a checksum of its own.
            file[0] = (byte)i;
            server.Bytes[$"{i}"] = file;
            queue.AddDownload($"{server.Address}{i}", Path.Combine(App.DataFolder, "Bundles", $"{i}"), Utility.GetCRC32Hash(file), Length);
        }
        // As in the game, the server is asked for the list of files first.
        Assets.Instance.downloadURL = server.Address;
        bool hasList = false;
        Assets.Instance.DownloadVersions(_ => hasList = true);
        // The callback comes only while frames go by.
        while (!hasList)
            stage.Frame();
        Assets.Instance.Downloaders.Add(queue);
        queue.Start();
        List<double> frames = [];
        while (!queue.isDone)
            frames.Add(Measure.Work(1, stage.Frame).First);
        // The inner Times finds the slowest frame, and the outer one wraps it as a single
        // measurement for Print.
        Measure.Print("the slowest frame while 20 MB come", LongestFrame, new Times([new Times(frames).Slowest]));
    }
}
