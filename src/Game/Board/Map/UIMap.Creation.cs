using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <content>New pieces, and those of the save.</content>
public sealed partial class UIMap
{
    /// <summary>Puts a piece on a tile. It counts as standing there at once, even if it still jumps.</summary>
    /// <returns>Its view; null if something stands there or there is no room.</returns>
    /// <param name="data">What it is.</param>
    /// <param name="tile">Where it goes; a castle's or mine's lower right tile.</param>
    /// <param name="start">The tile that it jumps from. Castles, mines and characters stay on the ground.</param>
    public UIPiece? CreatePieceToMap(MergeObject data, UIGrass tile, UIGrass? start = null)
    {
        if (!HasRoom(data, tile))
        {
            Log.Error($"{data.obid} finds no room at {BoardGrid.ToDesigner(tile.Cell)}.");
            return null;
        }
        UIPiece piece = Put(data, tile);
        Save(piece);
        piece.Init();
        if (start != null && !piece.IsBigSize() && data is not Character)
            PieceJump(piece, start, tile, cameraFollow: false);
        return piece;
    }

    /// <summary>Only the picture jumps: the piece has its tile already.</summary>
    public void PieceJump(UIPiece piece, UIGrass start, UIGrass end, bool cameraFollow) => piece.JumpTo(start, end, () =>
    {
        if (cameraFollow)
            CameraMoveToPiece(piece);
        piece.AfterWithJumpTo();
    });

    /// <summary>Moves a piece to a free tile, or back to its own. It is saved there at once; the tile is locked until the picture has landed.</summary>
    /// <param name="piece">One that covers one tile.</param>
    /// <param name="start">The tile that its picture jumps from.</param>
    /// <param name="end">Its new tile.</param>
    /// <param name="cb">Runs at the landing.</param>
    /// <param name="delay">Seconds until the jump.</param>
    public void PieceJumpToGrass(UIPiece piece, UIGrass start, UIGrass end, Action? cb = null, float delay = 0)
    {
        piece.Tile.Locked = false;
        UpdatePiecePlace(end, piece);
        Save(piece);
        end.Locked = true;
        After(delay, () =>
        {
            if (piece == null)
                return;
            PieceJumpToGrassAnimation(piece, start, end, () =>
            {
                end.Locked = false;
                UpdatePieceLayer(piece);
                cb?.Invoke();
            });
        });
    }

    /// <summary>Lets the picture of a piece jump over the others. The piece keeps its tile.</summary>
    public static void PieceJumpToGrassAnimation(UIPiece piece, UIGrass start, UIGrass end, Action? cb = null)
    {
        Raise(piece);
        piece.JumpTo(start, end, cb);
    }

    /// <summary>Drops pieces near the middle of the screen. Those that find no tile are not made.</summary>
    public void RandomCreatePiece(string obid, int count = 1) =>
        GameManager.Instance.LooksDrop(Camera.Main.Transform.Position, new OrderedDictionary<string, int> { [obid] = count }, CreatePieceSource.Normal);

    /// <summary>Lets these pieces jump out of a tile onto the nearest free ones. Those that find no tile are not made.</summary>
    /// <param name="start">Null: the free tile nearest to the middle of the screen.</param>
    /// <param name="obids">What they are.</param>
    public void LootPieces(UIGrass? start, IReadOnlyList<string> obids)
    {
        if (start == null)
            start = GetGrassWithMinDis(Camera.Main.Transform.Position);
        if (start == null)
            return;
        foreach ((UIGrass tile, string obid) in Tiles.FreeFrom(start.Cell).ToList().Zip(obids))
        {
            GameManager.NoteLoot(tile.Cell, obid);
            PieceManager.Instance.CreatePieceById(obid, tile, start);
            start.Locked = false;
        }
    }

    /// <summary>Puts a castle or a mine of this level on the first four tiles without a piece. Only the lower right one must be free of fog.</summary>
    public void CreateFourGrassPiece(string obid, int level)
    {
        UIGrass? anchor = Tiles.Free.FirstOrDefault(tile => Tiles.FourFrom(tile).ToList() is { Count: 4 } four && four.TrueForAll(each => each.Piece == null));
        if (anchor == null)
            Log.Error($"There is no free place for {obid}.");
        else
            PieceManager.Instance.FixCreatePieceById(obid, anchor, level);
    }

    /// <summary>The results of a merge: the first on the target, the others on the nearest free tiles. A merge always frees enough.</summary>
    private void CreatePieces(IEnumerable<MergeObject> results, UIGrass target)
    {
        UISketch? sketch = null;
        (MergeObject Data, UIGrass Tile)? highest = null;
        foreach (MergeObject data in results)
        {
            UIGrass? tile = FindEmptyGrass(target);
            if (tile == null)
            {
                Log.Error($"{data.obid} finds no room after a merge.");
                continue;
            }
            UIPiece piece = Put(data, tile);
            Save(piece);
            piece.MergeOperation();
            if (sketch == null && piece is UISketch { IsActive: false } house)
                sketch = house;
            if (data.level > (highest?.Data.level ?? 0))
                highest = (data, tile);
        }
        if (sketch != null)
            OnWaitShowBuildTime(sketch, () => OfferBuilding(sketch));
        if (highest is { } best)
            OfferFifthPiece(best.Data.obid, best.Tile);
    }

    private static bool OfferBuilding(UISketch sketch)
    {
        if (sketch.IsActive || sketch.IsUnderConstruction)
            return false;
        sketch.CheckBuildingTips();
        return true;
    }

    private bool HasRoom(MergeObject data, UIGrass tile) =>
        TilesBelow(data, tile) is var below && below.Count == data.size && below.TrueForAll(each => each.Piece == null);

    private UIPiece Put(MergeObject data, UIGrass tile)
    {
        UIPiece piece = UIPiece.Create(data, tile.PiecePlace);
        UpdatePiecePlace(tile, piece);
        return piece;
    }
}
