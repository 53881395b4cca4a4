using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Which class and which template shows a kind of piece. Whoever builds a kind of its own adds a row.</summary>
internal static class PieceViews
{
    private static readonly Dictionary<Define.PieceType, (string Template, Func<SceneObject, UIPiece> Add)> Kinds = new()
    {
        [Define.PieceType.CASTLE] = ("UICastle", Plain),
        [Define.PieceType.MINE] = ("UIMine", Plain),
    };

    public static UIPiece Make(MergeObject data, Vector2 pos)
    {
        (string template, Func<SceneObject, UIPiece> add) = Kinds.GetValueOrDefault(data.type, ("UIPiece", Plain));
        SceneObject made = PiecePool.Instance.GeneratePiece(template, UIGame.Instance.uiPiecesParent, pos);
        UIPiece piece = add(made);
        piece.Bind(data);
        return piece;
    }

    private static UIPiece Plain(SceneObject host) => host.Add<UIPiece>();
}
