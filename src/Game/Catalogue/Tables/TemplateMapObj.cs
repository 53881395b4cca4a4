namespace Quillmere;

/// <summary>One row of "TemplateMap".</summary>
public sealed record TemplateMapObj
{
    public string template { get; init; } = "";

    public IReadOnlyList<string> child { get; init; } = [];
}
