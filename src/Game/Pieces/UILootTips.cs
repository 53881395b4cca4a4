using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>A bubble over a piece: it shows what waits there. A tap on it is a tap on the piece.</summary>
public sealed class UILootTips : Component
{
    private UIPiece? _piece;

    public static UILootTips Create(UIPiece piece)
    {
        SceneObject made = Templates.Make("Prefabs/UI/UILootTips", UIControl.instance!.uiGameCanvas!.Host); // The board's scene has both.
        UILootTips bubble = made.Add<UILootTips>();
        bubble.Show(piece);
        return bubble;
    }

    /// <summary>The bubble stays with its piece.</summary>
    public void SetPosition(UIPiece piece) => Transform.Position = piece.Transform.Position + new Vector2(0, Height(piece.dataType));

    public void Hide()
    {
        _piece = null;
        Animator? animator = Host.Get<Animator>();
        if (animator != null)
            animator.Play("out", Host.Destroy);
        else
            Host.Destroy();
    }

    private static float Height(Define.PieceType kind) => kind switch
    {
        Define.PieceType.PLANT => 80,
        Define.PieceType.CASTLE => 128,
        Define.PieceType.MINE => 138,
        Define.PieceType.OBSTACLE => 90,
        _ => 68,
    };

    private void Show(UIPiece piece)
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
