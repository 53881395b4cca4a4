using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Floats over something that waits to be built: how long it takes, and a button that sends a worker.</summary>
public sealed class UIBuildingTipsLogic : UIBuildingTips
{
    /// <summary>The wide bubble stands higher, over the red worker's flag.</summary>
    private const float LiftWithRedWorker = 30;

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
        if (redWorkercb is not null && IsRedWorkerNeeded(needTime))
            bubble.OfferRedWorker(position);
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

    /// <summary>None of the player's own workers is free, and an idle red worker holds enough.</summary>
    private static bool IsRedWorkerNeeded(int needTime) =>
        DataUser.Instance.dataUserSave.curWorker <= 0 && UIControl.Shown.Board is UIMap board && UIBoostWR.FirstWho(board.GetAllBoostWR5Pieces(), needTime) != null;

    private void OfferRedWorker(Vector2 position)
    {
        var more = new Vector2(m_RedWorker.Size.X, 0);
        m_RedWorker.Active = true;
        m_Border.Host.Require<Image>().Sprite = Sprites.Get("img_map_bubble_long2");
        m_Border.RectTransform.Size += more;
        RectTransform.Size += more;
        Host.Require<Bubble>().MoveTo(position + new Vector2(0, LiftWithRedWorker));
    }
}
