using System.Collections.Concurrent;
using Engine.Assets;
using Engine.Testing;
using Quillmere.Demos;

namespace Quillmere.DemoPictures;

/// <summary>Plays demos without a window and saves what they show as artifacts/pictures/Demo/English-0.png and so on.</summary>
internal static class Program
{
    private const int Failed = 1;
    private const int NotUnderstood = 2;

    private static int Main(string[] arguments)
    {
        if (arguments.Contains("--help"))
        {
            Console.WriteLine(Request.Help);
            return 0;
        }
        try
        {
            return PaintAll(Request.Read(arguments)) ? 0 : Failed;
        }
        catch (FormatException error)
        {
            Console.Error.WriteLine(error.Message);
            return NotUnderstood;
        }
    }

    /// <summary>Returns false if a demo failed; the others are painted all the same.</summary>
    private static bool PaintAll(Request request)
    {
        // Demos print their steps, and the lines of several at once would be mixed up.
        TextWriter output = Console.Out;
        Console.SetOut(TextWriter.Null);

        var waiting = new ConcurrentQueue<string>(request.Demos);
        bool hasFailed = false;
        // A game belongs to its thread, so the pool, which may nest tasks on one thread, is not used.
        List<Thread> painters = [.. Enumerable.Range(0, Environment.ProcessorCount).Select(_ => new Thread(PaintWaiting))];
        painters.ForEach(painter => painter.Start());
        painters.ForEach(painter => painter.Join());
        return !hasFailed;

        void PaintWaiting()
        {
            while (waiting.TryDequeue(out string? name))
            {
                string place = "at its start";
                try
                {
                    output.WriteLine(Paint(name, request.Languages, picture => place = $"after the picture {picture}"));
                }
                catch (Exception error)
                {
                    hasFailed = true;
                    Console.Error.WriteLine($"{name} failed {place}: {error}");
                }
            }
        }
    }

    /// <summary>Returns a line that tells where the pictures lie.</summary>
    private static string Paint(string name, IReadOnlyList<string> languages, Action<string> painted)
    {
        using var stage = new Stage();
        DirectoryInfo folder = Directory.CreateDirectory(Path.Combine(stage.PictureFolder, name));
        int count = 0;
        foreach (string language in languages)
        {
            // The demo may have had more steps when it was last painted.
            foreach (FileInfo old in folder.GetFiles($"{language}-*.png"))
                old.Delete();
            Texts.Language = language;
            count = 0;
            Demo demo = AllDemos.Make(name);
            demo.Play(stage, () =>
            {
                string picture = $"{language}-{count++}";
                stage.Picture($"{name}/{picture}");
                painted(picture);
            });
            demo.Leave();
        }
        return $"{folder.FullName}: {string.Join(", ", languages.Select(language => $"{language}-0..{count - 1}.png"))}";
    }
}
