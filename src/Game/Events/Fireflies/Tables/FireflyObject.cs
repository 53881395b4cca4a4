using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Firefly": how one kind of glow-bees comes and what it brings. Times are seconds.</summary>
public sealed record FireflyObject
{
    public string Uid { get; init; } = "";

    public float Delay { get; init; }

    public MinMaxObject AmountProduction { get; init; }

    public MinMaxObject AmountEvent { get; init; }

    /// <summary>Those that offer a film.</summary>
    public MinMaxObject AmountAd { get; init; }

    public MinMaxObject DelaySpawn { get; init; }

    public float SleepDelay { get; init; }

    /// <summary>Until the next wave, for each bee caught so far.</summary>
    public float TapDelay { get; init; }

    /// <summary>As many bees count for that at most.</summary>
    public float TapDelayLimit { get; init; }

    [Currency]
    public CurrencyObject? Reward { get; init; }

    /// <summary>Catches a day.</summary>
    public int MaxLimit { get; init; }

    public IReadOnlyList<LifeTimeObject> LifeTime { get; init; } = [];
}
