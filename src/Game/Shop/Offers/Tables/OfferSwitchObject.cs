namespace Quillmere;

/// <summary>One row of "offerSwitch": offers that are switched on and off together.</summary>
public sealed record OfferSwitchObject
{
    public string Uid { get; init; } = "";

    public IReadOnlyList<string> OfferGroup { get; init; } = [];

    /// <summary>1: on.</summary>
    public int Activate { get; init; }
}
