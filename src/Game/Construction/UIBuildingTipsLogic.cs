using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>Floats over something that waits to be built: how long it takes, and a button that sends a worker.</summary>
public sealed class UIBuildingTipsLogic : UIBuildingTips
{
    private int _needTime;
    private Action _cb = () => { };
    private Action? _redWorkercb;

    /// <param name="position">On the board.</param>
    /// <param name="needTime">Seconds of the work.</param>
    /// <param name="cb">Begins it, and closes the bubble.</param>
    /// <param name="redWorkercb">Calls a red worker; null: none is offered.</param>
    public static UIBuildingTipsLogic Create(Vector2 position, int needTime, Action cb, Action? redWorkercb = null)
    {
        UIBuildingTipsLogic bubble = UIControl.Hover<UIBuildingTipsLogic>(position);
        (bubble._needTime, bubble._cb, bubble._redWorkercb) = (needTime, cb, redWorkercb);
        return bubble;
    }

    protected override void OnCreate() => m_Countdown.ShowStill(_needTime);

    protected override void OnClick(string name)
    {
        if (name == Buttons.BuidlingFinishedBtn)
        {
            _redWorkercb?.Invoke();
            return;
        }
        if (DataUser.Instance.dataUserSave.curWorker > 0)
        {
            _cb();
            return;
        }
        GameManager.Instance.ShowTip(Tip.NoFreeWorker);
        Utils.DebugLog(EventDefine.DebugType.DATA_INFO, "工人不足");
    }
}
