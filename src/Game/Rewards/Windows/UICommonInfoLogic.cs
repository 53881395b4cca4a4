using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Tells which rewards something holds. It pays them only if its opener wants to hear of that.</summary>
public sealed class UICommonInfoLogic : UICommonInfo
{
    private string _title = "";
    private string _content = "";
    private Payout _loots = new([]);
    private Action? _callback;
    private bool _isClick;

    /// <param name="title">A text key.</param>
    /// <param name="content">A text key.</param>
    /// <param name="data">The rewards; null: there are none.</param>
    /// <param name="cb">With it there is a button that pays the rewards. Runs in that frame, and has to note that they are gone.</param>
    public static UICommonInfoLogic Create([ContentName(ContentKind.Text)] string title, [ContentName(ContentKind.Text)] string content, IReadOnlyDictionary<string, int>? data, Action? cb = null)
    {
        UICommonInfoLogic window = CreateUI<UICommonInfoLogic>(CoreUILayer.Guide);
        (window._title, window._content, window._loots, window._callback) = (title, content, new Payout(data), cb);
        return window;
    }

    protected override void OnCreate()
    {
        m_TitleText.Key = _title;
        m_ContentText.Key = _content;
        m_Rewards.Show(_loots.Shown);
        m_Paper.Active = !_loots.IsEmpty;
        m_OpenBtn.Active = _callback is not null;
        AddTimer(1, _ => _isClick = true);
    }

    protected override void OnClick(string name)
    {
        if (!_isClick)
            return;
        _isClick = false;
        _loots.PayFrom(m_Rewards.Transform.Position);
        _callback?.Invoke();
        OnClose();
    }
}
