using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>A gain that flies to its counter, or waits to do so. The wallet has it already.</summary>
internal sealed record CurrencyAnimateObject(Define.Currency currency, int amount, Vector2 startPos, bool isUIAnimate)
{
    /// <summary>What the counter shows: the sum before, and what has arrived since.</summary>
    public int curValue { get; set; }

    /// <summary>Seconds until the first icon sets off.</summary>
    public float Delay { get; init; }

    public int arrived { get; set; }

    public bool isAnimateFinished => arrived >= amount;
}
