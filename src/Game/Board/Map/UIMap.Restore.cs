using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>Brings the saved pieces back. It never destroys anything: what finds no place waits in the save for the next time.</content>
public sealed partial class UIMap
{
    /// <summary>Puts a castle or a mine of the first level near the middle of its area.</summary>
    /// <returns>False: there is no room.</returns>
    internal bool PlaceBigPiece(string obid, string areaId)
    {
        GridCell near = MapManager.Instance.GetAreaById(areaId)?.centerTile?.Cell ?? default;
        return FindFourFree(near) is { } tile && PieceManager.Instance.FixCreatePieceById(obid, tile, level: 1) != null;
    }

    /// <param name="homeless">Gets those whose tile is taken or gone.</param>
    private IEnumerator<Wait> LoadUserData(List<(PieceSaveData Record, MergeObject Data)> homeless)
    {
        DataMapSave save = DataMap.Instance.GetDataMap();
        if (!App.Has(GuideManager.Extra))
            GuideManager.SkipLessons(save);
        UICharacter.PreLoadCharacterPieces();
        int made = 0;
        // Castles and mines first, because they need four tiles.
        foreach (PieceSaveData record in save.pieces.Values.OrderByDescending(record => record.dataType is Define.PieceType.CASTLE or Define.PieceType.MINE).ToList())
        {
            if (record.BeginNoLaterThan(Utils.GetTimeStamp()))
                Log.Warn($"{record.obid} was busy before its time. It begins anew.");
            if (PieceLimits.Keep(record))
                Log.Warn($"{record.obid} was beyond what its tables allow. It is kept within them.");
            foreach (string gift in record.loots?.Keys.Where(gift => PieceFactory.Create(gift) is null).ToList() ?? [])
            {
                GameSaveData.Instance.NoteLoss($"{record.obid} held \"{gift}\", which nobody knows.");
                record.loots?.Remove(gift);
            }
            if (PieceFactory.Restore(record) is not { } data)
                PutAside(record);
            else if (grassList.ElementAtOrDefault(record.grassIndex) is { FogStatus: not TileFog.Thick } tile && HasRoom(data, tile))
                Put(data, tile).Init();
            else
                homeless.Add((record, data));
            if (++made % MadeInFrame == 0)
                yield return Wait.Frame;
        }
    }

    /// <summary>Looks for a tile nearby, once it is known which of them can be used.</summary>
    private void FindHome(PieceSaveData record, MergeObject data)
    {
        UIGrass near = record.grassIndex >= 0 && record.grassIndex < grassList.Count ? grassList[record.grassIndex] : Pieces.Select(piece => piece.Tile).FirstOrDefault(grassList[0]);
        UIGrass? home = data.size > 1 ? FindFourFree(near.Cell) : FindEmptyGrass(near);
        if (home == null)
        {
            Log.Warn($"{record.obid} has no place on the island and waits in the save.");
            return;
        }
        Log.Warn($"{record.obid} had no tile of its own and moved to {BoardGrid.ToDesigner(home.Cell)}.");
        CreatePieceToMap(data, home);
    }

    /// <summary>A later version may know it.</summary>
    private static void PutAside(PieceSaveData record)
    {
        GameSaveData.Instance.NoteLoss($"Nobody knows the piece \"{record.obid}\". It is put aside.");
        TAEvent.SendEvent(TAEvent.SAVE_INVALID, new OrderedDictionary<string, object?> { ["save_invalid"] = record.obid });
        record.isBuildingActive = true;
        record.isRedWorker = false;
        record.startUnearthTime = record.startBuildingTime = record.startMineBuildingTime = record.lastActiveTime = record.castTime = 0;
        DataMap.Instance.AddInvalidPieceDic(record.objectIndex, record);
        DataMap.Instance.DestroyPiece(record.objectIndex);
    }
}
