/*
 * Checks the board's rules without a stage: merge counts and groups, enclosed tiles, where drops
 * land, which piece a search leads to, jump paths and grid conversions. The board tests draw a
 * small map as text, which Read turns into FakeTile objects and Piece fills with plants or
 * obstacles. The others hand names or numbers straight to the rule, so a failure here points at
 * the rule and not at input or drawing.
 */
using System.Numerics;
using CorvellGame;
using Quillmere;

namespace Game.Tests.Board;

public sealed class RulesTests
{
    /// <summary>
    /// The cases follow two patterns. Multiples of five give two better pieces for each five, so 15
    /// gives six. The others give one for each three and return the rest: 8 gives two and two back,
    /// although five and three apart would give three.
    /// </summary>
    [TestCase(3, 1, 0)]
    [TestCase(4, 1, 1)]
    [TestCase(5, 2, 0)]
    [TestCase(6, 2, 0)]
    [TestCase(8, 2, 2)]
    [TestCase(9, 3, 0)]
    [TestCase(10, 4, 0)]
    [TestCase(11, 3, 2)]
    [TestCase(12, 4, 0)]
    [TestCase(15, 6, 0)]
    public void HowManyPiecesAGroupGives(int group, int better, int back) =>
        Assert.That(MergeRules.Count(group), Is.EqualTo((better, back)));

    // a, b: pieces; D: the dragged piece's tile; T: the target; #: an obstacle; x: enclosed.
    [TestCase("""
        D.a
        .Ta
        """, 4, TestName = "all that touch the target join")]
    [TestCase("""
        aD.
        a.T
        """, 2, TestName = "what touches only the old tile does not")]
    [TestCase("""
        D..
        bTa
        b.b
        """, 3, TestName = "other pieces don't join")]
    public void AGroup(string map, int count)
    {
        BoardTiles<FakeTile> board = Read(map);
        Assert.That(MergeRules.FindPiecesForMerge(board, board.All.Single(tile => tile.Sign == 'T'), board.All.Single(tile => tile.Sign == 'D')), Has.Count.EqualTo(count));
    }

    /// <summary>
    /// The tiles marked x or X are handed in as closed, and the result holds those that stay so. In
    /// the third map four go in and three come out: X lies beside open ground and opens, but as an
    /// obstacle it lets nobody through.
    /// </summary>
    [TestCase("""
        .....
        .###.
        .#xx.
        """, 0, TestName = "a gap in the hedge is enough")]
    [TestCase("""
        .....
        ####.
        xxx#.
        """, 3, TestName = "behind a hedge")]
    [TestCase("""
        .....
        ###X.
        xxx#.
        """, 3, TestName = "an enclosed obstacle beside open ground opens, but nobody gets past it")]
    public void Paths(string map, int enclosed)
    {
        BoardTiles<FakeTile> board = Read(map);
        Assert.That(Reachability.Find(board, board.All.Where(tile => tile.Sign is 'x' or 'X')), Has.Count.EqualTo(enclosed));
    }

    /// <summary>
    /// All plants are of one kind here. One new piece turns the two into three, while six would
    /// gain nothing from a seventh. Four new ones turn the six into ten, which is worth the longer
    /// way from S.
    /// </summary>
    [TestCase(1, 'a', TestName = "beside the group that grows")]
    [TestCase(4, 'b', TestName = "to the six that become ten")]
    public void NewPiecesFallBesideTheirKind(int count, char group)
    {
        BoardTiles<FakeTile> board = Read("""
            S.........
            ..aa......
            ..........
            ..bbb.....
            ..bbb.....
            """, sameKind: true);
        FakeTile anchor = DropRules.Anchor(board, board.All.Single(tile => tile.Sign == 'S'), board.All.Where(tile => tile.Sign is 'a' or 'b'), count);
        Assert.That(anchor.Sign, Is.EqualTo(group));
    }

    // Buildings with a star are built.
    [TestCase("A4", "A2* A4* A5*", 0, TestName = "to the house that can become the one")]
    [TestCase("A4", "A2* A4 A5*", 1, TestName = "to the unfinished house itself")]
    [TestCase("PR_C3", "PR_C1 PR_B4 PR_C2 PR_C2", 2, TestName = "to the first of the highest")]
    [TestCase("MN_A", "MN_A MN_B MN_A", 2, TestName = "to the last mine, even a closed one")]
    [TestCase("NPC_B", "NPC_B NPC_B1 NPC_B2", 2, TestName = "to the keepsake of a friend")]
    [TestCase("OB2_A", "HL2_A OB1_B OB1_A", 2, TestName = "not to a bush for an obstacle")]
    [TestCase("RC_A", "A1 RC_B RC_A", 1, TestName = "to the first dish")]
    [TestCase("SK1_PR", "CH1_A", -1, TestName = "nowhere")]
    public void WhichPieceASearchLeadsTo(string wanted, string board, int found)
    {
        List<MergeObject> pieces = [.. board.Split(' ').Select(name =>
        {
            MergeObject piece = PieceFactory.CreateKnown(name.TrimEnd('*'));
            if (piece is Building building)
                building.isBuildingActive = name.EndsWith('*');
            return piece;
        })];
        Assert.That(pieces.IndexOf(GoToRules.Best(pieces, piece => piece, PieceFactory.CreateKnown(wanted))!), Is.EqualTo(found));
    }

    /// <summary>
    /// From the bend to the end the way has the slope 112/200 = 0.56. For (200, 50) the bend is at
    /// (144.64, 81), which leaves 55.36 across and 31 down, again 0.56. The expected numbers are
    /// rounded, hence the tolerance of 0.1.
    /// </summary>
    [TestCase(200, 112, 200, 112, TestName = "along a diagonal it is straight")]
    [TestCase(200, 50, 144.64f, 81)]
    [TestCase(300, -100, 121.43f, 0)]
    [TestCase(-300, 50, -194.64f, 109)]
    [TestCase(50, 300, 0, 328)]
    public void AJumpFollowsTheDiagonals(float x, float y, float bendX, float bendY)
    {
        Vector2 bend = JumpPath.Bend(Vector2.Zero, new Vector2(x, y));
        Assert.That((bend.X, bend.Y), Is.EqualTo((bendX, bendY)).Using<float>((one, other) => MathF.Abs(one - other) < 0.1f));
    }

    /// <summary>
    /// Goes through a grid of 40 by 40. The shift by (40, -20) asks for a point beside the one
    /// ToWorld gives, which must still belong to the same cell.
    /// </summary>
    [Test]
    public void EveryCellIsFoundAgain()
    {
        for (int i = 0; i < 1600; i++)
        {
            var cell = new GridCell(i % 40, i / 40);
            Assert.That(BoardGrid.CellAt(BoardGrid.ToWorld(cell) + new Vector2(40, -20)), Is.EqualTo(cell));
            Assert.That(BoardGrid.ToCell(BoardGrid.ToDesigner(cell)), Is.EqualTo(cell));
        }
    }

    /// <summary>
    /// The column of a sign is x and its row is y, counted from the upper left. Both x and X are
    /// closed tiles, but only X carries an obstacle as well.
    /// </summary>
    private static BoardTiles<FakeTile> Read(string map, bool sameKind = false)
    {
        string[] rows = map.Split('\n');
        return new BoardTiles<FakeTile>(
        [
            .. from y in Enumerable.Range(0, rows.Length)
               from x in Enumerable.Range(0, rows[y].Length)
               select new FakeTile(new GridCell(x, y)) { Sign = rows[y][x], IsAvailable = rows[y][x] is not ('x' or 'X'), Occupant = Piece(rows[y][x], sameKind) },
        ]);
    }

    private static MergeObject? Piece(char sign, bool sameKind) => sign switch
    {
        'a' or 'D' or 'T' => new Plant(Define.PlantType.C, 1),
        'b' => new Plant(sameKind ? Define.PlantType.C : Define.PlantType.A, 1),
        '#' or 'X' => new Obstacle(Define.BuildingType.A, 1),
        _ => null,
    };
}
