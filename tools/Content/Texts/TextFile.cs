using System.Text;

namespace Quillmere.Content.Texts;

/// <summary>Texts of one subject: a line for each key, a column for each language.</summary>
internal sealed class TextFile
{
    public static readonly IReadOnlyList<string> Languages = ["English", "French", "German", "Portuguese", "Simplified", "Taiwan"];

    private readonly OrderedDictionary<string, string[]> _texts = [];

    public static TextFile Read(string path)
    {
        TextFile file = new();
        if (!File.Exists(path))
            return file;
        foreach (string[] cells in File.ReadLines(path).Skip(1).Select(line => line.Split('\t')))
            file._texts[cells[0]] = [.. Languages.Select((_, i) => i + 1 < cells.Length ? cells[i + 1] : "")];
        return file;
    }

    /// <summary>
    /// Puts in the English texts of the design, in their order. Where one changed, its translations are emptied, because
    /// they now say something else. Texts that the design does not have were added by hand and stay, behind the others.
    /// </summary>
    public void TakeOver(OrderedDictionary<string, string> english)
    {
        List<KeyValuePair<string, string[]>> before = [.. _texts];
        _texts.Clear();
        foreach ((string key, string text) in english)
        {
            string[]? known = before.Find(entry => entry.Key == key).Value;
            _texts[key] = known is not null && known[0] == text ? known : [text, .. Languages.Skip(1).Select(_ => "")];
        }
        foreach ((string key, string[] texts) in before)
            _texts.TryAdd(key, texts);
    }

    public override string ToString()
    {
        StringBuilder text = new($"key\t{string.Join('\t', Languages)}\n");
        foreach ((string key, string[] texts) in _texts)
            text.Append(key).Append('\t').AppendJoin('\t', texts).Append('\n');
        return text.ToString();
    }
}
