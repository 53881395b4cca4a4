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
        : this($"{file}({((IXmlLineInfo)where).LineNumber},{((IXmlLineInfo)where).LinePosition}): error: {message}")
    {
    }
}
