/*
 * Kills or closes the program at chosen moments and checks that the save holds either the state
 * before an action or the one after it, with nothing in between. Two tests repeat one action and
 * kill it 0.1 seconds later each round; both also demand that each outcome was seen, so the rounds
 * must span the instant at which the state changes.
 */
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Board;

/// <summary>The program is killed in the worst moments, and nothing is lost or doubled.</summary>
public sealed class LeavingTests
{
    private const int Moments = 20;
    private const float SecondsBetween = 0.1f;

    /// <summary>
    /// Each round lays the pieces out anew. The kill comes 0 to 1.9 seconds after the drop, and the
    /// save must hold three keepsakes or one friend.
    /// </summary>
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

    /// <summary>
    /// Round 0 is killed with the finger still down, round 1 right after the release, round 19
    /// after 1.8 seconds. Mana and area must agree: both changed or neither.
    /// </summary>
    [Test]
    public void WhilePayingForFog()
    {
        using var game = new BoardStage();
        game.BeReadyForAllFog();
        int paid = 0;
        for (int moment = 0; moment < Moments; moment++)
        {
            int mana = DataUser.Instance.dataUserSave.mana;
            Area area = game.PressOffer()!; // There are more areas than moments.
            if (moment > 0)
                game.Stage.Release();
            game.Stage.Run(Math.Max(0, moment - 1) * SecondsBetween);
            game.Restart(isKilled: true, andWaits: 2.1f);

            bool isPaid = DataUser.Instance.dataUserSave.mana == mana - area.unlockMana;
            Assert.That(isPaid || DataUser.Instance.dataUserSave.mana == mana);
            Assert.That(DataMap.Instance.IsClearArea(area.areaId), Is.EqualTo(isPaid), $"{moment}");
            paid += isPaid ? 1 : 0;
        }
        Assert.That(paid, Is.GreaterThan(0).And.LessThan(Moments));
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
