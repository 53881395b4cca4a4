using System.Xml;
using System.Xml.Linq;

namespace Engine.Assets;

/// <summary>A content file is wrong. The message names file and line, as a compiler does.</summary>
public sealed class ContentException : Exception
{
    public ContentException()
    {
    }

    public ContentException(string message)
        : base(message)
    {
    }

    public ContentException(string message, Exception innerException)
        : base(message, innerException)
    {
    }

    /// <param name="file">From the content folder on.</param>
    /// <param name="where">The element or attribute that is wrong.</param>
    /// <param name="message">What is wrong, and the cure.</param>
    public ContentException(string file, XObject where, string message)
        : this(file, (IXmlLineInfo)where, message)
    {
    }

    private ContentException(string file, IXmlLineInfo where, string message)
        : base($"{file}({where.LineNumber},{where.LinePosition}): error: {message}")
    {
        File = file;
        Line = where.LineNumber;
        Column = where.LinePosition;
        Reason = message;
    }

    /// <param name="file">From the content folder on.</param>
    /// <param name="error">Why it is no XML.</param>
    public ContentException(string file, XmlException error)
        : base($"{file}({error.LineNumber},{error.LinePosition}): error: {error.Message}", error)
    {
        File = file;
        Line = error.LineNumber;
        Column = error.LinePosition;
        Reason = error.Message;
    }

    /// <summary>The file in which it stands, from the content folder on; null if it stands in none.</summary>
    public string? File { get; }

    public int Line { get; }

    public int Column { get; }

    /// <summary>The message without the place.</summary>
    public string Reason { get; } = "";
}
