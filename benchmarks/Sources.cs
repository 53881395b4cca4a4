using Quillmere.Content;

namespace Benchmarks;

/// <summary>The files from which the benchmarks were built.</summary>
internal static class Sources
{
    public static Checkout Checkout => Checkout.Around(AppContext.BaseDirectory) ?? throw new InvalidOperationException("Benchmarks run only in a checkout.");

    /// <summary>Copies a file; the folder of the copy is made if need be.</summary>
    public static void Copy(string file, string copy)
    {
        new FileInfo(copy).Directory?.Create();
        File.Copy(file, copy);
    }
}
