using System.Diagnostics;
using Engine.Testing;
using Quillmere;
using Quillmere.Content;
using Quillmere.Content.Check;
using Quillmere.Tables;

namespace Benchmarks;

/// <summary>The way of tables from the file that people edit to the game's start, and of pictures to those who ask for them.</summary>
internal static class ContentBenchmark
{
    private const int Lookups = 1000;

    public static void Run()
    {
        using (new Stage())
        {
            // Only once each, because a game reads its tables right after its start, when nothing else has run before.
            Measure.Time("getting ready, while the window opens", aim: 0.5, times: 1, () => WarmUp.Begin().Wait());
            Measure.Time("all tables read and mapped", aim: 0.15, times: 1, ReadTables);
            FindPictures();
        }
        string copy = Directory.CreateTempSubdirectory("quillmere-benchmark-").FullName;
        try
        {
            Pack(Sources.Checkout, new Checkout(copy));
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }

    private static void ReadTables()
    {
        foreach (Table table in GameTables.All)
            table.Parse(ResourceManager.LoadXxteaJson(table.Name));
    }

    private static void FindPictures()
    {
        SpritesManager pictures = SpritesManager.Instance;
        pictures.GetSpriteById("A3");
        pictures.GetSpriteById("OB5_B");
        Measure.Time($"{Lookups} pictures found", aim: 0.0001, times: 20, Find);
        Console.WriteLine($"{"    garbage",-44} {Garbage.Of(Find),9} bytes   aim 0");

        void Find()
        {
            for (int i = 0; i < Lookups; i += 2)
            {
                pictures.GetSpriteById("A3");
                pictures.GetSpriteById("OB5_B");
            }
        }
    }

    private static void Pack(Checkout source, Checkout copy)
    {
        File.WriteAllText(Path.Combine(copy.Root, "Quillmere.slnx"), "");
        Copy(source.Content, copy.Content);
        Copy(source.Packed, copy.Packed);
        RunProgram(copy);

        string table = Path.Combine(copy.Tables, "Constants.json");
        Measure.Time("one table changed until packed", aim: 1, times: 3, () =>
        {
            File.WriteAllText(table, File.ReadAllText(table).Replace("\"20\"", "\"200\"", StringComparison.Ordinal));
            RunProgram(copy);
        });
        Measure.Time("check of everything", aim: 2, times: 3, () => CheckCommand.Run(copy, TextWriter.Null));
        Measure.Time("packing without art", aim: 5, times: 1, () =>
        {
            foreach (string folder in Directory.GetDirectories(copy.Packed).Where(folder => Path.GetFileName(folder) != Engine.Assets.PictureIndex.Folder))
                Directory.Delete(folder, recursive: true);
            RunProgram(copy);
        });
    }

    /// <summary>As the build does it, the start of the program included.</summary>
    private static void RunProgram(Checkout checkout)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(CheckCommand).Assembly.Location, "pack"]) { WorkingDirectory = checkout.Root };
        using Process program = Process.Start(start)!;
        program.WaitForExit();
        if (program.ExitCode != 0)
            throw new InvalidOperationException("The content could not be packed.");
    }

    private static void Copy(string source, string target)
    {
        foreach (string file in Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(target, Path.GetRelativePath(source, file));
            Sources.Copy(file, copy);
            File.SetLastWriteTimeUtc(copy, File.GetLastWriteTimeUtc(file));
        }
    }
}
