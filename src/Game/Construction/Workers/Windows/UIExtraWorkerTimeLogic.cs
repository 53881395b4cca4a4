/*
 * Counts down to the end of the hire, read once when the window is made, and closes when that time
 * comes or on any click it receives.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>Shows how long the extra worker stays.</summary>
public sealed class UIExtraWorkerTimeLogic : UIExtraWorkerTime
{
    public static UIExtraWorkerTimeLogic Create() => CreateUI<UIExtraWorkerTimeLogic>(CoreUILayer.Popup);

    protected override void OnCreate()
    {
        m_Countdown.Format = Utils.GetWorkerDayTimeText;
        m_Countdown.RunUntil(DataExtraWorker.Instance.GetDataWorker().endTime, ended: OnClose);
    }

    protected override void OnClick(string name) => OnClose();
}
