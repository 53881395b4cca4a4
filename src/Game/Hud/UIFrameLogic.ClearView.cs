/*
 * The free area is measured in this screen's own coordinates, between the side columns and between
 * the remove button and the coin counter, and its two corners are then converted to game
 * positions.
 */
using System.Numerics;
using Engine;

namespace Quillmere;

/// <content>How much of the island it leaves free.</content>
public sealed partial class UIFrameLogic
{
    /// <summary>What stands clear does not touch the quests and offers either.</summary>
    private const float RoomBesideColumns = 16;

    /// <inheritdoc/>
    public Rect ClearView
    {
        get
        {
            Rect whole = RectTransform.Area;
            float left = m_Left.Active && taskIsOpen && m_TaskItems.Count > 0 ? BoundsOf(m_TaskItems[0]).Right : whole.X;
            // Inactive columns are skipped, and the screen's edge keeps Min from running on an
            // empty sequence. With columns starting at 800 and 850, the result is 800, and the
            // margin makes it 784.
            float right = new Component[] { m_MainEvents, m_SpecialOfferFrame, m_PurchasePackageBtnList }
                .Where(column => column.Active).Select(column => BoundsOf(column).X).Append(whole.Right).Min();
            return Rect.Around([OnBoard(left + RoomBesideColumns, BoundsOf(m_Remove).Top), OnBoard(right - RoomBesideColumns, BoundsOf(m_Coins).Y)]);

            Rect BoundsOf(Component widget) => widget.RectTransform.BoundsIn(Transform);

            Vector2 OnBoard(float x, float y) => UIControl.UiToGamePosition(Transform.ToWorld(new Vector2(x, y)));
        }
    }
}
