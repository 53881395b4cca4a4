using CorvellGame;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>
/// Base of what has a <c>view</c> but is no window: a page, a row, a counter. Declare the class <c>partial</c> and make it the
/// element that carries the view, anywhere in a template: <c>&lt;OrderPage view="Dish=Img/Icon CookBtn"&gt;</c>. The build
/// adds the fields <c>m_Dish</c> and <c>m_CookBtn</c>, which are set before <c>OnAdded</c>, and <c>Buttons.CookBtn</c>.
/// </summary>
public abstract class UIPart : Component, IViewPart
{
    void IViewPart.Bind(IReadOnlyList<Component> widgets, IReadOnlyList<string> names)
    {
        BindUI(widgets);
        for (int i = 0; i < widgets.Count; i++)
        {
            string name = names[i];
            if (widgets[i].Host.Get<Button>() is { } button)
                BindClick(button, () => OnClick(name));
        }
    }

    /// <summary>Written by the build: puts the widgets of the view into their fields.</summary>
    protected virtual void BindUI(IReadOnlyList<Component> widgets)
    {
    }

    /// <summary>A button of the view was clicked. As in a window it has clicked audibly, and nothing comes once the window closes.</summary>
    /// <remarks>A button that the view of the window lists too goes to the window instead.</remarks>
    protected virtual void OnClick(string name)
    {
    }

    private protected void BindClick(Button button, Action action) => button.Clicked = () =>
    {
        if (Host.GetInParents<UIBase>() is { } window && window.UIIsClose())
            return;
        AudioManager.PlaySound(UIBase.ClickSound);
        action();
    };
}
