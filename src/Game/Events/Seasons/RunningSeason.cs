namespace Quillmere;

/// <summary>What the pieces ask about the season. Until seasons are there, none runs.</summary>
public static class RunningSeason
{
    /// <summary>Such as "SeasonA"; empty while none runs.</summary>
    public static string Name => "";
}
