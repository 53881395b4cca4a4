using System.Numerics;
using CorvellGame;
using Engine.Drawing;

namespace Quillmere;

/// <content>What stands where.</content>
public sealed partial class UIMap
{
    /// <summary>All pieces, each once, along the diagonals from the top.</summary>
    public IEnumerable<UIPiece> Pieces => grassList.Where(tile => tile.Piece != null && tile.Piece.AttachGrass == tile).Select(tile => tile.Piece!); // Just asked.

    /// <summary>Those that the player can use: no mist, and not grey.</summary>
    private IEnumerable<UIPiece> UsablePieces => Pieces.Where(piece => piece.AttachGrass!.FogStatus == TileFog.None && piece.data.IsAvailable); // They stand on a tile.

    /// <summary>The tile at a place of the world; null: the sea.</summary>
    public UIGrass? GetGrassByPoint(Vector2 point) => Tiles.At(BoardGrid.CellAt(point));

    /// <summary>The piece whose picture the player sees at a place; of several the one whose middle is nearest. Roofs and crowns reach over the tiles behind.</summary>
    public UIPiece? GetPieceByPicture(Vector2 point)
    {
        UIPiece? nearest = null;
        float least = float.MaxValue;
        foreach (UIPiece piece in Pieces)
        {
            if (piece.Figure is not { } figure || !figure.Contains(point))
                continue;
            float distance = Vector2.DistanceSquared(figure.Center, point);
            if (distance < least)
                (nearest, least) = (piece, distance);
        }
        return nearest;
    }

    /// <summary>Those with this name that the player can use.</summary>
    public List<UIPiece> GetAllPiecesByObid(string obid) => [.. UsablePieces.Where(piece => piece.obid == obid)];

    public List<UIPiece> GetAllPieces(Define.PieceType type) => [.. UsablePieces.Where(piece => piece.dataType == type)];

    public List<UIPiece> GetAllChestPieces() => GetAllPieces(Define.PieceType.CHEST);

    public List<UIPiece> GetAllPlantPieces() => GetAllPieces(Define.PieceType.PLANT);

    public List<UIPiece> GetAllFoodPieces() => GetAllPieces(Define.PieceType.FOOD);

    public List<UIPiece> GetAllBuildingPieces() => GetAllPieces(Define.PieceType.BUILDING);

    public List<UIPiece> GetAllSpecialPieces() => GetAllPieces(Define.PieceType.SN);

    public List<UIPiece> GetAllCastlePieces() => GetAllPieces(Define.PieceType.CASTLE);

    public List<UIPiece> GetAllMinePieces() => GetAllPieces(Define.PieceType.MINE);

    public UIPiece? GetCastleById(string id) => GetAllCastlePieces().Find(piece => piece.obid == id);

    /// <summary>Red Nibs who can work.</summary>
    public List<UIPiece> GetAllBoostWR5Pieces() => [.. UsablePieces.Where(piece => piece.data is BoostWR { level: 5 })];

    /// <summary>Thickets; those that are grey, too, but none that is enclosed.</summary>
    public List<UIPiece> GetAllObstacleAndResPieces() =>
        [.. Pieces.Where(piece => piece.data is Obstacle && piece.AttachGrass is { FogStatus: TileFog.None, IsAvailable: true })];

    /// <summary>Friends; the Nibs are none.</summary>
    public List<UIPiece> GetAllCharacter() =>
        [.. UsablePieces.Where(piece => piece.dataType == Define.PieceType.CHARACTER && piece.obid != PieceGrammar.PATTERN_WORKER_1)];

    public UIPiece? GetPieceByObjectIndex(int objectIndex) => Pieces.FirstOrDefault(piece => piece.data.objectIndex == objectIndex);

    /// <summary>The tile of the first usable mine with this name.</summary>
    public UIGrass? GetSpecifyMineByObid(string obid) =>
        Pieces.Where(piece => piece.obid == obid && piece.data is { IsAvailable: true, level: > 0 }).Select(piece => piece.AttachGrass).FirstOrDefault();

    public List<UIGrass> GetAllGrassesByObid(string obid) => [.. grassList.Where(tile => tile.Piece != null && tile.Piece.obid == obid)];

    /// <summary>The tiles of an area; null if there is none of this name.</summary>
    public List<UIGrass>? GetAllGrassByAreaId(string areaId) =>
        MapManager.Instance.GetAreaById(areaId) is { } area ? [.. TilesOf(area.grassList)] : null;

    /// <summary>The tiles of equal pieces that the player sees.</summary>
    private IEnumerable<UIGrass> GetAllVisibleGrassesByObid(string obid) =>
        Pieces.Where(piece => piece.obid == obid && piece.data.IsAvailable && IsOnScreen(piece.Transform.Position)).Select(piece => piece.AttachGrass!); // They stand on one.

    private static bool IsOnScreen(Vector2 place)
    {
        Vector2 pixel = Camera.Main.ToScreen(place);
        return pixel.X >= 0 && pixel.Y >= 0 && pixel.X <= Screen.Size.X && pixel.Y <= Screen.Size.Y;
    }
}
