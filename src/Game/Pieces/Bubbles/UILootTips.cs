using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>A bubble over a piece: it shows what waits there. A tap on it is a tap on the piece.</summary>
public class UILootTips : Component
{
    private PieceView? _piece;

    public static UILootTips Create(PieceView piece)
    {
        UILootTips bubble = Make<UILootTips>();
        bubble.Show(piece);
        return bubble;
    }

    /// <summary>The bubble stays with its piece.</summary>
    public void SetPosition(PieceView piece) => Host.Require<Bubble>().MoveTo(piece.Transform.Position);

    public void Hide()
    {
        _piece = null;
        Host.Require<Animator>().Play("out", Host.Destroy);
    }

    /// <summary>Turns red: what it shows would find no room.</summary>
    public void ShowFull(bool isFull = true)
    {
        UILootTipsBase parts = Host.Require<UILootTipsBase>();
        parts.uiRed.Active = isFull;
        parts.uiNormal.Active = !isFull;
    }

    protected static T Make<T>([ContentName(ContentKind.Template)] string template = "Prefabs/UI/UILootTips")
        where T : UILootTips, new() => Templates.Make(template, UIControl.Shown.uiGameCanvas.Host).Add<T>();

    /// <summary>Over the piece's place.</summary>
    protected virtual float Height(PieceView piece) => piece switch
    {
        UIPlant => 80,
        UICastle castle => castle.SignHeight - BoardGrid.Foot,
        UIMine mine => mine.FreeHeight - BoardGrid.Foot,
        UIPiece { dataType: Define.PieceType.OBSTACLE } or ObstaclePiece => 90,
        _ => 68,
    };

    protected void Show(PieceView piece)
    {
        if (piece.data.loots.Count == 0)
        {
            Hide();
            return;
        }
        _piece = piece;
        UILootTipsBase parts = Host.Require<UILootTipsBase>();
        Sprite? first = piece.PictureOf(piece.data.loots.First().Key);
        parts.uiIcon.Sprite = parts.uiRedIcon.Sprite = first;
        Run(ShowRoom(piece.Board));
        Host.Require<Button>().Clicked = () =>
        {
            if (_piece != null)
                _piece.OpenUI();
        };
        Bubble bubble = Host.Require<Bubble>();
        bubble.Height = Height(piece);
        // The picture of a piece that jumps is still at the tile that it comes from.
        bubble.FloatOver(piece.Board, piece.isJump ? piece.Tile.PiecePlace : piece.Transform.Position);
    }

    /// <summary>Decided once; it does not change while the bubble is open. A board that still loads has not all of its pieces yet.</summary>
    private IEnumerator<Wait> ShowRoom(GameBoard board)
    {
        ShowFull(isFull: false);
        if (!board.IsReady)
            yield return Wait.Until(() => board.IsReady);
        ShowFull(board.GrassIsFull());
    }
}
