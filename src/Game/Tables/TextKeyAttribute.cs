namespace Quillmere.Tables;

/// <summary>The member is the key of a text that players read.</summary>
public sealed class TextKeyAttribute : NamesAttribute
{
    public override string What => "text";

    public override bool IsKnown(string name, GameContent content) => content.TextKeys.Contains(name);

    public override IEnumerable<string> Known(GameContent content) => content.TextKeys;
}
