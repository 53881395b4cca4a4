namespace Quillmere.Content.Texts;

/// <summary>A text in all languages, and where it stands.</summary>
/// <param name="File">As mistakes name it.</param>
/// <param name="Line">From 1.</param>
/// <param name="Key">By which the game asks for it.</param>
/// <param name="Texts">In the order of <see cref="TextTable.Languages"/>; empty where a translation is missing.</param>
internal sealed record TextRow(string File, int Line, string Key, IReadOnlyList<string> Texts)
{
    public string English => Texts[0];

    /// <summary>Where a language begins in the line, from 1.</summary>
    public int ColumnOf(int language) => Key.Length + 2 + Texts.Take(language).Sum(text => text.Length + 1);
}
