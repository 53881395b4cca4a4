using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Ends the hint about the view once the player has both dragged the island and zoomed.</summary>
public sealed class LookHint : Component
{
    private bool _hasDragged;
    private bool _hasZoomed;

    protected override void OnFrame()
    {
        GameBoard? board = GameBoard.Shown;
        if (board == null || UIManager.Instance.IsBoardCovered)
            return;
        _hasZoomed |= Fingers.Pinch is not null;
        _hasDragged |= Fingers.All is [var finger] && finger.Position != finger.Last && board.IsCanMove();
        if (!_hasZoomed || !_hasDragged)
            return;
        Enabled = false;
        Host.Require<GuidePopup>().Close();
    }
}
