namespace Quillmere;

/// <summary>The table "InsertAdDefault": ads that play without being asked for.</summary>
public sealed record InsertVideoAdDefaultObject
{
    /// <summary>Ads a day, all places together.</summary>
    public int MaxLimit { get; init; }

    /// <summary>Seconds between two ads.</summary>
    public int Cooldown { get; init; }

    public IReadOnlyList<InsertVideoObject> Showcase { get; init; } = [];
}

/// <summary>A place where such an ad may play.</summary>
public sealed record InsertVideoObject
{
    public string Uid { get; init; } = "";

    /// <summary>0: never here.</summary>
    public int activate { get; init; }
}
