using CorvellGame;

namespace Quillmere;

/// <content>What new pieces pay.</content>
public sealed partial class PieceManager
{
    /// <summary>Pays for pieces that a merge has made, or a worker. For now nothing flies.</summary>
    public void UpdateMergeRewards(IEnumerable<MergeObject> objs)
    {
        ILookup<Define.Currency, int> rewards = objs.SelectMany(piece => GetCreateReward(piece.obid) ?? []).ToLookup(reward => reward.Key, reward => reward.Value);
        int coins = rewards[Define.Currency.COIN].Sum();
        int exp = rewards[Define.Currency.EXP].Sum();
        int gems = rewards[Define.Currency.CRYSTAL].Sum();
        if (coins > 0)
            DataUser.Instance.UpdateCoin(coins, onlyData: false, Define.CurrencyChangeType.MERGE);
        if (exp > 0)
            DataUser.Instance.UpdateExp(exp, onlyData: false);
        if (gems > 0)
            DataUser.Instance.UpdateCrystal(gems, onlyData: false, Define.CurrencyChangeType.MERGE);
    }
}
