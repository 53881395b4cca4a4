namespace Quillmere.Tables;

/// <summary>Something wrong in a file that people edit. Line and column count from 1.</summary>
public sealed record Mistake(string File, int Line, int Column, string Text)
{
    /// <summary>Should be better, but keeps nobody from playing. No build stops for it.</summary>
    public bool IsNote { get; init; }

    /// <summary>In the form that builds and editors know, so that a click leads to the place.</summary>
    public override string ToString() => $"{File}({Line},{Column}): {(IsNote ? "note" : "error")}: {Text}";
}

/// <summary>Collects what is wrong, so that one run reports everything.</summary>
public sealed class Mistakes
{
    private readonly HashSet<Mistake> _all = [];

    /// <summary>File by file, from top to bottom.</summary>
    public IReadOnlyList<Mistake> All =>
    [
        .. _all.OrderBy(mistake => mistake.File, StringComparer.Ordinal)
            .ThenBy(mistake => mistake.Line)
            .ThenBy(mistake => mistake.Column)
            .ThenBy(mistake => mistake.Text, StringComparer.Ordinal),
    ];

    public bool HasErrors => _all.Any(mistake => !mistake.IsNote);

    public void Add(string file, int line, int column, string text) => _all.Add(new Mistake(file, line, column, text));

    public void Note(string file, int line, int column, string text) => _all.Add(new Mistake(file, line, column, text) { IsNote = true });
}
