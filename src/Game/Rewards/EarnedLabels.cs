using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>How the sums rise over the board that a merge or a cut has paid.</summary>
/// <param name="Places">The currencies in the order of paying, and where each label stands.</param>
public sealed record EarnedLabels(params (Define.Currency Currency, Vector2 Place)[] Places)
{
    /// <summary>Seconds until the first one.</summary>
    public float Delay { get; init; }

    /// <summary>Seconds from one to the next.</summary>
    public float Pause { get; init; }

    /// <summary>The icons set off with their label, and not all at once.</summary>
    public bool LeadTheFlights { get; init; }
}
