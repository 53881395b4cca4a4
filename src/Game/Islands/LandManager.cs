using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.UI;
using Pelmor;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Knows the event island that was loaded last: its tiles, its areas and its board. Leaving the island forgets none of it.</summary>
public sealed partial class LandManager : Singleton<LandManager>
{
    public const string Scene = "EventLand";

    private readonly Dictionary<GridCell, TileData> _byCell = [];
    private Routine? _entering;

    /// <summary>Empty before the first trip.</summary>
    public string landName { get; private set; } = "";

    public LandNewObject landObj { get; private set; } = new();

    /// <summary>In the order of their file.</summary>
    public IReadOnlyList<AreaObject> areaList { get; private set; } = [];

    /// <summary>All cells, row after row, sea included.</summary>
    public IReadOnlyList<TileData> tileDataList { get; private set; } = [];

    /// <summary>The ground and the bridges, for the rules of the board.</summary>
    public BoardTiles<TileData> Tiles { get; private set; } = new([]);

    /// <summary>Null while no event island is shown.</summary>
    public LandBase? currentLand { get => field == null ? null : field; private set; }

    /// <summary>The row of the island.</summary>
    public ActivityModel Island => GameManager.Instance.GetActivityModel(landName);

    /// <summary>How far the view may be dragged, in board units.</summary>
    public (Vector2 Min, Vector2 Max) CameraLimits { get; private set; }

    /// <summary>The parent of the island's bubbles and effects.</summary>
    public Transform gameUI => UIControl.Shown.uiGameCanvas;

    private static DataEventLand Saved => DataEventLand.Instance;

    public void Init()
    {
        ShopManager.Instance.Island = new MarketIsland();
        Listen(EventDefine.LAND_FOG_CLEARED, _ => CheckUnlockFogContidtion());
        Listen(EventDefine.LAND_GAME_START, () =>
        {
            if (currentLand == null)
                return;
            CreateNewData();
            if (!DataRush.Instance.GetOpenAnimationEnd())
                BeginArrival();
            CheckUnlockFogContidtion();
        });
        Listen(EventDefine.REMOVE_LOADING_PAGE, PlayCloadEffect);
        Listen(EventDefine.RETURN_TO_START_POS, ReturnToStartPostion);
        Listen(EventDefine.LAND_GAME_LEAVE, EndArrival);
        Listen(EventDefine.GAME_START, () => _isSailingHome = false);
    }

    /// <summary>Shows an event island. Its board tells with "land_game_start" when it stands.</summary>
    /// <returns>False while a trip is under way, and if the island has no map, which the player is told. Then nothing has changed.</returns>
    public bool CreateEventLand(string landName)
    {
        try
        {
            if (!GameManager.Instance.IsExistActivityNotMain(landName))
                throw new BrokenAssetException(GameTables.Activity.Name, $"has no event island \"{landName}\"");
            return CreateEventLand(landName, new SingleRowTable<LandNewObject>($"{landName}/{landName}").Row(), new ListTable<AreaObject>($"{landName}/{landName}_fogs").Rows());
        }
        catch (BrokenAssetException error)
        {
            Log.Error(error.Message);
            GameManager.Instance.ShowTipByKey("tips.land.missing");
            return false;
        }
    }

    /// <inheritdoc cref="LandBase.CreatePieceById"/>
    public Piece? CreatePieceById(string obid, TileData? targetTile, TileData? startTile, CreatePieceSource createPieceSource) =>
        currentLand == null ? null : currentLand.CreatePieceById(obid, targetTile, startTile, createPieceSource);

    /// <summary>Puts a stored ship onto the island's board, unless it lies there. A board that is not shown sets up its ships at its entry.</summary>
    public void Moor(int shipIndex)
    {
        if (currentLand != null && !UIShipLogic.IsMoored(shipIndex))
            UILandShipLogic.Create(shipIndex);
    }

    /// <summary>Keeps place and size of the view for the next trip here.</summary>
    public void SaveView()
    {
        DataUser.Instance.SetLandGameCameraPos(LandUnits.ToLand(Camera.Main.Transform.Position));
        DataUser.Instance.SetLandGameCameraSize(LandUnits.ToLand(Camera.Main.Size));
    }

    /// <summary>Shows an event island whose map is given.</summary>
    internal bool CreateEventLand(string name, LandNewObject map, IReadOnlyList<AreaObject> areas)
    {
        if (_entering is { IsRunning: true })
            return false;
        _entering = Run(ProcessLand(name, map, areas));
        return true;
    }

    /// <summary>Makes the tiles, and covers them with the fog that the save has left.</summary>
    internal void LoadLandData(string name, LandNewObject map, IReadOnlyList<AreaObject> areas)
    {
        (landName, landObj, areaList) = (name, map, areas);
        var tiles = new List<TileData>();
        foreach ((int index, string entry) in map.Data.Split(',').Index())
        {
            if (!string.IsNullOrWhiteSpace(entry))
                tiles.Add(new TileData(index, entry.ToInt(), sortOrder: tiles.Count + 1));
        }
        tileDataList = tiles;
        _byCell.Clear();
        foreach (TileData tile in tiles)
            _byCell[tile.Cell] = tile;
        Tiles = new BoardTiles<TileData>(tiles.FindAll(tile => tile.isGrass || tile.isBrige));
        CoverAreas();
    }

    private IEnumerator<Wait> ProcessLand(string name, LandNewObject map, IReadOnlyList<AreaObject> areas)
    {
        // Also from one event island to another, because pieces and fog lie in the layers of the scene.
        UIControl? left = UIControl.instance;
        Scenes.Load(Scene);
        yield return Wait.Until(() => left == null && Scenes.Active == Scene);
        LoadLandData(name, map, areas);
        yield return Wait.Frame;
        GameManager.Instance.SwapLand(name);
        CreateLand();
        SetCameraBound();
        EventDefine.SWAP_LAND.Send();
        EventDefine.SHOP_REDPOINT.Send();
        EventDefine.COLLECTION_REDPOINT.Send();
        EventDefine.TRAVEL_REDPOINT.Send();
        EventDefine.REFRESH_EVENT_PROGRESS.Send("");
    }

    private void CreateLand()
    {
        SceneObject ground = Templates.Make($"Prefabs/Lands/{landName}", UIGame.Instance.mapParent.Host);
        // A template may bring the board of its island.
        LandBase? own = ground.Get<LandBase>();
        currentLand = own != null ? own : ground.Add<TutorialIsland_event>();
        UIControl.Shown.Board = currentLand;
        foreach (ShipData ship in Saved.GetShipList())
            Moor(ship.shipIndex);
    }

    private void SetCameraBound()
    {
        Edge edge = Island.CameraEdge;
        CameraLimits = (LandUnits.ToBoard(new Vector2(edge.MINX, edge.MINY)), LandUnits.ToBoard(new Vector2(edge.MAXX, edge.MAXY)));
        Vector2 saved = DataUser.Instance.GetLandGameCameraPos();
        bool isSaved = saved != Vector2.Zero;
        Camera.Main.Size = LandUnits.ToBoard(isSaved ? DataUser.Instance.GetLandGameCameraSize() : Island.CameraSize);
        Camera.Main.Transform.Position = Vector2.Clamp(isSaved ? LandUnits.ToBoard(saved) : LandUnits.ToBoard(Island.CameraPos), CameraLimits.Min, CameraLimits.Max);
    }

    /// <summary>Lays a new event out. All of it happens in one frame, so no kill can leave half an island.</summary>
    private void CreateNewData()
    {
        if (!Saved.IsNewEventState())
            return;
        LayOut(landObj.Pieces);
        foreach (TileData tile in TilesAt(landObj.StartPurpleFog))
            Enclosed.AddTileByTileIndex(tile.tileIndex);
        foreach (AreaObject area in areaList.Where(area => !area.IsActive && !Saved.IsExistArea(area.Uid)))
        {
            UnlockArea(area.Uid);
            ClearFog(area.Uid);
        }
        CalTileAvailable();
        Saved.UpdateNewEventState();
    }

    /// <summary>A tile that is taken keeps its piece: only a damaged save has one there.</summary>
    private List<Piece> LayOut(OrderedDictionary<string, IReadOnlyList<PositionObject>> pieces)
    {
        var made = new List<Piece>();
        foreach ((string obid, IReadOnlyList<PositionObject> cells) in pieces)
        {
            foreach (TileData tile in TilesAt(cells))
            {
                if (tile is { isGrass: true, Occupant: null } && CreatePieceById(obid, tile, null, CreatePieceSource.Normal) is { } piece)
                    made.Add(piece);
            }
        }
        return made;
    }
}
