using System.Text;

namespace Quillmere.Tables;

/// <summary>The text of a table as people edit it, which turns a position in it into the line and column of a report.</summary>
internal sealed class TableFile(string path, byte[] text, Mistakes mistakes)
{
    public byte[] Text { get; } = text;

    public void Report(JsonPart part, string mistake) => Report(part.Place, mistake);

    /// <param name="place">In bytes from the beginning.</param>
    public void Report(int place, string mistake)
    {
        (int line, int column) = Find(place);
        mistakes.Add(path, line, column, mistake);
    }

    public void Note(JsonPart part, string flaw)
    {
        (int line, int column) = Find(part.Place);
        mistakes.Note(path, line, column, flaw);
    }

    private (int Line, int Column) Find(int place)
    {
        ReadOnlySpan<byte> before = Text.AsSpan(0, place);
        int lineStart = before.LastIndexOf((byte)'\n') + 1;
        return (before.Count((byte)'\n') + 1, Encoding.UTF8.GetCharCount(before[lineStart..]) + 1);
    }
}
