using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>The areas under the fog, and the tiles that no path leads to.</content>
public sealed partial class LandManager
{
    /// <summary>So many locked areas show their badge at a time.</summary>
    private const int LockedBadges = 3;

    private readonly List<string> _badges = [];

    /// <summary>The areas that show a badge, in the order in which they got it.</summary>
    public IReadOnlyList<string> BadgedAreas => _badges;

    private static DataEventLandMapFull Enclosed => DataEventLandMapFull.Instance;

    public bool IsExits(string areaId) => GetAreaObjectByAreaId(areaId) is not null;

    public AreaObject? GetAreaObjectByAreaId(string areaId) => areaList.FirstOrDefault(area => area.Uid == areaId);

    /// <summary>Null if there is no such area.</summary>
    public List<TileData>? GetAllTileDataByAreaId(string areaId) => GetAreaObjectByAreaId(areaId) is { } area ? [.. TilesAt(area.Positions)] : null;

    /// <summary>The fog of a locked area thins, and its pieces appear under it.</summary>
    public void UnlockArea(string areaId)
    {
        if (GetAreaObjectByAreaId(areaId) is not { } area || Saved.IsExistArea(areaId))
            return;
        Saved.UnlockArea(areaId);
        foreach (TileData tile in TilesAt(area.Positions).Where(tile => tile.FogStatus == TileFog.Thick))
            tile.SetFog(TileFog.Thin);
        foreach (Piece piece in LayOut(area.Pieces))
        {
            piece.FogCreate();
            piece.SetGray(true);
        }
    }

    /// <summary>What the player's click does: clears an unlocked area, and pays its energy in the same frame. A window shows it afterwards.</summary>
    /// <returns>The energy; null if the area is not unlocked.</returns>
    public int? ClearFogForReward(string areaId)
    {
        if (!IsExits(areaId) || !Saved.IsUnlockArea(areaId))
            return null;
        int energy = EventChangeManager.Instance.GetEventFogClearReward(areaId);
        GameManager.Instance.CreditForWindow(Define.Currency.EVENTENERGY, energy, Define.CurrencyChangeType.ISLAND);
        ClearFog(areaId);
        return energy;
    }

    public void ClearFog(string areaId)
    {
        if (GetAreaObjectByAreaId(areaId) is not { } area)
            return;
        Saved.ClearArea(areaId);
        _badges.Remove(areaId);
        foreach (TileData tile in TilesAt(area.Positions))
        {
            tile.RemoveFog();
            if (area.isActivePurpleFog)
                Enclosed.AddTileByTileIndex(tile.tileIndex);
            if (tile.Occupant is EventSpecialData creature)
                creature.IsCreatePieceSpawn = false;
            if (tile.Piece != null)
                tile.Piece.FogUnLock(actualUnlock: !Enclosed.TileIsExist(tile.tileIndex), isFly: false);
        }
        CalTileAvailable();
        EventDefine.LAND_FOG_CLEARED.Send(areaId);
    }

    /// <summary>Gives a badge to the first three locked areas, and to all that are unlocked.</summary>
    public void CheckUnlockFogContidtion()
    {
        int locked = _badges.Count(areaId => !Saved.IsExistArea(areaId));
        if (locked >= LockedBadges)
            return;
        foreach (AreaObject area in areaList.Where(area => area.IsActive && !_badges.Contains(area.Uid)).ToList())
        {
            if (Saved.IsExistArea(area.Uid) ? Saved.IsUnlockArea(area.Uid) : locked++ < LockedBadges)
                ShowBadge(area.Uid);
        }
    }

    /// <summary>Frees the enclosed tiles from which a path leads to open ground, and shuts in the others.</summary>
    public void CalTileAvailable()
    {
        List<TileData> before = [.. Enclosed.GetTileDataList().Keys.Select(GetTileDataByTileIndex).OfType<TileData>()];
        HashSet<TileData> still = Reachability.Find(Tiles, before);
        foreach (TileData tile in before)
        {
            if (!still.Contains(tile))
                Enclosed.RemoveTileByTileIndex(tile.tileIndex);
            tile.SetPurple(still.Contains(tile));
        }
        if (still.Count == 0)
            Enclosed.ClearAllTile();
    }

    /// <summary>An obstacle has left this tile, which may open a path.</summary>
    public void CalObstacleaAvailable(TileData tile)
    {
        Enclosed.RemoveTileByTileIndex(tile.tileIndex);
        if (tile.IsPurple)
            tile.SetPurple(false);
        CalTileAvailable();
    }

    private void ShowBadge(string areaId)
    {
        _badges.Add(areaId);
        UILandFogUnlockLogic.Create(areaId);
    }

    private void CoverAreas()
    {
        _badges.Clear();
        foreach (AreaState unknown in Saved.GetAreaList().FindAll(saved => !IsExits(saved.areaId)))
        {
            Log.Warn($"The event island has no area \"{unknown.areaId}\". Its record is dropped.");
            Saved.DeleteFogArea(unknown.areaId);
        }
        foreach (AreaObject area in areaList)
        {
            int state = Saved.FogAreaState(area.Uid);
            foreach (TileData tile in TilesAt(area.Positions))
            {
                tile.AreaId = area.Uid;
                tile.SetFog(state == FogStatus.Unlocked ? TileFog.Thin : state == FogStatus.Locked && area.IsActive ? TileFog.Thick : TileFog.None);
            }
        }
    }
}
