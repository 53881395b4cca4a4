namespace Quillmere.Art;

/// <summary>A name in a recipe leads nowhere, or to two things. Whoever wrote it needs the message, and not the way through the studio.</summary>
sealed class RecipeException(string message) : Exception(message)
{
    /// <summary>Paints a picture, whose name then stands before each such message.</summary>
    public static T Watch<T>(string picture, Func<T> paint)
    {
        try
        {
            return paint();
        }
        catch (RecipeException mistake)
        {
            throw new RecipeException($"{picture}: {mistake.Message}");
        }
    }
}
