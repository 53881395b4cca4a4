using System.Text;

namespace Engine.UI;

/// <summary>One line of text under a player's hands. Places count its letters: 0 is before the first one.</summary>
internal sealed class EditedText
{
    private readonly List<Rune> _letters = [];
    private string? _text = "";

    /// <summary>Of what is typed; 0: any length.</summary>
    public int MaxLength { get; set; }

    public string Text
    {
        get => _text ??= string.Concat(_letters);
        set
        {
            _letters.Clear();
            _letters.AddRange(value.EnumerateRunes());
            _text = value;
            Caret = Math.Min(Caret, _letters.Count);
            Start = Math.Min(Start, _letters.Count);
        }
    }

    /// <summary>Where the next letter will stand; one end of what is selected.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of what is selected; the caret, if nothing is.</summary>
    public int Start { get; private set; }

    public int Length => _letters.Count;

    public string Selected => string.Concat(_letters[First..Last]);

    private int First => Math.Min(Start, Caret);

    private int Last => Math.Max(Start, Caret);

    /// <summary>Takes the place of what is selected. A pasted text may have several lines; here they become one.</summary>
    public void Type(string text)
    {
        RemoveSelected();
        foreach (Rune letter in text.Trim('\r', '\n').ReplaceLineEndings(" ").EnumerateRunes())
        {
            if (Rune.IsControl(letter) || (MaxLength > 0 && _letters.Count >= MaxLength))
                continue;
            _letters.Insert(Caret++, letter);
        }
        Start = Caret;
        _text = null;
    }

    /// <summary>Removes what is selected, else what lies between the caret and its next stop.</summary>
    public void Erase(int direction, bool byWord = false)
    {
        if (Start == Caret)
            Step(direction, byWord, selects: true);
        RemoveSelected();
    }

    public void MoveTo(int place, bool selects)
    {
        Caret = Math.Clamp(place, 0, _letters.Count);
        if (!selects)
            Start = Caret;
    }

    /// <param name="direction">-1 or 1.</param>
    /// <param name="byWord">To the edge of a word, not of a letter.</param>
    /// <param name="selects">Whether what it passes gets selected.</param>
    public void Step(int direction, bool byWord, bool selects)
    {
        if (!selects && Start != Caret)
            MoveTo(direction < 0 ? First : Last, selects: false);
        else
            MoveTo(byWord ? EdgeOfWord(Caret, direction) : Caret + direction, selects);
    }

    public void SelectAll() => (Start, Caret) = (0, _letters.Count);

    /// <summary>Selects the word around a place.</summary>
    public void SelectWord(int place)
    {
        int end = EdgeOfWord(Math.Clamp(place, 0, _letters.Count), 1);
        (Start, Caret) = (EdgeOfWord(end, -1), end);
    }

    private void RemoveSelected()
    {
        if (Start == Caret)
            return;
        _letters.RemoveRange(First, Last - First);
        _text = null;
        MoveTo(First, selects: false);
    }

    /// <summary>Passes what is between two words, and then the word.</summary>
    private int EdgeOfWord(int place, int direction)
    {
        bool isInWord = false;
        while (Next() is { } letter && (!isInWord || Rune.IsLetterOrDigit(letter)))
        {
            isInWord = Rune.IsLetterOrDigit(letter);
            place += direction;
        }
        return place;

        Rune? Next()
        {
            int next = direction > 0 ? place : place - 1;
            return next >= 0 && next < _letters.Count ? _letters[next] : null;
        }
    }
}
