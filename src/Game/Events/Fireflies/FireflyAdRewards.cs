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
    public static List<FireflyAdRewardObject> Draw(List<FireflyAdRewardObject> table, UIMap board)
    {
        List<FireflyAdRewardObject> drawn = [];
        foreach (IGrouping<int, FireflyAdRewardObject> place in table.GroupBy(row => row.Uid).OrderBy(place => place.Key))
        {
            List<FireflyAdRewardObject> rows = [.. place];
            if (place.Key == OfBoosts && rows.Count > 1 && DataCollection.Instance.GetCollectionById("Boost_WR2") is null)
                rows.RemoveAt(1);
            int index = RandomUtils.Random(0, rows.Count - 1);
            drawn.Add(place.Key == OfProgress ? WithLetter(rows[index], index < CastleRows ? CastleInHand(board) : NextCharacter(board)) : rows[index]);
        }
        return drawn;
    }

    private static FireflyAdRewardObject WithLetter(FireflyAdRewardObject row, Enum letter) => row.Reward is { } reward
        ? row with { Reward = reward with { Currency = reward.Currency.Replace("{0}", letter.ToString(), StringComparison.Ordinal) } }
        : row;

    /// <summary>After the last castle there is no other kind of buildings.</summary>
    private static Define.BuildingType CastleInHand(UIMap board)
    {
        int letter = (int)Define.BuildingType.A;
        foreach (Castle castle in board.GetAllCastlePieces().Select(piece => piece.data).OfType<Castle>())
            letter = castle is { isBase: true, startBuildingTime: <= 0 } ? (int)castle.objType : Math.Max(letter, (int)castle.objType + 1);
        return (Define.BuildingType)Math.Min(letter, (int)Define.BuildingType.M);
    }

    private static Define.Character NextCharacter(UIMap board)
    {
        int newest = board.GetAllCharacter().Select(piece => piece.data).OfType<Character>().Select(character => (int)character.objType).Append((int)Define.Character.A).Max();
        return (Define.Character)Math.Min(newest + 1, (int)Define.Character.L);
    }
}
