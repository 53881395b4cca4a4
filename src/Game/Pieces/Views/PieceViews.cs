/*
 * Builds the view of a piece from its data. The kind of the data selects a template and the class
 * to add to it; the template comes from the pool, gets its component, and is then bound to the
 * data. A kind without a row gets the plain template and UIPiece itself.
 */
using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Which class and which template shows a kind of piece. Whoever builds a kind of its own adds a row.</summary>
internal static class PieceViews
{
    /// <summary>
    /// Template and class are chosen separately: SN puts UISpecial on the template of a building,
    /// and RESOURCE puts UIRes on that of an obstacle. A second row for the same kind would
    /// silently replace the first.
    /// </summary>
    private static readonly Dictionary<Define.PieceType, (string Template, Func<SceneObject, UIPiece> Add)> Kinds = new()
    {
        [Define.PieceType.BUILDING] = ("UIBuilding", static host => host.Add<UIBuilding>()),
        [Define.PieceType.CASTLE] = ("UICastle", static host => host.Add<UICastle>()),
        [Define.PieceType.MINE] = ("UIMine", static host => host.Add<UIMine>()),
        [Define.PieceType.SN] = ("UIBuilding", static host => host.Add<UISpecial>()),
        [Define.PieceType.BOOST_WR] = ("UIPiece", static host => host.Add<UIBoostWR>()),
        [Define.PieceType.CHARACTER] = ("UICharacter", static host => host.Add<UICharacter>()),
        [Define.PieceType.CHEST] = ("UIPiece", static host => host.Add<UIChest>()),
        [Define.PieceType.SK] = ("UIPiece", static host => host.Add<UISKPack>()),
        [Define.PieceType.CURRENCY] = ("UIPiece", static host => host.Add<UICurrency>()),
        [Define.PieceType.DECORATION] = ("UIPiece", static host => host.Add<UIDecoration>()),
        [Define.PieceType.FOOD] = ("UIPiece", static host => host.Add<UIFood>()),
        [Define.PieceType.BOOST_CR] = ("UIPiece", static host => host.Add<UIBoostCR>()),
        [Define.PieceType.PLANT] = ("UIPlant", static host => host.Add<UIPlant>()),
        [Define.PieceType.OBSTACLE] = ("UIObstacle", static host => host.Add<UIObstacle>()),
        [Define.PieceType.RESOURCE] = ("UIObstacle", static host => host.Add<UIRes>()),
    };

    public static UIPiece Make(MergeObject data, Vector2 pos)
    {
        (string template, Func<SceneObject, UIPiece> add) = Kinds.GetValueOrDefault(data.type, ("UIPiece", Plain));
        SceneObject made = PiecePool.Instance.GeneratePiece(template, UIGame.Instance.uiPiecesParent, pos);
        UIPiece piece = add(made);
        // Views read their data throughout, and UIChest casts it to Chest, so the piece is bound
        // before any caller gets it.
        piece.Bind(data);
        return piece;
    }

    private static UIPiece Plain(SceneObject host) => host.Add<UIPiece>();
}
