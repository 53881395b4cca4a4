using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Paints the main island, and fills it with houses to see how a full one plays. The houses do not ask for fog.</summary>
public static class DevTools
{
    private const int SideOfPicture = 6400;

    /// <summary>Writes what the board's camera shows as a large picture into the data folder, and says so when it is done.</summary>
    public static void MakeBackground() => Routine.Run(MakeBackgroundSteps());

    /// <summary>One small house jumps onto any tile without a piece, and the view follows.</summary>
    public static void RandomPiece(UIMap board)
    {
        List<UIGrass> empty = [.. board.grassList.Where(tile => tile.Piece == null)];
        if (empty.Count == 0)
            return;
        UIGrass end = empty[RandomUtils.Range(0, empty.Count - 1)];
        UIGrass? start = board.GetGrassWithMinDis(Camera.Main.Transform.Position);
        UIPiece? piece = board.CreatePieceToMap(House(Define.BuildingType.C, highest: 3), end);
        if (piece != null)
            board.PieceJump(piece, start == null ? end : start, end, cameraFollow: true);
    }

    /// <summary>Houses in turn on the tiles from 200 to 699, in place of what stands there. A board without an empty tile stays as it is.</summary>
    public static void RandomPiece2(UIMap board)
    {
        if (board.grassList.All(tile => tile.Piece != null))
            return;
        for (int i = 201; i <= 699; i += 2)
            Replace(board, i, House(Define.BuildingType.C, highest: 8));
        for (int i = 200; i <= 698; i += 2)
            Replace(board, i, House(Define.BuildingType.A, highest: 6));
    }

    private static IEnumerator<Wait> MakeBackgroundSteps()
    {
        yield return Wait.Frame;
        Func<Picture> paint = Camera.Main.Paint(SideOfPicture, SideOfPicture);
        string file = Path.Combine(App.DataFolder, "background.png");
        Background.Run(
            () =>
            {
                paint().Save(file);
                return file;
            },
            GameManager.Instance.ShowTip);
    }

    /// <summary>It does not count as new, so that nothing is paid for it.</summary>
    private static Building House(Define.BuildingType type, int highest) => new(type, RandomUtils.Range(1, highest)) { newCreatePiece = false };

    private static void Replace(UIMap board, int index, Building house)
    {
        if (index >= board.grassList.Count)
            return;
        UIGrass tile = board.grassList[index];
        if (tile.Piece != null)
            tile.Piece.StopWork();
        tile.RemovePiece(destroy: true);
        board.CreatePieceToMap(house, tile);
    }
}
