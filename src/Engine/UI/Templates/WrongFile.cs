using Engine.Assets;

namespace Engine.UI;

/// <summary>Tells of mistakes in the files that templates name, at the place where they stand.</summary>
internal static class WrongFile
{
    /// <summary>Null if the error stands in no file.</summary>
    public static TemplateError? Place(this Exception error) =>
        error is ContentException { File: { } file } wrong ? new TemplateError(file, wrong.Line, wrong.Column, wrong.Reason) : null;

    /// <summary>Reads something and reports what is wrong with it.</summary>
    public static void Try(Action read, ICollection<TemplateError> errors)
    {
        try
        {
            read();
        }
        catch (ContentException error) when (error.Place() is { } place)
        {
            errors.Add(place);
        }
    }
}
