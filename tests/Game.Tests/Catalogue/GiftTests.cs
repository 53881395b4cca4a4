/*
 * Lays out buildings, lifts their fog, adds a castle of letter B and checks which building letters
 * GetCurrentLevelBuildingType offers.
 */
using CorvellGame;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Catalogue;

public sealed class GiftTests
{
    /// <summary>
    /// With a finished castle B, the buildings A1 and B1 are not later than B and drop out; C1 and
    /// C2 give the letter C once.
    /// </summary>
    [TestCase(true, "A", TestName = "a site is no castle, so gifts are buildings of the first letter")]
    [TestCase(false, "D C", TestName = "after a castle gifts are the known buildings of later letters")]
    public void BuildingsOfAGift(bool isSite, string letters)
    {
        using var game = new BoardStage();
        LayOut(("A1", 24, 9), ("B1", 25, 9), ("C1", 26, 9), ("C2", 27, 9), ("D1", 28, 9));
        foreach (UIPiece building in Island.Pieces)
            building.FogUnLock(actualUnlock: true, isFly: false);
        // The castle goes on a free tile whose four neighbours are free too.
        Island.CreatePieceToMap(new Castle(Define.BuildingType.B, isSite), Island.Tiles.Free.First(tile => Island.Tiles.FourFrom(tile).Count(BoardTiles<UIGrass>.IsFree) == 4));

        Assert.That(string.Join(' ', PieceManager.Instance.GetCurrentLevelBuildingType()), Is.EqualTo(letters));
    }
}
