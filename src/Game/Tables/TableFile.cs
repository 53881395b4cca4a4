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
        ReadOnlySpan<byte> before = Text.AsSpan(0, place);
        int lineStart = before.LastIndexOf((byte)'\n') + 1;
        mistakes.Add(path, before.Count((byte)'\n') + 1, Encoding.UTF8.GetCharCount(before[lineStart..]) + 1, mistake);
    }
}
