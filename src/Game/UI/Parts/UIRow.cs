using Engine.UI;

namespace Quillmere;

/// <summary>
/// Base of the rows of a <see cref="RowList{TRow}"/>. A row is used again for other items, so it has one method that sets
/// every widget, whatever the item: no <c>if</c> without its <c>else</c>.
/// </summary>
public abstract class UIRow : UIPart
{
    /// <summary>
    /// Runs when the row's own button is clicked, or one of its view unless <see cref="OnClick"/> is overridden. The list
    /// clears it before each set-up, so a row never acts for an earlier item.
    /// </summary>
    public Action? Clicked { get; set; }

    internal void BindOwnButton()
    {
        if (Host.Get<Button>() is { } button)
            BindClick(button, () => Clicked?.Invoke());
    }

    protected override void OnClick(string name) => Clicked?.Invoke();
}
