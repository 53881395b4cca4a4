using CorvellGame;

namespace Quillmere;

/// <content>The button of the kitchen tells when something can be done there.</content>
public sealed partial class UIFrameLogic
{
    /// <summary>Green: a dish is ready. Red: one can be cooked.</summary>
    public void ProcessOrderRedPoint()
    {
        bool isReady = DataGameOrder.Instance.GetOrderWithNoReward().Count > 0;
        SetActive(m_Order, isReady, "GreenPoint");
        SetActive(m_Order, isReady, "effects_UIbtnbgglow");
        SetActive(m_Order, !isReady && GuideManager.Instance.ShowsOrders && DataGameOrder.Instance.GetOrderCanMake() is not null, "RedPoint");
    }

    private void ListenToOrders()
    {
        Listen(EventDefine.ORDER_REDPOINT, ProcessOrderRedPoint);
        Listen(EventDefine.GUIDE_FINISHED, ProcessOrderRedPoint);
        // Whoever has harvested something is asked for a dish with it.
        Listen(EventDefine.UPDATE_PLANT_ORDER, (_, _) => GameOrderManager.Instance.CreateOrder());
    }
}
