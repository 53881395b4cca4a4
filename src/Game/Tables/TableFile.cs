using System.Text;

namespace Quillmere.Tables;

/// <summary>The text of a table as people edit it, and where to tell them what is wrong with it.</summary>
internal sealed class TableFile(string path, byte[] text, Mistakes mistakes)
{
    public byte[] Text { get; } = text;

    public void Report(JsonPart part, string mistake) => Report(part.Place, mistake);

    public void Note(JsonPart part, string text) => Add(part.Place, text, mistakes.Note);

    /// <param name="place">In bytes from the beginning.</param>
    public void Report(int place, string mistake) => Add(place, mistake, mistakes.Add);

    private void Add(int place, string text, Action<string, int, int, string> add)
    {
        ReadOnlySpan<byte> before = Text.AsSpan(0, place);
        int lineStart = before.LastIndexOf((byte)'\n') + 1;
        add(path, before.Count((byte)'\n') + 1, Encoding.UTF8.GetCharCount(before[lineStart..]) + 1, text);
    }
}
