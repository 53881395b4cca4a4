using Engine;

namespace Quillmere;

/// <content>The counter of workers, whose plus leads to the extra worker.</content>
public sealed partial class UIFrameLogic
{
    /// <summary>The plus on the counter of workers.</summary>
    public Component AddWorkerSign => m_AddWorker;

    /// <summary>Shows the plus once the extra worker is on offer.</summary>
    public void ShowAddWorkerBtn() => m_AddWorker.Active = m_AddWorkerBtn.Active = DataExtraWorker.Instance.IsAddWorkerBtnActive();

    /// <summary><see cref="OverWindows"/> lifts the counter of workers over every veil; any other order puts it back.</summary>
    public void UpdateWorkerOrder(int order) => Lift(m_Worker, order == OverWindows);

    private static void OpenExtraWorker()
    {
        DataExtraWorker extra = DataExtraWorker.Instance;
        if (!extra.IsUseFree())
            Windows.ExtraWorkerBuy(ExtraWorkerOffers.Trial).Open();
        else if (!extra.IsHired)
            Windows.ExtraWorkerBuy(ExtraWorkerOffers.Regular).Open();
        else
            Windows.ExtraWorkerTime().Open();
        UIManager.Instance.CloseUI(ModuleEnum.UIExtraWorkerBuyGuideLogic);
    }
}
