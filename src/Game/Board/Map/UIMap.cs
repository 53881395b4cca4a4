using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>
/// The board of the main island. It knows at once where every piece is; the pictures follow. Each of its topics has a file
/// of its own.
/// </summary>
public sealed partial class UIMap : PieceBoard<UIGrass, UIPiece>
{
    /// <summary>So many tiles or pieces are made in a frame, so that the loading bar keeps moving.</summary>
    private const int MadeInFrame = 150;

    private BoardTiles<UIGrass>? _tiles;

    /// <summary>The board that is shown; null before it stands and on event islands. Pieces and tiles know their own.</summary>
    public static UIMap? Current => Shown as UIMap;

    /// <summary>In the order in which saved pieces name them.</summary>
    public IReadOnlyList<UIGrass> grassList => Tiles.All;

    public IReadOnlyList<UIFogUnlock> Badges => [.. UIGame.Instance.uiFogUnlockParent.Children.Select(child => child.Host.Get<UIFogUnlock>()).OfType<UIFogUnlock>().Where(badge => badge.areaId.Length > 0)];

    /// <summary>The player sees a badge that offers to clear its fog.</summary>
    public bool ShowsFogOffer => Badges.Any(badge => badge.IsOffering && View.Contains(badge.Transform.Position));

    /// <summary>The one badge of the season area; null if it has none.</summary>
    public UIFogUnlockSingle? SeasonBadge =>
        UIGame.Instance.uiFogUnlockParent.Children.Select(child => child.Host.Get<UIFogUnlockSingle>()).FirstOrDefault(badge => badge != null && badge.uid.Length > 0);

    internal override BoardTiles<UIGrass> Tiles => _tiles ?? throw new InvalidOperationException("The board has no tiles yet.");

    protected override void OnFirstFrame()
    {
        Host.Require<UIControl>().Board = this;
        Camera.Main.Transform.Position = DataUser.Instance.GetGameCameraPos();
        Camera.Main.Size = DataUser.Instance.GetGameCameraSize();
        Run(OnMapDataInit());
    }

    private IEnumerator<Wait> OnMapDataInit()
    {
        yield return Wait.Frame;
        var homeless = new List<(PieceSaveData Record, MergeObject Data)>();
        foreach (IEnumerator<Wait> steps in new[] { CreateGameMap(), CreateFogs(), LoadUserData(homeless) })
        {
            Routine building = Run(steps);
            yield return building;
            // Half an island must not be played on. IslandWatch takes over.
            if (building.HasFailed)
                yield break;
        }
        CalTileAvailable();
        foreach ((PieceSaveData record, MergeObject data) in homeless)
            FindHome(record, data);
        IsReady = true;
        InitTouch();
        RemoveLeftOverWorkers();
        CreateShips();
        ReportRedWorkers();
        EventDefine.GAME_START.Send();
        CountResources();
    }

    private static void CreateShips()
    {
        foreach (ShipData ship in DataShip.Instance.GetShipList())
            UIShipLogic.Create(ship.shipIndex);
        RushManager.Instance.RefreshRushActivitySpriteList();
        SeasonManager.Instance.RefreshRushActivitySpriteList();
    }

    private void CountResources()
    {
        var figures = new GamingData.UserMapResourceData();
        foreach (UIPiece piece in Pieces.Where(piece => piece.IsInReach))
            figures.Add(piece.data);
        GamingData.Instance.SetMapResourceData(figures);
    }

    private IEnumerator<Wait> CreateGameMap()
    {
        var made = new List<UIGrass>();
        foreach (MapTile tile in MapManager.Instance.Ground)
        {
            made.Add(UIGrass.Create(this, tile, made.Count));
            if (made.Count % MadeInFrame == 0)
                yield return Wait.Frame;
        }
        _tiles = new BoardTiles<UIGrass>(made);
        foreach (UIGrass tile in made)
            CoverRim(tile.Enclosed, tile.Cell);
    }

    /// <summary>Beside the sea the haze of a tile reaches over the rim of the ground, which no tile covers.</summary>
    private void CoverRim(Image haze, GridCell cell)
    {
        (string? side, bool isMirrored) = TileSides.Of(cell, beside => Tiles.At(beside) == null).Picture;
        if (side is null or "alone" || haze.Sprite is not { } inland)
            return;
        haze.Sprite = Sprites.Get($"{inland.Name}_{side}");
        haze.Transform.LocalScale = new Vector2(isMirrored ? -1 : 1, 1);
    }

    private IEnumerator<Wait> CreateFogs()
    {
        foreach (Area area in MapManager.Instance.areas.Where(area => area.areaId != MapManager.SeasonIsle))
            Cover(area.grassList, area.areaId, DataMap.Instance.FogAreaState(area.areaId));
        foreach (SeasionArea cell in MapManager.Instance.seaAreas)
            Cover([cell.positionTile], cell.areaId, DataSeason.Instance.FogAreaState(cell.areaId));

        int made = 0;
        foreach (UIGrass tile in grassList)
        {
            if (tile.FogStatus == TileFog.None)
                continue;
            tile.fog = UIFog.Create(tile);
            CoverRim(tile.fog.Thin, tile.Cell);
            tile.fog.Show(isAlpha: tile.FogStatus == TileFog.Thin);
            if (++made % MadeInFrame == 0)
                yield return Wait.Frame;
        }
    }

    private void Cover(IEnumerable<MapTile> cells, string areaId, int state)
    {
        foreach (UIGrass tile in TilesOf(cells))
        {
            tile.data.areaId = areaId;
            tile.SetFog(state == FogStatus.Locked ? TileFog.Thick : state);
        }
    }
}
