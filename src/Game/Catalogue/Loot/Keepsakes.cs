using CorvellGame;

namespace Quillmere;

/// <summary>Turns keepsakes into those that the player still needs, so that every find brings a friend nearer.</summary>
public static class Keepsakes
{
    private static readonly string[] Coins = ["Soft1", "Soft2", "Soft2", "Soft3"];

    /// <summary>A friend's keepsake of this level, or his last one.</summary>
    public static string Of(Define.Character friend, int level) =>
        Decoration.GetObid(friend, Math.Min(level, Decoration.GetMaxLevel(friend)));

    /// <summary>What a keepsake of this level becomes when nobody needs it.</summary>
    public static string CoinFor(int level) => Coins[Math.Clamp(level, 1, Coins.Length) - 1];

    /// <summary>The first keepsake of the same friend, up to this one, that the codex lacks. If it has them all, this one.</summary>
    public static string LowestMissing(string keepsake, Func<string, bool> isCollected)
    {
        PieceInfo found = PieceGrammar.GetPieceInfo(keepsake);
        return Enumerable.Range(1, found.level)
            .Select(level => Decoration.GetObid(found.characterType, level))
            .FirstOrDefault(other => !isCollected(other), keepsake);
    }

    /// <summary>
    /// Rewrites loot before it drops: keepsakes of other friends become the next friend's, and each becomes the lowest
    /// that is neither collected nor on its way. When all friends are home they become coins.
    /// </summary>
    /// <param name="loots">Changed in place.</param>
    /// <param name="island">Tells who comes next.</param>
    public static void Rewrite(OrderedDictionary<string, int> loots, ILootIsland island)
    {
        Redirect(loots, island);
        if (island.NextCharacter is not { } friend)
            return;
        Replace(loots, (keepsake, added) =>
            LowestMissing(Of(friend, keepsake.level), other => island.IsCollected(other) || loots.ContainsKey(other) || added.ContainsKey(other)));
    }

    /// <summary>The first half of <see cref="Rewrite"/>: keepsakes become the next friend's, or coins, and keep their level.</summary>
    public static void Redirect(OrderedDictionary<string, int> loots, ILootIsland island) => Replace(
        loots, (keepsake, _) => island.NextCharacter is { } friend ? Of(friend, keepsake.level) : CoinFor(keepsake.level));

    /// <summary>The lower keepsakes that <see cref="Rewrite"/> may drop in place of this piece; none if it is no keepsake.</summary>
    public static IEnumerable<string> MissingBelow(string obid, ILootIsland island) =>
        PieceGrammar.GetPieceInfo(obid) is { pieceType: Define.PieceType.DECORATION } keepsake
            ? Enumerable.Range(1, keepsake.level - 1).Select(level => Decoration.GetObid(keepsake.characterType, level)).Where(lower => !island.IsCollected(lower))
            : [];

    /// <summary>Gives each keepsake another name and adds up what is the same then.</summary>
    /// <param name="loots">Changed at the end, so a name that is about to go still counts as taken.</param>
    /// <param name="replacement">Gets the keepsake and what was added so far.</param>
    private static void Replace(OrderedDictionary<string, int> loots, Func<PieceInfo, OrderedDictionary<string, int>, string> replacement)
    {
        List<string> removed = [];
        OrderedDictionary<string, int> added = [];
        foreach ((string obid, int count) in loots)
        {
            PieceInfo piece = PieceGrammar.GetPieceInfo(obid);
            if (piece.pieceType is not Define.PieceType.DECORATION || replacement(piece, added) is var other && other == obid)
                continue;
            removed.Add(obid);
            added[other] = added.GetValueOrDefault(other) + count;
        }
        foreach (string obid in removed)
            loots.Remove(obid);
        foreach ((string obid, int count) in added)
            loots[obid] = loots.GetValueOrDefault(obid) + count;
    }
}
