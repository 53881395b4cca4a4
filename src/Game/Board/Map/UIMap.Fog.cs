using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>Fog is cleared, and paths are found into what lies behind it.</content>
public sealed partial class UIMap
{
    /// <summary>The fog of an area gets thin: one sees what stands there. Nothing happens to one that was opened before.</summary>
    public void UnlockArea(string areaId)
    {
        if (MapManager.Instance.GetAreaById(areaId) is not { } area || DataMap.Instance.IsExistArea(areaId))
            return;
        DataMap.Instance.UnlockArea(areaId);
        ThinFog(area.grassList, area.pieces);
    }

    /// <summary>The same for one cell of the season area.</summary>
    public void UnlockSeasonArea(string areaId)
    {
        if (MapManager.Instance.GetSeasonAreaById(areaId) is not { } cell || DataSeason.Instance.GetAreaById(areaId) is not null)
            return;
        DataSeason.Instance.UnlockArea(areaId);
        ThinFog([cell.positionTile], cell.piece is { } obid ? new() { [obid] = [cell.positionTile] } : []);
        // With the last cell the season stops paying, and the marks go.
        SeasonManager.Instance.UpdateBoard();
    }

    /// <summary>The fog of an area is gone.</summary>
    public void ClearFog(string areaId)
    {
        if (areaId == MapManager.SeasonIsle || MapManager.Instance.GetAreaById(areaId) is not { } area)
            return;
        DataMap.Instance.ClearArea(areaId);
        LiftFog(areaId, area.grassList, area.isActivePurpleFog);
    }

    /// <summary>The same for one cell of the season area. It is never enclosed, although no path leads there.</summary>
    public void ClearSeasonFog(string uid)
    {
        if (MapManager.Instance.GetSeasonAreaById(uid) is not { } cell)
            return;
        DataSeason.Instance.ClearArea(uid);
        LiftFog(uid, [cell.positionTile], isPurple: false);
    }

    /// <summary>The fog of an islet is gone, but nobody has opened it yet.</summary>
    public bool IsEnclosedIslet(string areaId) =>
        DataMap.Instance.IsClearArea(areaId) && MapManager.Instance.GetAreaById(areaId) is { } area && TilesOf(area.grassList).Any(tile => !tile.IsAvailable);

    /// <summary>Opens the tiles of an islet that was bought or given, to which no path leads.</summary>
    public void ClearInvalidTile(string areaId)
    {
        if (MapManager.Instance.GetAreaById(areaId) is not { } area)
            return;
        foreach (UIGrass tile in TilesOf(area.grassList))
        {
            DataMapFull.Instance.RemoveTileByGrassIndex(tile.GrassIndex);
            tile.SetPurple(false);
        }
        if (area.centerTile is { } center && GetGrassByTile(center) is { } badge)
            EffectPool.Instance.PlayEffect("effects_cloudUnlocking", badge.Transform.Position, duration: 3);
        EventDefine.STORE_USER_DATA.Send(StorageType.FogCleared);
        CalTileAvailable();
    }

    /// <summary>The thin fog of an area breathes.</summary>
    public void PlayFogFade(string areaId)
    {
        if (!DataMap.Instance.IsUnlockArea(areaId) || MapManager.Instance.GetAreaById(areaId) is not { } area)
            return;
        foreach (UIGrass tile in TilesOf(area.grassList))
        {
            if (tile.fog != null)
                tile.fog.PlayFade();
        }
    }

    /// <summary>An obstacle has gone, and there may be a path through its tile.</summary>
    public void CalObstacleaAvailable(UIGrass grass)
    {
        DataMapFull.Instance.RemoveTileByGrassIndex(grass.GrassIndex);
        grass.SetPurple(false);
        CalTileAvailable();
    }

    /// <summary>Opens the enclosed tiles that a path leads to.</summary>
    public void CalTileAvailable() => ReportPieces(OpenPaths());

    /// <summary>Closes the tiles of an area, and then looks which of them a path leads to. Nothing is closed on the first meadow.</summary>
    public void TestClearFogAndUnlockArea(string areaId)
    {
        foreach (UIGrass tile in areaId == "Fog 3_1" ? [] : GetAllGrassByAreaId(areaId) ?? [])
        {
            DataMapFull.Instance.AddTileByGrassIndex(tile.GrassIndex);
            Log.Warn($"{tile.GrassIndex}");
        }
        CalTileAvailable();
    }

    private static void ReportPieces(List<UIGrass> reached)
    {
        foreach (UIGrass tile in reached)
        {
            if (tile.FogStatus == TileFog.None && tile.Piece != null && tile.Piece.AttachGrass == tile)
                EventDefine.MAP_RESOURCE_DATA_EXCHANGE_02.Send(tile.Piece);
        }
    }

    private void ThinFog(IReadOnlyList<MapTile> cells, OrderedDictionary<string, IReadOnlyList<MapTile>> pieces)
    {
        foreach (UIGrass tile in TilesOf(cells))
        {
            tile.SetFog(TileFog.Thin);
            if (tile.fog != null)
                tile.fog.Show(isAlpha: true);
        }
        foreach ((string obid, IReadOnlyList<MapTile> places) in pieces)
        {
            foreach (UIGrass tile in TilesOf(places))
            {
                UIPiece? piece = PieceManager.Instance.CreatePieceById(obid, tile);
                if (piece != null)
                    piece.FogCreate();
            }
        }
    }

    private void LiftFog(string areaId, IReadOnlyList<MapTile> cells, bool isPurple)
    {
        _fogIsGone = Time.Now + UIFog.SecondsOfLifting;
        List<UIGrass> tiles = [.. TilesOf(cells)];
        foreach (UIGrass tile in tiles)
        {
            tile.SetFog(TileFog.None);
            if (tile.fog != null)
                tile.fog.Lift();
            tile.fog = null;
            if (isPurple)
                DataMapFull.Instance.AddTileByGrassIndex(tile.GrassIndex);
        }
        List<UIGrass> reached = OpenPaths();
        foreach (UIPiece piece in tiles.Select(tile => tile.Piece).OfType<UIPiece>().Distinct().ToList())
            piece.FogUnLock(actualUnlock: piece.AttachGrass is { IsAvailable: true }, isFly: false);
        ReportPieces(reached);
        EventDefine.FOG_CLEARED.Send(areaId);
    }

    /// <returns>The tiles that are no longer enclosed.</returns>
    private List<UIGrass> OpenPaths()
    {
        List<UIGrass> before = [.. DataMapFull.Instance.GetTileDataList().Keys.Select(index => grassList.ElementAtOrDefault(index)).OfType<UIGrass>()];
        HashSet<UIGrass> enclosed = Reachability.Find(Tiles, before, Reachability.MainGate);
        foreach (UIGrass tile in before)
        {
            bool isEnclosed = enclosed.Contains(tile);
            if (!isEnclosed)
                DataMapFull.Instance.RemoveTileByGrassIndex(tile.GrassIndex);
            if (tile.IsAvailable == isEnclosed)
                tile.SetPurple(isEnclosed);
        }
        TellOfRedWorkers();
        return [.. before.Except(enclosed)];
    }
}
