using Engine.Assets;

namespace Quillmere.Art;

/// <summary>A recipe cannot be understood, or its words lead nowhere. Whoever wrote it needs the message, and not the way through the program.</summary>
sealed class RecipeException(string message) : Exception(message)
{
    /// <param name="message">Ends without a full stop: the known words that are nearest follow.</param>
    /// <param name="word">Is none of them.</param>
    /// <param name="known">All that may stand there; none, if nothing may.</param>
    public RecipeException(string message, string word, IEnumerable<string> known)
        : this(known.Any() ? $"{message}; near it: {NearNames.To(word, known)}." : message + ".") { }

    /// <summary>Does something for a picture, whose name then stands before each such message.</summary>
    public static T Watch<T>(string picture, Func<T> work)
    {
        try
        {
            return work();
        }
        catch (RecipeException mistake)
        {
            throw new RecipeException($"{picture}: {mistake.Message}");
        }
    }
}
