namespace Quillmere;

/// <summary>
/// Marks a saved member that says what the player owns: a count, a name, the start of paid work, or a list or map of them.
/// A number below 0 is damage, and so is a count above <see cref="Most"/>: choose a limit that play never reaches. An empty
/// name is damage too, and so is a null where the good copy has a value. The names of an item of a list or map tell
/// it from the others, and it is dropped if it lacks one.
/// </summary>
/// <param name="most">The default leaves room to add without an overflow.</param>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class OwnedAttribute(int most = 1_000_000_000) : Attribute
{
    /// <summary>For pieces of one name that wait in a piece or a ship.</summary>
    public const int MostLoot = 100_000;

    public int Most { get; } = most;
}
