using System.Numerics;

namespace Quillmere;

/// <content>Free tiles.</content>
public sealed partial class UIMap
{
    /// <summary>Free tiles for pieces of this name, in the order in which they are taken: beside a group of their kind that the player sees.</summary>
    public IEnumerable<UIGrass> FindEmptyGrass(UIGrass grass, string obid, int count) =>
        Tiles.FreeFrom(DropRules.Anchor(Tiles, grass, GetAllVisibleGrassesByObid(obid), count).Cell);

    /// <summary>The free tile nearest to a place of the world.</summary>
    public UIGrass? GetGrassWithMinDis(Vector2 startPos)
    {
        Vector2 place = BoardGrid.ToGrid(startPos);
        return Tiles.Free.MinBy(tile => Vector2.DistanceSquared(new Vector2(tile.Cell.x, tile.Cell.y), place));
    }

    /// <summary>Room for a castle or a mine: its lower right tile.</summary>
    private UIGrass? FindFourFree(GridCell near) =>
        Tiles.FreeFrom(near).FirstOrDefault(tile => Tiles.FourFrom(tile).ToList() is { Count: 4 } four && four.TrueForAll(BoardTiles<UIGrass>.IsFree));
}
