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
        string castle = $"{CollectionManager.Instance.GetCastleInHand()}";
        string friend = $"{PieceManager.Instance.Island.NextCharacter}";
        List<FireflyAdRewardObject> drawn = [];
        foreach (IGrouping<int, FireflyAdRewardObject> place in table.GroupBy(row => row.Uid).OrderBy(place => place.Key))
        {
            List<FireflyAdRewardObject> rows = [.. place];
            if (place.Key == OfBoosts && rows.Count > 1 && DataCollection.Instance.GetCollectionById("Boost_WR2") is null)
                rows.RemoveAt(1);
            // Some friends have fewer keepsakes than the table asks for, and the last one is followed by nobody.
            if (place.Key == OfProgress)
                rows = [.. rows.Select((row, index) => WithLetter(row, index < CastleRows ? castle : friend)).Where(IsOfKnownPiece)];
            drawn.Add(rows[RandomUtils.Random(0, rows.Count - 1)]);
        }
        return drawn;
    }

    private static bool IsOfKnownPiece(FireflyAdRewardObject row) => row.Reward is { } reward && PieceManager.Instance.GetPieceById(reward.Currency) is not null;

    private static FireflyAdRewardObject WithLetter(FireflyAdRewardObject row, string letter) => row.Reward is { } reward
        ? row with { Reward = reward with { Currency = reward.Currency.Replace("{0}", letter, StringComparison.Ordinal) } }
        : row;
}
