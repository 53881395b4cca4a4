using Quillmere.Content;
using Quillmere.Content.Check;

namespace Benchmarks;

/// <summary>How long people wait until they know that their content is right.</summary>
internal static class CheckBenchmark
{
    public static void Run()
    {
        Checkout checkout = Checkout.Around(AppContext.BaseDirectory) ?? throw new InvalidOperationException("Content can only be checked in a checkout.");
        Measure.Time("check of everything", aim: 2, times: 3, () => CheckCommand.Run(checkout, TextWriter.Null));
    }
}
