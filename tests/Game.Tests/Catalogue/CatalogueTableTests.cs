/*
 * Lays broken JSON rows over named asset tables and checks that the manager reading them throws a
 * BrokenAssetException with a telling message. Each test starts a Stage, puts its rows in place
 * with PackedTables and only then lets the manager load; the using declarations take both down
 * again in reverse order.
 */
using Engine.Testing;
using Game.Tests.Assets;
using Pelmor;
using Quillmere;

namespace Game.Tests.Catalogue;

/// <summary>A table with a mistake ends the start of the game, and the player is told which one it is.</summary>
public sealed class CatalogueTableTests
{
    /// <summary>
    /// The message for a value that cannot be read is the JSON path, so "$[0].Loop" means the Loop
    /// member of the first row.
    /// </summary>
    [TestCase("""[{"Uid": "MN_A1"}, {"Uid": "MN_A1"}]""", "\"MN_A1\": it has a row already.")]
    [TestCase("""[{"Uid": "MN_A1", "StepPiecesRewards": [{"Uid": "Sofd1", "Weight": 1}]}]""", "there is no piece \"Sofd1\".")]
    [TestCase("""[{"Uid": "MN_A1", "Loop": "often"}]""", "$[0].Loop")]
    public void ABrokenTable(string rows, string reason)
    {
        using var stage = new Stage();
        using var tables = new PackedTables(("Mine", rows));

        BrokenAssetException? error = Assert.Throws<BrokenAssetException>(() => MineManager.Instance.Init());
        Assert.That(error!.Asset, Is.EqualTo("Mine"));
        Assert.That(error.Message, Does.Contain(reason));
    }

    [TestCase("""[{"Uid": "OB1_TT", "Price": {"Currency": "coins", "Amount": 1}}]""", "\"coins\" is no currency")]
    [TestCase("""[{"Uid": "OB1_TT"}]""", "there is no row \"OB2_TT\"")]
    public void BrokenObstacles(string rows, string reason)
    {
        using var stage = new Stage();
        // Pieces is replaced by an empty table, so no piece row can be what the load complains
        // about.
        using var tables = new PackedTables(("Pieces", "[]"), ("Obstacles", rows));

        Assert.That(() => PieceManager.Instance.LoadData(), Throws.TypeOf<BrokenAssetException>().With.Message.Contains(reason));
    }
}
