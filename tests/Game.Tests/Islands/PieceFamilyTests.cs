/*
 * Sails to an event island and checks how PieceManager turns the families named in the tables into
 * pieces of that event, for the loot of cuts, for lists of amounts and for spawners.
 */
using Quillmere;

namespace Game.Tests.Islands;

/// <summary>The tables name families, and the island gets pieces.</summary>
public sealed class PieceFamilyTests
{
    [Test]
    public void CutsAndCreaturesGiveThePiecesOfTheEvent()
    {
        using var holm = new HolmStage();
        holm.SailToMap("..");
        PieceManager pieces = PieceManager.Instance;
        string[] mayFall = ["E99_B1", "E99_B2", "E99_B3", "IslandEnergy1", "Soft2", "Hard1"];

        Assert.That(pieces.GetMayRemoveObstacleLoots("Ev_OBB", 2, isLast: false)?.Keys, Is.EqualTo(mayFall));
        // One draw need not give all six kinds, so 300 are put together. They must show each kind
        // that may fall, and no other.
        Assert.That(Enumerable.Range(0, 300).SelectMany(_ => pieces.GetRemoveObstacleLoots("Ev_OBB", 2, isLast: false) ?? []).Select(loot => loot.Key).Distinct(), Is.EquivalentTo(mayFall));
        Assert.That(pieces.GetRemoveObstacleLoots("Ev_OBA", 3, isLast: true)?.Keys, Is.EqualTo(["E99_CH1_A"]));
        Assert.That(pieces.GetMayRemoveObstacleLoots("Ev_OBA", 4, isLast: true)?.Keys, Is.EqualTo(["E99_CH2_A"]));
        // Amounts of the same piece are added up: Ev_CHA1 gives 2 + 3 = 5 of E99_CH1_A, whose own
        // entry adds 0. Ev_B77 leads to no piece and drops out.
        Assert.That(
            pieces.ResolveFamilies([new("Ev_CHA1", 2), new("Ev_B77", 1), new("Soft1", 4), new("E99_CH1_A", 0), new("Ev_CHA1", 3)]),
            Is.EqualTo(new Dictionary<string, int> { ["E99_CH1_A"] = 5, ["Soft1"] = 4 }));
        Assert.That(pieces.GetPieceSpawnConfig("E_SP_TA4"), Has.Property(nameof(PieceSpawnConfig.Index)).EqualTo(4));
        Assert.That(pieces.GetPieceSpawnConfig("E_SP_TA1"), Is.Null);
        Assert.That(pieces.GetPieceSpawnConfig("E99_B4"), Is.Null);
    }
}
