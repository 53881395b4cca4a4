using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>The order button shows when an order can be cooked or collected.</content>
public sealed partial class UIFrameLogic
{
    /// <summary>The button that ingredients fly to, and the picture on it.</summary>
    public (Component Panel, Component Icon) OrderButton => (m_Order, m_OrderIcon);

    /// <summary>Green: a dish is ready. Red: one can be cooked.</summary>
    public void ProcessOrderRedPoint()
    {
        bool isReady = DataGameOrder.Instance.GetOrderWithNoReward().Count > 0;
        m_OrderGreenPoint.Active = m_OrderGlow.Active = isReady;
        m_OrderRedPoint.Active = !isReady && UICharacter.CanShowTips() && DataGameOrder.Instance.GetOrderCanMake() is not null;
    }

    /// <summary>Lifts the order button over all windows while bought ingredients fly to it.</summary>
    public void OnHighlightShowOrder() => Lift(m_Order, isOver: true);

    public void OnNormalShowOrder() => Lift(m_Order, isOver: false);

    private void ListenToOrders()
    {
        Listen(EventDefine.ORDER_REDPOINT, ProcessOrderRedPoint);
        Listen(EventDefine.GUIDE_FINISHED, ProcessOrderRedPoint);
        // A new ingredient may make a new order possible.
        Listen(EventDefine.UPDATE_PLANT_ORDER, (_, _) => GameOrderManager.Instance.CreateOrder());
    }
}
