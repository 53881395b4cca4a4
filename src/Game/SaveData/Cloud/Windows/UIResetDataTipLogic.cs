using CorvellGame;

namespace Quillmere;

/// <summary>Tells the player that he has to begin anew, or afterwards what he gets for it.</summary>
public sealed class UIResetDataTipLogic : UIResetDataTip
{
    private string _content = "";
    private MessageType _type;
    private Action? _ok;

    public enum MessageType
    {
        Reset = 0,
        Reward = 1,
    }

    public static UIResetDataTipLogic Create(string content, MessageType messageType, Action? ok)
    {
        UIResetDataTipLogic window = CreateUI<UIResetDataTipLogic>(CoreUILayer.Notice);
        (window._content, window._type, window._ok) = (content, messageType, ok);
        return window;
    }

    protected override void OnCreate()
    {
        // The text moves up by itself when the reward below it is shown.
        m_TaskReward.Active = _type == MessageType.Reward;
        m_EnergyGo.Show(ShownReward.Of(Define.Currency.ENERGY, StorageManager.EnergyForReset));
        m_DiamondGo.Show(ShownReward.Of(Define.Currency.CRYSTAL, StorageManager.CrystalsForReset));
        if (_content.Length > 0)
            m_Content.Text = _content;
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.OKBtn)
            _ok?.Invoke();
        OnClose();
    }
}
