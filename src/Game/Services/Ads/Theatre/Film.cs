using Engine;

namespace Quillmere;

/// <summary>Stands on the root of a film's template, and tells the theatre where the last line is spoken.</summary>
public sealed class Film : Component
{
    /// <summary>The middle of the speech bubble, whose tip points to the left.</summary>
    public required Transform Speech { get; init; }
}
