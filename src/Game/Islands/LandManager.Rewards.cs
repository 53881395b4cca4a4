using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <content>What merges, cuts and taps pay. All of it is in the wallet at once; flights and labels only show it.</content>
public sealed partial class LandManager
{
    private static readonly EarnedLabels OfMerge = new((Define.Currency.EXP, Vector2.Zero), (Define.Currency.COIN, new(50, 0)), (Define.Currency.CRYSTAL, new(80, 0))) { Delay = 1, Pause = 0.3f };

    /// <summary>Pays for pieces that a merge has made, or for a building that is finished.</summary>
    public void UpdateMergeRewards(IEnumerable<PieceData> pieces, TileData tile) => GameManager.Instance.PayWithLabels(
        pieces.SelectMany(piece => PieceManager.Instance.GetCreateReward(piece.obid) ?? []), tile.PiecePlace, tile.PiecePlace, Define.CurrencyChangeType.MERGE, OfMerge);

    /// <summary>Pays for the latest cut.</summary>
    public void UpdateRemoveObstacleReward(ObstaclePieceData obstacle, Vector2 position)
    {
        foreach ((Define.Currency currency, _) in OfMerge.Places)
        {
            if (obstacle.GetObstacleStepReward()?.GetValueOrDefault(currency) is > 0 and int amount)
                GameManager.Instance.PlayCurrencyAnimate(currency, amount, position, Define.CurrencyChangeType.PIECE);
        }
    }

    /// <summary>Pays what a tap on a currency or on energy brings.</summary>
    public void UpdateSpawnResourcesRewards(string obid, Vector2 position)
    {
        if (PieceManager.Instance.GetPieceById(obid) is not { } piece)
            return;
        GameManager.Instance.PayAll(piece.spawnResources, position, Define.CurrencyChangeType.PIECE);
        EffectPool.Instance.PlayEffect("effects_harvestglow", position, gameUI);
    }
}
