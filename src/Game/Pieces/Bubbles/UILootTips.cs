using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>A bubble over a piece: it shows what waits there. A tap on it is a tap on the piece.</summary>
public class UILootTips : Component
{
    private UIPiece? _piece;

    public static UILootTips Create(UIPiece piece)
    {
        UILootTips bubble = Make<UILootTips>();
        bubble.Show(piece);
        return bubble;
    }

    /// <summary>The bubble stays with its piece.</summary>
    public void SetPosition(UIPiece piece) => Transform.Position = piece.Transform.Position + new Vector2(0, Height(piece));

    public void Hide()
    {
        _piece = null;
        Animator? animator = Host.Get<Animator>();
        if (animator != null)
            animator.Play("out", Host.Destroy);
        else
            Host.Destroy();
    }

    protected static T Make<T>()
        where T : UILootTips, new() => Templates.Make("Prefabs/UI/UILootTips", UIControl.instance!.uiGameCanvas!.Host).Add<T>(); // The board's scene has both.

    /// <summary>Over the piece's place.</summary>
    protected virtual float Height(UIPiece piece) => piece.dataType switch
    {
        Define.PieceType.PLANT => 80,
        Define.PieceType.CASTLE => 128,
        Define.PieceType.MINE => 138,
        Define.PieceType.OBSTACLE => 90,
        _ => 68,
    };

    protected void Show(UIPiece piece)
    {
        _piece = piece;
        UILootTipsBase parts = Host.Get<UILootTipsBase>()!; // The template has one.
        Sprite? first = SpritesManager.Instance.GetSpriteById(piece.data.loots.First().Key);
        parts.uiIcon!.Sprite = parts.uiRedIcon!.Sprite = first;
        // Decided now; it does not change while the bubble is open.
        UIMap? board = UIMap.Current;
        bool isFull = board != null && board.GrassIsFull();
        parts.uiRed!.Active = isFull;
        parts.uiNormal!.Active = !isFull;
        Host.Get<Button>()!.Clicked = () =>
        {
            if (_piece != null)
                _piece.OpenUI();
        };
        SetPosition(piece);
    }
}
