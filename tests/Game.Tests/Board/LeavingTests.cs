using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Board;

/// <summary>The program is killed in the worst moments, and nothing is lost or doubled.</summary>
public sealed class LeavingTests
{
    private const int Moments = 20;
    private const float SecondsBetween = 0.1f;

    [Test]
    public void DuringAMerge()
    {
        using var game = new BoardStage();
        var seen = new HashSet<string>();
        for (int moment = 0; moment < Moments; moment++)
        {
            LayOut(("NPC_A1", 25, 11), ("NPC_A1", 27, 11), ("NPC_A1", 27, 12));
            game.Stage.Run(1.1f);
            game.Drag(25, 11, 27, 11);
            game.Stage.Run(moment * SecondsBetween);
            game.Restart(isKilled: true, andWaits: 2.1f);
            seen.Add(string.Join(" ", Island.Pieces.Select(piece => piece.obid).Where(obid => obid is "NPC_A" or "NPC_A1")));
        }
        Assert.That(seen, Is.EquivalentTo(new[] { "NPC_A1 NPC_A1 NPC_A1", "NPC_A" }));
    }

    [Test]
    public void WhilePayingForMist()
    {
        var seen = new HashSet<(int Ink, bool IsClear)>();
        for (int moment = 0; moment < Moments; moment++)
        {
            using var game = new BoardStage();
            DataUser.Instance.UpdateMana(5, onlyData: false);
            game.Stage.Run(1);
            UIClearFogLogic offer = game.Stage.All<UIClearFogLogic>().Single();
            game.Stage.Press(ScreenPlace(offer.m_ClearFogBtn.Transform.Position));
            if (moment > 0)
                game.Stage.Release();
            game.Stage.Run(Math.Max(0, moment - 1) * SecondsBetween);
            game.Restart(isKilled: true, andWaits: 0);
            seen.Add((DataUser.Instance.dataUserSave.mana, DataMap.Instance.IsClearArea("Fog 2_1")));
        }
        Assert.That(seen, Is.EquivalentTo(new[] { (5, false), (1, true) }));
    }

    [Test]
    public void ClosingKeepsTheNewestState()
    {
        using var game = new BoardStage();
        game.Drag(25, 11, 28, 9);
        game.Restart(isKilled: false);
        Assert.That(PieceAt(28, 9).obid, Is.EqualTo("NPC_A1"));
    }
}
