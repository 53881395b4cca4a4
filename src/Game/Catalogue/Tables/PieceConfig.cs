using CorvellGame;

namespace Quillmere;

/// <summary>What "Pieces" says about a piece, ready for use.</summary>
public sealed class PieceConfig(PieceObject row)
{
    public string obid => row.Uid;

    /// <summary>Seconds that building it takes; for the temporary worker, seconds that it stays.</summary>
    public int delay => row.Delay;

    /// <summary>The codex pays this once.</summary>
    public OrderedDictionary<Define.Currency, int> unlockBonus { get; } = CurrencyObject.ToMap(row.UnlockBonus);

    /// <summary>Paid whenever a merge makes the piece.</summary>
    public OrderedDictionary<Define.Currency, int> createRewards { get; } = CurrencyObject.ToMap(row.CreateRewards);

    public OrderedDictionary<Define.Currency, int> exchangePrice { get; } = CurrencyObject.ToMap(row.ExchangePrice);

    /// <summary>What a tap on the piece brings.</summary>
    public OrderedDictionary<Define.Currency, int> spawnResources { get; } = CurrencyObject.ToMap(row.SpawnResources);
}
