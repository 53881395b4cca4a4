/*
 * Shows the text given to Create; a click, whatever its name, leads to OnClose, which runs the
 * optional callback after the base class has closed.
 */
using Quillmere;

namespace CorvellGame;

/// <summary>A paragraph that explains something.</summary>
public sealed class UIExplainLogic : UIExplain
{
    private string _text = "";
    private Action? _closed;

    public static UIExplainLogic Create(string desc, Action? cb = null)
    {
        UIExplainLogic window = CreateUI<UIExplainLogic>(CoreUILayer.Guide);
        (window._text, window._closed) = (desc, cb);
        return window;
    }

    public override void OnClose()
    {
        base.OnClose();
        Action? closed = _closed;
        // Emptied before the call, so a repeated OnClose, even from inside the callback, can't run
        // it twice.
        _closed = null;
        closed?.Invoke();
    }

    protected override void OnCreate() => m_Desc.Text = _text;

    protected override void OnClick(string name) => OnClose();
}
