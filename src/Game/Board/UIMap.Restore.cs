using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>Brings the saved pieces back. It never destroys anything: what finds no place waits in the save for the next time.</content>
public sealed partial class UIMap
{
    private IEnumerator<Wait> LoadUserData()
    {
        DataMapSave save = DataMap.Instance.GetDataMap();
        FirstPieces.LayOut(save);
        int made = 0;
        var homeless = new List<PieceSaveData>();
        // Castles and mines first, because they need four tiles.
        foreach (PieceSaveData record in save.pieces.Values.OrderByDescending(record => record.dataType is Define.PieceType.CASTLE or Define.PieceType.MINE).ToList())
        {
            if (PieceFactory.Restore(record) is not { } data)
                PutAside(record);
            else if (TileFor(record, data) is { } tile)
                CreatePiece(data, tile, isSaved: true);
            else
                homeless.Add(record);
            if (++made % MadeInFrame == 0)
                yield return Wait.Frame;
        }
        foreach (PieceSaveData record in homeless)
            FindHome(record);
    }

    /// <summary>The tile of a record, if the piece can stand there.</summary>
    private UIGrass? TileFor(PieceSaveData record, MergeObject data)
    {
        if (record.grassIndex < 0 || record.grassIndex >= grassList.Count)
            return null;
        UIGrass tile = grassList[record.grassIndex];
        List<UIGrass> below = data.size > 1 ? [.. Tiles.FourFrom(tile)] : [tile];
        return below.Count == data.size && below.TrueForAll(each => each.Piece == null) ? tile : null;
    }

    private void FindHome(PieceSaveData record)
    {
        MergeObject data = PieceFactory.Restore(record)!; // It could be made a moment ago.
        UIGrass near = grassList[Math.Clamp(record.grassIndex, 0, grassList.Count - 1)];
        UIGrass? home = data.size > 1 ? FindFourFree(near.Cell) : FindEmptyGrass(near);
        if (home == null)
        {
            Log.Warn($"{record.obid} has no place on the island and waits in the save.");
            return;
        }
        Log.Warn($"{record.obid} had no tile of its own and moved to {BoardGrid.ToDesigner(home.Cell)}.");
        CreatePiece(data, home);
    }

    /// <summary>A later version may know it.</summary>
    private static void PutAside(PieceSaveData record)
    {
        Log.Warn($"Nobody knows the piece \"{record.obid}\". It is put aside.");
        TAEvent.SendEvent("save_invalid", new OrderedDictionary<string, object?> { ["save_invalid"] = record.obid });
        record.isBuildingActive = true;
        record.isRedWorker = false;
        record.startUnearthTime = record.startBuildingTime = record.startMineBuildingTime = record.lastActiveTime = record.castTime = 0;
        DataMap.Instance.AddInvalidPieceDic(record.objectIndex, record);
        DataMap.Instance.DestroyPiece(record.objectIndex);
    }
}
