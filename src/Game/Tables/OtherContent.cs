namespace Quillmere.Tables;

/// <summary>What tables may name outside of themselves.</summary>
public sealed record OtherContent
{
    /// <summary>Keys of texts that players read.</summary>
    public IReadOnlySet<string> Texts { get; init; } = new HashSet<string>();

    public IReadOnlySet<string> Pictures { get; init; } = new HashSet<string>();

    public IReadOnlySet<string> Sounds { get; init; } = new HashSet<string>();

    /// <summary>From the content folder on and without their ending.</summary>
    public IReadOnlySet<string> Templates { get; init; } = new HashSet<string>();

    /// <summary>For each controller, the length of the state that it starts with.</summary>
    public IReadOnlyDictionary<string, float> ClipSeconds { get; init; } = new Dictionary<string, float>();

    /// <summary>What the store sells for money.</summary>
    public IReadOnlySet<string> Products { get; init; } = new HashSet<string>();
}
