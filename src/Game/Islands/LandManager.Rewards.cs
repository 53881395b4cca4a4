using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <content>What merges, cuts and taps pay. All of it is in the wallet at once; flights and labels only show it.</content>
public sealed partial class LandManager
{
    private const float SecondsUntilLabel = 1;
    private const float SecondsBetweenLabels = 0.3f;

    /// <summary>In the order of paying, with how far to the right each label stands.</summary>
    private static readonly (Define.Currency Currency, float Right)[] Paid = [(Define.Currency.EXP, 0), (Define.Currency.COIN, 50), (Define.Currency.CRYSTAL, 80)];

    /// <summary>Pays for pieces that a merge has made, or for a building that is finished.</summary>
    public void UpdateMergeRewards(IEnumerable<PieceData> pieces, TileData tile)
    {
        ILookup<Define.Currency, int> amounts = pieces.SelectMany(piece => PieceManager.Instance.GetCreateReward(piece.obid) ?? []).ToLookup(reward => reward.Key, reward => reward.Value);
        float delay = SecondsUntilLabel;
        foreach ((Define.Currency currency, float right) in Paid)
        {
            int sum = amounts[currency].Sum();
            if (sum <= 0 || (currency == Define.Currency.EXP && !LevelManager.Instance.IsCanUpgrade()))
                continue;
            GameManager.Instance.PlayCurrencyAnimate(currency, sum, tile.PiecePlace, Define.CurrencyChangeType.MERGE);
            AnimateManager.Instance.ShowEarned(currency, sum, tile.PiecePlace + new Vector2(right, 0), delay);
            delay += SecondsBetweenLabels;
        }
    }

    /// <summary>Pays for the latest cut.</summary>
    public void UpdateRemoveObstacleReward(ObstaclePieceData obstacle, Vector2 position)
    {
        foreach ((Define.Currency currency, _) in Paid)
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
