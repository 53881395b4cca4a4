using CorvellGame;

namespace Quillmere;

/// <summary>What "Obstacles" says about one cut, ready for use.</summary>
public sealed class ObstacleConfig(ObstacleObject row)
{
    public string obid => row.Uid;

    public int index => row.Index;

    /// <summary>Seconds that a last cut takes.</summary>
    public int delay => row.Delay;

    /// <summary>The chest that a last cut gives in place of all other loot; empty for none.</summary>
    public string chestId => row.ChestId;

    public int pieceAmount => row.PieceAmount;

    /// <summary>How many character pieces drop.</summary>
    public MinMaxObject charactersAmount => row.CharactersAmount;

    /// <summary>How many mine resources ("HL…") drop.</summary>
    public MinMaxObject holdersAmount => row.HoldersAmount;

    /// <summary>How many seeds drop.</summary>
    public MinMaxObject productionAmount => row.ProductionAmount;

    public OrderedDictionary<string, int> pieceWeights { get; } = WeightObject.ToMap(row.PieceWeights);

    public OrderedDictionary<Define.Currency, int> cost { get; } = CurrencyObject.ToMap(row.Price);

    public int EnergyCost => cost.GetValueOrDefault(Define.Currency.ENERGY);

    public OrderedDictionary<Define.Currency, int> stepRewards { get; } = CurrencyObject.ToMap(row.StepRewards);
}
