/*
 * Plays the opening of the game in one go on a real board: a drag brings NPC_A, a tree gives its
 * fruit, an order is cooked, and the mana it pays is collected. Each step leaves the board as the
 * next one needs it, so the steps can't change places. The calls to Run between them give the
 * stage time to settle.
 */
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Orders;

/// <summary>How a new player comes to mana.</summary>
public sealed class FirstPieTests
{
    private BoardStage _game = null!;

    [Test]
    public void CansBecomeTamsinApplesAPieAndThePieClearsTheFog()
    {
        using (_game = new BoardStage())
        {
            _game.Drag(25, 11, 27, 11);
            _game.Stage.Run(1.5f);
            _game.Stage.Picture("Orders/first-1-tamsin");
            Assert.That(Island.GetAllPiecesByObid("NPC_A"), Has.Count.EqualTo(1));

            PieceManager.Instance.CreatePieceById("PR_C4", Island.FindEmptyGrass(TileAt(25, 11))!);
            Tap("PR_C4");
            Tap("PR_C5");
            _game.Stage.Run(1);
            _game.Stage.Picture("Orders/first-2-order");
            Tap("NPC_A");
            _game.Stage.Run(0.5f);
            _game.Stage.Click("UIOrder/BtnMake/Click");
            _game.Stage.Run(1);
            _game.Stage.Click("UIOrder/CloseBtn");
            _game.Stage.Run(10);
            _game.Stage.Picture("Orders/first-3-ready");
            Tap("NPC_A");
            Tap("RC_A");
            _game.Stage.Picture("Orders/first-4-mana");
            // A piece still fading after a merge would have an alpha below 1, so one leftover
            // anywhere on the board fails this.
            Assert.That(_game.Stage.All<UIPieceBase>().Select(piece => piece.uiImage!.Color.A), Has.All.EqualTo(1), "nothing is a ghost of what was merged");
            foreach (string mana in new[] { "Mana1", "Mana2" })
            {
                Tap(mana);
                _game.Stage.Click("UICollectPopup/CollectBtn");
                _game.Stage.Run(2);
            }
            Assert.That(DataUser.Instance.dataUserSave.mana, Is.AtLeast(MapManager.Instance.GetAreaById("Fog 2_1")!.price));
            _game.Stage.Picture("Orders/first-5-fog");
        }
    }

    /// <summary>
    /// Presses at the centre of the first piece with this obid. If an earlier step failed to bring
    /// the piece, the index throws here, and a piece without a Figure throws at Value.
    /// </summary>
    private void Tap(string obid)
    {
        UIPiece piece = Island.GetAllPiecesByObid(obid)[0];
        _game.Stage.Press(ScreenPlace(piece.Figure!.Value.Center));
        _game.Stage.Release();
        _game.Stage.Run(1.5f);
    }
}
