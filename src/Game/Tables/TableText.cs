/*
 * Turns rows into the text of a table file, laid out by the table's shape. Each row is serialised
 * to compact JSON, parsed again into parts and written out with spaces, so the serializer decides
 * on content and this class only on layout. A table of one record takes its own path, with a line
 * for each member.
 */
using System.Text;
using System.Text.Json;

namespace Quillmere.Tables;

/// <summary>Writes tables as people like to edit and compare them: one row a line, always in the same order.</summary>
public static class TableText
{
    private const string Indent = "  ";

    /// <param name="rows">Each with its key in the table; lists need none, and rows of one key follow each other.</param>
    public static string Write<T>(Table<T> table, IEnumerable<(string Key, T Row)> rows)
    {
        StringBuilder text = new();
        switch (table.Shape)
        {
            case TableShape.List:
                WriteList(text, "", rows.Select(row => row.Row));
                break;
            case TableShape.Map:
                WriteMap(text, rows, row => $"{Indent}{Quoted(row.Key)}: {OneLine(row.Row)}");
                break;
            case TableShape.MapOfLists:
                // GroupBy keeps keys in the order of their first row, and gathers rows of one key
                // even if others stand between them.
                WriteMap(text, rows.GroupBy(row => row.Key), list =>
                {
                    StringBuilder lines = new($"{Indent}{Quoted(list.Key)}: ");
                    WriteList(lines, Indent, list.Select(row => row.Row));
                    return lines.ToString();
                });
                break;
            case TableShape.One:
                // Single throws unless there is exactly one row.
                WriteRecord(text, JsonPart.Read(Bytes(rows.Single().Row)), Bytes(rows.Single().Row));
                break;
        }
        return text.Append('\n').ToString();
    }

    /// <summary>
    /// The indent is that of the closing bracket; rows go one step deeper.
    /// </summary>
    private static void WriteList<T>(StringBuilder text, string indent, IEnumerable<T> rows)
    {
        string lines = string.Join(",\n", rows.Select(row => indent + Indent + OneLine(row)));
        text.Append(lines.Length > 0 ? $"[\n{lines}\n{indent}]" : "[]");
    }

    private static void WriteMap<T>(StringBuilder text, IEnumerable<T> entries, Func<T, string> write) =>
        text.Append("{\n").AppendJoin(",\n", entries.Select(write)).Append("\n}");

    /// <summary>A table that is one record has a line for each member, and a map of cells one for each row of cells.</summary>
    private static void WriteRecord(StringBuilder text, JsonPart record, byte[] json)
    {
        // Without a readable column count no list is longer than the limit, so none is split. With
        // 3 columns a list of 6 cells becomes two lines of 3, while one of 3 stays on its member's
        // line.
        int cellsInRow = int.TryParse(record.Member(nameof(LandObject.col))?.Text, out int columns) ? columns : int.MaxValue;
        WriteMap(text, record.Parts, member =>
        {
            if (member.Kind is not JsonTokenType.StartArray || member.Parts.Count <= cellsInRow)
                return $"{Indent}{Quoted(member.Name)}: {Spaced(member, json)}";
            IEnumerable<string> lines = member.Parts.Chunk(cellsInRow).Select(row => Indent + Indent + string.Join(",", row.Select(cell => cell.Text)));
            return $"{Indent}{Quoted(member.Name)}: [\n{string.Join(",\n", lines)}\n{Indent}]";
        });
    }

    private static string OneLine<T>(T row)
    {
        byte[] json = Bytes(row);
        return Spaced(JsonPart.Read(json), json);
    }

    /// <summary>
    /// The bytes must be those the part was read from, as plain values are copied by position, just
    /// as the serializer wrote them. {"a":1,"b":[2,3]} becomes {"a": 1, "b": [2, 3]}.
    /// </summary>
    private static string Spaced(JsonPart part, byte[] json) => part.Kind switch
    {
        JsonTokenType.StartObject => $"{{{string.Join(", ", part.Parts.Select(member => $"{Quoted(member.Name)}: {Spaced(member, json)}"))}}}",
        JsonTokenType.StartArray => $"[{string.Join(", ", part.Parts.Select(entry => Spaced(entry, json)))}]",
        _ => Encoding.UTF8.GetString(json, part.Start, part.End - part.Start),
    };

    /// <summary>
    /// These are the options TableReader checks and reads with, so member names written here, such
    /// as the small letters of vectors, are known to it.
    /// </summary>
    private static byte[] Bytes<T>(T row) => JsonSerializer.SerializeToUtf8Bytes(row, TableJson.Options);

    private static string Quoted(string text) => JsonSerializer.Serialize(text, TableJson.Options);
}
