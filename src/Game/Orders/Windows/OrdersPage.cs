namespace Quillmere;

/// <summary>The first tab of the order window: all orders in a row, and the selected one in detail.</summary>
public sealed partial class OrdersPage : UIPart
{
    private const int MaxOrderCount = 6;

    private string _selectedUid = "";

    /// <summary>Null while there is no order.</summary>
    public GameOrderData? Selected => DataGameOrder.Instance.GetOrder(_selectedUid);

    /// <summary>Shows this order in detail; null for the first one.</summary>
    public void Select(GameOrderData? order)
    {
        _selectedUid = order?.uid ?? "";
        Refresh();
    }

    public void Refresh()
    {
        IReadOnlyList<GameOrderData> orders = DataGameOrder.Instance.GetOrderList();
        GameOrderData? selected = Selected ?? (orders.Count > 0 ? orders[0] : null);
        _selectedUid = selected?.uid ?? "";

        m_Orders.Show(orders.Take(MaxOrderCount), (row, order) =>
        {
            row.ProcessOrderItem(order, isSelected: order == selected);
            row.Clicked = () => Select(order);
            if (order == selected)
                m_Details.MoveIndexImage(row.Transform);
        });
        m_NoOrders.Active = selected is null;
        m_Details.Active = selected is not null;
        if (selected is not null)
            m_Details.UpdateContentOrder(selected, cooked: Refresh);
    }

    /// <summary>Lets the ingredients of the selected order fly into its dish.</summary>
    public void FlyIngredients() => m_Details.FlyIngredients();
}
