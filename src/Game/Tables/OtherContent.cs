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

    /// <summary>What the store sells for money.</summary>
    public IReadOnlySet<string> Products { get; init; } = new HashSet<string>();
}
