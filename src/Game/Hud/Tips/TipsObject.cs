using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Tips": a sentence that rises and fades when something cannot be done.</summary>
public sealed record TipsObject
{
    public int Id { get; init; }

    [TextKey]
    public string LocalizationID { get; init; } = "";

    /// <summary>Shown as it is where there is no key.</summary>
    public string Tips { get; init; } = "";
}
