using Engine.Assets;

namespace Engine.Drawing.Text;

/// <summary>Paints the usual letters in the background, so that no window waits for them.</summary>
internal sealed class EarlyLetters
{
    /// <summary>Adding a letter costs time in the frame; so many in one frame go unnoticed.</summary>
    private const int AtOnce = 40;

    /// <summary>Come from code and not from tables of texts.</summary>
    private const string InNumbers = "0123456789/:,.+-%KM";

    private readonly Letters _letters = World.Current.Service<Letters>();
    private readonly Queue<LetterKey> _waiting = new();

    public EarlyLetters() => Texts.LanguageChanged.Listen(Begin);

    public bool IsAtWork { get; private set; }

    public void Begin()
    {
        int[] usual = [.. InNumbers.Select(letter => (int)letter).Concat(Texts.Letters).Distinct()];
        _waiting.Clear();
        foreach (Font font in World.Current.Service<FontList>().All)
        {
            float pixels = font.Size * Screen.Ratio;
            foreach (int letter in usual.Take(font.Early))
            {
                Face face = font.FaceFor(letter);
                for (int shift = 0; shift < LetterKey.Steps; shift++)
                    _waiting.Enqueue(LetterKey.Fill(face, letter, pixels, shift));
                if (font.OutlineWidth > 0)
                    _waiting.Enqueue(LetterKey.Outline(face, letter, pixels, font));
            }
        }
        if (!IsAtWork)
            GoOn();
    }

    private void GoOn()
    {
        var next = new List<LetterKey>(AtOnce);
        while (next.Count < AtOnce && _waiting.TryDequeue(out LetterKey key))
        {
            if (!_letters.Has(key))
                next.Add(key);
        }
        IsAtWork = next.Count > 0;
        if (IsAtWork)
            Background.Run(() => next.ConvertAll(key => (key, key.Paint())), Add);
    }

    private void Add(List<(LetterKey Key, LetterMask? Mask)> painted)
    {
        foreach ((LetterKey key, LetterMask? mask) in painted)
        {
            // A text may have needed it sooner.
            if (!_letters.Has(key))
                _letters.Add(key, mask);
        }
        GoOn();
    }
}
