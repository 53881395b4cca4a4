using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>A built castle and what its gate gives. It opens the gate for energy, or ends the wait for crystals.</summary>
public sealed class UICastleWaitCollectLogic : UICastleWaitCollect
{
    private Action? _callback;
    private Action? _callback2;
    private Castle? _castle;
    private bool _isCollect;

    private Castle Castle => _castle ?? throw new InvalidOperationException($"The window was not made by {nameof(Create)}.");

    private int NeedDiamond => ConstantsManager.Instance.CalBaseDayKillCdNeedDiamond(GateRules.SecondsLeft(Castle));

    /// <param name="callback">Ends the wait.</param>
    /// <param name="callback2">Opens the gate, once the energy is paid.</param>
    /// <param name="castle">The time that is left is read from it.</param>
    /// <param name="isCollect">The gate can be opened; else the window shows the wait, and closes at its end.</param>
    public static UICastleWaitCollectLogic Create(Action? callback, Action? callback2, Castle castle, bool isCollect)
    {
        UICastleWaitCollectLogic window = CreateUI<UICastleWaitCollectLogic>(CoreUILayer.Normal);
        (window._callback, window._callback2, window._castle, window._isCollect) = (callback, callback2, castle, isCollect);
        return window;
    }

    protected override void OnCreate()
    {
        m_TitleText.Text = Texts.Get(PieceManager.NameKeyOf(Castle.obid));
        m_Portrait.Show(Castle);
        RefreshDropItem();
        (m_Collect.Active, m_Refresh.Active) = (_isCollect, !_isCollect);
        if (_isCollect)
            GatePrice.Show(this, m_CollectBtn, GateRules.Rule(Castle));
        else
            m_RefreshTime.RunFor(GateRules.SecondsLeft(Castle), ended: EndWait, ticked: _ => CalDiamond());
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.Icon)
        {
            OnClose();
            Windows.CastleBuildTips(_callback, _callback2, Castle, _isCollect).Open();
        }
        else if (_isCollect)
        {
            Collect();
        }
        else if (NeedDiamond is > 0 and int price)
        {
            Windows.SpendDiamondBox(() => Refresh(price), price, "window.castle.refresh").Open();
        }
        else
        {
            EndWait();
        }
    }

    private void RefreshDropItem()
    {
        IEnumerable<string>? drops = PieceManager.Instance.GetCastleById($"{Castle.obid}_{Castle.level}")?.pieceWeights.Keys;
        m_Drops.Show(drops ?? [], (row, obid) => row.Show(obid));
    }

    private void CalDiamond() => m_CollectBtn.Show(Define.Currency.CRYSTAL, NeedDiamond, DataUser.Instance.dataUserSave.crystal);

    private void Collect()
    {
        if (!GatePrice.Pay(Castle.obid, Castle.level, GateRules.Rule(Castle)))
            return;
        _callback2?.Invoke();
        EventDefine.USE_CASTLE.Send(Castle);
        OnClose();
    }

    /// <summary>Time may have passed over the question, so the price is read anew. It is never more than the player agreed to.</summary>
    private void Refresh(int agreed)
    {
        if (UIIsClose())
            return;
        int price = Math.Min(agreed, NeedDiamond);
        if (DataUser.Instance.dataUserSave.crystal < price)
        {
            if (Shortage.OfCrystals())
                OnClose();
            return;
        }
        if (price > 0)
        {
            GamingData.WorkerRubyTiming.Send("main");
            DataUser.Instance.UpdateCrystal(-price, onlyData: false, Define.CurrencyChangeType.SPEEDUP, "castleCollect");
        }
        EndWait();
    }

    private void EndWait()
    {
        _callback?.Invoke();
        // A question about the price may still be open.
        UIManager.Instance.CloseUI(ModuleEnum.UISpendDiamondBoxLogic);
        OnClose();
    }
}
