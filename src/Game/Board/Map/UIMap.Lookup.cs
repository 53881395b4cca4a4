using System.Numerics;
using CorvellGame;
using Engine.Drawing;

namespace Quillmere;

/// <content>What stands where. Whoever asks for pieces gets each of them once, along the diagonals from the top.</content>
public sealed partial class UIMap
{
    public override IEnumerable<UIPiece> Pieces => grassList.Where(tile => tile.Piece != null && tile.Piece.AttachGrass == tile).Select(tile => tile.RequirePiece());

    /// <summary>Without fog, and not grey.</summary>
    private IEnumerable<UIPiece> UsablePieces => Pieces.Where(piece => piece.AttachGrass is { FogStatus: TileFog.None } && piece.data.IsAvailable);

    /// <summary>Null: the sea.</summary>
    public UIGrass? GetGrassByTile(MapTile tile) => Tiles.At(tile.Cell);

    public List<UIPiece> GetAllPiecesByObid(string obid) => [.. UsablePieces.Where(piece => piece.obid == obid)];

    public List<UIPiece> GetAllChestPieces() => UsableOfKind(Define.PieceType.CHEST);

    public List<UIPiece> GetAllPlantPieces() => UsableOfKind(Define.PieceType.PLANT);

    public List<UIPiece> GetAllFoodPieces() => UsableOfKind(Define.PieceType.FOOD);

    public List<UIPiece> GetAllBuildingPieces() => UsableOfKind(Define.PieceType.BUILDING);

    public List<UIPiece> GetAllSpecialPieces() => UsableOfKind(Define.PieceType.SN);

    public List<UIPiece> GetAllCastlePieces() => UsableOfKind(Define.PieceType.CASTLE);

    public List<UIPiece> GetAllMinePieces() => UsableOfKind(Define.PieceType.MINE);

    public UIPiece? GetCastleById(string id) => GetAllCastlePieces().Find(piece => piece.obid == id);

    /// <summary>The first castle, that of letter A.</summary>
    public UIPiece? GetCastleAM() => GetAllCastlePieces().FindLast(piece => piece.data is Castle { objType: Define.BuildingType.A });

    /// <summary>Red workers who can work.</summary>
    public List<UIPiece> GetAllBoostWR5Pieces() => [.. UsablePieces.Where(piece => piece.data is BoostWR { level: 5 })];

    /// <inheritdoc cref="GetAllBoostWR5Pieces"/>
    public List<UIPiece> GetAllRedWorker() => GetAllBoostWR5Pieces();

    /// <summary>Obstacles and resources, those that are grey too.</summary>
    public List<UIPiece> GetAllObstacleAndResPieces() => [.. Pieces.Where(piece => piece.data is Obstacle && piece.IsInReach)];

    /// <summary>The same without the resources.</summary>
    public List<UIObstacle> GetAllObstaclePieces() => [.. GetAllObstacleAndResPieces().Where(piece => piece.dataType == Define.PieceType.OBSTACLE).OfType<UIObstacle>()];

    /// <summary>What the player sees and could merge; magic balls are none of it.</summary>
    public List<UIPiece> GetAllMergePieces() =>
        [.. Pieces.Where(piece => piece.IsInReach && piece.data is not BoostCR && MergesWithItsLike(piece) && IsOnScreen(piece))];

    /// <summary>Characters other than workers.</summary>
    public List<UIPiece> GetAllCharacter() => [.. UsableOfKind(Define.PieceType.CHARACTER).Where(piece => piece.obid != PieceGrammar.PATTERN_WORKER_1)];

    /// <summary>Characters who could ask for a dish: they have no order and do not rest.</summary>
    public List<UIPiece> GetAllOrderCharacter() => [.. GetAllCharacter().Where(friend => friend.data.startTime == 0 && !DataGameOrder.Instance.IsExistCharacterById(friend.obid))];

    /// <summary>Characters who wait for something that no longer grows.</summary>
    public List<UIPiece> GetAllUselessCharacter() => [.. GetAllCharacter().Where(friend => friend.data.startTime == 0 && DataGameOrder.Instance.IsExistCharacterUselessById(friend.obid))];

    public UIPiece? GetPieceByObjectIndex(int objectIndex) => Pieces.FirstOrDefault(piece => piece.data.objectIndex == objectIndex);

    /// <summary>The tile of the first usable mine with this name.</summary>
    public UIGrass? GetSpecifyMineByObid(string obid) =>
        Pieces.Where(piece => piece.obid == obid && piece.data is { IsAvailable: true, level: > 0 }).Select(piece => piece.AttachGrass).FirstOrDefault();

    /// <summary>All tiles that pieces with this name cover.</summary>
    public List<UIGrass> GetAllGrassesByObid(string obid) => [.. grassList.Where(tile => tile.Piece != null && tile.Piece.obid == obid)];

    /// <summary>The tiles of an area; null if there is none of this name.</summary>
    public List<UIGrass>? GetAllGrassByAreaId(string areaId) =>
        MapManager.Instance.GetAreaById(areaId) is { } area ? [.. TilesOf(area.grassList)] : null;

    /// <summary>The tiles of all pieces of which the screen shows anything, in the fog too.</summary>
    public List<UIGrass> GetAllVisibleGrasses() => [.. Pieces.Where(piece => piece.Figure is { } figure && View.Touches(figure)).Select(piece => piece.Tile)];

    /// <summary>The tiles of equal pieces that the player sees.</summary>
    public IEnumerable<UIGrass> GetAllVisibleGrassesByObid(string obid) =>
        Pieces.Where(piece => piece.obid == obid && piece.data.IsAvailable && IsOnScreen(piece)).Select(piece => piece.Tile);

    /// <summary>All pieces of the same name that touch each other, from this tile on.</summary>
    /// <param name="grass">A tile with a piece.</param>
    /// <param name="isMerge">Sketches don't count, because nobody can merge them.</param>
    public List<UIGrass> GetSameNeibourhood(UIGrass grass, bool isMerge) => MergeRules.GetSameNeibourhood(Tiles, grass, isMerge);

    /// <summary>What is enclosed is grey, so it is not among them.</summary>
    private List<UIPiece> UsableOfKind(Define.PieceType type) => [.. UsablePieces.Where(piece => piece.dataType == type)];

    private IEnumerable<UIGrass> TilesOf(IEnumerable<MapTile> cells) => cells.Select(GetGrassByTile).OfType<UIGrass>();

    /// <summary>Chests that are given away have a level too, but never merge.</summary>
    private static bool MergesWithItsLike(UIPiece piece) => piece.data.IsMergeableLevel(piece.data.level) && piece.data.IsSame(piece.data);

    /// <summary>With its foot. Of others one may see no more than the roof.</summary>
    private static bool IsOnScreen(UIPiece piece)
    {
        Vector2 pixel = Camera.Main.ToScreen(piece.Transform.Position);
        return pixel.X >= 0 && pixel.Y >= 0 && pixel.X <= Screen.Size.X && pixel.Y <= Screen.Size.Y;
    }
}
