/*
 * Parses a table's text into a tree of parts, walks it by the table's shape and holds each row
 * against the class T before deserialising it. Check calls itself through lists, maps and records,
 * and collects on the way the names to be looked up in other tables. Mistakes go to the TableFile
 * and into a counter, by which ReadRow tells whether the row at hand is sound. The content fills
 * up during the walk, so one reader serves one call of Read.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Engine.Assets;

namespace Quillmere.Tables;

/// <summary>
/// Reads the file of a table and reports whatever does not fit the class of its rows. A row with a mistake is left out,
/// so that the checks see only rows that they can rely on.
/// </summary>
internal sealed class TableReader<T>(Table<T> table, TableFile file)
{
    private readonly TableContent _content = new(file);
    /// <summary>
    /// Counts what went through Report. ReadRow compares it before and after Check, so only its
    /// growth matters.
    /// </summary>
    private int _mistakes;

    public TableContent Read()
    {
        JsonPart whole;
        try
        {
            whole = JsonPart.Read(file.Text);
        }
        catch (JsonException error)
        {
            file.Report(PlaceOf(error), $"This is no JSON: {Reason(error)}");
            return _content;
        }

        // For both kinds of map the guard itself reports a file that is no record. No case matches
        // then, and the content stays empty.
        switch (table.Shape)
        {
            case TableShape.List:
                ReadList(whole, "");
                break;
            case TableShape.Map when IsObject(whole):
                foreach (JsonPart row in whole.Parts)
                    ReadRow(row, row.Name);
                break;
            case TableShape.MapOfLists when IsObject(whole):
                foreach (JsonPart list in whole.Parts)
                    ReadList(list, list.Name);
                break;
            case TableShape.One:
                ReadRow(whole, "");
                break;
        }
        return _content;
    }

    private void ReadList(JsonPart list, string key)
    {
        // The key counts as known before the list is looked at, so a reference to it holds even if
        // the list is empty or its rows are left out.
        if (key.Length > 0)
            _content.Keys.Add(key);
        if (!Expect(list, JsonTokenType.StartArray, "a list of rows in [ ]"))
            return;
        foreach (JsonPart row in list.Parts)
            ReadRow(row, key);
    }

    private void ReadRow(JsonPart part, string key)
    {
        // Names that Check notes stay in the content even if the row is dropped here, so they can
        // still be looked up.
        int before = _mistakes;
        Check(part, typeof(T), null);
        if (_mistakes > before)
            return;

        // Start and End are byte positions, hence the slice of bytes and not of a string. Check
        // has to come first: a misfit would make Deserialize throw, and Read catches only errors
        // of parsing. Check also reports a null row, so the exception marks a broken rule of this
        // class.
        T value = JsonSerializer.Deserialize<T>(file.Text.AsSpan(part.Start, part.End - part.Start), TableJson.Options)
            ?? throw new InvalidDataException($"A row of \"{table.Name}\" is null and was not reported.");
        string name = table.Key?.Invoke(value) ?? key;
        if (table.Key is not null && name.Length == 0)
        {
            file.Report(part, "This row lacks the name by which the game finds it.");
            return;
        }
        // Rows of a grouped table share their list's key, and rows of a list without a key
        // function all have "", so a failed Add is a mistake only where names must be unique.
        if (!_content.Keys.Add(name) && (table.Key is not null || table.Shape is TableShape.Map))
        {
            file.Report(part, $"\"{name}\" has a row already.");
            return;
        }
        _content.Rows.Add(new TableRow<T>(key, value, file, part));
    }

    /// <param name="means">What the names in it stand for, if they are to be looked up.</param>
    private void Check(JsonPart part, Type type, NamesAttribute? means)
    {
        // A nullable member is checked as the type inside it, so a null written in the file is
        // reported; to have no value, the member is left out.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
        {
            if (Expect(part, JsonTokenType.String, "a text in quotes"))
                Note(part, part.Text, means);
        }
        else if (type == typeof(bool))
        {
            if (part.Kind is not (JsonTokenType.True or JsonTokenType.False))
                Report(part, "Here true or false is expected.");
        }
        else if (type.IsPrimitive)
        {
            CheckNumber(part, type);
        }
        else
        {
            JsonTypeInfo info = TableJson.Options.GetTypeInfo(type);
            switch (info.Kind)
            {
                case JsonTypeInfoKind.Enumerable:
                    // The entry type is the first type argument, so lists must be declared like
                    // List<T>; an array has none and would fail here.
                    CheckList(part, type.GenericTypeArguments[0], means);
                    break;
                case JsonTypeInfoKind.Dictionary:
                    CheckMap(part, type.GenericTypeArguments[1], means);
                    break;
                default:
                    CheckRecord(part, info, means);
                    break;
            }
        }
    }

    private void CheckNumber(JsonPart part, Type type)
    {
        string expected = type == typeof(int) ? "a whole number" : "a number";
        if (!Expect(part, JsonTokenType.Number, expected))
            return;
        // The token may be any JSON number, so the parse decides: 1.5, 1e3 and 2147483648 are all
        // reported for an int.
        if (type == typeof(int) && !int.TryParse(part.Text, System.Globalization.CultureInfo.InvariantCulture, out _))
            Report(part, $"Here {expected} is expected, not {part.Text}.");
    }

    private void CheckList(JsonPart part, Type entryType, NamesAttribute? means)
    {
        if (!Expect(part, JsonTokenType.StartArray, "a list in [ ]"))
            return;
        HashSet<string> seen = [];
        foreach (JsonPart entry in part.Parts)
        {
            // The first name that an entry adds lands at this index and stands for the whole
            // entry. In ["a", "b", "a"] the third is reported. Empty names add nothing and may
            // repeat, and an inner list looks for its own duplicates.
            int before = _content.Names.Count;
            Check(entry, entryType, means);
            if (means is not null && entry.Kind is not JsonTokenType.StartArray && _content.Names.Count > before
                && _content.Names[before] is var (place, name, _) && !seen.Add(name))
            {
                Report(place, $"\"{name}\" stands in this list already.");
            }
        }
    }

    private void CheckMap(JsonPart part, Type valueType, NamesAttribute? means)
    {
        if (!IsObject(part))
            return;
        foreach (JsonPart member in part.Parts)
        {
            // What the names stand for applies to the keys of the map, so the values get null;
            // records among them still follow the attributes of their own members.
            Note(member, member.Name, means);
            Check(member, valueType, null);
        }
    }

    private void CheckRecord(JsonPart part, JsonTypeInfo info, NamesAttribute? means)
    {
        if (!IsObject(part))
            return;
        // The loop follows the file and not the class, so a member that the file leaves out is not
        // reported here.
        foreach (JsonPart member in part.Parts)
        {
            JsonPropertyInfo? known = info.Properties.FirstOrDefault(property => property.Name == member.Name);
            if (known is null)
            {
                Report(member, $"{info.Type.Name} has no \"{member.Name}\"; near it: {NearNames.To(member.Name, info.Properties.Select(property => property.Name))}");
                continue;
            }
            MemberInfo? declared = known.AttributeProvider as MemberInfo;
            if (known.PropertyType == typeof(int) && member.Text.StartsWith('-') && declared?.GetCustomAttribute<MayBeNegativeAttribute>() is null)
                Report(member, $"{member.Name} cannot be less than 0.");
            // A member marked with EntryName takes the meaning given to the list around its
            // record; others bring their own. GetCustomAttribute throws on two matches, so a
            // member may carry one NamesAttribute at most.
            Check(member, known.PropertyType, declared?.GetCustomAttribute<EntryNameAttribute>() is null ? declared?.GetCustomAttribute<NamesAttribute>() : means);
        }
    }

    /// <summary>An empty name means "none" and is not looked up.</summary>
    private void Note(JsonPart part, string name, NamesAttribute? means)
    {
        if (means is not null && name.Length > 0)
            _content.Names.Add((part, name, means));
    }

    /// <summary>
    /// A repeated member is reported at its later place but the answer stays true, so the members
    /// are still checked and one run shows more mistakes.
    /// </summary>
    private bool IsObject(JsonPart part)
    {
        if (!Expect(part, JsonTokenType.StartObject, "a record in { }"))
            return false;
        HashSet<string> seen = [];
        foreach (JsonPart member in part.Parts.Where(member => !seen.Add(member.Name)))
            Report(member, $"\"{member.Name}\" stands here already.");
        return true;
    }

    private bool Expect(JsonPart part, JsonTokenType kind, string expected)
    {
        if (part.Kind == kind)
            return true;
        Report(part, $"Here {expected} is expected.");
        return false;
    }

    /// <summary>
    /// Mistakes found by Check must pass through here: file.Report alone leaves the counter as it
    /// is, and the row would be kept.
    /// </summary>
    private void Report(JsonPart part, string mistake)
    {
        _mistakes++;
        file.Report(part, mistake);
    }

    /// <summary>
    /// LineNumber counts from 0, so that many line breaks are skipped and the bytes within the line
    /// added. If two lines of 2 and 10 bytes come before, byte 2 of the next gives 14. The cap
    /// keeps the place inside the text, which TableFile slices up to it.
    /// </summary>
    private int PlaceOf(JsonException error)
    {
        int line = 0;
        for (long left = error.LineNumber ?? 0; left > 0; left--)
            line += file.Text.AsSpan(line).IndexOf((byte)'\n') + 1;
        return Math.Min(file.Text.Length, line + (int)(error.BytePositionInLine ?? 0));
    }

    /// <summary>The parser's message without its position, which the report already begins with.</summary>
    private static string Reason(JsonException error) => error.Message.Split(" LineNumber:")[0];
}
