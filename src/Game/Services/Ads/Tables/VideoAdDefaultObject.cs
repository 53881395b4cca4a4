namespace Quillmere;

/// <summary>One row of "VideoAdDefault": a place where an ad pays a reward.</summary>
public sealed record VideoAdDefaultObject
{
    public string Uid { get; init; } = "";

    /// <summary>1: on.</summary>
    public int Activate { get; init; }

    /// <summary>Ads a day.</summary>
    public int MaxLimit { get; init; }

    /// <summary>Seconds between two ads.</summary>
    public int Cooldown { get; init; }

    public IReadOnlyList<LifeTimeObject> LifeTime { get; init; } = [];
}
