using CorvellGame;

namespace Quillmere;

/// <summary>Draws the three rewards that the ad of a firefly offers.</summary>
internal static class FireflyAdRewards
{
    private const int OfProgress = 2;
    private const int OfBoosts = 3;

    /// <summary>Of the rows of <see cref="OfProgress"/> so many are for the castle, and the next is for the character.</summary>
    private const int CastleRows = 2;

    /// <summary>One row for each place. Letters are written into copies, so that the next firefly follows the player's progress.</summary>
    public static List<FireflyAdRewardObject> Draw(List<FireflyAdRewardObject> table)
    {
        Define.Character? friend = PieceManager.Instance.Island.NextCharacter;
        List<FireflyAdRewardObject> drawn = [];
        foreach (IGrouping<int, FireflyAdRewardObject> place in table.GroupBy(row => row.Uid).OrderBy(place => place.Key))
        {
            List<FireflyAdRewardObject> rows = [.. place];
            if (place.Key == OfBoosts && rows.Count > 1 && DataCollection.Instance.GetCollectionById("Boost_WR2") is null)
                rows.RemoveAt(1);
            if (place.Key == OfProgress && friend is null)
                rows = [.. rows.Take(CastleRows)];
            int index = RandomUtils.Random(0, rows.Count - 1);
            drawn.Add(place.Key == OfProgress ? WithLetter(rows[index], index < CastleRows ? $"{CollectionManager.Instance.GetCastleInHand()}" : $"{friend}") : rows[index]);
        }
        return drawn;
    }

    private static FireflyAdRewardObject WithLetter(FireflyAdRewardObject row, string letter) => row.Reward is { } reward
        ? row with { Reward = reward with { Currency = reward.Currency.Replace("{0}", letter, StringComparison.Ordinal) } }
        : row;
}
