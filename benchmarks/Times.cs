namespace Benchmarks;

/// <summary>How long something took each time, in milliseconds.</summary>
internal sealed class Times(IReadOnlyList<double> inTheirOrder)
{
    private readonly double[] _sorted = [.. inTheirOrder.Order()];

    public int Count => _sorted.Length;

    /// <summary>The run in which nothing was warm yet. A player has that one too.</summary>
    public double First { get; } = inTheirOrder[0];

    public double Median => Percentile(50);

    public double Slowest => _sorted[^1];

    /// <summary>The time that so many of a hundred runs kept.</summary>
    public double Percentile(int percent) => _sorted[(int)Math.Ceiling(Count * percent / 100.0) - 1];
}
