using Engine;

namespace Quillmere;

/// <content>A finger that rests on a piece shows its whole chain.</content>
public abstract partial class PieceBoard<TTile, TPiece>
{
    private const float SecondsOfHolding = 1;

    private float _heldFor;
    private Action? _closeLongPanel;

    /// <summary>Shows the chain of a piece on which the finger has rested, if this board does so for its kind.</summary>
    /// <returns>What closes it again; null: nothing is shown.</returns>
    protected abstract Action? OpenLongTouchPanel(TPiece piece);

    /// <summary>Counts how long the finger rests.</summary>
    private void Hold()
    {
        if (currentPiece == null || Clicked != currentPiece || IsDraging || _finger is null || !IsStill(_finger))
            return;
        _heldFor += Time.Delta;
        if (_heldFor <= SecondsOfHolding)
            return;
        _heldFor = float.NegativeInfinity;
        _closeLongPanel = OpenLongTouchPanel(currentPiece);
    }

    private void CloseLongTouchPanel()
    {
        _heldFor = 0;
        _closeLongPanel?.Invoke();
        _closeLongPanel = null;
    }
}
