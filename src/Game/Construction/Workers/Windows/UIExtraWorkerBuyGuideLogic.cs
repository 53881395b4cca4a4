using CorvellGame;

namespace Quillmere;

/// <summary>Points at the button that hires the extra worker. The main screen closes it when that button is pressed.</summary>
public sealed class UIExtraWorkerBuyGuideLogic : UIExtraWorkerBuyGuide
{
    private bool _isInFront;

    /// <returns>Null while the main island is not shown: only there the button can be pressed.</returns>
    public static UIExtraWorkerBuyGuideLogic? Create() => UIMap.Current == null ? null : CreateUI<UIExtraWorkerBuyGuideLogic>(CoreUILayer.Guide);

    public override void OnClose()
    {
        OrderCounter(0);
        base.OnClose();
        DataExtraWorker.Instance.EndGuide();
    }

    // Each frame, because the counter moves when the screen changes its shape, and what comes up over the guide covers it too.
    protected override void OnLateFrame()
    {
        bool isInFront = LayerManager.Instance.GetFrontWindow() == this;
        if (isInFront != _isInFront)
            OrderCounter(isInFront ? UIFrameLogic.OverWindows : 0);
        _isInFront = isInFront;
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen != null)
            m_Pointer.Position = screen.AddWorkerSign.Transform.Position;
    }

    private static void OrderCounter(int order)
    {
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen != null)
            screen.UpdateWorkerOrder(order);
    }
}
