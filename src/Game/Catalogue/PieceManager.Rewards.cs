using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <content>What new pieces and cuts pay. All of it is in the wallet at once, also where its flight and its label wait.</content>
public sealed partial class PieceManager
{
    private const float SecondsBetweenCurrencies = 0.3f;

    /// <summary>In the order of paying, with the height of each label over the lowest.</summary>
    private static readonly (Define.Currency Currency, float Height)[] Paid =
        [(Define.Currency.COIN, 30), (Define.Currency.EXP, 0), (Define.Currency.CRYSTAL, 60)];

    /// <summary>Pays for pieces that a merge has made, or a worker.</summary>
    /// <param name="objs">The pieces.</param>
    /// <param name="grass">The tile from which the rewards set off.</param>
    public void UpdateMergeRewards(IEnumerable<MergeObject> objs, UIGrass grass) => Pay(
        objs.SelectMany(piece => GetCreateReward(piece.obid) ?? []),
        from: grass.Transform.Position - new Vector2(0, 64),
        lowestLabel: grass.PiecePlace + new Vector2(0, 80),
        Define.CurrencyChangeType.MERGE,
        secondsBetween: 0);

    /// <summary>Pays for the latest cut. A resource pays what the obstacle of its letter does.</summary>
    /// <param name="obj">What was cut.</param>
    /// <param name="objPos">The place of its view.</param>
    public void UpdateRemoveObstacleReward(Obstacle obj, Vector2 objPos) => Pay(
        GetRemoveObstacleReward(Obstacle.GetObid(obj.objType, obj.cutTimes), AnyLevel) ?? [],
        from: objPos,
        lowestLabel: objPos + new Vector2(0, 120 - BoardGrid.Foot),
        Define.CurrencyChangeType.PIECE,
        SecondsBetweenCurrencies);

    private static void Pay(IEnumerable<KeyValuePair<Define.Currency, int>> rewards, Vector2 from, Vector2 lowestLabel, Define.CurrencyChangeType changeType, float secondsBetween)
    {
        ILookup<Define.Currency, int> amounts = rewards.ToLookup(reward => reward.Key, reward => reward.Value);
        float delay = 0;
        foreach ((Define.Currency currency, float height) in Paid)
        {
            int sum = amounts[currency].Sum();
            if (sum <= 0 || (currency == Define.Currency.EXP && !LevelManager.Instance.IsCanUpgrade()))
                continue;
            GameManager.Instance.PlayCurrencyAnimate(currency, sum, from, changeType, delay: delay);
            AnimateManager.Instance.ShowEarned(currency, sum, lowestLabel + new Vector2(0, height), delay);
            delay += secondsBetween;
        }
    }
}
