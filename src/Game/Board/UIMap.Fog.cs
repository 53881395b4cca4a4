using CorvellGame;

namespace Quillmere;

/// <content>Mist is written away, and paths are found into what lies behind it.</content>
public sealed partial class UIMap
{
    /// <summary>The mist of an area gets thin: one sees what stands there. Nothing happens to one that was opened before.</summary>
    public void UnlockArea(string areaId)
    {
        if (MapManager.Instance.GetAreaById(areaId) is not { } area || DataMap.Instance.IsExistArea(areaId))
            return;
        DataMap.Instance.UnlockArea(areaId);
        foreach (UIGrass tile in TilesOf(area.grassList))
        {
            tile.SetFog(TileFog.Thin);
            if (tile.fog != null)
                tile.fog.Show(isAlpha: true);
        }
        foreach ((string obid, IReadOnlyList<MapTile> places) in area.pieces)
        {
            foreach (UIGrass tile in TilesOf(places))
            {
                if (PieceFactory.Create(obid, CreatePieceSource.UnlockFog) is { } data && CreatePiece(data, tile) is { } piece)
                    piece.FogCreate();
            }
        }
    }

    /// <summary>The mist of an area is gone.</summary>
    public void ClearFog(string areaId)
    {
        if (areaId == MapManager.SeasonIsle || MapManager.Instance.GetAreaById(areaId) is not { } area)
            return;
        DataMap.Instance.ClearArea(areaId);
        foreach (UIGrass tile in TilesOf(area.grassList))
        {
            tile.SetFog(TileFog.None);
            if (tile.fog != null)
                tile.fog.Lift();
            tile.fog = null;
            if (area.isActivePurpleFog)
                DataMapFull.Instance.AddTileByGrassIndex(tile.GrassIndex);
        }
        CalTileAvailable();
        foreach (UIPiece piece in TilesOf(area.grassList).Select(tile => tile.Piece).OfType<UIPiece>().Distinct().ToList())
            piece.FogUnLock(actualUnlock: piece.AttachGrass is { IsAvailable: true }, isFly: false);
        EventDefine.FOG_CLEARED.Send(areaId);
    }

    /// <summary>The thin mist of an area breathes.</summary>
    public void PlayFogFade(string areaId)
    {
        if (!DataMap.Instance.IsUnlockArea(areaId))
            return;
        foreach (UIGrass tile in GetAllGrassByAreaId(areaId) ?? [])
        {
            if (tile.fog != null)
                tile.fog.PlayFade();
        }
    }

    /// <summary>A thicket has gone, and there may be a path through its tile.</summary>
    public void CalObstacleaAvailable(UIGrass grass)
    {
        DataMapFull.Instance.RemoveTileByGrassIndex(grass.GrassIndex);
        grass.SetPurple(false);
        CalTileAvailable();
    }

    /// <summary>Opens the enclosed tiles that a path leads to.</summary>
    public void CalTileAvailable()
    {
        List<UIGrass> before = [.. DataMapFull.Instance.GetTileDataList().Keys.Where(index => index < grassList.Count).Select(index => grassList[index])];
        HashSet<UIGrass> enclosed = Reachability.Find(Tiles, before);
        foreach (UIGrass tile in before)
        {
            bool isEnclosed = enclosed.Contains(tile);
            if (tile.IsAvailable == isEnclosed)
                tile.SetPurple(isEnclosed);
            if (!isEnclosed)
                DataMapFull.Instance.RemoveTileByGrassIndex(tile.GrassIndex);
        }
    }
}
