namespace Quillmere;

/// <summary>One order in the row at the top of the order window.</summary>
public sealed partial class OrderRow : UIRow
{
    public void ProcessOrderItem(GameOrderData order, bool isSelected)
    {
        m_Selected.Active = isSelected;
        m_Unselected.Active = !isSelected;
        m_Dish.Sprite = SpritesManager.Instance.GetSpriteById(order.uid);
        m_Contents.Show(DishContents.Of(order));
        m_ReadyMark.Active = order.State == OrderState.Ready;
        m_CookingMark.Active = order.State == OrderState.Cooking;
        m_CanCookMark.Active = order.State == OrderState.CanCook;
    }
}
