using CorvellGame;

namespace Quillmere;

/// <summary>What "Castle" says about a castle at one level, ready for use.</summary>
public sealed class CastleConfig(CastleObject row)
{
    /// <summary>Castle and level, such as "AM_1".</summary>
    public string id => row.Uid;

    public int delay => row.Delay;

    public int pieceAmount => row.PieceAmount;

    public OrderedDictionary<string, int> pieceWeights { get; } = WeightObject.ToMap(row.PieceWeights);

    public OrderedDictionary<Define.Currency, int> cost { get; } = CurrencyObject.ToMap(row.Price);

    public OrderedDictionary<Define.Currency, int> stepRewards { get; } = CurrencyObject.ToMap(row.StepRewards);
}
