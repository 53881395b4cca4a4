namespace Quillmere;

/// <summary>A page on the web that rewards its visitors, as the remote configuration describes it.</summary>
public sealed record OpenUrlActiveClass
{
    /// <summary>By language.</summary>
    public OrderedDictionary<string, string> title { get; init; } = [];

    public string startTime { get; init; } = "";

    public string endTime { get; init; } = "";

    /// <summary>By language.</summary>
    public OrderedDictionary<string, string> content { get; init; } = [];

    /// <summary>"coin", "crystal", "energy", "mana", packs and pieces, and how many of each.</summary>
    public OrderedDictionary<string, int> rewards { get; init; } = [];

    public string url { get; init; } = "";

    /// <summary>The lowest and the highest level, "5,10"; empty: all.</summary>
    public string level { get; init; } = "";
}

/// <summary>How far the player has come with such a page.</summary>
public sealed class OpenUrlActiveUserData
{
    public bool getReward { get; set; }

    public bool hasClicked { get; set; }

    public OpenUrlActiveClass? openUrlData { get; set; }
}
