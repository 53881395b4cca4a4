namespace Quillmere.Tables;

/// <summary>
/// Says what a member of a table row names, so that the content check can find misspelt names. On a list it speaks of
/// every entry, on a map of every key; a record in the list shows with <see cref="EntryNameAttribute"/> which of its
/// members is meant.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public abstract class NamesAttribute : Attribute
{
    /// <summary>What such a name is, for the sentence "There is no … "A33"".</summary>
    public abstract string What { get; }

    public abstract bool IsKnown(string name, GameContent content);

    /// <summary>All that could have been meant.</summary>
    public abstract IEnumerable<string> Known(GameContent content);
}

/// <summary>The member that names an entry of a list; the list itself says what sort of name it is.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class EntryNameAttribute : Attribute;
