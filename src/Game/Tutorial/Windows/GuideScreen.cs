namespace Quillmere;

/// <summary>What the windows of the lessons do so that the player looks at the board.</summary>
internal static class GuideScreen
{
    public static void ShowFrame(bool isShown)
    {
        UIFrameLogic? frame = UIFrameLogic.instance;
        if (frame != null)
            frame.HideOrShowAll(isShown);
    }

    public static void ClosePlantBubbles()
    {
        UIMap? board = UIMap.Current;
        if (board == null)
            return;
        foreach (UIPiece plant in board.GetAllPlantPieces())
            plant.CloseLootsTips();
    }
}
