/*
 * Ties a piece of XML text to its file, line and column, so that an error can point at it.
 * Attribute and Element take the place from the parsed XML, which knows it only if it was loaded
 * with line info. Words cuts a value into smaller pieces of the same class, and Error turns any
 * piece into a TemplateError.
 */
using System.Xml;
using System.Xml.Linq;

namespace Engine.UI;

/// <summary>A word of a content file that remembers where it stands.</summary>
internal sealed class Written
{
    private readonly string _file;
    private readonly int _line;
    private readonly int _column;
    private readonly int _valueColumn;

    private Written(string value, string file, int line, int column, int valueColumn)
    {
        Value = value;
        _file = file;
        _line = line;
        _column = column;
        _valueColumn = valueColumn;
    }

    public string Value { get; }

    public static Written Attribute(XAttribute attribute, string file)
    {
        IXmlLineInfo place = attribute;
        // An attribute "view" at column 10 has its value at 10 + 4 + 2 = 16.
        int valueColumn = place.LinePosition + attribute.Name.LocalName.Length + "=\"".Length;
        return new Written(attribute.Value, file, place.LineNumber, place.LinePosition, valueColumn);
    }

    /// <summary>The name of an element.</summary>
    public static Written Element(XElement element, string file)
    {
        IXmlLineInfo place = element;
        return new Written(element.Name.LocalName, file, place.LineNumber, place.LinePosition, place.LinePosition);
    }

    public TemplateError Error(string text) => new(_file, _line, _column, text);

    /// <summary>The words of the value, each with its own place.</summary>
    public IEnumerable<Written> Words()
    {
        for (int end = 0; end < Value.Length;)
        {
            int start = end;
            while (start < Value.Length && char.IsWhiteSpace(Value[start]))
                start++;
            end = start;
            while (end < Value.Length && !char.IsWhiteSpace(Value[end]))
                end++;
            // With the value at column 16, "Title" in "Icon Title" starts at index 5 and so stands
            // at column 21.
            int column = _valueColumn + start;
            // White space at the end leaves an empty piece, which is no word.
            if (end > start)
                yield return new Written(Value.Substring(start, end - start), _file, _line, column, column);
        }
    }
}
