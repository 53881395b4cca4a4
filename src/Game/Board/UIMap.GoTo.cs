using CorvellGame;

namespace Quillmere;

/// <content>Leads the player to what he looks for: the view flies there and an arrow points at it.</content>
public sealed partial class UIMap
{
    private const float SecondsOfArrow = 5;

    /// <summary>Puts a castle or a mine near the middle of its area.</summary>
    internal bool PlaceBigPiece(string obid, string areaId)
    {
        GridCell near = MapManager.Instance.GetAreaById(areaId)?.centerTile?.Cell ?? default;
        return FindFourFree(near) is { } tile && PieceFactory.Create(obid) is { } data && CreatePiece(data, tile) != null;
    }

    /// <summary>To the best piece of the kind that this name means.</summary>
    public void CameraQuickGo(string obid)
    {
        if (PieceFactory.Create(obid) is not { } wanted)
            return;
        IEnumerable<UIPiece> candidates = Pieces.Where(piece => IsOfKind(piece.data, wanted));
        UIPiece? best = wanted is Mine
            ? candidates.OrderBy(piece => piece.data.level).LastOrDefault()
            : candidates.Where(piece => piece.data.level > 0).MaxBy(piece => piece.data.level);
        PointAt(best);
    }

    /// <summary>To three equal pieces that can be merged.</summary>
    public void GoToMatch()
    {
        ILookup<string, UIPiece> byName = UsablePieces.ToLookup(piece => piece.obid);
        PointAt(Pieces.FirstOrDefault(piece =>
            piece.AttachGrass!.IsAvailable && piece.data.IsMergeableLevel(piece.data.level) && byName[piece.obid].Count() >= Define.MIN_MERGE_NUM)); // It stands on one.
    }

    /// <summary>To ink, or to a dish that brings some.</summary>
    public void GoToMana()
    {
        List<UIPiece> free = [.. Pieces.Where(piece => piece.AttachGrass!.FogStatus == TileFog.None)]; // They stand on one.
        UIPiece? ink = free.Where(piece => piece.data is Currency { objType: Define.Currency.MANA, level: > 0 }).MaxBy(piece => piece.data.level);
        if (ink != null)
        {
            PointAt(ink);
            return;
        }
        UIPiece? dish = free.Find(piece => piece.data is Food);
        PointAt(dish);
        GameManager.Instance.ShowTipByKey(dish == null ? "tips.fog.start.new.order" : "tips.fog.open.food");
    }

    private static bool IsOfKind(MergeObject data, MergeObject wanted) => (data, wanted) switch
    {
        (Building one, Building other) => one.objType == other.objType && one.IsAvailable && (one.level < other.level || (one.level == other.level && !one.isBuildingActive)),
        (Castle one, Castle other) => one.objType == other.objType,
        (Mine one, Mine other) => one.objType == other.objType,
        (Obstacle one, Obstacle other) => one.type == other.type && one.objType == other.objType,
        (Plant one, Plant other) => one.objType == other.objType,
        (Currency one, Currency other) => one.objType == other.objType,
        (Decoration one, Decoration other) => one.objType == other.objType,
        // Keepsakes lead to the friend.
        (Decoration one, Character other) => one.objType == other.objType,
        (Chest one, Chest other) => one.objType == other.objType,
        (Character, _) => false,
        _ => data.type == wanted.type,
    };

    private void PointAt(UIPiece? piece)
    {
        if (piece == null)
            return;
        CameraMoveToPiece(piece);
        piece.ShowArrowDelay(SecondsOfArrow);
    }
}
