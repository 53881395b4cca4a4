namespace Quillmere;

/// <summary>What the bubble over a character says about his order.</summary>
public enum OrderSign
{
    /// <summary>Nothing: he has none, or he cannot be reached.</summary>
    None,

    /// <summary>An ingredient for it is missing.</summary>
    Normal,

    /// <summary>It can be cooked.</summary>
    Red,

    /// <summary>It cooks.</summary>
    Wait,

    /// <summary>It is ready.</summary>
    Green,
}
