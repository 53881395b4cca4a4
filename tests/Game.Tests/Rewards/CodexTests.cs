/*
 * Checks the record of found pieces, DataCollection, and the chains that CollectionManager sorts
 * them into. Pieces are reported by sending the game's own events, as DataCollection does the
 * noting in answer to them. SetUp creates the stage first and then loads the player; a restart
 * shows what was saved.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Testing;
using Game.Tests.SaveData;
using Quillmere;

namespace Game.Tests.Rewards;

public sealed class CodexTests
{
    private Stage _stage = null!;

    private static DataCollection Codex => DataCollection.Instance;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        PlayerStage.Load();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void A_piece_is_noted_once_and_its_gift_taken_once()
    {
        var news = new List<string>();
        EventDefine.NEW_PIECE_UNLOCKED.Listen(news.Add);
        // A7 comes twice but counts once, and RC_A and MN_A are not noted, so seven events leave
        // four entries with an open gift.
        foreach (string obid in new[] { "E2", "A7", "A7", "PR_B1", "PR_A1", "MN_A", "RC_A" })
            EventDefine.ACTUAL_UNLOCK_PIECE.Send(PieceFactory.Create(obid)!);
        Assert.That(news, Is.EqualTo(new[] { "E2", "A7", "PR_B1", "PR_A1" }), "dishes and mines are not in the codex");
        Assert.That(Codex.GetAllBuilding().Select(entry => entry.obid), Is.EqualTo(new[] { "E2", "A7" }));
        Assert.That(Codex.GetAllNotRewardCount(), Is.EqualTo(4));

        Codex.UpdateCollectionReward("A7");
        // One frame passes before the game is killed, so the taken gift has to be saved by then
        // and not at an orderly end.
        _stage.Frame();
        _stage.Restart(isKilled: true, TimeSpan.Zero);
        Assert.That(Codex.GetCollectionById("A7")?.isRewarded, Is.True);
        Assert.That(Codex.GetAllNotRewardCount(), Is.EqualTo(3));
        Assert.That(Codex.CollectionNotReward());
    }

    [Test]
    public void Characters_come_one_after_the_other_and_workers_are_none()
    {
        Assert.That(CollectionManager.Instance.GetNextChracter(), Is.EqualTo("NPC_A"));
        // A worker is sent as a character too but must not move the row of friends on; nor may the
        // second NPC_A, or the next would be NPC_C.
        foreach (string obid in new[] { "Worker1", "NPC_A", "NPC_A" })
            EventDefine.CHARACTER_CREATED.Send((Character)PieceFactory.Create(obid)!);
        Assert.That(Codex.GetAllCharacter().Select(character => character.obid), Is.EqualTo(new[] { "NPC_A" }));
        Assert.That(CollectionManager.Instance.GetNextChracter(), Is.EqualTo("NPC_B"));
        Assert.That(PieceManager.Instance.Island.NextCharacter, Is.EqualTo(Define.Character.B));
    }

    /// <summary>
    /// Pairs a piece with the first of its chain. A friend such as NPC_B leads to the chain of its
    /// keepsakes, and null means that the piece has no chain.
    /// </summary>
    [TestCase("A3", "A1")]
    [TestCase("NPC_B2", "NPC_B1")]
    [TestCase("NPC_B", "NPC_B1")]
    [TestCase("PR_C2", "PR_C1")]
    [TestCase("HL2_B", "HL1_B")]
    [TestCase("CH2_B", "CH1_B")]
    [TestCase("CH2_GN", "CH1_GN")]
    [TestCase("SN_CH_B_Rich", "SN_CH_B_Free")]
    [TestCase("SN_B2", "SN_B1")]
    [TestCase("SK2_PR", "SK1_PR")]
    [TestCase("Hard2", "Hard1")]
    [TestCase("Boost_WR2", "Boost_WR1")]
    [TestCase("CH_NPC", null)]
    [TestCase("OB1_A", null)]
    public void Every_piece_finds_its_chain(string obid, string? first) =>
        Assert.That(CollectionManager.Instance.GetCollectionObjectList(obid)?[0], Is.EqualTo(first));

    [Test]
    public void An_old_record_without_the_later_lists_still_counts()
    {
        // Most lists are absent here and one is null. Noting a Boost_WR needs just that null list,
        // so loading must put an empty one in its place.
        Preferences.Set(DataCollection.DataSaveName, """{"building":[{"obid":"A2","isRewarded":true}],"boostwr":null}""");
        _stage.Frame();
        _stage.Restart(isKilled: true, TimeSpan.Zero);
        EventDefine.ACTUAL_UNLOCK_PIECE.Send(PieceFactory.Create("Boost_WR")!);
        Assert.That(Codex.GetCollectionById("A2"), Is.Not.Null);
        Assert.That(Codex.GetAllRedWorkers(), Has.Count.EqualTo(1));
    }
}
