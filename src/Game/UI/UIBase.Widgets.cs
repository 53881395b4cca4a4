using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;
using Quillmere;

namespace CorvellGame;

/// <content>
/// Short ways to widgets. The target is a widget, an object, a path in the window or an index of its view; a second path
/// leads on from there. A missing path or a widget of the wrong kind is logged as an error, and the window goes on.
/// Controllers need no paths: what they use stands in their view.
/// </content>
public abstract partial class UIBase
{
    internal const string ClickSound = "button_click";

    /// <summary>What the views call the buttons that close a window, the likeliest first.</summary>
    private static readonly string[] ClosingButtons = ["CloseBtn", "CloseExBtn", "Mask"];

    public SceneObject? FindChild(UITarget target, string? path = null) => target.FindIn(this, path);

    /// <summary>A component of the target; null if it has none of this kind, which is logged as an error.</summary>
    public T? GetUIControl<T>(UITarget target, string? path = null)
        where T : Component
    {
        SceneObject? found = FindChild(target, path);
        if (found == null)
            return null;
        T? control = found.Get<T>();
        if (control == null)
            WidgetMistakes.WrongKind<T>(this, found);
        return control;
    }

    public Label? GetTextMeshControl(UITarget target, string? path = null) => GetUIControl<Label>(target, path);

    /// <inheritdoc cref="GetTextMeshControl"/>
    public Label? GetTextControl(UITarget target, string? path = null) => GetTextMeshControl(target, path);

    public Image? GetImageControl(UITarget target, string? path = null) => GetUIControl<Image>(target, path);

    /// <inheritdoc cref="GetImageControl"/>
    public Image? GetRawImageControl(UITarget target, string? path = null) => GetImageControl(target, path);

    public Button? GetButtonControl(UITarget target, string? path = null) => GetUIControl<Button>(target, path);

    public Toggle? GetToggleControl(UITarget target, string? path = null) => GetUIControl<Toggle>(target, path);

    public ToggleGroup? GetToggleGroupControl(UITarget target, string? path = null) => GetUIControl<ToggleGroup>(target, path);

    public Slider? GetSliderControl(UITarget target, string? path = null) => GetUIControl<Slider>(target, path);

    public Dropdown? GetDropdownControl(UITarget target, string? path = null) => GetUIControl<Dropdown>(target, path);

    public InputField? GetInputFieldControl(UITarget target, string? path = null) => GetUIControl<InputField>(target, path);

    public ScrollView? GetScrollRectControl(UITarget target, string? path = null) => GetUIControl<ScrollView>(target, path);

    public Scrollbar? GetScrollbarControl(UITarget target, string? path = null) => GetUIControl<Scrollbar>(target, path);

    public CanvasGroup? GetCanvasGroupControl(UITarget target, string? path = null) => GetUIControl<CanvasGroup>(target, path);

    public RowLayout? GetHorizontalLayoutGroupControl(UITarget target, string? path = null) => GetUIControl<RowLayout>(target, path);

    public ColumnLayout? GetVerticalLayoutGroupControl(UITarget target, string? path = null) => GetUIControl<ColumnLayout>(target, path);

    public GridLayout? GetGridLayoutGroupControl(UITarget target, string? path = null) => GetUIControl<GridLayout>(target, path);

    public LayoutItem? GetLayoutElementControl(UITarget target, string? path = null) => GetUIControl<LayoutItem>(target, path);

    public FitToContent? GetContentSizeFitterControl(UITarget target, string? path = null) => GetUIControl<FitToContent>(target, path);

    public void SetTextMesh(UITarget target, string value, string? path = null)
    {
        Label? label = GetTextMeshControl(target, path);
        if (label != null)
            label.Text = value;
    }

    /// <inheritdoc cref="SetTextMesh"/>
    public void SetText(UITarget target, string value, string? path = null) => SetTextMesh(target, value, path);

    public void SetActive(UITarget target, bool value, string? path = null)
    {
        SceneObject? found = FindChild(target, path);
        if (found != null)
            found.Active = value;
    }

    /// <summary>Shows the picture of a piece or a thing, in the size and place that suit its cell.</summary>
    public void SetImageIcon(UITarget target, [ContentName(ContentKind.Sprite, Except = PictureNames.Shared)] string spriteName, string? path = null) =>
        SetIcon(GetImageControl(target, path), spriteName, SpritesManager.Instance.GetSpriteById, keepsX: true);

    /// <summary>The same for what belongs to event islands.</summary>
    public void SetLandImageIcon(UITarget target, [ContentName(ContentKind.Sprite, Except = PictureNames.Shared)] string spriteName, string? path = null) =>
        SetIcon(GetImageControl(target, path), spriteName, SpritesManager.Instance.GetLandSpriteById, keepsX: false);

    /// <summary>Does this, and nothing else, when the button is clicked. It clicks audibly unless <paramref name="audioId"/> is above 0.</summary>
    public void AddButtonClick(UITarget target, Action func, string? path = null, int audioId = -1)
    {
        Button? button = GetButtonControl(target, path);
        if (button == null)
            return;
        button.Clicked = () =>
        {
            if (UIIsClose())
                return;
            if (audioId <= 0)
                AudioManager.PlaySound(ClickSound);
            func();
        };
    }

    public void AddToggleChanged(UITarget target, Action<bool> func, string? path = null)
    {
        Toggle? toggle = GetToggleControl(target, path);
        if (toggle != null)
            toggle.Changed = UnlessClosed(func);
    }

    public void AddSliderChanged(UITarget target, Action<float> func, string? path = null)
    {
        Slider? slider = GetSliderControl(target, path);
        if (slider != null)
            slider.Changed = UnlessClosed(func);
    }

    /// <summary>Tells which option was chosen, from 0 on.</summary>
    public void AddDropdownChanged(UITarget target, Action<int> func, string? path = null)
    {
        Dropdown? dropdown = GetDropdownControl(target, path);
        if (dropdown != null)
            dropdown.Changed = UnlessClosed(func);
    }

    public void AddScrollChanged(UITarget target, Action<Vector2> func, string? path = null)
    {
        ScrollView? scrollView = GetScrollRectControl(target, path);
        if (scrollView != null)
            scrollView.Changed = UnlessClosed(func);
    }

    /// <summary>Tells each change of the text with false, and with true when the player leaves the field.</summary>
    public void AddInputFieldChanged(UITarget target, Action<string, bool> func, string? path = null)
    {
        InputField? field = GetInputFieldControl(target, path);
        if (field == null)
            return;
        field.Changed = UnlessClosed<string>(text => func(text, false));
        field.Ended = UnlessClosed<string>(text => func(text, true));
    }

    /// <summary>Takes something out of its turn in the drawing, such as an effect that shall lie over the rest of its window.</summary>
    public void SetOrderInLayer(UITarget target, int sortingOrder, string sortingLayerID)
    {
        SceneObject? found = FindChild(target);
        if (found != null)
            UIControl.SetSortingLayerAndRaycaster(found, 0, sortingOrder, sortingLayerID);
    }

    /// <summary>Does what a click on the close button does, or else on the mask. False if the player has neither.</summary>
    internal bool PressClose()
    {
        if (_view == null)
            return false;
        foreach (string closing in ClosingButtons)
        {
            foreach ((Component widget, string name) in _view.GetAll().Zip(_view.Names))
            {
                if (name != closing || !widget.Host.IsActiveInScene || widget.Host.Get<Button>() is not { Interactable: true } button)
                    continue;
                button.Clicked?.Invoke();
                return true;
            }
        }
        return false;
    }

    private Action<T> UnlessClosed<T>(Action<T> func) => value =>
    {
        if (!UIIsClose())
            func(value);
    };

    /// <summary>Leads what happens to the widgets of the view to the controller, by their names.</summary>
    private void BindUIEvent()
    {
        if (_view == null)
            return;
        foreach ((Component widget, string name) in _view.GetAll().Zip(_view.Names))
        {
            // A part may carry its Button beside its main component.
            switch (widget.Host.Get<Widget>())
            {
                case Button:
                    AddButtonClick(widget, () => Click(name));
                    break;
                case Toggle:
                    AddToggleChanged(widget, isOn => OnToggleChanged(name, isOn));
                    break;
                case Slider:
                    AddSliderChanged(widget, value => OnSliderChanged(name, value));
                    break;
                case Dropdown:
                    AddDropdownChanged(widget, option => OnDropdownChanged(name, option));
                    break;
                case InputField:
                    AddInputFieldChanged(widget, (text, isEnd) => OnInputFieldChanged(name, text, isEnd));
                    break;
            }
        }
    }

    private void Click(string name)
    {
        if (name is "Mask" or "CloseBtn")
        {
            ActiveClose();
            OnClose();
        }
        else
        {
            OnClick(name);
        }
    }

    private static void SetIcon(Image? image, string spriteName, Func<string, Sprite?> find, bool keepsX)
    {
        if (image == null)
            return;
        image.Sprite = find(spriteName);
        if (IconsManager.Instance.GetIconObject(spriteName) is { } icon)
            icon.Place(image, keepsX);
    }
}
