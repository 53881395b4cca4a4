using CorvellGame;

namespace Quillmere;

/// <summary>Shows the whole chain of a piece while the player's finger rests on it.</summary>
public sealed class UITouchLongPanelLogic : UITouchLongPanel
{
    private UIPiece? _piece;
    private IReadOnlyList<string> _chain = [];

    private ChainPopup Popup => m_ListItem.Host.GetOrAdd<ChainPopup>();

    /// <summary>Null if the codex has no chain of it.</summary>
    public static UITouchLongPanelLogic? Create(UIPiece piece)
    {
        if (CollectionManager.Instance.GetCollectionObjectList(piece.obid) is not { Count: > 0 } chain)
            return null;
        UITouchLongPanelLogic panel = CreateUI<UITouchLongPanelLogic>(CoreUILayer.Normal);
        (panel._piece, panel._chain) = (piece, chain);
        return panel;
    }

    /// <summary>Goes back into its piece.</summary>
    public void DoClose()
    {
        if (UIIsClose())
            return;
        Popup.Shrink().Done(OnClose);
    }

    protected override void OnCreate()
    {
        UIPiece? pressed = _piece;
        if (pressed == null)
            return;
        ItemProcess(pressed);
        Popup.GrowBeside(UIControl.GameToUiPosition(pressed.Transform.Position));
    }

    /// <summary>One card for each piece of the chain. That they all exist is up to the content check.</summary>
    private void ItemProcess(UIPiece pressed)
    {
        m_Content.Columns = Math.Min(ChainLink.InRow, _chain.Count);
        m_Cards.Show(ChainLink.Of(_chain), (card, link) => card.Show(link, pressed));
    }
}
