namespace Engine.UI;

/// <summary>Something wrong in a file of the content, written the way compilers do, so that editors find the place.</summary>
/// <param name="File">Below the content folder, with its ending.</param>
/// <param name="Line">From 1.</param>
/// <param name="Column">From 1.</param>
/// <param name="Text">What was found, and what would be right.</param>
public sealed record TemplateError(string File, int Line, int Column, string Text)
{
    public override string ToString() => $"{File}({Line},{Column}): error: {Text}";
}
