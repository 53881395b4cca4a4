using CorvellGame;
using Engine;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Knows the map of the main island: its cells and the areas under the fog.</summary>
public sealed partial class MapManager : Singleton<MapManager>
{
    private readonly Dictionary<GridCell, MapTile> _tiles = [];

    /// <summary>All cells, row after row from the top, sea included.</summary>
    public IReadOnlyList<MapTile> tiles { get; private set; } = [];

    /// <summary>The ground along the diagonals from the top. Saved pieces name their tile by its place in this order.</summary>
    public IReadOnlyList<MapTile> Ground { get; private set; } = [];

    public void Init()
    {
        LoadLands();
        LoadAreaData();
        LoadSeaAreaData();
        Listen(EventDefine.FOG_CLEARED, _ => CheckUnlockFogContidtion());
        Listen(EventDefine.GAME_START, () =>
        {
            CheckUnlockFogContidtion();
            CheckBigSizePieces();
            CheckNpcPieces();
            CheckIslandUnlockFogContidtion();
        });
        ListenForIslets();
    }

    /// <summary>Shows the main island. Its board tells with "game_start" when it stands.</summary>
    public void CreateMainLand() => Run(ProcessLand());

    /// <summary>Reads a text of the content, such as "CorvellSDKConfig/puoducts.csv".</summary>
    public static TextReader LoadFromCsv(string path) => File.OpenText(Path.Combine(App.ContentFolder, path));

    public MapTile? GetTileByXY(GridCell cell) => _tiles.GetValueOrDefault(cell);

    public MapTile? GetTileByXY(PositionObject designer) => GetTileByXY(BoardGrid.ToCell(designer));

    /// <summary>Cells of a table. What the map does not have is logged and left out.</summary>
    internal IReadOnlyList<MapTile> TilesAt(IEnumerable<PositionObject> positions)
    {
        var found = new List<MapTile>();
        foreach (PositionObject position in positions)
        {
            if (GetTileByXY(position) is { grass: not null } tile)
                found.Add(tile);
            else
                Log.Error($"The island has no ground at {position.X},{position.Y}.");
        }
        return found;
    }

    private static IEnumerator<Wait> ProcessLand()
    {
        Scenes.Load("MainScene");
        yield return Wait.Until(() => Scenes.Active == "MainScene");
        GameManager.Instance.SwapLand("Main");
        EventDefine.SWAP_LAND.Send();
        EventDefine.SHOP_REDPOINT.Send();
        EventDefine.COLLECTION_REDPOINT.Send();
    }

    private void LoadLands()
    {
        LandObject land = GameTables.Land.Row();
        tiles = [.. land.grass.Select((kind, i) =>
            new MapTile(new GridCell((i % land.col) + land.offsetX, (i / land.col) + land.offsetY), kind > 0 ? new Grass(kind) : null))];
        foreach (MapTile tile in tiles)
            _tiles[tile.Cell] = tile;
        Ground = [.. tiles.Where(tile => tile.grass is not null).OrderBy(tile => tile.x + tile.y).ThenByDescending(tile => tile.y)];
    }
}
