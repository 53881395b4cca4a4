/*
 * Connects touches and keys with an EditedText, which holds letters and caret, and an InputLine,
 * which draws them. A click or drag registers the field with EditedField, which from then on sends
 * typed text to Type and keys to Press, and calls Leave when editing ends. Whatever can alter the
 * text runs through Change, which redraws and tells Changed; mere moves of the caret only need
 * Show. The InputLine exists from Prepare on, and until then the text waits in EditedText.
 */
using System.Numerics;
using Engine.Drawing;

namespace Engine.UI;

/// <summary>A line of text that the player can edit.</summary>
public sealed class InputField : Widget, IPointerClick, IPointerDrag
{
    /// <summary>From the edges of the field to the text.</summary>
    private const float Padding = 20;

    private readonly EditedText _text = new();
    private string _font = "";
    private Label? _hint;
    private InputLine? _line;

    /// <summary>Tells the new text, whoever changed it.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Tells the text when the player leaves the field.</summary>
    public Action<string>? Ended { get; set; }

    public string Text
    {
        get => _text.Text;
        set => Change(() => _text.Text = value);
    }

    /// <summary>How many letters the player can type; 0: any number.</summary>
    public int MaxLength
    {
        get => _text.MaxLength;
        set
        {
            MustLive();
            // Only typing heeds the limit: a text set by code may be longer, and letters already
            // there stay when the limit drops below their number.
            _text.MaxLength = value;
        }
    }

    /// <summary>A font of Fonts.xml; without one it is "body".</summary>
    [ContentName(ContentKind.Font)]
    public string Font
    {
        get => _font;
        set
        {
            MustLive();
            _font = value;
            if (_line is not null)
                _line.Label.Font = value;
        }
    }

    /// <summary>Is seen while the field is empty.</summary>
    public Label? Hint
    {
        get => _hint;
        set
        {
            MustLive();
            _hint = value;
            Show();
        }
    }

    private bool IsEdited { get; set; }

    void IPointerClick.OnPointerClick(Touch touch)
    {
        if (!Interactable)
            return;
        Edit();
        // Measured before Show, while the line still stands where the player saw it when clicking.
        int place = PlaceAt(touch.Position);
        if (touch.ClickCount == 1)
            _text.MoveTo(place, selects: IsHeld(Key.Shift));
        else if (touch.ClickCount == 2)
            _text.SelectWord(place);
        else
            _text.SelectAll();
        Show();
    }

    /// <summary>
    /// Drags that go mainly up or down are left to the objects above, such as a scroll view around
    /// the field.
    /// </summary>
    bool IPointerDrag.TakesDrag(Vector2 direction) => Interactable && MathF.Abs(direction.X) > MathF.Abs(direction.Y);

    void IPointerDrag.OnDragBegin(Touch touch)
    {
        Edit();
        // Fixes one end of the selection where the touch started; Select then moves only the other
        // end, the caret.
        _text.MoveTo(PlaceAt(touch.Start), selects: false);
        Select(touch);
    }

    void IPointerDrag.OnDrag(Touch touch) => Select(touch);

    void IPointerDrag.OnDragEnd(Touch touch)
    {
    }

    internal void Type(string text) => Change(() => _text.Type(text));

    internal void Press(Key key)
    {
        bool isCommand = IsHeld(Key.Command);
        bool selects = IsHeld(Key.Shift);
        switch (key)
        {
            case Key.Escape or Key.Enter:
                World.Current.Service<EditedField>().End();
                break;
            case Key.Backspace:
                Change(() => _text.Erase(-1, isCommand));
                break;
            case Key.Delete:
                Change(() => _text.Erase(1, isCommand));
                break;
            case Key.Left:
                _text.Step(-1, isCommand, selects);
                break;
            case Key.Right:
                _text.Step(1, isCommand, selects);
                break;
            case Key.Home or Key.Up:
                _text.MoveTo(0, selects);
                break;
            case Key.End or Key.Down:
                _text.MoveTo(_text.Length, selects);
                break;
            case Key.A when isCommand:
                _text.SelectAll();
                break;
            // With nothing selected, neither key touches what was copied before.
            case Key.C or Key.X when isCommand && _text.Selected.Length > 0:
                App.Copy(_text.Selected);
                // Something is selected here, so Erase removes just that, and its direction does
                // not matter.
                if (key == Key.X)
                    Change(() => _text.Erase(1));
                break;
        }
        Show();
    }

    /// <summary>The player edits something else now, or nothing.</summary>
    internal void Leave()
    {
        // Must come before Show, which hides caret and selection by it. EditedField has already
        // let go of the field by now, and Ended is told even if the text is the same as before.
        IsEdited = false;
        Show();
        Ended?.Invoke(Text);
    }

    /// <summary>
    /// Does nothing while another field is the edited one.
    /// </summary>
    protected override void OnSwitchedOff() => World.Current.Service<EditedField>().End(this);

    private protected override void Prepare()
    {
        _line = new InputLine(Host, Padding);
        _line.Label.Font = _font;
        Show();
    }

    private static bool IsHeld(Key key) => World.Current.Service<KeyStates>().IsHeld(key);

    private void Edit()
    {
        // Begin comes first: ending the former field calls TypeInto(null), which would otherwise
        // undo the TypeInto below.
        World.Current.Service<EditedField>().Begin(this);
        IsEdited = true;
        World.Current.Backend.TypeInto(RectTransform.Area.Under(Transform.WorldMatrix * Canvas.Around(Transform)!.Eye.View)); // It was touched, so a canvas draws it.
    }

    private void Select(Touch touch)
    {
        _text.MoveTo(PlaceAt(touch.Position), selects: true);
        Show();
    }

    private int PlaceAt(Vector2 screenPoint) => _line!.PlaceAt(World.Current.ScreenToWorld(Host, screenPoint)); // It was touched, so it is prepared.

    private void Change(Action change)
    {
        MustLive();
        // Compared afterwards, so that Backspace before the first letter, or typing into a full
        // field, tells nobody.
        string before = Text;
        change();
        if (Text == before)
            return;
        Show();
        // Comes last, when the field already shows the new text. A handler that sets Text gets
        // here again, until the text no longer changes.
        Changed?.Invoke(Text);
    }

    private void Show()
    {
        _line?.Show(_text, IsEdited);
        if (_hint != null)
            _hint.Active = _text.Length == 0;
    }
}
