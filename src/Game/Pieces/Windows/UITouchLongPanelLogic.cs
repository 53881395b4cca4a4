using System.Numerics;
using CorvellGame;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>Shows the whole chain of a piece while the player's finger rests on it.</summary>
public sealed class UITouchLongPanelLogic : UITouchLongPanel
{
    private const float Seconds = 0.3f;
    private const float Scale = 0.7f;
    private const int CardsInRow = 6;

    /// <summary>Nearer to the edge its middle does not come.</summary>
    private static readonly Vector2 Farthest = new(400, 350);

    private UIPiece? _piece;
    private IReadOnlyList<string> _chain = [];
    private Vector2 _start;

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
        Move(_start, 0.05f, alpha: 0).Done(OnClose);
    }

    protected override void OnCreate()
    {
        UIPiece? pressed = _piece;
        if (pressed == null)
            return;
        ItemProcess(pressed);
        SetPosition(UIControl.GameToUiPosition(pressed.Transform.Position));
    }

    /// <summary>One card for each piece of the chain. That they all exist is up to the content check.</summary>
    private void ItemProcess(UIPiece pressed)
    {
        m_Content.Columns = Math.Min(CardsInRow, _chain.Count);
        m_Cards.Show(_chain.Index(), (card, link) =>
            card.Show(link.Item, link.Index, pressed, isLast: link.Index == _chain.Count - 1, endsLine: (link.Index + 1) % CardsInRow == 0));
    }

    /// <summary>Grows out of the piece, to above it if there is room.</summary>
    private void SetPosition(Vector2 place)
    {
        _start = place;
        float distance = (m_ListItem.RectTransform.Size.Y * Scale / 2) + 110;
        float y = place.Y + distance >= Farthest.Y ? place.Y - distance : place.Y + distance;
        m_ListItem.Transform.LocalPosition = place;
        m_ListItem.Transform.SetScale(0.05f);
        m_ListItem.Host.Require<CanvasGroup>().Alpha = 0;
        float widest = Math.Max(0, (Screen.Size.X / Screen.Ratio / 2) - (m_ListItem.RectTransform.Size.X * Scale / 2) - 20);
        float x = Math.Clamp(place.X, -Math.Min(widest, Farthest.X), Math.Min(widest, Farthest.X));
        Move(new Vector2(x, Math.Clamp(y, -Farthest.Y, Farthest.Y)), Scale, alpha: 1);
    }

    private Tween Move(Vector2 place, float scale, float alpha)
    {
        m_ListItem.Transform.ScaleTo(scale, Seconds);
        m_ListItem.Host.Require<CanvasGroup>().FadeTo(alpha, Seconds);
        return m_ListItem.Transform.LocalMoveTo(place, Seconds);
    }
}
