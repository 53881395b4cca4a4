namespace Quillmere;

/// <summary>One row of "FestivalLimit": how strong the effect of a boost day is.</summary>
public sealed record FestivalLimitObject
{
    public string Key { get; init; } = "";

    public float Value { get; init; }
}
