/*
 * Builds a clipped view and in it a line that holds the selection bar, the label and the caret
 * bar. Show places the bars by adding up the label's advances, and PlaceAt goes the other way,
 * from a point to a place between letters. Moving the line scrolls all three together. Its
 * position is kept from one Show to the next while the text is edited, so it shifts only as far as
 * the caret or the end of the text demands.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Drawing;

namespace Engine.UI;

/// <summary>What one sees of an edited text: letters, caret and selection. A text that is too long moves with its caret.</summary>
internal sealed class InputLine
{
    private const float CaretWidth = 3;
    private static readonly Color SelectionColor = Color.Parse("#5aaefa70");

    private readonly ClipArea _view;
    private readonly RectTransform _line;
    private readonly Image _selection;
    private readonly Image _caret;
    private readonly BlinkingCaret _blinking;

    public InputLine(SceneObject field, float padding)
    {
        _view = Child("View", field).Add<ClipArea>();
        // Child has stretched the view over the field, so this size is relative: a padding of 20
        // makes it 40 narrower.
        _view.RectTransform.SizeDelta = new Vector2(-2 * padding, 0);
        SceneObject line = Child("Line", _view.Host);
        _line = (RectTransform)line.Transform;
        _selection = Bar("Selection", line, SelectionColor);
        Label = Child("Text", line).Add<Label>();
        Label.HasTags = false;
        Label.Align = new Vector2(0, 0.5f);
        _caret = Bar("Caret", line, Color.White);
        _blinking = _caret.Host.Add<BlinkingCaret>();
    }

    public Label Label { get; }

    public void Show(EditedText text, bool isEdited)
    {
        // Comes first, because the widths below are read from the label's advances.
        Label.Text = text.Text;
        _view.Enabled = text.Length > 0;
        _selection.Active = isEdited && text.Start != text.Caret;
        _caret.Active = isEdited;
        // Once the player leaves, the text is seen from its beginning again.
        _line.AnchoredPosition = isEdited ? new Vector2(-Hidden(text), 0) : Vector2.Zero;
        if (!isEdited)
            return;

        float caret = WidthBefore(text.Caret);
        float start = WidthBefore(text.Start);
        _caret.Color = Label.Color;
        Place(_caret, caret, CaretWidth);
        Place(_selection, MathF.Min(caret, start), MathF.Abs(caret - start));
        _blinking.Restart();
    }

    /// <summary>The place between two letters that is nearest to a point.</summary>
    public int PlaceAt(Vector2 world)
    {
        float x = _line.ToLocal(world).X - _line.Area.X;
        ReadOnlySpan<float> advances = Label.Advances;
        int place = 0;
        // A letter is passed once the point is beyond its middle. With advances of 10 and 10, x =
        // 14 leaves 4 after the first letter, which gives place 1; x = 16 leaves 6 and gives 2.
        // Left of the text it is 0.
        while (place < advances.Length && x > advances[place] / 2)
            x -= advances[place++];
        return place;
    }

    private static SceneObject Child(string name, SceneObject parent)
    {
        var child = new SceneObject(name, parent);
        ((RectTransform)child.Transform).Fill();
        return child;
    }

    private static Image Bar(string name, SceneObject line, Color color)
    {
        Image bar = new SceneObject(name, line).Add<Image>();
        bar.Sprite = WhiteSprite.Get();
        bar.Color = color;
        // Both anchors and the pivot sit at the left middle, so Place can give the left edge and
        // the full size directly.
        bar.RectTransform.AnchorMin = bar.RectTransform.AnchorMax = new Vector2(0, 0.5f);
        bar.RectTransform.Pivot = new Vector2(0, 0.5f);
        return bar;
    }

    /// <summary>How much of the text lies beyond the left edge, so that the caret stays in view.</summary>
    private float Hidden(EditedText text)
    {
        float room = _view.RectTransform.Area.Width - CaretWidth;
        float caret = WidthBefore(text.Caret);
        float most = MathF.Max(0, WidthBefore(text.Length) - room);
        // Keeps the old shift if it can. With a room of 297, a text of 500 and the caret at 400,
        // the shift must lie between 103 and 203: 0 becomes 103, and 250 becomes 203, so no empty
        // room opens behind the text.
        return Math.Clamp(-_line.AnchoredPosition.X, MathF.Max(0, caret - room), MathF.Min(caret, most));
    }

    private float WidthBefore(int place)
    {
        float width = 0;
        // Needs an advance for each letter before the place, so the label must already hold the
        // same text.
        foreach (float advance in Label.Advances[..place])
            width += advance;
        return width;
    }

    private void Place(Image bar, float left, float width)
    {
        const float Height = 1.25f;
        bar.RectTransform.AnchoredPosition = new Vector2(left, 0);
        bar.RectTransform.SizeDelta = new Vector2(width, Label.UsedSize * Height);
    }
}
