using Engine.Assets;

namespace Engine.Drawing.Text;

/// <summary>All letters that were painted, each in the sizes in which it appeared.</summary>
internal sealed class Letters
{
    /// <summary>Some 25 MB. Beyond that the letters of old sizes go, after many changes of the window or the zoom.</summary>
    private const int MostPages = 18;

    private readonly Dictionary<LetterKey, PaintedLetter?> _letters = [];
    private readonly List<LetterPage> _pages = [];

    public Letters() => World.Current.At(FrameStep.Layouts, MakeRoom);

    /// <summary>Changes when all letters were forgotten and must be asked for anew.</summary>
    public int Generation { get; private set; }

    /// <summary>Null if nothing of it can be seen.</summary>
    public PaintedLetter? Get(in LetterKey key)
    {
        if (_letters.TryGetValue(key, out PaintedLetter? known))
            return known;
        return Add(key, key.Paint());
    }

    public PaintedLetter? Add(in LetterKey key, LetterMask? mask)
    {
        PaintedLetter? letter = mask is null ? null : Put(mask);
        _letters[key] = letter;
        return letter;
    }

    public bool Has(in LetterKey key) => _letters.ContainsKey(key);

    /// <summary>Runs before each drawing, so that no letter goes while a text of the same frame still shows it.</summary>
    private void MakeRoom()
    {
        if (_pages.Count <= MostPages)
            return;
        _letters.Clear();
        foreach (LetterPage page in _pages)
            page.GiveBack();
        _pages.Clear();
        Generation++;
    }

    private PaintedLetter? Put(LetterMask mask)
    {
        if (mask.Width > LetterPage.Largest || mask.Height > LetterPage.Largest)
            return null;
        // Small ones still find room where a larger one did not.
        foreach (LetterPage page in _pages)
        {
            if (page.Add(mask) is { } place)
                return Painted(page, place);
        }
        _pages.Add(new LetterPage());
        return _pages[^1].Add(mask) is { } first ? Painted(_pages[^1], first) : null;

        PaintedLetter Painted(LetterPage page, Rect place) => new(page, place, mask.Left, mask.Top, mask.Width, mask.Height);
    }
}

/// <summary>Where a painted letter lies, and its measures in pixels.</summary>
/// <param name="Page">The texture.</param>
/// <param name="Uv">Its place there, 0 to 1.</param>
/// <param name="Left">From the start of the letter to its first column.</param>
/// <param name="Top">From the baseline to its first row, downwards.</param>
/// <param name="Width">Columns.</param>
/// <param name="Height">Rows.</param>
internal sealed record PaintedLetter(Page Page, Rect Uv, int Left, int Top, int Width, int Height);

/// <summary>What makes one painted letter differ from another. Lengths are quarters of a pixel.</summary>
/// <param name="File">The face.</param>
/// <param name="Letter">Its code.</param>
/// <param name="Size">Of the font.</param>
/// <param name="Shift">How far to the right of a whole pixel it begins: 0 to 3.</param>
/// <param name="OutlineWidth">0 for the letter itself.</param>
/// <param name="Drop">How far the outline sinks.</param>
internal readonly record struct LetterKey(FontFile File, int Letter, int Size, int Shift, int OutlineWidth, int Drop)
{
    public const int Steps = 4;

    public static LetterKey Fill(Face face, int letter, float pixels, int shift = 0) =>
        new(face.File, letter, (int)MathF.Round(pixels * face.Scale * Steps), shift, 0, 0);

    public static LetterKey Outline(Face face, int letter, float pixels, Font font)
    {
        float unit = pixels / font.Size;
        return Fill(face, letter, pixels) with
        {
            OutlineWidth = (int)MathF.Round(font.OutlineWidth * unit * Steps),
            Drop = (int)MathF.Round(font.Drop * unit * Steps),
        };
    }

    /// <summary>May run on another thread.</summary>
    public LetterMask? Paint()
    {
        // Twice as large and then halved, because neither a pen nor layers can follow edges that are only shades of grey.
        const float Double = 2f / Steps;
        LetterMask? mask = File.Paint(Letter, Size * Double, Shift * Double);
        if (OutlineWidth > 0)
            mask = mask?.Widened(OutlineWidth * Double, Drop * Double);
        return mask?.Halved();
    }
}
