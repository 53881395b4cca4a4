using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Firefly": how one kind of fireflies comes and what it brings. Times are seconds.</summary>
public sealed record FireflyObject
{
    public string Uid { get; init; } = "";

    public float Delay { get; init; }

    public MinMaxObject AmountProduction { get; init; }

    public MinMaxObject AmountEvent { get; init; }

    /// <summary>How many fireflies of a wave offer an ad.</summary>
    public MinMaxObject AmountAd { get; init; }

    public MinMaxObject DelaySpawn { get; init; }

    public float SleepDelay { get; init; }

    /// <summary>The wait for the next wave grows by this with each firefly caught.</summary>
    public float TapDelay { get; init; }

    /// <summary>The most catches that lengthen that wait.</summary>
    public float TapDelayLimit { get; init; }

    [Currency]
    public CurrencyObject? Reward { get; init; }

    /// <summary>Catches a day.</summary>
    public int MaxLimit { get; init; }

    public IReadOnlyList<LifeTimeObject> LifeTime { get; init; } = [];
}
