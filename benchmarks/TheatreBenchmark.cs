/*
 * Times the quiet island first, since its median is the base for the limit of each film. Then
 * every film of the table is opened and measured over as many frames as it lasts at 60 a second.
 */
using Engine.Testing;
using Quillmere;
using Quillmere.Tables;

namespace Benchmarks;

/// <summary>How long the player waits for the theatre, and what a film adds to a frame of the island.</summary>
internal static class TheatreBenchmark
{
    private const int FramesOfFilm = (int)FilmObject.Seconds * 60;
    private const double ThreeFrames = 0.05;
    private const double AllowedForFilm = 0.002;

    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Island.Arrive(stage);
        Times quiet = Measure.Work(FramesOfFilm, stage.Frame);
        Measure.PrintFrames("a quiet frame", aim: 0.002, quiet);
        foreach (FilmObject film in GameTables.Films.Rows())
        {
            Measure.Time($"the theatre opens with \"{film.Uid}\"", ThreeFrames, times: 1, () =>
            {
                Windows.Film(film, hasGift: true, _ => { }).Open();
                stage.Frame();
            });
            // The median is in milliseconds and the aim in seconds: 1.5 ms give 0.0015 + 0.002 =
            // 0.0035.
            Measure.PrintFrames("  a frame of that film", Math.Round((quiet.Median / 1000) + AllowedForFilm, 4), Measure.Work(FramesOfFilm, stage.Frame));
            stage.Run(2);
        }
    }
}
