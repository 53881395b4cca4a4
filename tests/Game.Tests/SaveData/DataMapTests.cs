/*
 * Checks how the island's record numbers its pieces, holds loot and areas, and when its changes
 * reach the stored preferences. Begin loads a player on a new Stage and runs two seconds before
 * each test. Map reads the live record while Saved parses the stored text, so a gap between them
 * is a write still waiting.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.SaveData;

public sealed class DataMapTests
{
    private Stage _stage = null!;

    private static DataMap Map => DataMap.Instance;

    private static int Saved => Json.Read<DataMapSave>(Preferences.Get(DataMap.DataMapSaveName)).pieces.Count;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        PlayerStage.Load();
        _stage.Run(2);
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void NumbersAreNeverGivenTwice()
    {
        int first = Map.UpdatePieces(0, new PieceSaveData { obid = "A1" });
        Assert.That(Map.UpdatePieces(first, new PieceSaveData { obid = "A2" }), Is.EqualTo(first));
        Map.DestroyPiece(first);
        // A destroyed number counts as unknown, so the piece gets first + 1. UpdateObjectIndex
        // then uses up first + 2, which leaves first + 3 for the next piece.
        Assert.That(Map.UpdatePieces(first, new PieceSaveData { obid = "A3" }), Is.EqualTo(first + 1));
        Map.UpdateObjectIndex();
        Assert.That(Map.UpdatePieces(0, new PieceSaveData { obid = "A4" }), Is.EqualTo(first + 3).And.EqualTo(Map.GetObjectIndex()));
    }

    /// <summary>
    /// An empty list removes an entry that holds loot, but stores an empty entry where there is
    /// none. So A1 and then empty gives null, and one more empty gives an entry again.
    /// </summary>
    [TestCase("")]
    [TestCase("A1", "A1")]
    [TestCase("A2", "A1", "A2")]
    [TestCase(null, "A1", "")]
    [TestCase("", "A1", "", "", TestName = "an empty note is one too")]
    public void LootOfAPiece(string? expected, params string[] notes)
    {
        foreach (string note in notes.DefaultIfEmpty(""))
            Map.UpdateLoot(7, [.. note.Split(',', StringSplitOptions.RemoveEmptyEntries)]);
        Assert.That(Map.GetDataMap().lootList.TryGetValue(7, out List<string>? loot) ? string.Join(',', loot) : null, Is.EqualTo(expected));
    }

    [Test]
    public void TheIslandIsWrittenWhenThePlayerRests()
    {
        for (int i = 0; i < 8; i++)
        {
            Map.UpdatePieces(0, new PieceSaveData { obid = "A1" });
            _stage.Run(0.5f);
        }
        Assert.That(Saved, Is.Zero);
        _stage.Run(1);
        Assert.That(Saved, Is.EqualTo(8));

        for (int i = 0; i < 11; i++)
        {
            Map.UpdatePieces(0, new PieceSaveData { obid = "A1" });
            _stage.Run(0.5f);
        }
        // Of 8 + 11 = 19 pieces more than 16 are stored, although no quiet second let the write
        // through as it did above.
        Assert.That(Saved, Is.GreaterThan(16), "never more than five seconds late");
    }

    [Test]
    public void IslandAndWalletAreKeptTogether()
    {
        DataUser.Instance.UpdateCoin(50, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        _stage.Frame();
        DataUser.Instance.UpdateCoin(-10, onlyData: false, Define.CurrencyChangeType.SHOP);
        Map.UpdatePieces(0, new PieceSaveData { obid = "A1" });
        _stage.Frame();
        DataUser.Instance.UpdateCoin(-10, onlyData: false, Define.CurrencyChangeType.SHOP);
        Map.UpdatePieces(0, new PieceSaveData { obid = "A1" });

        // The second purchase had no frame after it, so coins and piece are lost together: 50 - 10
        // = 40 and one piece.
        _stage.Restart(isKilled: true, TimeSpan.Zero);
        Assert.That((DataUser.Instance.dataUserSave.coin, Map.GetDataMap().pieces.Count), Is.EqualTo((40, 1)));
    }

    [Test]
    public void Areas()
    {
        Assert.That(Map.FogAreaState("Fog 10_1"), Is.EqualTo(-1));
        Map.UnlockArea("Fog 10_1");
        Assert.That((Map.IsUnlockArea("Fog 10_1"), Map.GetClearedAreaCount()), Is.EqualTo((true, 0)));
        Map.ClearArea("Fog 10_1");
        Assert.That((Map.GetAreaList().Count, Map.GetClearedAreaCount()), Is.EqualTo((1, 1)));
    }
}
