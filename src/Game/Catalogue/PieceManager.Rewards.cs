using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <content>What new pieces pay.</content>
public sealed partial class PieceManager
{
    /// <summary>Pays for pieces that a merge has made, or a worker.</summary>
    /// <param name="objs">The pieces.</param>
    /// <param name="place">Where on the board the rewards set off.</param>
    public void UpdateMergeRewards(IEnumerable<MergeObject> objs, Vector2 place)
    {
        ILookup<Define.Currency, int> rewards = objs.SelectMany(piece => GetCreateReward(piece.obid) ?? []).ToLookup(reward => reward.Key, reward => reward.Value);
        foreach (Define.Currency currency in new[] { Define.Currency.COIN, Define.Currency.EXP, Define.Currency.CRYSTAL })
        {
            int sum = rewards[currency].Sum();
            if (sum > 0)
                GameManager.Instance.PlayCurrencyAnimate(currency, sum, place, Define.CurrencyChangeType.MERGE);
        }
    }
}
