/*
 * Checks how Keepsakes.Rewrite changes rolled loot in place, given the next friend and the
 * keepsakes collected so far. Loot is written as "name amount" pairs, and the result is compared
 * in order: in the last case the two of NPC_A5 leave and come back as Soft3 2 behind PR_A1.
 */
using CorvellGame;
using Quillmere;

namespace Game.Tests.Catalogue;

public sealed class KeepsakesTests
{
    [TestCase("NPC_C2 1 NPC_E2 1", "B", "", "NPC_B1 2", TestName = "other friends' keepsakes become the next friend's")]
    [TestCase("NPC_B3 1", "B", "NPC_B1 NPC_B2", "NPC_B3 1", TestName = "the lowest that is missing stays")]
    [TestCase("NPC_M4 1", "B", "NPC_B1", "NPC_B2 1", TestName = "a level above the friend's last counts as his last")]
    [TestCase("NPC_C2 1 NPC_C3 1", "C", "", "NPC_C3 1 NPC_C1 1", TestName = "what is on its way is not missing")]
    [TestCase("NPC_A5 2 PR_A1 1", null, "", "PR_A1 1 Soft3 2", TestName = "with all friends home they are coins")]
    public void ARewrittenLoot(string loot, string? next, string collected, string expected)
    {
        // Splitting "" gives one empty string, which matches no keepsake.
        var island = new TestIsland { NextCharacter = next is null ? null : Enum.Parse<Define.Character>(next), Collected = collected.Split(' ') };
        OrderedDictionary<string, int> loots = new(loot.Split(' ').Chunk(2).Select(pair => KeyValuePair.Create(pair[0], int.Parse(pair[1]))));
        Keepsakes.Rewrite(loots, island);

        Assert.That(string.Join(' ', loots.Select(piece => $"{piece.Key} {piece.Value}")), Is.EqualTo(expected));
    }
}
