namespace Quillmere;

/// <summary>One row of "Constants": a number or a short text that tunes the game.</summary>
public sealed record ConstantsObject
{
    public string Key { get; init; } = "";

    public string Value { get; init; } = "";
}
