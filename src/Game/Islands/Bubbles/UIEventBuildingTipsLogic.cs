using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>Floats over a sketch on an event island, and begins its construction for event energy.</summary>
public sealed class UIEventBuildingTipsLogic : UIEventBuildingTips
{
    private string _obid = "";
    private int _needTime;
    private int _level;
    private Func<bool> _cb = () => false;

    private static int Energy => DataEventLand.Instance.datasave.curEnergy;

    private int NeedEventEnergy => PieceManager.Instance.GetPieceById(_obid)?.exchangePrice.Values.FirstOrDefault() ?? 0;

    /// <param name="pos">On the board.</param>
    /// <param name="needTime">Seconds of the work.</param>
    /// <param name="obid">The building that it will be.</param>
    /// <param name="level">For the report.</param>
    /// <param name="cb">Begins the work, and closes the bubble; false: there is nothing to build, and nothing is to be paid.</param>
    public static UIEventBuildingTipsLogic Create(Vector2 pos, int needTime, string obid, int level, Func<bool> cb)
    {
        UIEventBuildingTipsLogic bubble = UIControl.Hover<UIEventBuildingTipsLogic>(pos);
        (bubble._needTime, bubble._obid, bubble._level, bubble._cb) = (needTime, obid, level, cb);
        return bubble;
    }

    protected override void OnCreate()
    {
        m_Countdown.ShowStill(_needTime);
        Listen(EventDefine.EVENT_ENERGY_UPDATED, _ => ShowPrice());
        ShowPrice();
    }

    protected override void OnClick(string name)
    {
        int price = NeedEventEnergy;
        if (Energy < price)
        {
            Shortage.OfEventEnergy();
            return;
        }
        if (!_cb())
            return;
        // Before the energy is taken, whose report repeats it.
        EventDefine.WORKER_WORKING_EVENT.Send(new GamingData.WorkerWorking(_obid, _level, price, Energy, _needTime));
        DataEventLand.Instance.UpdateEnergy(-price, onlyData: false, Define.CurrencyChangeType.BUILDING);
    }

    private void ShowPrice() => m_BuidlingBtn.Show(Define.Currency.EVENTENERGY, NeedEventEnergy, Energy);
}
