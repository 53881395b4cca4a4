using Engine.Assets;

namespace Quillmere.Tables;

/// <summary>A row together with its place in the file.</summary>
public sealed class TableRow<T>
{
    private readonly TableFile _file;
    private readonly JsonPart _part;

    internal TableRow(string key, T value, TableFile file, JsonPart part)
    {
        Key = key;
        Value = value;
        _file = file;
        _part = part;
    }

    /// <summary>The key under which the row stands, in tables that are maps.</summary>
    public string Key { get; }

    public T Value { get; }

    /// <summary>Reports a mistake in this row: "This obstacle gives nothing, so it would never leave the board."</summary>
    /// <param name="member">The member that is wrong; the whole row if there is none.</param>
    /// <param name="entry">A name or number inside that member.</param>
    public void Report(string mistake, string member = "", string entry = "")
    {
        JsonPart place = _part.Member(member) ?? _part;
        _file.Report((entry.Length > 0 ? place.Find(entry) : null) ?? place, mistake);
    }

    /// <summary>Reports what should be better. The game can still be built and played, so that somebody can try things out.</summary>
    public void Note(string flaw, string member) => _file.Note(_part.Member(member) ?? _part, flaw);

    /// <summary>Reports a word that is none of these, with the nearest ones.</summary>
    /// <returns>Whether it is one of them.</returns>
    public bool ExpectWord(string member, string word, IEnumerable<string> known)
    {
        if (known.Contains(word))
            return true;
        Report($"There is no \"{word}\" here; near it: {NearNames.To(word, known)}", member, word);
        return false;
    }
}
