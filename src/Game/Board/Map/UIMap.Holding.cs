using Engine;

namespace Quillmere;

/// <content>A finger that rests on a piece shows its whole chain.</content>
public sealed partial class UIMap
{
    private const float SecondsOfHolding = 1;

    private float _heldFor;
    private UITouchLongPanelLogic? _longPanel;

    /// <summary>Counts how long the finger rests.</summary>
    private void Hold()
    {
        if (currentPiece == null || IsDraging || _longPanel != null || _finger is null || !IsStill(_finger))
            return;
        _heldFor += Time.Delta;
        if (_heldFor <= SecondsOfHolding)
            return;
        _heldFor = float.NegativeInfinity;
        if (currentPiece.IsPieceInCollection())
            _longPanel = UITouchLongPanelLogic.Create(currentPiece);
    }

    private void CloseLongTouchPanel()
    {
        _heldFor = 0;
        if (_longPanel != null)
            _longPanel.DoClose();
        _longPanel = null;
    }
}
