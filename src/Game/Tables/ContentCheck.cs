namespace Quillmere.Tables;

/// <summary>
/// What must hold for the content of a feature, beyond the names that <see cref="NamesAttribute"/> looks up. The content
/// check finds every class of this kind by itself.
/// </summary>
public abstract class ContentCheck
{
    public abstract void Check(GameContent content);
}
