namespace Quillmere;

/// <summary>The table "InsertAdDefault": films that come by themselves.</summary>
public sealed record InsertVideoAdDefaultObject
{
    /// <summary>Films a day, all places together.</summary>
    public int MaxLimit { get; init; }

    /// <summary>Seconds between two films.</summary>
    public int Cooldown { get; init; }

    public IReadOnlyList<InsertVideoObject> Showcase { get; init; } = [];
}

/// <summary>A place where such a film may come.</summary>
public sealed record InsertVideoObject
{
    public string Uid { get; init; } = "";

    /// <summary>0: never here.</summary>
    public int activate { get; init; }
}
