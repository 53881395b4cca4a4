using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>Floats over an open mine and sells a dig: how many are left, and what the next one costs.</summary>
public sealed class UIMineUnearthLogic : UIMineUnearth
{
    private Mine? _data;
    private Action _callback = () => { };

    private int Price => _data?.Row?.Price?.Amount ?? 0;

    /// <param name="position">Of the bubble's tip, on the board.</param>
    /// <param name="data">The mine.</param>
    /// <param name="callback">Begins the dig, and closes the bubble.</param>
    public static UIMineUnearthLogic Create(Vector2 position, Mine data, Action callback)
    {
        UIMineUnearthLogic bubble = UIControl.Hover<UIMineUnearthLogic>(position);
        (bubble._data, bubble._callback) = (data, callback);
        return bubble;
    }

    protected override void OnCreate()
    {
        (m_Digs.curValue, m_Digs.maxValue) = (_data?.DigsLeft ?? 0, _data?.Row?.Size ?? 0);
        m_Digs.ForceUpdate();
        m_MineBtn.Show(Define.Currency.ENERGY, Price, DataUser.Instance.dataUserSave.curEnergy);
    }

    protected override void OnClick(string name)
    {
        DataUserSave user = DataUser.Instance.dataUserSave;
        int price = Price;
        if (user.curEnergy < price)
        {
            Shortage.OfEnergy();
        }
        else if (user.curWorker <= 0)
        {
            GameManager.Instance.ShowTip(Tip.NoFreeWorker);
        }
        else
        {
            GamingData.WorkerWorking.Send(_data?.obid ?? "", _data?.level ?? 0, price);
            _callback();
            DataUser.Instance.UpdateEnergy(-price, onlyData: false, Define.CurrencyChangeType.MINE, _data?.obid);
        }
    }

    protected override void RemoveFromScene(float time) => Host.Destroy();
}
