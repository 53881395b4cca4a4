using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Tells which rewards something holds. It pays nothing.</summary>
public sealed class UICommonInfoLogic : UICommonInfo
{
    private string _title = "";
    private string _content = "";
    private Payout _loots = new([]);

    /// <param name="title">A text key.</param>
    /// <param name="content">A text key.</param>
    /// <param name="data">The rewards; null: there are none.</param>
    public static UICommonInfoLogic Create([ContentName(ContentKind.Text)] string title, [ContentName(ContentKind.Text)] string content, IReadOnlyDictionary<string, int>? data)
    {
        UICommonInfoLogic window = CreateUI<UICommonInfoLogic>(CoreUILayer.Guide);
        (window._title, window._content, window._loots) = (title, content, new Payout(data));
        return window;
    }

    protected override void OnCreate()
    {
        m_TitleText.Key = _title;
        m_ContentText.Key = _content;
        m_Rewards.Show(_loots.Shown);
        m_Paper.Active = !_loots.IsEmpty;
    }
}
