/*
 * Measures the same board with 1000 and with 4000 pieces, each on a stage of its own, and prints
 * both side by side with their ratio. Measured collects the figures for one size, and the local
 * functions of RunHere turn them into rows. The whole run is held on one core where the system
 * allows it.
 */
using Engine.Testing;

namespace Benchmarks;

/// <summary>What the board costs on one core while nothing is drawn, and how that grows with its pieces.</summary>
internal static class PiecesBenchmark
{
    private const int Usual = 1000;
    private const int Many = 4000;

    public static void Run() => Measure.OnCores(1, RunHere);

    private static void RunHere()
    {
        Figures usual = Measured(Usual);
        Figures many = Measured(Many);
        Console.WriteLine($"{"board, on one core",-44} {Usual,6} pieces {Many,6} pieces");
        Rows("quiet frame, ms", 2, figures => figures.QuietFrame);
        Row("its garbage, bytes", 0, figures => figures.Garbage);
        Rows("frame in which a piece changes its place, ms", 2, figures => figures.ChangedFrame);
        Row("batches", 80, figures => figures.Batches);
        Row("batches with every kind of piece there is", double.PositiveInfinity, figures => figures.MostBatches);
        Rows("all pieces made, with their first frame, ms", 200, figures => figures.Making);

        void Rows(string what, double aim, Func<Figures, Times> times)
        {
            Row(what, aim, figures => times(figures).Median);
            Row("    the first", double.PositiveInfinity, figures => times(figures).First);
            Row("    99th percentile", aim, figures => times(figures).Percentile(99));
        }

        // Only the usual board is judged against the aim; the larger one shows growth. With 0.5
        // and 2 the row ends in "x 4.0", and with a first figure of 0 the ratio stays blank, as
        // dividing by it would tell nothing. An infinite aim is not printed and cannot be missed.
        void Row(string what, double aim, Func<Figures, double> figure)
        {
            double first = figure(usual);
            double second = figure(many);
            Console.WriteLine($"{what,-44} {first,13:0.##} {second,13:0.##}   {(first > 0 ? $"x {second / first:0.0}" : ""),-6} {(double.IsFinite(aim) ? $"aim {aim}" : "")}{(first > aim ? "   MISSED" : "")}");
        }
    }

    private static Figures Measured(int pieces)
    {
        const int Frames = 300;
        // Comes first, so that its stage is disposed before the one for the timed board is made.
        int mostBatches = BatchesWithAllKinds(pieces);
        using var stage = new Stage { DrawsEachFrame = true };
        var board = new FullBoard(pieces);
        Times making = Measure.Work(3, () =>
        {
            board.MakePieces();
            stage.Frame();
        });
        stage.Run(1);
        int turn = 0;
        // Arguments are evaluated from left to right: quiet frames and their garbage are measured
        // before any piece moves, and the batches are those of the last frame with a move.
        return new Figures(
            Measure.Work(Frames, stage.Frame),
            Garbage.Of(stage.Frame),
            Measure.Work(Frames, () =>
            {
                board.MovePiece(turn++);
                stage.Frame();
            }),
            stage.Backend.Drawn.Batches,
            mostBatches,
            making);
    }

    private static int BatchesWithAllKinds(int pieces)
    {
        using var stage = new Stage { DrawsEachFrame = true };
        new FullBoard(pieces, hasAllKinds: true).MakePieces();
        stage.Frame();
        return stage.Backend.Drawn.Batches;
    }

    private sealed record Figures(Times QuietFrame, double Garbage, Times ChangedFrame, double Batches, double MostBatches, Times Making);
}
