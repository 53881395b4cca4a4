using System.Text;

namespace Pelmor;

/// <summary>An asset that is nothing but text, or bytes that only its reader understands.</summary>
public sealed class TextAsset(byte[] bytes)
{
    public byte[] bytes { get; } = bytes;

    public string text => Encoding.UTF8.GetString(bytes);
}
